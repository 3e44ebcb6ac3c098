#include "screens/battle_pass/purchase.h"

#include "publisher/purchases/purchase_service.h"
#include "screens/battle_pass/season_time.h"
#include "shell/assets.h"
#include "shell/formats.h"

namespace Corvane {

namespace {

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
        UIWindowSystem::Close(self);
        Brasklo::PurchaseService::Purchase(BattlePassPurchaseSystem::GetProductId(*offer));
    });
}

void UIBattlePassPurchase::ShowWindow(const Ref<Entity>&) {
    const auto& season = BattlePassHelper::GetComponent(*DomainScene());
    auto reached = BattlePassComponentSystem::GetCurrentRewards(season);
    SetActive(EG_CurrentRectTransform, !reached.empty());
    ShowSums(allRewards, BattlePassComponentSystem::GetAvailiableRewards(season));
    ShowSums(currentRewards, reached);
    ShowRestTime(E_DateRichTextPanel, season);
    SetText(esRealCurrencyBtn,
            BattlePassPurchaseSystem::GetCostValue(*season.GetComponent<BattlePassPurchase>()).doubleValue);
}

void ESLevelPurchaseItem::RegisterUIEvent() {
    OnClick(esRealCurrencyBtn, *this, [](ESLevelPurchaseItem& self) {
        PlayUpgradeSound();
        Brasklo::PurchaseService::Purchase(LevelPurchaseItemSystem::GetProductId(*self.data));
    });
}

void ESLevelPurchaseItem::Refresh() {
    int levels = data->DocData().Level;
    const auto& season = BattlePassHelper::GetComponent(*DomainScene());
    E_LevelRichTextPanel->SetText("+" + std::to_string(levels));
    ShowSums(rewards, BattlePassComponentSystem::GetNextRewards(season, levels));
    SetText(esRealCurrencyBtn, LevelPurchaseItemSystem::GetCostValue(*data).doubleValue);
}

void UIBattlePassLevelPurchase::RegisterUIEvent() {
    ClosesWindow(esCloseBtn, *this);
}

void UIBattlePassLevelPurchase::Refresh() {
    const auto& season = BattlePassHelper::GetComponent(*DomainScene());
    std::vector<Ref<LevelPurchaseItem>> offers;
    for (auto& offer : season.GetComponent<LevelPurchaseComponent>()->childDict.All()) {
        if (LevelPurchaseItemSystem::CanBuy(*offer)) offers.push_back(offer);
    }
    items.Show(offers);
    E_LevelRichTextPanel->SetText(std::to_string(BattlePassComponentSystem::GetLevel(season)));
}

void UIBattlePassLevelPurchase::Update() {
    if (items.Count() == 0) UIWindowSystem::Close(*this);
}

void UIBattlePassUpgrade::RegisterUIEvent() {
    OnClick(esGetBtn, *this, [](UIBattlePassUpgrade& self) {
        PlayUpgradeSound();
        UIWindowSystem::Close(self);
    });
}

void UIBattlePassUpgrade::ShowWindow(const Ref<Entity>&) {
    int level = BattlePassComponentSystem::GetLevel(BattlePassHelper::GetComponent(*DomainScene()));
    SetTextByKey(esLevelText, {level});
}

}  // namespace Corvane
