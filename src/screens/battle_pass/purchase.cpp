/*
 * Fills and runs three windows: the offer of the pass, the offer of levels and the popup that
 * names the level reached. The sums of rewards come from the season and are drawn by ShowSums,
 * which both offers share. A tap on a price only hands a product id to the purchase service; no
 * handler here waits for the outcome.
 */
#include "screens/battle_pass/purchase.h"

#include "config/rows/store.h"
#include "publisher/purchases/purchase_service.h"
#include "screens/battle_pass/season_time.h"
#include "shell/assets.h"
#include "shell/formats.h"

namespace Corvane {

namespace {

// Takes the sums by value, so a temporary can be moved on to the rows while a list that the caller
// holds by reference stays untouched.
void ShowSums(RowsElement<ESBattlePassPurchaseRewardItem>& rows, std::vector<BattlePassReward> sums) {
    rows.Show(std::move(sums), [](ESBattlePassPurchaseRewardItem& row, const BattlePassReward& reward) {
        row.E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(reward.image);
        row.E_CountRichTextPanel->SetText(NumberUnitConversion::ToUnit(reward.count));
    });
}

}  // namespace

void UIBattlePassPurchase::RegisterUIEvent() {
    ClosesWindow(esCloseBtn, *this);
    OnClick(esRealCurrencyBtn, *this, [](UIBattlePassPurchase& self) {
        PlayUpgradeSound();
        auto offer = BattlePassHelper::GetComponent(*self.DomainScene()).GetComponent<BattlePassPurchase>();
        Brasklo::PurchaseService::Purchase(BattlePassPurchaseSystem::GetProductId(*offer));
        // Closes as soon as the purchase is handed over, whatever comes of it.
        UIWindowSystem::Close(self);
    });
}

void UIBattlePassPurchase::ShowWindow(const Ref<Entity>&) {
    UIBattlePassPurchaseSystem::ReLoadItem(*this);
    const auto& season = BattlePassHelper::GetComponent(*DomainScene());
    ShowRestTime(E_DateRichTextPanel, season);
    SetText(esRealCurrencyBtn,
            BattlePassPurchaseSystem::GetCostValue(*season.GetComponent<BattlePassPurchase>()).doubleValue);
}

void UIBattlePassPurchase::HideWindow() {
    allRewards.Clear();
    currentRewards.Clear();
}

void UIBattlePassPurchaseSystem::ReLoadItem(UIBattlePassPurchase& self) {
    auto& season = BattlePassHelper::GetComponent(*self.DomainScene());
    const auto& reached = BattlePassComponentSystem::GetCurrentRewards(season);
    // With no rewards reached yet, the whole part is hidden and not just left empty.
    SetActive(self.EG_CurrentRectTransform, !reached.empty());
    ShowSums(self.allRewards, BattlePassComponentSystem::GetAvailiableRewards(season));
    ShowSums(self.currentRewards, reached);
}

void ESLevelPurchaseItem::RegisterUIEvent() {
    // The window stays open after this tap; its Update closes it once nothing can be bought.
    OnClick(esRealCurrencyBtn, *this, [](ESLevelPurchaseItem& self) {
        PlayUpgradeSound();
        Brasklo::PurchaseService::Purchase(LevelPurchaseItemSystem::GetProductId(*self.data));
    });
}

void ESLevelPurchaseItem::Refresh() {
    // An offer that cannot be bought hides its own row, while the rest is still filled in.
    SetActive(*this, LevelPurchaseItemSystem::CanBuy(*data));
    int levels = data->DocData().Level;
    // An offer of 5 levels reads "+5", and the same 5 goes to GetLevelRewards for the sums.
    E_LevelRichTextPanel->SetText("+" + std::to_string(levels));
    ShowSums(rewards, BattlePassHelper::GetLevelRewards(*DomainScene(), levels));
    SetActive(E_LockRectTransform,
              !BattlePassComponentSystem::IsPremiumUnlock(BattlePassHelper::GetComponent(*DomainScene())));
    SetText(esRealCurrencyBtn, LevelPurchaseItemSystem::GetCostValue(*data).doubleValue);
}

void UIBattlePassLevelPurchase::RegisterUIEvent() {
    ClosesWindow(esCloseBtn, *this);
}

void UIBattlePassLevelPurchase::Refresh() {
    const auto& season = BattlePassHelper::GetComponent(*DomainScene());
    items.Show(season.GetComponent<LevelPurchaseComponent>()->childDict.All());
    E_LevelRichTextPanel->SetText(std::to_string(BattlePassComponentSystem::GetLevel(season)));
}

void UIBattlePassLevelPurchase::HideWindow() {
    items.Clear();
}

void UIBattlePassLevelPurchase::Update() {
    const auto& season = BattlePassHelper::GetComponent(*DomainScene());
    // Checked on each Update, so the window also closes when the last offer goes while it is open.
    if (!LevelPurchaseComponentSystem::CanBuy(*season.GetComponent<LevelPurchaseComponent>())) {
        UIWindowSystem::Close(*this);
    }
}

void UIBattlePassUpgrade::RegisterUIEvent() {
    OnClick(esGetBtn, *this, [](UIBattlePassUpgrade& self) {
        PlayUpgradeSound();
        UIWindowSystem::Close(self);
    });
}

void UIBattlePassUpgrade::Refresh() {
    // The level is read when the popup is drawn, so if levels 4 and 5 were both reached before
    // that, it names 5.
    int level = BattlePassComponentSystem::GetLevel(BattlePassHelper::GetComponent(*DomainScene()));
    SetTextByKey(esLevelText, {level});
}

}  // namespace Corvane
