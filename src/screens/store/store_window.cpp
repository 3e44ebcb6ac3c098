#include "screens/store/store_window.h"

#include "features/store/store.h"
#include "host/scene/tween.h"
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

void OpenAt(UIInGameStore& self, const Ref<Entity>& part) {
    bool isAboutFilms = bool(part.As<RemoveAdStoreComponent>());
    bool isPack = isAboutFilms || part.As<OtherPackComponent>();
    ESMenuGroupSystem::SetPage(self.esMenuGroup, isPack ? Packs : GemsAndSuitcases);
    self.scroll->SetNormalizedPosition({0, 1});
    if (part.As<GemStoreComponent>()) ScrollTo(self, self.esGemList->uiTransform);
    if (isAboutFilms) ScrollTo(self, self.esAdRemoveList->uiTransform);
}

void OnClose(UIInGameStore& self) {
    SetDone(GameStatsType::HasClickCloseStoreBtn);
    PlayUpgradeSound();
    UIWindowSystem::Close(self);
}

}  // namespace

void UIInGameStore::RegisterUIEvent() {
    MakeMenu(*this);
    OnClick(esGemBar->E_BtnButton, *this, [](UIInGameStore& self) {
        PlayUpgradeSound();
        OpenAt(self, InGameStoreHelper::Get<GemStoreComponent>(self));
    });
    OnClick(esCloseBtn, *this, OnClose);
}

void UIInGameStore::ShowWindow(const Ref<Entity>& part) {
    esSuitcaseList->ShowWindow({});
    esGemList->ShowWindow({});
    esAdTicketList->ShowWindow({});
    esOtherPacksList->ShowWindow({});
    esAdRemoveList->ShowWindow({});
    OpenAt(*this, part);
}

void UIInGameStore::Refresh() {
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
