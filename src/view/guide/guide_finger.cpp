#include "view/guide/guide_finger.h"

#include <tuple>

#include "framework/entity/root.h"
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

void OnDestroy(BeginnerGuideFingerView& self) {
    if (self.fingerSceneNode) self.fingerSceneNode.Destroy();
}

}  // namespace BeginnerGuideFingerViewSystem

namespace GuideFingersSystem {

namespace {

bool IsOnScreen(const Host::Canvas& canvas) {
    return canvas.space == Host::Canvas::Space::Screen;
}

Host::Vec2 ScreenPoint(const Host::Canvas& canvas, Host::Node node) {
    return canvas.WorldToScreen().Apply(node.WorldPosition().Flat());
}

// One in the world may also lie behind the buttons of the main screen.
bool IsInSight(Host::Node finger) {
    Host::Node place = finger.Parent();
    auto canvas = place.IsActive() ? place.GetInParents<Host::Canvas>() : Host::Part<Host::Canvas>();
    if (!canvas) return false;
    Host::Vec2 tip = ScreenPoint(*canvas, finger), size = Host::Screen::Size();
    if (tip.x < 0 || tip.y < 0 || tip.x > size.x || tip.y > size.y) return false;
    if (IsOnScreen(*canvas)) return true;
    Host::Node above = Host::Input::ElementAt(ScreenPoint(*canvas, finger.Child(0)));
    return !above || !IsOnScreen(*above.GetInParents<Host::Canvas>());
}

// The higher, the nearer to the player; 0 for the game itself.
int Depth(Host::Node place, Host::Node mainScreen) {
    if (mainScreen && place.IsUnder(mainScreen)) return 0;
    const Global& global = *Global::Instance;
    int depth = 0;
    for (Host::Node layer : {global.uiNormalRoot, global.uiFixedRoot, global.uiPopupRoot, global.uiOtherRoot}) {
        if (!place.IsUnder(layer)) {
            depth += layer.ChildCount();
            continue;
        }
        while (place.Parent() != layer) place = place.Parent();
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
        if (!finger->fingerSceneNode) continue;
        Host::Node place = finger->fingerSceneNode.Parent();
        if (!IsInSight(finger->fingerSceneNode)) continue;
        int depth = Depth(place, self.mainScreen);
        if (depth == 0 && isCovered) continue;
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
    std::erase_if(self.fingers, [](const auto& finger) { return !finger || finger->IsDisposed(); });
    Ref<BeginnerGuideFingerView> next = Choose(self);
    double now = Host::Application::Seconds();
    if (next != self.shown) self.shownSince = now;
    self.shown = next;
    if (next) next->lastTurn = now;
    for (const auto& finger : self.fingers) SetActive(finger->fingerSceneNode, finger == next);
}

}  // namespace GuideFingersSystem

Ref<BeginnerGuideFingerView> AddGuideFinger(Entity& owner, Host::Node parent) {
    auto finger = owner.AddChild<BeginnerGuideFingerView>();
    if (ResourcesComponentSystem::GetPath(ResourcesPathWrap::GuideUI).empty()) return finger;
    finger->fingerSceneNode = AssetManagementHelper::Instantiate(ResourcesPathWrap::GuideUI, parent);
    SetActive(finger->fingerSceneNode, false);
    GuideFingersSystem::Get().fingers.push_back(finger);
    return finger;
}

}  // namespace Corvane
