#pragma once

#include <vector>

#include "model/events/equipment_events.h"
#include "screens/equipment/equipment_card.h"
#include "ui/framework/rows.h"
#include "ui/kit/buttons.h"
#include "ui/kit/currency_bars.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// The piece that is to rise.
struct ESEquipmentMergeSelect : WidgetOf<Equipment> {
    EquipmentLook look{this};
    void Refresh() override { ShowLook(look, *data); }
};

// A place for one of the pieces that it takes. An empty one shows the piece to rise, faintly.
struct ESEquipmentConditon : WidgetOf<Equipment> {
    EquipmentLook look{this};
    GroupElement EG_NoneRectTransform{this, "E_BG/EG_None"};
};

// Raises the quality of a piece by giving others for it. First the player chooses the piece, then those.
struct UIEquipmentMerge : Widget {
    GroupElement EG_SelectRectTransform{this, "UI_Fit/Panel/EG_Top/EG_Select"};
    GroupElement EG_UnSelectRectTransform{this, "UI_Fit/Panel/EG_Top/EG_UnSelect"};
    WidgetElement<ESGetBtn> esCombineBtn{this, "UI_Fit/Panel/EG_Top/EG_Select/Condition/ES_CombineBtn"};
    WidgetElement<ESGrayGetBtn> esCombineGrayBtn{this, "UI_Fit/Panel/EG_Top/EG_Select/Condition/ES_CombineGrayBtn"};
    WidgetElement<ESEquipmentMergeSelect> esEquipmentMergeSelect{
        this, "UI_Fit/Panel/EG_Top/EG_Select/Condition/ES_EquipmentMergeSelect"};
    RowsElement<ESEquipmentConditon> conditonItems{this, "UI_Fit/Panel/EG_Top/EG_Select/Condition/EG_Condition"};
    LabelElement E_WornWarningText{this, "UI_Fit/Panel/EG_Top/EG_Select/Condition/E_WornWarning"};
    LabelElement E_EquipNameText{this, "UI_Fit/Panel/EG_Top/EG_Select/NextQuality/E_EquipName"};
    EquipmentLook next{this, EquipmentLook::ofPreview};
    LabelElement E_EquipCurValueText{this, "UI_Fit/Panel/EG_Top/EG_Select/NextQuality/RevenueBg/E_EquipCurValue"};
    LabelElement E_EquipNextValueText{this, "UI_Fit/Panel/EG_Top/EG_Select/NextQuality/RevenueBg/E_EquipNextValue"};
    WidgetElement<ESProgressBar> esProgressBar{this, "UI_Fit/Panel/EG_Top/EG_Select/NextQuality/ES_ProgressBar"};
    RowsElement<ESEquipmentMerge> items{this, "UI_Fit/Panel/EG_Bottom/ScrollView/Viewport/EG_Content",
                                        "ES_EquipmentMerge"};
    WidgetElement<ESGemBar> esGemBar{this, "UI_Fit/Panel/BG/ES_GemBar"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "UI_Fit/Panel/BottomBg/ES_CloseBtn"};

    Link<Equipment> base;                     // none until it is chosen
    std::vector<Link<Equipment>> conditions;  // what it takes, by place; none in a free one

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
    void HideWindow() override;
};

namespace UIEquipmentMergeSystem {

void LoadAllEquipments(UIEquipmentMerge& self);

}  // namespace UIEquipmentMergeSystem

// Shows what came out of it.
struct UIMergeSuccessful : WidgetOf<Equipment> {
    WidgetElement<ESEquipment> item{this, "Panel/Bg/EG_Content/ES_Equipment"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};

    void RegisterUIEvent() override;
    void Refresh() override { item->ShowWindow(data); }
};

void EquipmentUpgradeQualityEventShowUI(EntityScene& scene, const EquipmentUpgradeQualityEvent& event);

}  // namespace Corvane
