/*
 * Gives widgets the default steps of their life and lets the elements they list be found, checked
 * and woken. Each element links itself to its widget as it is constructed, so walks run from the
 * last declared to the first. Bind sets the root, below which the paths are searched. Helpers at
 * the end reach the current scene for sounds and the player's flags.
 */
#include "ui/framework/widget.h"

#include <ranges>

#include "framework/core/log.h"
#include "framework/entity/root.h"
#include "model/world/world.h"
#include "shell/game_stats.h"
#include "view/audio/audio_player.h"
#include "view/guide/guide_finger.h"
#include "view/seams.h"
#include "view/world/world_view.h"

namespace Corvane {

Host::Task<> Widget::ShowWindowAsync(Ref<Entity> shown) {
    ShowWindow(shown);
    return Host::CompletedTask();
}

void Widget::Hear(OverlayCall call) {
    if (call == OverlayCall::Refresh) Refresh();
}

void Widget::Activate(bool isActive) {
    SetActive(uiTransform, isActive);
}

void Bind(Widget& widget, Host::Node node) {
    widget.uiTransform = node;
    try {
        // The root is set by now, because handlers are hung on buttons found below it.
        widget.RegisterUIEvent();
    } catch (...) {
        widget.Dispose();
        throw;
    }
}

Host::Node Element::Find() const {
    if (owner_.IsDisposed() || !owner_.uiTransform) {
        LogPrinter::Error("uiTransform is null.");
        return {};
    }
    // An empty path means the widget's own root.
    return *path_ ? owner_.uiTransform.FindDeep(path_) : owner_.uiTransform;
}

Host::Node Element::Need() const {
    Host::Node node = Find();
    if (!node) throw Host::NoneUsed("the template lacks " + Describe());
    return node;
}

void Element::AddMissingInside(std::vector<std::string>& missing, const Ref<Widget>& sample, Host::Node node) const {
    if (node) {
        // Set without Bind, so looking through the sample registers no handlers. It lives just
        // until the end of this call.
        sample->uiTransform = node;
        for (const std::string& inside : MissingIn(*sample)) missing.push_back(Describe() + " > " + inside);
    } else {
        missing.push_back(Describe());
    }
    sample->Dispose();
}

std::string Element::Describe() const {
    return std::string(owner_.Type().name) + ": " + path_;
}

std::vector<std::string> Element::MissingIn(const Widget& widget) {
    std::vector<std::string> missing;
    for (const Element* element = widget.lastElement_; element; element = element->before_) {
        element->AddMissing(missing);
    }
    return missing;
}

void Element::WakeGuests(const Widget& widget) {
    std::vector<const Element*> elements;
    // The links run backwards: fields a, b, c are collected as c, b, a and then woken as a, b, c.
    for (const Element* element = widget.lastElement_; element; element = element->before_) elements.push_back(element);
    for (const Element* element : elements | std::views::reverse) element->WakeGuest();
}

void GuideElement::ShowFinger(bool isShown, bool isIgnoreParent) {
    // A finger disposed of elsewhere counts as none, so it can be shown again.
    bool hasFinger = finger_ && !finger_->IsDisposed();
    if (isShown == hasFinger) return;
    if (isShown) {
        finger_ = AddGuideFinger(Owner(), GetNode(), isIgnoreParent);
    } else {
        finger_->Dispose();
    }
}

void PlayUpgradeSound() {
    auto view = WorldViewSystem::GetCurrent(*Root::Instance().Scene());
    if (view) AudioPlayerViewComponentSystem::PlayUpgradeSound(*view->audioPlayerViewComponent);
}

void PlayMoneySound() {
    auto view = WorldViewSystem::GetCurrent(*Root::Instance().Scene());
    if (view) AudioPlayerViewComponentSystem::PlayMoneySound(*view->audioPlayerViewComponent);
}

bool HasDone(GameStatsType flag) {
    return GameStatsComponentSystem::GetBool(*Root::Instance().Scene()->GetComponent<GameStatsComponent>(), flag);
}

void SetDone(GameStatsType flag) {
    GameStatsComponentSystem::SetBool(*Root::Instance().Scene()->GetComponent<GameStatsComponent>(), flag);
}

GameStatsType FlagOfWorld(const World& world, const std::array<GameStatsType, 3>& flags) {
    // Ids count from 1: world 2 takes flags[1], while id 4 asks for index 3 and at() throws.
    return flags.at(static_cast<std::size_t>(world.ConfigId() - 1));
}

}  // namespace Corvane
