/*
 * Holds the two windows of the vehicle speed-up and decides when the offer to buy it opens by
 * itself. UIGetVehicleSpeedUp starts a free period, or, once bought, leads the player out of the
 * store to the gauge. The purchase window is tried when a period stops and again whenever a window
 * is hidden. Both windows read the state from the shared VehicleSpeedUpComponent.
 */
#include "screens/store/vehicle_speed_up.h"

#include "config/rows/vehicle.h"
#include "features/guide/guide.h"
#include "features/store/store.h"
#include "features/store/vehicle_speed_up.h"
#include "screens/store/ad_interstitial_view.h"
#include "screens/store/store_window.h"
#include "screens/store/vehicle_speed_up_btn.h"
#include "shell/rich_text.h"
#include "ui/framework/window.h"
#include "ui/kit/products.h"
#include "ui/main/main_screen.h"

namespace Corvane {

namespace {

bool CanShowPurchaseUI(const VehicleSpeedUpComponent& offer) {
    return !offer.hasBuy && offer.needShowUI && GuideHelper::IsFinish(*offer.DomainScene()) &&
           !AdInterstitialViewComponentSystem::CheckHasOpenUI();
}

void ShowWhenFree(EntityScene& scene) {
    auto store = scene.GetComponent<InGameStoreComponent>();
    auto offer = store ? store->GetComponent<VehicleSpeedUpComponent>() : nullptr;
    // TakePayOffer comes last, so it isn't called for an offer that could not be shown anyway.
    if (!offer || !CanShowPurchaseUI(*offer) || !AdInterstitialViewComponentSystem::TakePayOffer()) return;
    // Cleared before the window opens, or the next hidden window would bring the offer up again.
    offer->needShowUI = false;
    UIComponentSystem::ShowWindow<UIVehicleSpeedUpPurchase>();
}

// One that runs already only gets longer; the player must get out of here all the same.
void OnGet(UIGetVehicleSpeedUp& self) {
    auto offer = InGameStoreHelper::Get<VehicleSpeedUpComponent>(self);
    if (!offer->hasBuy) VehicleSpeedUpComponentSystem::StartAction(*offer);
    // Needs the window's scene, so it comes before the window is closed.
    GuideHelper::CheckGuide(*self.DomainScene(), GuideType::GetSpeedUp);
    UIWindowSystem::Close(self);
    if (!offer->hasBuy) return;
    UIComponentSystem::HideWindow<UIInGameStore>();
    // The gauge may be missing from the main screen; then there is nothing to invite to.
    if (auto gauge = MainScreen::Find<ESVehicleSpeedUpBtn>()) ESVehicleSpeedUpBtnSystem::Invite(*gauge);
}

}  // namespace

void UIGetVehicleSpeedUp::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnGet);
}

void UIGetVehicleSpeedUp::Refresh() {
    const VehicleSpeedUpComponent& offer = *InGameStoreHelper::Get<VehicleSpeedUpComponent>(*this);
    SetActive(thanks, offer.hasBuy);
    SetActive(freeTime, !offer.hasBuy);
    constexpr int secondsInMinute = 60;
    // The config counts in seconds: a Duration of 300 is shown as 5 minutes.
    RichTextHelper::SetTextByKey(freeTime, {offer.DocData().Duration / secondsInMinute});
}

void UIVehicleSpeedUpPurchase::RegisterUIEvent() {
    ClosesWindow(esCloseBtn, *this);
}

void UIVehicleSpeedUpPurchase::Refresh() {
    auto offer = InGameStoreHelper::Get<VehicleSpeedUpComponent>(*this);
    if (offer->hasBuy) return UIWindowSystem::Close(*this);
    SellsProduct(esRealCurrencyBtn, offer->DocData().IapDataId, [this] { UIWindowSystem::Close(*this); });
}

void VehicleSpeedUpActionStopEventShowPuichaseUI(EntityScene& scene, const VehicleSpeedUpActionStopEvent&) {
    ShowWhenFree(scene);
}

// Catches up on an offer that had to wait because another window was open when the period ran out.
void HideWindowEventShowVehicleSpeedPurchaseUI(EntityScene& scene, const HideWindowEvent&) {
    ShowWhenFree(scene);
}

}  // namespace Corvane
