/*
 * Shows what was earned while the player was away and pays it. The amount lives in
 * OfflineRevenueComponent: CalRewardValue brings it up to date, ShowOfflineIncome opens the window
 * if it is above zero, and the buttons claim it. Entering the game and regaining focus both
 * recalculate before they show anything, because the window takes its figures from the component.
 */
#include "screens/store/offline_revenue.h"

#include "config/rows/ad.h"
#include "config/rows/offer.h"
#include "config/tables.h"
#include "features/guide/guide.h"
#include "model/economy/offline_revenue.h"
#include "shell/rich_text.h"
#include "ui/framework/window.h"
#include "ui/kit/films.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

using namespace OfflineRevenueComponentSystem;

namespace {

// Expects the claim to have been made; what remains is the sound, the flying icons and the close.
void Finish(UIOfflineRevenue& self) {
    constexpr int icons = 10;
    PlayMoneySound();
    UIUtil::FlyCurrency(self.esGetBtn->uiTransform.WorldPosition(), icons, CurrencyType::Money);
    UIWindowSystem::Close(self);
}

void OnGet(UIOfflineRevenue& self) {
    CountFilm();
    HasFilms() ? ClaimReward(*self.data) : ClaimAdReward(*self.data);
    Finish(self);
}

void OnAdGet(UIOfflineRevenue& self) {
    CountFilm();
    ClaimAdReward(*self.data);
    Finish(self);
}

}  // namespace

void UIOfflineRevenue::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnGet);
    OnClick(esAdGetBtn, *this, OnAdGet);
    OnAd(esAdCurrencyValueBtn, *this,
         {.placement = &DocAdEventConfig::OfflineRevenueReward,
          .event = &DocDesignEventConfig::OfflineRevenueAd,
          .reward = ClaimAdReward,
          .then = Finish});
}

void UIOfflineRevenue::Refresh() {
    constexpr int secondsPerHour = 3600;
    // A percentage: a multiplier of 1 over a duration of 2 gives 50. The longest absence beside it
    // is turned from seconds into hours, so 7200 reads as 2.
    const int pace = 100 * Config().TbOfflineRevenueConfig->OfflineRevenueMul / GetOfflineRevenueCalDuration(*data);
    RichTextHelper::SetTextByKey(E_DescRichTextPanel, {GetOfflineRevenueMaxDuration(*data) / secondsPerHour, pace});
    SetText(esGetBtn, GetRewardValue(*data));
    SetText(esAdGetBtn, GetAdRewardValue(*data));
    SetText(esAdCurrencyValueBtn, GetAdRewardValue(*data));
    SetMulText(esAdCurrencyValueBtn, GetOfflineAdMul(*data));
    // These two buttons carry the same amount and take turns: the plain one when there are no
    // films, the film one when there are.
    SetActive(esAdGetBtn, !HasFilms());
    SetActive(esAdCurrencyValueBtn, HasFilms());
}

void UIOfflineIncomeHelper::ShowOfflineIncome(EntityScene& scene) {
    auto income = scene.GetComponent<OfflineRevenueComponent>();
    if (income && GetRewardValue(*income) > 0) UIComponentSystem::ShowWindow<UIOfflineRevenue>(income);
}

void OfflineRevenueViewComponentSystem::ShowOfflineRevenue(OfflineRevenueViewComponent& self) {
    EntityScene& scene = *self.DomainScene();
    UIComponentSystem::HideWindow<UIOfflineRevenue>();
    CalRewardValue(*scene.GetComponent<OfflineRevenueComponent>());  // beside what was not taken the last time
    // The reward is counted above even for a player still in the guide, so it is kept for a later
    // showing.
    if (GuideHelper::IsFinish(scene)) UIOfflineIncomeHelper::ShowOfflineIncome(scene);
}

void AppFocusEventOfflineIncomeShow(EntityScene& scene, const AppFocusEvent& event) {
    auto income = scene.GetComponent<OfflineRevenueComponent>();
    if (!event.isFocus || !income) return;
    CalRewardValue(*income);  // what still waits grows by the time since the player left
    UIOfflineIncomeHelper::ShowOfflineIncome(scene);
    // A window that was open before the recalculation still has the old figures, so it is drawn
    // again.
    if (auto window = UIComponentSystem::GetWindow<UIOfflineRevenue>()) window->Refresh();
}

}  // namespace Corvane
