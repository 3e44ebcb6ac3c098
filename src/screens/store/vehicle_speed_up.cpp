#include "screens/store/vehicle_speed_up.h"

#include "features/guide/guide.h"
#include "features/store/store.h"
#include "features/store/vehicle_speed_up.h"
#include "screens/store/ad_interstitial_view.h"
#include "ui/framework/window.h"
#include "ui/kit/products.h"

namespace Corvane {

namespace {

void ShowWhenFree(EntityScene& scene) {
    auto store = scene.GetComponent<InGameStoreComponent>();
    auto offer = store ? store->GetComponent<VehicleSpeedUpComponent>() : nullptr;
    if (!offer || offer->hasBuy || !offer->needShowUI) return;
    if (!GuideHelper::IsFinish(scene) || AdInterstitialViewComponentSystem::CheckHasOpenUI()) return;
    offer->needShowUI = false;
    UIComponentSystem::ShowWindow<UIVehicleSpeedUpPurchase>();
}

// One that runs already only gets longer; the player must get out of here all the same.
void OnGet(UIGetVehicleSpeedUp& self) {
    VehicleSpeedUpComponentSystem::StartAction(*InGameStoreHelper::Get<VehicleSpeedUpComponent>(self));
    GuideHelper::CheckGuide(*self.DomainScene(), GuideType::GetSpeedUp);
    UIWindowSystem::Close(self);
}

}  // namespace

void UIGetVehicleSpeedUp::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnGet);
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

void HideWindowEventShowVehicleSpeedPurchaseUI(EntityScene& scene, const HideWindowEvent&) {
    ShowWhenFree(scene);
}

}  // namespace Corvane
