#pragma once

#include <functional>

#include "screens/equipment/equipment_look.h"
#include "ui/kit/buttons.h"

namespace Corvane {

// A piece of equipment. A tap tells all about it. Its template may hide the button.
struct ESEquipment : WidgetOf<Equipment> {
    EquipmentLook look{this};
    ImageElement E_EquippedImage{this, "E_BG/E_Equipped"};
    ButtonElement E_ButtonButton{this, "E_BG/E_Button"};
    GuideElement EG_GuideRectTransform{this, "E_BG/EG_Guide"};

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;  // hides a card whose piece was merged away
};

// A piece in a list to choose from. The window says what a tap does.
struct EquipmentChoice : WidgetOf<Equipment> {
    EquipmentLook look{this};
    ImageElement E_EquippedImage{this, "E_BG/E_Equipped"};
    ImageElement mark;
    ButtonElement E_ButtonButton{this, "E_BG/E_Button"};
    std::function<void(Equipment& piece)> selectAction;

    void RegisterUIEvent() override;
    void Refresh() override;

protected:
    explicit EquipmentChoice(const char* mark) : mark(this, mark) {}
};

// Stands where there is nothing to choose from: the store has suitcases.
struct ESNoEquipment : Widget {
    WidgetElement<ESGetBtn> esGoToStoreBtn{this, "ES_GoToStoreBtn"};
};
void LeadsToStore(ESNoEquipment& self, Widget& window);  // which closes

struct ESEquipmentMerge : EquipmentChoice {
    ESEquipmentMerge() : EquipmentChoice("E_BG/E_Selct") {}
};
struct ESEquipmentUpgrade : EquipmentChoice {
    ESEquipmentUpgrade() : EquipmentChoice("E_BG/E_Select") {}
};

}  // namespace Corvane
