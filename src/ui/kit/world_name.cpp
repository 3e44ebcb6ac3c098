/*
 * Shows a sign with the current world's name when at least two worlds are unlocked, and hides it
 * otherwise, also when no scene or world component is found.
 */
#include "ui/kit/world_name.h"

#include "framework/entity/root.h"
#include "model/world/world.h"
#include "shell/rich_text.h"

namespace Corvane {

void WorldNameScript::OnActivated() {
    auto scene = Root::Exists() ? Root::Instance().Scene() : nullptr;  // a template may be looked at without a game
    auto worlds = scene ? WorldHelper::GetComponent(*scene) : nullptr;
    bool isNeeded = worlds && WorldComponentSystem::UnlockedOf(*worlds).size() > 1;
    Host::Node sign = GetNode().Find("Sign");
    sign.SetActive(isNeeded);
    // Beyond this line `worlds` is surely set, as `isNeeded` includes that check.
    if (!isNeeded) return;
    int id = WorldComponentSystem::GetCurrent(*worlds)->ConfigId();
    RichTextHelper::SetTextL10N(sign.Find("Name").Get<Host::Label>(), "world/" + std::to_string(id));
}

}  // namespace Corvane
