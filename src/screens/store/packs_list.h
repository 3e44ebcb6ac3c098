/*
 * Declares the page of packs and the items on it. Three items are fixed widgets that look up their
 * own components in the store, while the other packs are rows that are handed their data. The list
 * owns them all and calls their Refresh itself.
 */
#pragma once

#include "features/store/packs.h"
#include "features/store/vehicle_speed_up.h"
#include "ui/framework/rows.h"
#include "ui/kit/buttons.h"
#include "ui/kit/get_reward_item.h"
#include "ui/kit/progress_bars.h"
#include "ui/kit/texts.h"

namespace Corvane {

// The store's page of packs: what real money buys once, and the offers with several goods.
struct ESVehicleSpeedUpStoreItem : Widget {
    // The free state, shown while no timer is set; the group for real money replaces it.
    GroupElement EG_NormalRectTransform{this, "BG/EG_Normal"};
    WidgetElement<ESGetBtn> esGetBtn{this, "BG/EG_Normal/ES_GetBtn"};
    GroupElement EG_RealCurrencyRectTransform{this, "BG/EG_RealCurrency"};
    WidgetElement<ESRealCurrencyBtn> esRealCurrencyBtn{this, "BG/ES_RealCurrencyBtn"};
    WidgetElement<ESProgressBar> esProgressBar{this, "BG/EG_RealCurrency/EG_Running/ES_ProgressBar"};
    WidgetElement<ESTimeText> esActionTime{this, "BG/EG_RealCurrency/EG_Running/ES_ActionTime"};
    // Takes turns with E_Reappear inside the same parent: one while the action runs, the other
    // while the player waits for it to return.
    GroupElement EG_RunningRectTransform{this, "BG/EG_RealCurrency/EG_Running"};
    GroupElement E_ReappearRectTransform{this, "BG/EG_RealCurrency/E_Reappear"};
    WidgetElement<ESTimeText> esReappearTime{this, "BG/EG_RealCurrency/E_Reappear/ES_ReappearTime"};

    void RegisterUIEvent() override;
    void Refresh() override;
    // Moves the bar and the two clocks. Which of the free and paid groups is shown is left to
    // Refresh.
    void Update() override;
};

struct ESDoubleRevenueStoreItem : Widget {
    WidgetElement<ESRealCurrencyBtn> esRealCurrencyBtn{this, "BG/ES_RealCurrencyBtn"};
    LabelElement E_CurValueRichTextPanel{this, "BG/E_Bg_1/E_CurValue"};
    // Twice the current value, worked out from the same total as the label above.
    LabelElement E_NextValueRichTextPanel{this, "BG/E_Bg_1/E_NextValue"};
    void Refresh() override;
};

struct ESHelicopterStoreItem : Widget {
    WidgetElement<ESRealCurrencyBtn> esRealCurrencyBtn{this, "BG/ES_RealCurrencyBtn"};
    void Refresh() override;
};

struct ESOtherPackItem : WidgetOf<OtherPackItem> {
    // One cell for each reward in the pack's row of the config.
    RowsElement<ESGetRewardItem> rewards{this, "BG/EG_Rewards", "ES_GetRewardItem"};
    WidgetElement<ESRealCurrencyBtn> esRealCurrencyBtn{this, "BG/ES_RealCurrencyBtn"};
    LabelElement E_OffRichTextPanel{this, "BG/Image/E_Off"};
    LabelElement E_OriginCurrencyRichTextPanel{this, "BG/E_OriginCurrency"};
    void Refresh() override;
};

struct ESOtherPacksList : Widget {
    WidgetElement<ESVehicleSpeedUpStoreItem> esVehicleSpeedUpStoreItem{this, "EG_Content/ES_VehicleSpeedUpStoreItem"};
    WidgetElement<ESDoubleRevenueStoreItem> esDoubleRevenueStoreItem{this, "EG_Content/ES_DoubleRevenueStoreItem"};
    WidgetElement<ESHelicopterStoreItem> esHelicopterStoreItem{this, "EG_Content/ES_HelicopterStoreItem"};
    // Unlike the fixed items above, these exist after ShowWindow has filled them. A bought pack
    // stays as a hidden row.
    RowsElement<ESOtherPackItem> packs{this, "EG_Content/EG_OtherPacks", "ES_OtherPackItem"};
    // Shown when no item and no row is active.
    GroupElement EG_EmptyRectTransform{this, "EG_Content/EG_Empty"};

    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
};

}  // namespace Corvane
