#pragma once

#include "features/equipment/ceo.h"
#include "screens/equipment/equipment_card.h"
#include "shell/game_stats.h"
#include "ui/framework/rows.h"
#include "ui/kit/buttons.h"
#include "ui/kit/currency_bars.h"
#include "ui/kit/main_button.h"
#include "ui/kit/menu.h"

namespace Corvane {

// Opens the page about the boss.
struct ESCeoBtn : MainButton {
    ESCeoBtn() : MainButton({.window = "UIEquipment", .hasClicked = GameStatsType::HasClickCeoBtn}) {}

protected:
    bool IsOffered() const override;
    bool HasRedDot() const override;
};

struct ESEquipSlot : WidgetOf<EquipSlot> {
    EquipmentLook look{this,
                       {"E_BG", "E_BG/EG_Equipped/E_Icon", "E_BG/EG_Equipped/E_TypeBg",
                        "E_BG/EG_Equipped/E_TypeBg/E_Type", "E_BG/EG_Equipped/E_Level"}};
    GroupElement EG_EquippedRectTransform{this, "E_BG/EG_Equipped"};
    GroupElement EG_NoneRectTransform{this, "E_BG/EG_None"};
    ImageElement E_RedDotImage{this, "E_BG/EG_None/E_RedDot"};

    void Refresh() override;
};

// What the boss wears, drives and works in, and all that he owns.
struct UIEquipment : Widget {
    WidgetElement<ESCloseBtn> esCloseBtn{this, "UI_Fit/Panel/BottomBg/ES_CloseBtn"};
    WidgetElement<ESGetBtn> esCombineBtn{this, "UI_Fit/Panel/EG_Bottom/BG_1/ES_CombineBtn"};
    WidgetElement<ESGemBar> esGemBar{this, "UI_Fit/Panel/BG/ES_GemBar"};
    WidgetElement<ESMenuGroup> esMenuGroup{this, "UI_Fit/Panel/EG_Bottom/BG_1/ES_MenuGroup"};
    RowsElement<ESEquipSlot> esEquipSlots{this, "UI_Fit/Panel/EG_Top/EG_Slots"};
    ImageElement E_RoleImage{this, "UI_Fit/Panel/EG_Top/EquipImages/E_Role"};
    ImageElement E_CarImage{this, "UI_Fit/Panel/EG_Top/EquipImages/E_Car"};
    ImageElement E_OfficeImage{this, "UI_Fit/Panel/EG_Top/EquipImages/E_Office"};
    LabelElement E_TotalRevenueText{this, "UI_Fit/Panel/EG_Top/RevenueBg/E_TotalRevenue"};
    WidgetElement<ESNoEquipment> esNoEquipment{this, "UI_Fit/Panel/EG_Bottom/EG_SkipStore"};
    ScrollElement EG_ScrollViewScrollRect{this, "UI_Fit/Panel/EG_Bottom/EG_ScrollView"};
    RowsElement<ESEquipment> esEquipments{this, "UI_Fit/Panel/EG_Bottom/EG_ScrollView/Viewport/EG_Content",
                                          "ES_Equipment"};
    bool hasGuide = false;  // the hand points at one piece only, each time the page is shown

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
    void HideWindow() override;
};

namespace UIEquipmentSystem {

void Reload(UIEquipment& self);       // pieces came or went
void ShowRedDots(UIEquipment& self);  // on the tabs of pieces that the player hasn't seen

}  // namespace UIEquipmentSystem

void EquipSlotEquipChangeEventUIEuipmentRefresh(EntityScene& scene, const EquipSlotEquipChangeEvent& event);

}  // namespace Corvane
