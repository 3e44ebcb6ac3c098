/*
 * Shows the window before a play and runs the main-screen button that opens it. Both work on one
 * OceanTradeComponent: the button fetches it through its domain scene and hands it to the window,
 * which passes it on to the page of the play. The times left and the timer decide which group is
 * seen and whether a start goes through.
 */
#include "screens/ocean_trade/ocean_trade_enter.h"

#include "config/rows/ad.h"
#include "config/rows/ocean_trade.h"
#include "config/tables.h"
#include "model/kit/feature.h"
#include "shell/game_stats.h"
#include "ui/framework/window.h"

namespace Corvane {

using namespace OceanTradeComponentSystem;

namespace {

void ShowRestTime(ESTimeText& text, const OceanTradeComponent& trade) {
    SetText(text, ETimeFormatType::Five, static_cast<double>(trade.reappearTimer->restTime / 1000));
}

void OnStart(UIOceanTradeEnter& self) {
    PlayUpgradeSound();
    // Tested again at the tap, because the data may have changed since the groups were drawn. With
    // no times left or a timer running, the tap just redraws them.
    if (!HasTimes(*self.data) || HasTimer(*self.data)) return self.Refresh();
    SetDone(GameStatsType::HasClickEnterOceanTrade);
    // The page opens first and the window closes last, so self is not touched after Close.
    UIComponentSystem::ShowWindow("UIOceanTrade", Ref<Entity>(self.data));
    UIWindowSystem::Close(self);
}

Ref<OceanTradeComponent> TradeOf(const Widget& widget) {
    return OceanTradeHelper::GetComponent(*widget.DomainScene());
}

}  // namespace

void UIOceanTradeEnter::RegisterUIEvent() {
    OnClick(esEnterBtn, *this, OnStart);
    OnAd(skip, *this,
         {.placement = &DocAdEventConfig::OceanTradeSkipReward,
          .event = &DocDesignEventConfig::OceanTradeSkipAd,
          .reward = FinishReappear});
    ClosesWindow(esCloseBtn, *this);
}

void UIOceanTradeEnter::Refresh() {
    E_TimeTextRichTextPanel->SetText(TimeFormat::MinuteSecondFormat(GetDuration(*data)));
    E_RemainTimesRichTextPanel->SetText(
        Host::Format("({0}/{1})", {data->dailyTimes, Config().TbOceanTradeConfig->MaxDailyTimes}));
    // Exactly one of the three groups shows, and a lack of times wins over the timer. With times
    // left and a timer running it is EG_Cool; with none left it is EG_NoTimes, even if the timer
    // still runs.
    bool isCooling = HasTimer(*data), hasTimes = HasTimes(*data);
    SetActive(EG_CoolRectTransform, hasTimes && isCooling);
    SetActive(EG_EnterRectTransform, hasTimes && !isCooling);
    SetActive(EG_NoTimesRectTransform, !hasTimes);
    ShowOffer(skip, true);
    EG_GuideRectTransform.ShowFinger(!HasDone(GameStatsType::HasClickEnterOceanTrade));
}

void UIOceanTradeEnter::Update() {
    // HasTimer comes first because ShowRestTime reads through reappearTimer. The change of groups
    // is left to Refresh.
    if (uiTransform.IsActive() && HasTimer(*data)) ShowRestTime(esCoolTime, *data);
}

void ESOceanTradeBtn::Refresh() {
    MainButton::Refresh();
    auto trade = TradeOf(*this);
    SetActive(EG_CoolRectTransform, HasTimer(*trade));
    SetActive(EG_EnterRectTransform, !HasTimer(*trade));
    ShowRestTime(esTimeText, *trade);
}

bool ESOceanTradeBtn::IsOffered() const {
    return FeatureSystem::IsActivate(*TradeOf(*this));
}

bool ESOceanTradeBtn::HasRedDot() const {
    // The dot means that a play can start now: the same two conditions that OnStart asks for.
    return !HasTimer(*TradeOf(*this)) && HasTimes(*TradeOf(*this));
}

void ESOceanTradeBtn::OnTap() {
    UIComponentSystem::ShowWindow<UIOceanTradeEnter>(TradeOf(*this));
}

}  // namespace Corvane
