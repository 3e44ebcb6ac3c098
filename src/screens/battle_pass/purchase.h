/*
 * Lays out the pass offer, the level offer and the popup that names the level reached. Both offers
 * list their rewards with the same row type. The pass window fills itself when it is shown,
 * whereas the level window sets its rows on Refresh and checks on Update whether it still has
 * something to offer.
 */
#pragma once

#include "features/battle_pass/battle_pass.h"
#include "features/battle_pass/battle_pass_purchase.h"
#include "ui/framework/rows.h"
#include "ui/framework/window.h"
#include "ui/kit/buttons.h"
#include "ui/kit/texts.h"

// What the season sells for real money, and the popup about a level that was reached.
namespace Corvane {

// All rewards of one type together.
struct ESBattlePassPurchaseRewardItem : Widget {
    ImageElement E_IconImage{this, "E_Icon"};
    LabelElement E_CountRichTextPanel{this, "E_Count"};
};

// Shows two sums, one from GetAvailiableRewards and one from GetCurrentRewards; the part with the
// second is hidden while its list is empty.
struct UIBattlePassPurchase : Widget {
    LabelElement E_DateRichTextPanel{this, "Panel/Bg/Offer/E_Date"};
    RowsElement<ESBattlePassPurchaseRewardItem> allRewards{this, "Panel/Bg/Offer/EG_AllRewards",
                                                           "ES_BattlePassPurchaseRewardItem"};
    GroupElement EG_CurrentRectTransform{this, "Panel/Bg/Offer/EG_Current"};
    RowsElement<ESBattlePassPurchaseRewardItem> currentRewards{this, "Panel/Bg/Offer/EG_Current/EG_CurrentRewards",
                                                               "ES_BattlePassPurchaseRewardItem"};
    WidgetElement<ESRealCurrencyBtn> esRealCurrencyBtn{this, "Panel/ES_RealCurrencyBtn"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void HideWindow() override;
};

namespace UIBattlePassPurchaseSystem {

// Draws both sums anew from the season, without touching the rest time or the price.
void ReLoadItem(UIBattlePassPurchase& self);

}  // namespace UIBattlePassPurchaseSystem

// Some levels at once.
struct ESLevelPurchaseItem : WidgetOf<LevelPurchaseItem> {
    LabelElement E_LevelRichTextPanel{this, "E_Level"};
    RowsElement<ESBattlePassPurchaseRewardItem> rewards{this, "EG_Rewards", "ES_BattlePassPurchaseRewardItem"};
    GroupElement E_LockRectTransform{this, "E_Lock"};  // the pass is not bought
    WidgetElement<ESRealCurrencyBtn> esRealCurrencyBtn{this, "ES_RealCurrencyBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// Its rows are set from the season's offers on each Refresh and cleared when it is hidden.
struct UIBattlePassLevelPurchase : Widget {
    LabelElement E_LevelRichTextPanel{this, "Panel/Bg/Star/E_Level"};
    RowsElement<ESLevelPurchaseItem> items{this, "Panel/Bg/EG_Content"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};

    void RegisterUIEvent() override;
    void HideWindow() override;
    void Refresh() override;
    void Update() override;  // closes it when nothing is left to sell
};

// Its one button only closes it: nothing is claimed here, as the popup just reports the level.
struct UIBattlePassUpgrade : Widget {
    WidgetElement<ESShadowText> esLevelText{this, "Panel/Bg/ES_LevelText"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

}  // namespace Corvane
