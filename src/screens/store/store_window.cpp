#include "screens/store/store_window.h"

#include "features/store/store.h"
#include "host/scene/tween.h"
#include "shell/game_stats.h"
#include "ui/kit/films.h"

namespace Corvane {

namespace {

enum Page { GemsAndSuitcases = 1, AdTickets, Packs };

void MakeMenu(UIInGameStore& self) {
    ESMenuGroup& menu = self.esMenuGroup;
    menu.changeAction = [&self] { self.Refresh(); };
    ESMenuGroupSystem::AddMenu(menu, "ES_MenuSuitcasesGem", GemsAndSuitcases, self.EG_Page1RectTransform.GetNode());
    ESMenuGroupSystem::AddMenu(menu, "ES_MenuAdTickets", AdTickets, self.EG_Page2RectTransform.GetNode());
    ESMenuGroupSystem::AddMenu(menu, "ES_MenuGiftPacks", Packs, self.EG_Page3RectTransform.GetNode());
}

// Until the upper edge of the shelf is in sight, as far as the page can move.
void ScrollTo(UIInGameStore& self, Host::Node shelf) {
    Host::Node content = self.scroll->content;
    auto all = content.Get<Host::RectTransform>();
    float hidden = all->Size().y - self.scroll.GetNode().Get<Host::RectTransform>()->Size().y;
    if (hidden <= 0) return;
    Host::Rect place = shelf.Get<Host::RectTransform>()->WorldRect();
    float depth = -content.ToWorld().Inverse().Apply({place.x, place.y + place.height}).y;
    float end = std::clamp(1 - depth / hidden, 0.f, 1.f);

    constexpr float seconds = 0.3f;
    float start = self.scroll->NormalizedPosition().y;
    self.scroll->StopMoving();
    Host::Tween::Start(self.scroll.Part(), seconds, [scroll = self.scroll.Part(), start, end](float part) {
        scroll->SetNormalizedPosition({0, start + (end - start) * part});
    }).UseRealTime();
}

// Shows the page from its top, and the shelf if it lies further down.
void ShowPage(UIInGameStore& self, Page page, const Widget* shelf = nullptr) {
    ESMenuGroupSystem::SetPage(self.esMenuGroup, page);
    self.scroll->SetNormalizedPosition({0, 1});
    if (shelf) ScrollTo(self, shelf->uiTransform);
}

void OpenAt(UIInGameStore& self, const Ref<Entity>& part) {
    if (part.As<GemStoreComponent>()) return UIInGameStoreSystem::SetGemPage(self);
    if (part.As<RemoveAdStoreComponent>()) return UIInGameStoreSystem::SetRemoveAdPage(self);
    if (part.As<OtherPackComponent>()) return UIInGameStoreSystem::SetOtherPackagePage(self);
    ShowPage(self, GemsAndSuitcases);
}

void OnClose(UIInGameStore& self) {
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
    ESMenuGroupSystem::SetActive(esMenuGroup, AdTickets, HasFilms());
    EG_GuideRectTransform.ShowFinger(HasDone(GameStatsType::HasGetEquipmentOpenEquip) &&
                                     !HasDone(GameStatsType::HasClickCloseStoreBtn));
}

}  // namespace Corvane
