#include "ui/side/worlds.h"

#include "framework/entity/scene.h"
#include "model/world/world.h"
#include "view/world/upgrade_view_control.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace {

Ref<WorldComponent> WorldsOf(const Widget& self) {
    return WorldHelper::GetComponent(*self.DomainScene());
}

void ChangeWorld(WorldComponent& worlds, void (*choose)(WorldComponent&)) {
    WorldViewSystem::Hide(*WorldComponentSystem::GetCurrent(worlds)->GetComponent<WorldView>());
    choose(worlds);
    WorldViewSystem::Show(*WorldComponentSystem::GetCurrent(worlds)->GetComponent<WorldView>());
}

void HideUpgradePanel(const EntityScene& scene) {
    if (auto panel = ProducerUpgrade3DViewControlSystem::Get(scene)) ProducerUpgrade3DViewControlSystem::Hide(*panel);
}

}  // namespace

namespace ESNextWorldBtnSystem {

namespace {

void Refresh(ESNextWorldBtn& self) {
    auto next = WorldComponentSystem::GetCurrentNext(*WorldsOf(self));
    SetActive(self, next && WorldSystem::IsActivate(*next));
    self.EG_GuideRectTransform.ShowFinger(!HasDone(GameStatsType::HasClickNextWorldBtn));
}

void OnNextWorld(ESNextWorldBtn& self) {
    SetDone(GameStatsType::HasClickNextWorldBtn);
    Refresh(self);
    HideUpgradePanel(*self.DomainScene());
    auto next = WorldComponentSystem::GetCurrentNext(*WorldsOf(self));
    if (!next) return;
    PlayUpgradeSound();
    if (!WorldSystem::IsUnlock(*next)) {
        UIComponentSystem::ShowWindow<UIWorldUnlock>(next);
    } else {
        ChangeWorld(*WorldsOf(self), WorldComponentSystem::SetNextAsCurrent);
    }
}

void RegisterUIEvent(ESNextWorldBtn& self) {
    OnClick(self.E_NextWorldButtonButton, self, OnNextWorld);
}

}  // namespace

}  // namespace ESNextWorldBtnSystem

namespace ESPreWorldBtnSystem {

namespace {

bool HasPreWorld(const WorldComponent& worlds) {
    auto previous = WorldComponentSystem::GetCurrentPre(worlds);
    return previous && WorldSystem::IsUnlock(*previous);
}

void Refresh(ESPreWorldBtn& self) {
    SetActive(self, HasPreWorld(*WorldsOf(self)));
}

void OnPreWorld(ESPreWorldBtn& self) {
    HideUpgradePanel(*self.DomainScene());
    if (!HasPreWorld(*WorldsOf(self))) return;
    PlayUpgradeSound();
    ChangeWorld(*WorldsOf(self), WorldComponentSystem::SetPreAsCurrent);
}

void RegisterUIEvent(ESPreWorldBtn& self) {
    OnClick(self.E_PreWorldButtonButton, self, OnPreWorld);
}

}  // namespace

}  // namespace ESPreWorldBtnSystem

namespace UIWorldUnlockSystem {

namespace {

void ShowOnlyChild(Host::Node group, int index) {
    for (int i = 0; i < group.ChildCount(); ++i) SetActive(group.Child(i), i == index);
}

void ShowWindow(UIWorldUnlock& self, Ref<World> world) {
    if (!world) return;
    self.data = world;
    ShowOnlyChild(self.EG_UnlockUIRectTransform.GetNode(), world->DocData().UnlockUIIndex);
    ShowOnlyChild(self.EG_BGRectTransform.GetNode(), world->DocData().UnlockUIIndex);
    ShowPrice(self.esMoneyBtn, self.esMoneyGrayBtn, WorldSystem::CanUnlock(*world),
              WorldSystem::GetUnlockCost(*world).doubleValue);
}

void OnMoneyBtn(UIWorldUnlock& self) {
    PlayUpgradeSound();
    Ref<WorldComponent> worlds = WorldsOf(self);
    if (!WorldComponentSystem::UnlockChild(*worlds, self.data->ConfigId())) return;
    ChangeWorld(*worlds, WorldComponentSystem::SetLastUnlockAsCurrent);
    UIWindowSystem::Close(self);
}

void RegisterUIEvent(UIWorldUnlock& self) {
    OnClick(self.esMoneyBtn, self, OnMoneyBtn);
    ClosesWindow(self.esCloseBtn, self);
}

}  // namespace

}  // namespace UIWorldUnlockSystem

void ListWorldWindow(WindowTable& windows) {
    windows.Add<UIWorldUnlock>(UIWindowType::Normal)
        .Register<UIWorldUnlockSystem::RegisterUIEvent>()
        .Show<UIWorldUnlockSystem::ShowWindow>();
}

void ListWorldButtons(OverlayTable& overlays) {
    overlays.Add<ESNextWorldBtn>()
        .Register<ESNextWorldBtnSystem::RegisterUIEvent>()
        .Show<ESNextWorldBtnSystem::Refresh>()
        .On<OverlayCall::Refresh, ESNextWorldBtnSystem::Refresh>();
    overlays.Add<ESPreWorldBtn>()
        .Register<ESPreWorldBtnSystem::RegisterUIEvent>()
        .Show<ESPreWorldBtnSystem::Refresh>()
        .On<OverlayCall::Refresh, ESPreWorldBtnSystem::Refresh>();
}

}  // namespace Corvane
