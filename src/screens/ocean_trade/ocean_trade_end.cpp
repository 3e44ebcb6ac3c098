/*
 * Runs the windows that hold or end a play. The holding ones share the button that leads home
 * through GoHome to the result window; two of them also offer a film whose reward lets the play go
 * on. The result window reads its sums from the trade component, lists them in rows, may have them
 * doubled by a film, and pays when the player collects.
 */
#include "screens/ocean_trade/ocean_trade_end.h"

#include "config/rows/ad.h"
#include "features/research/research.h"
#include "framework/entity/scene.h"
#include "framework/events/publish.h"
#include "host/scene/tween.h"
#include "model/events/app_events.h"
#include "screens/ocean_trade/ocean_trade_page.h"
#include "shell/assets.h"
#include "shell/resources_path_wrap.h"
#include "shell/rich_text.h"
#include "ui/framework/window.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

using namespace OceanTradeComponentSystem;

namespace {

void GoHome(OceanTradeEnd& self) {
    UIComponentSystem::HideWindow<UIOceanTrade>();
    UIComponentSystem::ShowWindow<UIOceanTradeResult>();
    UIWindowSystem::Close(self);
}

// What a film brings to a play that has not ended meanwhile.
template <void (*GoOn)(OceanTradeComponent&)>
void IfPlaying(OceanTradeComponent& trade) {
    // The film may end after the play has, or when it is no longer held; its reward is then
    // dropped.
    if (trade.isStart && trade.pause) GoOn(trade);
}

void UnlockPoint(OceanTradeComponent& trade) {
    if (auto point = OceanTradeHelper::GetLockPortLoadPoint(trade)) PortLoadPointSystem::Unlock(*point);
    // Outside the condition, so that the play goes on even if no locked point is left.
    SetPause(trade, false);
}

void CountTo(const LabelElement& label, int from, int to, float seconds) {
    // The callback holds the label's part by value, because it runs long after this function has
    // returned.
    Host::CountTo(label.Part(), from, to, seconds,
                  [text = label.Part()](double value) { text->SetText(Host::Format("{0:N0}", {value})); });
}

struct Delivery {
    const char* title;
    std::string picture;
    std::string amount;
    int coins;
};

std::string ResearchText(const OceanTradeComponent& trade) {
    float bonus = ResearchHelper::GetTotalOneTypeSum(*trade.DomainScene(), ResearchItemType::OceanTradeCoin, 0);
    // The bonus is a fraction: 0.15 reads as +15%.
    return Host::Format("+{0:0}%", {bonus * 100});
}

// Gives a row for each colour shipped, then the gems, even if there are none, then the research
// bonus if it brings coins. Two colours with a bonus make four rows. If nothing was shipped, a
// single row carries the whole sum.
std::vector<Delivery> DeliveriesOf(const OceanTradeComponent& trade) {
    std::vector<Delivery> deliveries;
    for (const auto& [color, count] : trade.colorCount) {
        deliveries.push_back({"远洋贸易结果界面/运送", ContainerPicture(color), NumberUnitConversion::ToUnit(count),
                              GetColorDeliverRewardCoin(trade, color)});
    }
    if (deliveries.empty()) {
        int wage = GetTotalCoinReward(trade);
        return {{"ui/ocean_trade/wage", ResourcesPathWrap::CoinSpritePath, "1", wage}};
    }
    deliveries.push_back({"远洋贸易结果界面/收集", ResourcesPathWrap::GemSpritePath,
                          NumberUnitConversion::ToUnit(trade.getGemCount), GetGemDeliverRewardCoin(trade)});
    if (int more = GetResearchCoin(trade); more > 0) {
        deliveries.push_back({"ui/main/research", "icon_research_flask", ResearchText(trade), more});
    }
    return deliveries;
}

void SetInfo(ESDeliverInfoItem& self, const Delivery& delivery) {
    RichTextHelper::SetTextL10N(self.E_TitleRichTextPanel, delivery.title);
    self.E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(delivery.picture);
    self.E_CountRichTextPanel->SetText(delivery.amount);
    CountTo(self.E_CoinCountRichTextPanel, 0, delivery.coins, 0.5f);
}

// Runs after the film, when the reward has been given. If the total has risen from 120 to 240, the
// counter runs between the two; if the reward was dropped, it stays at 120 and the offer remains.
void ShowDoubled(UIOceanTradeResult& self) {
    self.newCoin = GetTotalCoinReward(*self.data);
    CountTo(self.esCoinBtn->text, self.oldCoin, self.newCoin, 1);
    // CountTo has taken the old value as a copy, so it can be replaced while the counter still
    // runs.
    self.oldCoin = self.newCoin;
    self.Refresh();
}

void OnCollect(UIOceanTradeResult& self) {
    ClaimRewards(*self.data);
    // Uses the sum kept in the window, so it does not depend on what the component holds after the
    // claim. Without coins nothing flies.
    if (self.newCoin > 0) {
        UIUtil::FlyCurrency(self.esCoinBtn->uiTransform.WorldPosition(), 5, CurrencyType::Coin, "UIOceanTradeResult");
    }
    UIWindowSystem::Close(self);
}

}  // namespace

