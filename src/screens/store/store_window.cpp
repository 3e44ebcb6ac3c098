/*
 * Runs the store window: three pages behind a tab menu, all in one scroll view. ShowWindow shows
 * the lists and then opens the page, and if need be the shelf, that belongs to the part it was
 * given. The SetGemPage family makes the same jumps for callers from outside. A change of tab
 * comes back through Refresh, which brings lists, bars, tabs and finger up to date while isShow is
 * set.
 */
#include "screens/store/store_window.h"

#include "features/store/store.h"
#include "shell/game_stats.h"
#include "ui/framework/effects.h"
#include "ui/kit/films.h"

namespace Corvane {

namespace {

enum Page { GemsAndSuitcases = 1, AdTickets, Packs };

void MakeMenu(UIInGameStore& self) {
    ESMenuGroup& menu = self.esMenuGroup;
    // The action keeps a reference to the window, so the menu must not outlive it.
    menu.changeAction = [&self] { self.Refresh(); };
    ESMenuGroupSystem::AddMenu(menu, "ES_MenuSuitcasesGem", GemsAndSuitcases, self.EG_Page1RectTransform.GetNode());
    ESMenuGroupSystem::AddMenu(menu, "ES_MenuAdTickets", AdTickets, self.EG_Page2RectTransform.GetNode());
    ESMenuGroupSystem::AddMenu(menu, "ES_MenuGiftPacks", Packs, self.EG_Page3RectTransform.GetNode());
}

void ScrollTo(UIInGameStore& self, Host::Node shelf) {
    Host::Rect place = shelf.Get<Host::RectTransform>()->WorldRect();
    // The upper left corner of the shelf, taken from world space into that of the scrolled
    // content. There y grows upwards, so a shelf 600 below the content's origin has y = -600 and
    // gives a scroll of 600.
    Host::Vec2 top = self.scroll->content.ToWorld().Inverse().Apply({place.x, place.y + place.height});
    UITweenHelper::ScrollTo(self.scroll, -top.y);
}

// Shows the page from its top, and the shelf if it lies further down.
void ShowPage(UIInGameStore& self, Page page, const Widget* shelf = nullptr) {
    ESMenuGroupSystem::SetPage(self.esMenuGroup, page);
    // Has to come before ScrollTo, or it would undo the jump to the shelf.
    self.scroll->SetNormalizedPosition({0, 1});
    if (shelf) ScrollTo(self, shelf->uiTransform);
}

void OpenAt(UIInGameStore& self, const Ref<Entity>& part) {
    if (part.As<GemStoreComponent>()) return UIInGameStoreSystem::SetGemPage(self);
    if (part.As<RemoveAdStoreComponent>()) return UIInGameStoreSystem::SetRemoveAdPage(self);
    if (part.As<OtherPackComponent>()) return UIInGameStoreSystem::SetOtherPackagePage(self);
    // Whatever matches none of the three parts opens the first page at its top.
    ShowPage(self, GemsAndSuitcases);
}

void OnClose(UIInGameStore& self) {
    // Ends the finger that Refresh puts up for the close button.
    SetDone(GameStatsType::HasClickCloseStoreBtn);
    PlayUpgradeSound();
    UIWindowSystem::Close(self);
}

}  // namespace

void UIInGameStoreSystem::SetGemPage(UIInGameStore& self) {
    ShowPage(self, GemsAndSuitcases, &*self.esGemList);
}

void UIInGameStoreSystem::SetRemoveAdPage(UIInGameStore& self) {
    ShowPage(self, Packs, &*self.esAdRemoveList);
}

void UIInGameStoreSystem::SetOtherPackagePage(UIInGameStore& self) {
    ShowPage(self, Packs, &*self.esOtherPacksList);
}

void UIInGameStoreSystem::RefreshCooldown(UIInGameStore& self, const GemStoreItemCooldownTimerEvent& event) {
    // A hidden store skips the tick; its gem list is shown anew by the next ShowWindow.
    if (self.isShow) ESGemListSystem::RefreshCooldown(self.esGemList, *event.data);
}

void UIInGameStore::RegisterUIEvent() {
    MakeMenu(*this);
    OnClick(esGemBar->E_BtnButton, *this, [](UIInGameStore& self) {
        PlayUpgradeSound();
        UIInGameStoreSystem::SetGemPage(self);
    });
    OnClick(esCloseBtn, *this, OnClose);
}

void UIInGameStore::ShowWindow(const Ref<Entity>& part) {
    // Set before the page is chosen, or a Refresh set off by the menu would return at once.
    isShow = true;
    esSuitcaseList->ShowWindow({});
    esGemList->ShowWindow({});
    esAdTicketList->ShowWindow({});
    esOtherPacksList->ShowWindow({});
    esAdRemoveList->ShowWindow({});
    OpenAt(*this, part);
}

void UIInGameStore::HideWindow() {
    isShow = false;
}

void UIInGameStore::Refresh() {
    if (!isShow) return;
    esSuitcaseList->Refresh();
    esGemList->Refresh();
    esAdTicketList->Refresh();
    esOtherPacksList->Refresh();
    esAdRemoveList->Refresh();
    esMoneyBar->Refresh();
    esGemBar->Refresh();
    esAdTicketBar->Refresh();
    // Without films the ticket tab is taken away.
    ESMenuGroupSystem::SetActive(esMenuGroup, AdTickets, HasFilms());
    EG_GuideRectTransform.ShowFinger(HasDone(GameStatsType::HasGetEquipmentOpenEquip) &&
                                     !HasDone(GameStatsType::HasClickCloseStoreBtn));
}

}  // namespace Corvane
