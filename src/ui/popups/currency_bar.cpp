/*
 * Keeps the currency strip up to date and sends reward icons flying to their counters. A reward
 * type is turned into a currency, the currency picks a counter and a picture, and the burst starts
 * from the given point. Refreshes are split so that the battle pass bar or the income per second
 * can be redrawn alone.
 */
#include "ui/popups/currency_bar.h"

#include <algorithm>

#include "config/rows/reward.h"
#include "model/economy/reward.h"
#include "shell/resources_path_wrap.h"
#include "ui/framework/effects.h"
#include "ui/main/main_window.h"

namespace Corvane {

void UICurrencyBar::RegisterUIEvent() {
    OpensGemStore(esCurrencyBar->esGemBar);
    OpensSettings(esSettingBtn);
}

void UICurrencyBar::Refresh() {
    esCurrencyBar->Refresh();
    esBattlePassBar.Refresh();
}

namespace UICurrencyBarSystem {

void RefreshBattlePassBar(UICurrencyBar& self) {
    self.esBattlePassBar.Refresh();
}

void RefreshPerSecondTotalIncome(UICurrencyBar& self) {
    self.esCurrencyBar->esMoneyBar->esTotalIncomePerSecondInfo->Refresh();
}

}  // namespace UICurrencyBarSystem

void WorldAddExpEventUICurrencyBarRefresh(EntityScene&, const BattlePassAddExpEvent&) {
    // Without an open bar there is nothing to redraw, and the event is dropped.
    if (auto bar = UIComponentSystem::GetWindow<UICurrencyBar>()) UICurrencyBarSystem::RefreshBattlePassBar(*bar);
}

namespace UIUtil {

namespace {

// Whatever has no counter of its own lands in the money.
CurrencyBar& CounterOf(ESCurrencyBar& bars, CurrencyType type) {
    if (type == CurrencyType::Gem) return bars.esGemBar;
    if (type == CurrencyType::Coin) return bars.esCoinBar;
    if (type == CurrencyType::AdTicket) return bars.esAdTicketBar;
    return bars.esMoneyBar;
}

const char* PictureOf(CurrencyType type) {
    if (type == CurrencyType::Gem) return ResourcesPathWrap::GemSpritePath;
    if (type == CurrencyType::Coin) return ResourcesPathWrap::CoinSpritePath;
    if (type == CurrencyType::AdTicket) return ResourcesPathWrap::AdTicketSpritePath;
    return ResourcesPathWrap::MoneySpritePath;
}

// Types without a currency become None, which FlyCurrency takes as a sign to do nothing.
CurrencyType CurrencyOf(ERewardType type) {
    switch (type) {
        case ERewardType::Money:
            return CurrencyType::Money;
        case ERewardType::Gem:
            return CurrencyType::Gem;
        case ERewardType::Coin:
            return CurrencyType::Coin;
        case ERewardType::AdTicket:
            return CurrencyType::AdTicket;
        default:
            return CurrencyType::None;
    }
}

}  // namespace

void FlyCurrency(Host::Vec3 start, int count, CurrencyType type, std::string_view window) {
    // Has to come before the lookup, because CounterOf would send None to the money counter.
    if (type == CurrencyType::None) return;
    ESCurrencyBar& bars = UIComponentSystem::GetWindow<UICurrencyBar>()->esCurrencyBar;
    FlyCurrency(start, CounterOf(bars, type).E_FlyImageImage.GetNode(), count, type, window);
}

void FlyCurrency(Host::Vec3 start, Host::Node target, int count, CurrencyType type, std::string_view window) {
    // The burst runs on its own; nobody waits for it to end.
    ShowParticle(std::string(window), start, target, {.key = "飞钱", .picture = PictureOf(type), .count = count})
        .Forget();
}

void FlyReward(Host::Vec3 start, const DocReward& reward, int count, std::string_view window) {
    // Never more icons than the reward holds: when 5 are asked for, a reward of 2 flies 2 and a
    // reward of 500 flies 5.
    count = std::min(count, reward.Count);
    if (reward.Type != ERewardType::Suitcase)
        return FlyCurrency(start, count, CurrencyOf(RewardHelper::PaidAs(reward.Type)), window);
    // The store button is the target, so suitcases fly only while the main window is there.
    if (auto main = UIComponentSystem::GetWindow<UIMain>()) {
        Burst suitcases{.key = "飞钱", .picture = reward.Image, .count = count};
        ShowParticle(std::string(window), start, main->esStoreBtn.GetNode(), suitcases).Forget();
    }
}

}  // namespace UIUtil

}  // namespace Corvane
