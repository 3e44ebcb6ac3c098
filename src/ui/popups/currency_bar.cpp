#include "ui/popups/currency_bar.h"

#include "app/shell/resources_path_wrap.h"
#include "ui/framework/effects.h"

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
    if (auto bar = UIComponentSystem::GetWindow<UICurrencyBar>()) UICurrencyBarSystem::RefreshBattlePassBar(*bar);
}

namespace UIUtil {

namespace {

// Whatever has no counter of its own lands in the money.
CurrencyBar& CounterOf(ESCurrencyBar& bars, CurrencyType type) {
    if (type == CurrencyType::Gem) return bars.esGemBar;
    if (type == CurrencyType::Coin) return bars.esCoinBar;
    return bars.esMoneyBar;
}

const char* PictureOf(CurrencyType type) {
    if (type == CurrencyType::Gem) return ResourcesPathWrap::GemSpritePath;
    if (type == CurrencyType::Coin) return ResourcesPathWrap::CoinSpritePath;
    return ResourcesPathWrap::MoneySpritePath;
}

}  // namespace

void FlyCurrency(Host::Vec3 start, int count, CurrencyType type, std::string_view window) {
    if (type == CurrencyType::None) return;
    ESCurrencyBar& bars = UIComponentSystem::GetWindow<UICurrencyBar>()->esCurrencyBar;
    FlyCurrency(start, CounterOf(bars, type).E_FlyImageImage.GetNode(), count, type, window);
}

void FlyCurrency(Host::Vec3 start, Host::Node target, int count, CurrencyType type, std::string_view window) {
    ShowParticle(std::string(window), start, target, {.key = "飞钱", .picture = PictureOf(type), .count = count})
        .Forget();
}

}  // namespace UIUtil

}  // namespace Corvane
