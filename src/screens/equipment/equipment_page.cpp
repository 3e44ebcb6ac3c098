/*
 * Runs the page with the equipped pieces and the owned ones by type, and the button that leads
 * there. LoadEquipments fills the list for the type of the current tab and ends in Refresh.
 * Refresh draws again what is already loaded, with the total and the red dots, while
 * ReloadTopImage draws the big pictures on top. So a change in a slot needs both.
 */
#include "screens/equipment/equipment_page.h"

#include "config/rows/equipment.h"
#include "host/scene/tween.h"
#include "model/seams.h"
#include "screens/equipment/equipment_merge.h"
#include "shell/game_stats.h"
#include "ui/framework/window.h"

namespace Corvane {

bool ESCeoBtn::IsOffered() const {
    return CEOComponentSystem::IsActivate(*CEOHelper::GetComponent(*this));
}

bool ESCeoBtn::HasRedDot() const {
    return CEOComponentSystem::HasRedDot(*CEOHelper::GetComponent(*this));
}

void ESEquipSlot::Refresh() {
    auto piece = EquipSlotSystem::GetEquipment(*data);
    if (piece) ShowLook(look, *piece);
    SetActive(EG_EquippedRectTransform, static_cast<bool>(piece));
    SetActive(EG_NoneRectTransform, !piece);
    // The dot lies under EG_None, so it shows only while the slot is empty.
    SetActive(E_RedDotImage, EquipSlotSystem::CanFill(*data));
}

namespace UIEquipmentSystem {

namespace {

EquipmentComponent& Owned(const UIEquipment& self) {
    return *EquipmentHelper::GetComponent(self);
}

void LoadEquipments(UIEquipment& self) {
    EquipmentType type{self.esMenuGroup->curKey};
    self.esEquipments.Show(
        EquipmentComponentSystem::GetEquipmentsByType(Owned(self), type, EquipSortType::Quality),
        [&self](ESEquipment& card, const Ref<Equipment>& piece) {
            card.ShowWindow(piece);
            // Only the first card filled after the page is shown may get the finger, and only
            // until HasClickEquip is done. hasGuide is set even when no finger appears, so
            // changing tabs doesn't bring it up later.
            card.EG_GuideRectTransform.ShowFinger(!self.hasGuide && !HasDone(GameStatsType::HasClickEquip));
            self.hasGuide = true;
        });
    Host::Part<Host::ScrollView> view = self.EG_ScrollViewScrollRect;
    // Leftover movement would pull against the slide. From 0.4 the list stands at 0.7 when part is
    // 0.5, and it ends at 1.
    view->StopMoving();
    float from = view->NormalizedPosition().y;
    Host::Tween::Start(view, 0.3f, [view, from](float part) {
        view->SetNormalizedPosition({0, Host::Lerp(from, 1.f, part)});
    });
    self.Refresh();
}

void LoadBigImage(const UIEquipment& self, const ImageElement& image, EquipmentType type) {
    auto piece = EquipSlotSystem::GetEquipment(*EquipmentComponentSystem::Get(Owned(self), type));
    // Without a piece in the slot there is no path to load, so the image is hidden instead.
    SetActive(image, static_cast<bool>(piece));
    if (piece) SetPicture(image, piece->DocData().BigIconPath);
}

void ReloadTopImage(UIEquipment& self) {
    LoadBigImage(self, self.E_OfficeImage, EquipmentType::Office);
    LoadBigImage(self, self.E_CarImage, EquipmentType::Car);
    LoadBigImage(self, self.E_RoleImage, EquipmentType::Role);
}

// The first that isn't empty.
EquipmentType TabToOpen(const UIEquipment& self) {
    for (EquipmentType type : {EquipmentType::Role, EquipmentType::Car, EquipmentType::Office}) {
        if (!EquipmentComponentSystem::GetEquipmentsByType(Owned(self), type, EquipSortType::Quality).empty()) {
            return type;
        }
    }
    // Reached when the player owns nothing of the three types; the page then opens on an empty
    // list.
    return EquipmentType::Role;
}

}  // namespace

void Reload(UIEquipment& self) {
    self.esEquipSlots.Show(Owned(self).Children<EquipSlot>());
    LoadEquipments(self);
}

void ShowRedDots(UIEquipment& self) {
    for (const auto& [key, tab] : self.esMenuGroup->dict) {
        ESMenuSystem::SetRedDot(*tab, EquipmentComponentSystem::HasRedDot(Owned(self), EquipmentType{key}));
    }
}

}  // namespace UIEquipmentSystem

void UIEquipment::RegisterUIEvent() {
    OnClick(esCloseBtn, *this, [](UIEquipment& self) { UIWindowSystem::Close(self); });
    OnClick(esCombineBtn, *this, [](UIEquipment&) { UIComponentSystem::ShowWindow<UIEquipmentMerge>(); });
    LeadsToStore(esNoEquipment, *this);
    OpensGemStore(esGemBar);

    using ESMenuGroupSystem::AddMenu;
    // LoadEquipments and ShowRedDots cast these keys back to EquipmentType, so each key must be
    // the number of its type.
    AddMenu(esMenuGroup, "ES_MenuCeoRole", static_cast<int>(EquipmentType::Role));
    AddMenu(esMenuGroup, "ES_MenuCeoCar", static_cast<int>(EquipmentType::Car));
    AddMenu(esMenuGroup, "ES_MenuCeoOffice", static_cast<int>(EquipmentType::Office));
    esMenuGroup->changeAction = [this] { UIEquipmentSystem::LoadEquipments(*this); };  // which owns it
}

void UIEquipment::ShowWindow(const Ref<Entity>&) {
    // Cleared before the tab opens, since LoadEquipments, run as changeAction, sets it at the
    // first card.
    hasGuide = false;
    esEquipSlots.Show(UIEquipmentSystem::Owned(*this).Children<EquipSlot>());
    UIEquipmentSystem::ReloadTopImage(*this);
    ESMenuGroupSystem::OnChangePage(esMenuGroup, static_cast<int>(UIEquipmentSystem::TabToOpen(*this)));
}

void UIEquipment::Refresh() {
    esEquipSlots.Refresh();
    esEquipments.Refresh();
    E_TotalRevenueText->SetText(BonusText(Seams().ceoTotalRevenue()));  // also what the store's pack adds
    esGemBar->Refresh();
    // Counts the cards of the current tab only, so this also shows when the player owns pieces of
    // other types.
    SetActive(esNoEquipment, esEquipments.Count() == 0);
    UIEquipmentSystem::ShowRedDots(*this);
}

void UIEquipment::HideWindow() {
    esEquipments.Clear();
}

void EquipSlotEquipChangeEventUIEuipmentRefresh(EntityScene&, const EquipSlotEquipChangeEvent&) {
    auto window = UIComponentSystem::GetWindow<UIEquipment>();
    // A slot can change while the page isn't there.
    if (!window) return;
    window->Refresh();
    UIEquipmentSystem::ReloadTopImage(*window);
}

}  // namespace Corvane
