/*
 * Shows at most one guide finger at a time out of those loaded here. Load creates a finger
 * switched off and puts it in a common list, from which LateUpdate of GuideFingers drops the
 * disposed ones, chooses the next and switches the others off. The choice prefers what lies
 * nearest to the player, then who has waited longest, but leaves the shown finger some seconds
 * first. A finger can be lifted above the windows after a second and is still judged by the place
 * it was made for.
 */
#include "view/guide/guide_finger.h"

#include <algorithm>
#include <array>
#include <tuple>

#include "framework/entity/root.h"
#include "framework/time/time_scale_component.h"
#include "host/input/input.h"
#include "host/scene/application.h"
#include "host/ui/canvas.h"
#include "shell/assets.h"
#include "shell/global.h"
#include "shell/node_extension.h"
#include "shell/resources_path_wrap.h"
#include "view/camera/camera_helper.h"

namespace Corvane {

namespace BeginnerGuideFingerViewSystem {

namespace {

Host::Task<> Rise(Ref<BeginnerGuideFingerView> self) {
    constexpr float seconds = 1;
    // Keeps Choose from showing the finger until it has its new parent.
    self->isRising = true;
    co_await WaitRealTime(seconds);
    if (self->IsDisposed() || !self->fingerSceneNode || !Global::Instance->uiOtherRoot) co_return;
    // The field place keeps the old parent, so sight and depth are still judged by the window the
    // finger belongs to.
    self->fingerSceneNode.SetParent(Global::Instance->uiOtherRoot, true);
    self->isLifted = true;
    self->isRising = false;
}

}  // namespace

void OnDestroy(BeginnerGuideFingerView& self) {
    if (self.fingerSceneNode) self.fingerSceneNode.Destroy();
}

void Load(BeginnerGuideFingerView& self, EBeginnerGuideFingerType type, Host::Node parent, bool isIgnoreParent) {
    const char* key =
        type == EBeginnerGuideFingerType::UI ? ResourcesPathWrap::GuideUI : ResourcesPathWrap::GuideUIThreeD;
    // Without an asset the finger gets no node and stays out of the list.
    if (ResourcesComponentSystem::GetPath(key).empty()) return;
    self.fingerSceneNode = AssetManagementHelper::Instantiate(key, parent);
    self.place = parent;
    SetActive(self.fingerSceneNode, false);
    GuideFingersSystem::Get().fingers.push_back(self);
    if (isIgnoreParent && type == EBeginnerGuideFingerType::UI) Rise(Ref(self)).Forget();
}

}  // namespace BeginnerGuideFingerViewSystem

namespace GuideFingersSystem {

namespace {

// From back to front; Depth relies on this order.
std::array<Host::Node, 4> Layers() {
    const Global& global = *Global::Instance;
    return {global.uiNormalRoot, global.uiFixedRoot, global.uiPopupRoot, global.uiOtherRoot};
}

bool IsLayer(Host::Node node) {
    return std::ranges::count(Layers(), node) > 0;
}

bool IsOnScreen(const Host::Canvas& canvas) {
    return canvas.space == Host::Canvas::Space::Screen;
}

Host::Vec2 ScreenPoint(const Host::Canvas& canvas, Host::Node node) {
    return canvas.WorldToScreen().Apply(node.WorldPosition().Flat());
}

// The child of a layer that it belongs to; none for things of the world.
Host::Node WindowOf(Host::Node node) {
    while (node && node.Parent() && !IsLayer(node.Parent())) node = node.Parent();
    return node && node.Parent() ? node : Host::Node();
}

// One in the world may also lie behind the buttons of the main screen, a lifted one in front of another window.
bool IsInSight(const BeginnerGuideFingerView& view) {
    Host::Node finger = view.fingerSceneNode;
    // The place is asked, not the finger, which is itself switched off while another has its turn.
    auto canvas = view.place && view.place.IsActive() ? finger.GetInParents<Host::Canvas>() : Host::Part<Host::Canvas>();
    if (!canvas) return false;
    Host::Vec2 tip = ScreenPoint(*canvas, finger), size = Host::Screen::Size();
    if (tip.x < 0 || tip.y < 0 || tip.x > size.x || tip.y > size.y) return false;
    // A lifted finger is drawn over other windows, so the element under its tip must belong to the
    // same window as its place.
    if (view.isLifted) return WindowOf(Host::Input::ElementAt(tip)) == WindowOf(view.place);
    if (IsOnScreen(*canvas)) return true;
    Host::Node above = Host::Input::ElementAt(ScreenPoint(*canvas, finger.Child(0)));
    return !above || !IsOnScreen(*above.GetInParents<Host::Canvas>());
}

// The higher, the nearer to the player; 0 for the game itself.
int Depth(Host::Node place, Host::Node mainScreen) {
    if (mainScreen && place.IsUnder(mainScreen)) return 0;
    int depth = 0;
    for (Host::Node layer : Layers()) {
        if (!place.IsUnder(layer)) {
            depth += layer.ChildCount();
            continue;
        }
        while (place.Parent() != layer) place = place.Parent();
        // With 3 windows in the first layer, the second window of the second layer gets 3 + 1 + 1
        // = 5. The last 1 keeps even the backmost window above 0.
        return depth + place.SiblingIndex() + 1;
    }
    return 0;
}

Ref<BeginnerGuideFingerView> Choose(const GuideFingers& self) {
    constexpr double patience = 8;
    double now = Host::Application::Seconds();
    bool isCovered = CameraHelper::IsWindowOpen();
    Ref<BeginnerGuideFingerView> best;
    std::tuple<int, double, bool> bestTurn;  // the least is next; among equals, who has waited longest
    for (const auto& finger : self.fingers) {
        if (!finger->fingerSceneNode || finger->isRising || !IsInSight(*finger)) continue;
        Host::Node place = finger->place;
        int depth = Depth(place, self.mainScreen);
        // Fingers of the game itself wait while a window is open.
        if (depth == 0 && isCovered) continue;
        // Shown since 10, a finger still ranks with -1 at 17; at 18 its lastTurn counts, which is
        // the latest, so others of the same depth go first. A finger of greater depth takes over
        // at once, since depth is compared before.
        bool isPatient = finger == self.shown && now < self.shownSince + patience;
        std::tuple turn{-depth, isPatient ? -1 : finger->lastTurn, self.mainScreen && place.IsUnder(self.mainScreen)};
        if (best && turn >= bestTurn) continue;
        best = finger;
        bestTurn = turn;
    }
    return best;
}

}  // namespace

GuideFingers& Get() {
    EntityScene& scene = *Root::Instance().Scene();
    auto fingers = scene.GetComponent<GuideFingers>();
    return fingers ? *fingers : *scene.AddComponent<GuideFingers>();
}

void LateUpdate(GuideFingers& self) {
    // Must come first, since Choose reads every entry.
    std::erase_if(self.fingers, [](const auto& finger) { return !finger || finger->IsDisposed(); });
    Ref<BeginnerGuideFingerView> next = Choose(self);
    double now = Host::Application::Seconds();
    // Restarted just on a change, so a finger that stays for want of others has no patience left
    // and yields as soon as another of its depth is in sight.
    if (next != self.shown) self.shownSince = now;
    self.shown = next;
    if (next) next->lastTurn = now;
    for (const auto& finger : self.fingers) SetActive(finger->fingerSceneNode, finger == next);
}

}  // namespace GuideFingersSystem

Ref<BeginnerGuideFingerView> AddGuideFinger(Entity& owner, Host::Node parent, bool isIgnoreParent) {
    auto finger = owner.AddChild<BeginnerGuideFingerView>();
    BeginnerGuideFingerViewSystem::Load(*finger, EBeginnerGuideFingerType::UI, parent, isIgnoreParent);
    return finger;
}

}  // namespace Corvane
