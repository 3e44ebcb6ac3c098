/*
 * Declares the window that feeds pieces of equipment to another one. It ties its elements to their
 * paths and holds the state of one visit: the piece in data, the picks in selectItems and the
 * token of the tip. ShowWindow sets data before anything is drawn, and Refresh then works out the
 * whole view from data and the picks.
 */
#pragma once

#include <array>
#include <vector>

#include "host/base/task.h"
#include "screens/equipment/equipment_card.h"
#include "ui/framework/rows.h"
#include "ui/kit/buttons.h"
#include "ui/kit/currency_bars.h"

namespace Corvane {

// Feeds a piece of equipment with others. The player picks them and sees beforehand how far they will take it.
struct UIEquipmentUpgrade : WidgetOf<Equipment> {
    WidgetElement<ESGetBtn> esUpgradeBtn{this, "UI_Fit/Panel/EG_Top/InfoBG/ES_UpgradeBtn"};
    WidgetElement<ESGrayGetBtn> esUpgradeGrayBtn{this, "UI_Fit/Panel/EG_Top/InfoBG/ES_UpgradeGrayBtn"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "UI_Fit/Panel/BottomBg/ES_CloseBtn"};
    WidgetElement<ESGemBar> esGemBar{this, "UI_Fit/Panel/BG/ES_GemBar"};
    EquipmentLook look{this, EquipmentLook::ofPreview};
    LabelElement E_EquipNameText{this, "NextQuality/E_EquipName"};
    LabelElement E_EquipCurLevelText{this, "NextQuality/LevelBg/E_EquipCurLevel"};
    ImageElement E_LevelArrowImage{this, "NextQuality/LevelBg/E_LevelArrow"};
    LabelElement E_EquipNextLevelText{this, "NextQuality/LevelBg/E_EquipNextLevel"};
    LabelElement E_EquipCurValueText{this, "NextQuality/RevenueBg/E_EquipCurValue"};
    ImageElement E_BounsArrowImage{this, "NextQuality/RevenueBg/E_BounsArrow"};
    LabelElement E_EquipNextValueText{this, "NextQuality/RevenueBg/E_EquipNextValue"};
    // The three fill one after the other, first to third, so a later one starts when those below
    // are done.
    ImageElement E_Progress_1Image{this, "NextQuality/EG_Progress/E_Progress_1"};  // each lies over the one before
    ImageElement E_Progress_2Image{this, "NextQuality/EG_Progress/E_Progress_2"};
    ImageElement E_Progress_3Image{this, "NextQuality/EG_Progress/E_Progress_3"};
    // Shown only while there are cards to pick; otherwise esNoEquipment is shown instead.
    GroupElement hint{this, "UI_Fit/Panel/EG_Bottom/Hint"};
    WidgetElement<ESNoEquipment> esNoEquipment{this, "UI_Fit/Panel/EG_Bottom/EG_SkipStore"};
    GroupElement EG_MaxTipRectTransform{this, "UI_Fit/Panel/EG_Bottom/EG_MaxTip"};
    RowsElement<ESEquipmentUpgrade> items{this, "UI_Fit/Panel/EG_Bottom/ScrollView/Viewport/EG_Content",
                                          "ES_EquipmentUpgrade"};

    // Emptied each time the list is loaded.
    std::vector<Link<Equipment>> selectItems;  // in the order of picking
    // Replaced at each new tip, so only the latest wait may hide it.
    Host::CancelToken token;                   // of the tip

    void RegisterUIEvent() override;
    // Changes nothing unless it is given a piece of equipment.
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
};

}  // namespace Corvane
