/*
 * Declares the window with the details of a piece and the row for a single stat. The window reuses
 * the card from the lists for the picture of the piece and adds texts, progress and buttons around
 * it. Its stat rows are filled in Refresh and cleared in HideWindow.
 */
#pragma once

#include "screens/equipment/equipment_card.h"
#include "ui/framework/rows.h"
#include "ui/kit/buttons.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// A locked stat keeps its description; the lock is only switched on in addition.
struct ESEquipStat : WidgetOf<EquipStat> {
    GroupElement EG_LockRectTransform{this, "EG_Lock"};
    LabelElement E_DescText{this, "EG_Unlock/BG/E_Desc"};

    void Refresh() override;
};

// All about a piece of equipment. It is put to use here.
struct UIEquipmentInfo : WidgetOf<Equipment> {
    // Just one of this and the next button is visible, depending on whether the piece is equipped.
    WidgetElement<ESGetBtn> esEquipBtn{this, "UI_Fit/Panel/ES_EquipBtn"};
    WidgetElement<ESGrayGetBtn> esUnEquipBtn{this, "UI_Fit/Panel/ES_UnEquipBtn"};
    WidgetElement<ESGetBtn> esUpgradeBtn{this, "UI_Fit/Panel/ES_UpgradeBtn"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "UI_Fit/Panel/ES_CloseBtn"};
    WidgetElement<ESEquipment> esEquipment{this, "UI_Fit/Panel/ES_Equipment"};
    LabelElement E_QualityText{this, "UI_Fit/Panel/E_QualityText"};
    LabelElement E_NameText{this, "UI_Fit/Panel/E_NameText"};
    ImageElement E_TypeBgImage{this, "UI_Fit/Panel/E_TypeBg"};
    ImageElement E_TypeImage{this, "UI_Fit/Panel/E_TypeBg/E_Type"};
    LabelElement E_LevelText{this, "UI_Fit/Panel/LevelBg/E_Level"};
    LabelElement E_CurValueText{this, "UI_Fit/Panel/RevenueBg/E_CurValue"};
    LabelElement E_NextValueText{this, "UI_Fit/Panel/RevenueBg/E_NextValue"};
    GroupElement arrow{this, "UI_Fit/Panel/RevenueBg/Arrow"};
    WidgetElement<ESProgressBar> esProgressBar{this, "UI_Fit/Panel/ES_ProgressBar"};
    // One row for each stat of the piece, whether unlocked or not.
    RowsElement<ESEquipStat> items{this, "UI_Fit/Panel/EquipStat/EG_EquipStats", "ES_EquipStat"};
    GuideElement EG_GuideRectTransform{this, "UI_Fit/Panel/EG_Guide"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void HideWindow() override;
};

}  // namespace Corvane
