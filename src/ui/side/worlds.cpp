/*
 * Moves the player between neighbouring worlds and unlocks the next one. Both buttons ask the
 * world component for the neighbour of the current world; a tap swaps the views, but a next world
 * that is still locked opens the unlock window instead. A successful unlock there goes through the
 * same swap and then closes the window.
 */
#include "ui/side/worlds.h"

#include "config/rows/world.h"
#include "framework/entity/scene.h"
#include "model/kit/feature.h"
#include "ui/framework/window.h"
#include "view/world/upgrade_view_control.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace {

Ref<WorldComponent> WorldsOf(const Widget& self) {
    return WorldHelper::GetComponent(*self.DomainScene());
}

// The current world is looked up on both sides of the choice, so the first line hides the old view
// and the last shows the new one. Choosing first would leave the old view on screen.
void ChangeWorld(WorldComponent& worlds, void (*choose)(WorldComponent&)) {
    WorldViewSystem::Hide(*WorldComponentSystem::GetCurrent(worlds)->GetComponent<WorldView>());
    choose(worlds);
    WorldViewSystem::Show(*WorldComponentSystem::GetCurrent(worlds)->GetComponent<WorldView>());
}

void ShowOnlyChild(Host::Node group, int index) {
    for (int i = 0; i < group.ChildCount(); ++i) SetActive(group.Child(i), i == index);
}

void OnMoneyBtn(UIWorldUnlock& self) {
    PlayUpgradeSound();
    Ref<WorldComponent> worlds = WorldsOf(self);
    // When the unlock fails the window stays open and the views are not touched.
    if (!WorldComponentSystem::UnlockChild(*worlds, self.data->ConfigId())) return;
    ChangeWorld(*worlds, WorldComponentSystem::SetLastUnlockAsCurrent);
    UIWindowSystem::Close(self);
}

}  // namespace

bool ESNextWorldBtn::IsOffered() const {
    // Asks for an active feature but not for an unlocked world, since a locked one is what leads
    // to the unlock window.
    auto next = WorldComponentSystem::GetCurrentNext(*WorldsOf(*this));
    return next && FeatureSystem::IsActivate(*next);
}

void ESNextWorldBtn::OnTap() {
    ProducerUpgrade3DViewControlSystem::Hide(*DomainScene());
    auto next = WorldComponentSystem::GetCurrentNext(*WorldsOf(*this));
    if (!next) return;
    if (WorldSystem::IsUnlock(*next)) {
        ChangeWorld(*WorldsOf(*this), WorldComponentSystem::SetNextAsCurrent);
    } else {
        UIComponentSystem::ShowWindow<UIWorldUnlock>(next);
    }
}

bool ESPreWorldBtn::IsOffered() const {
    auto previous = WorldComponentSystem::GetCurrentPre(*WorldsOf(*this));
    return previous && WorldSystem::IsUnlock(*previous);
}

void ESPreWorldBtn::OnTap() {
    ProducerUpgrade3DViewControlSystem::Hide(*DomainScene());
    if (IsOffered()) ChangeWorld(*WorldsOf(*this), WorldComponentSystem::SetPreAsCurrent);
}

void UIWorldUnlock::RegisterUIEvent() {
    OnClick(esMoneyBtn, *this, OnMoneyBtn);
    ClosesWindow(esCloseBtn, *this);
}

void UIWorldUnlock::Refresh() {
    ShowOnlyChild(EG_UnlockUIRectTransform.GetNode(), data->DocData().UnlockUIIndex);
    ShowOnlyChild(EG_BGRectTransform.GetNode(), data->DocData().UnlockUIIndex);
    ShowPrice(esMoneyBtn, esMoneyGrayBtn, WorldSystem::CanUnlock(*data), WorldSystem::GetUnlockCost(*data).doubleValue);
}

}  // namespace Corvane