void OceanTradeEnd::RegisterUIEvent() {
    OnClick(esGetBtn, *this, GoHome);
}

void UIOceanTradeExtendTime::RegisterUIEvent() {
    OceanTradeEnd::RegisterUIEvent();
    OnAd(esAdBtn, *this,
         {.placement = &DocAdEventConfig::OceanTradeExtendTimeReward,
          .event = &DocDesignEventConfig::OceanTradeExtendTimeAd,
          .reward = IfPlaying<AdExtendTime>,
          .then = [](UIOceanTradeExtendTime& self) { UIWindowSystem::Close(self); }});
}

void UIOceanTradeUnlockPoint::RegisterUIEvent() {
    OceanTradeEnd::RegisterUIEvent();
    OnAd(esUnlockAdBtn, *this,
         {.placement = &DocAdEventConfig::OceanTradeUnloadPointReward,
          .event = &DocDesignEventConfig::OceanTradeUnloadPointAd,
          .reward = IfPlaying<UnlockPoint>,
          .then = [](UIOceanTradeUnlockPoint& self) { UIWindowSystem::Close(self); }});
}

void UIOceanTradeResult::RegisterUIEvent() {
    OnClick(esCoinBtn, *this, OnCollect);
    OnAd(twice, *this,
         {.placement = &DocAdEventConfig::OceanTradeUnloadPointReward,
          .event = &DocDesignEventConfig::OceanTradeUnloadPointAd,
          .reward = IfPlaying<DoubleReward>,
          .then = ShowDoubled});
}

void UIOceanTradeResult::ShowWindow(const Ref<Entity>&) {
    data = OceanTradeHelper::GetComponent(*DomainScene());
    // Called for its effect, as the answer is dropped. It has to come before the total and the
    // rows are read, so that both count the same gems.
    CanGetGemReward(*data);  // the points of the last ship may still be in the air
    // Equal at first, so the sum stands there at once; only ShowDoubled makes them differ, and
    // just until its counter has started.
    oldCoin = newCoin = GetTotalCoinReward(*data);
    SetText(esCoinBtn, newCoin);
    items.Show(DeliveriesOf(*data), SetInfo);
    Refresh();
    Publish(*this, RewardShownEvent{});
}

void UIOceanTradeResult::Refresh() {
    bool hasShipped = data->colorCount.Count() > 0;
    // A play that shipped nothing gets no offer, even though its single row may carry coins. Once
    // the reward is doubled the offer goes, so it cannot be taken twice.
    ShowOffer(twice, newCoin >= 1 && hasShipped && !data->isDoubleReward);
    esCoinBar->Refresh();
}

}  // namespace Corvane
