/*
 * Fills equipment cards and handles their taps. An ESEquipment opens the details of its piece,
 * while an EquipmentChoice leaves the tap to its window through selectAction. Both draw the piece
 * with ShowLook.
 */
#include "screens/equipment/equipment_card.h"

#include "screens/equipment/equipment_info.h"
#include "screens/store/store_btn.h"
#include "shell/game_stats.h"
#include "ui/framework/window.h"
#include "ui/main/main_screen.h"

namespace Corvane {

void ESEquipment::RegisterUIEvent() {
    OnClick(E_ButtonButton, *this, [](ESEquipment& self) {
        // The piece can vanish after the last Refresh, while its card is still on screen.
        if (self.data->IsDisposed()) return;
        SetDone(GameStatsType::HasClickEquip);
        // Takes the finger off this card, now that the statistic is set.
        self.Refresh();
        UIComponentSystem::ShowWindow<UIEquipmentInfo>(self.data);
    });
}

void ESEquipment::ShowWindow(const Ref<Entity>& shown) {
    WidgetOf::ShowWindow(shown);
    // Lists are also kept up to date while nobody sees them.
    if (data->isNew && uiTransform.IsActive()) EquipmentSystem::SetNew(*data, false);
}

void ESEquipment::Refresh() {
    bool isOwned = !data->IsDisposed();
    SetActive(*this, isOwned);
    if (!isOwned) return;
    ShowLook(look, *data);
    SetActive(E_EquippedImage, data->isEquipped);
    if (HasDone(GameStatsType::HasClickEquip)) EG_GuideRectTransform.ShowFinger(false);
}

void EquipmentChoice::RegisterUIEvent() {
    // The window must set selectAction before the first tap; calling an empty std::function
    // throws.
    OnClick(E_ButtonButton, *this, [](EquipmentChoice& self) { self.selectAction(*self.data); });
}

void EquipmentChoice::Refresh() {
    ShowLook(look, *data);
    SetActive(E_EquippedImage, data->isEquipped);
}

void LeadsToStore(ESNoEquipment& self, Widget& window) {
    OnClick(self.esGoToStoreBtn, window, [](Widget& window) {
        if (!HasDone(GameStatsType::HasClickStoreBtn)) {
            SetDone(GameStatsType::HasClickStoreBtn);
            // This way into the store bypasses its button, which is therefore told to redraw.
            if (auto button = MainScreen::Find<ESStoreBtn>()) button->Refresh();
        }
        UIComponentSystem::ShowWindow("UIInGameStore");
        UIWindowSystem::Close(window);
    });
}

}  // namespace Corvane
