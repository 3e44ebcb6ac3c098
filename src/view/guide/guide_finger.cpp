#include "view/guide/guide_finger.h"

#include <cmath>
#include <numbers>

#include "app/shell/assets.h"
#include "app/shell/global.h"
#include "app/shell/node_extension.h"
#include "app/shell/resources_path_wrap.h"
#include "app/shell/scene_node_pool.h"
#include "framework/time/time_scale_component.h"
#include "host/scene/tween.h"

namespace Corvane {

namespace BeginnerGuideFingerViewSystem {

Host::Task<> Load(Ref<BeginnerGuideFingerView> self, Host::Node parent, bool isIgnoreParent) {
    if (AssetManagementHelper::PathOf(ResourcesPathWrap::GuideUI).empty()) co_return;
    Host::Node finger = AssetManagementHelper::Instantiate(ResourcesPathWrap::GuideUI, parent);
    self->fingerSceneNode = finger;
    if (!isIgnoreParent) co_return;

    constexpr float pause = 1;  // until the window stands still
    SetActive(finger, false);
    co_await WaitRealTime(pause);
    if (self->IsDisposed() || !finger || !Global::Instance) co_return;
    finger.SetParent(Global::Instance->uiOtherRoot, true);
    SetActive(finger, true);
}

void OnDestroy(BeginnerGuideFingerView& self) {
    if (self.fingerSceneNode) self.fingerSceneNode.Destroy();
}

}  // namespace BeginnerGuideFingerViewSystem

Ref<BeginnerGuideFingerView> AddGuideFinger(Entity& owner, Host::Node parent) {
    auto finger = owner.AddChild<BeginnerGuideFingerView>();
    BeginnerGuideFingerViewSystem::Load(finger, parent).Forget();
    return finger;
}

namespace BeginnerGuideArrowLineViewSystem {

namespace {

void SlideFinger(Ref<BeginnerGuideFingerView> finger, Host::Vec3 start, Host::Vec3 end) {
    if (finger->IsDisposed()) return;
    finger->fingerSceneNode.SetWorldPosition(start);
    Host::MoveTo(finger->fingerSceneNode, end, 1).SetEase(Host::Ease::Linear).OnCompleted([=] {
        SlideFinger(finger, start, end);
    });
}

}  // namespace

void Load(BeginnerGuideArrowLineView& self, Host::Node parent) {
    self.arrowSceneNode =
        SceneNodePoolContainerSystem::Fetch("ES_GuideArrowLine", parent ? parent : Global::Instance->uiOtherRoot);
    self.spriteRenderer = self.arrowSceneNode.Get<Host::SpriteRenderer>();
    self.orgSize = self.spriteRenderer->size;
    SetActive(self.arrowSceneNode, false);
}

void SetTarget(BeginnerGuideArrowLineView& self, Host::Vec3 start, Host::Vec3 end) {
    self.startTrans = start;
    self.endTrans = end;
    SetActive(self.arrowSceneNode, true);
    if (self.beginnerGuideFingerView) self.beginnerGuideFingerView->Dispose();
    self.beginnerGuideFingerView = AddGuideFinger(self, self.arrowSceneNode.Parent());
    SlideFinger(self.beginnerGuideFingerView, start, end);
}

void Update(BeginnerGuideArrowLineView& self) {
    if (!self.arrowSceneNode) return;
    constexpr float longest = 500;
    constexpr float degrees = 180 / std::numbers::pi_v<float>;
    Host::Vec2 way = (self.endTrans - self.startTrans).Flat();
    float distance = way.Length();
    self.spriteRenderer->size.y = distance > longest ? 0 : distance * 2;
    self.arrowSceneNode.SetWorldPosition((self.startTrans + self.endTrans) * 0.5f);
    self.arrowSceneNode.SetWorldAngle(std::atan2(way.y, way.x) * degrees + 90);
}

void OnDestroy(BeginnerGuideArrowLineView& self) {
    if (!self.arrowSceneNode) return;
    self.spriteRenderer->size = self.orgSize;
    SceneNodePoolContainerSystem::Recycle(self.arrowSceneNode);
}

}  // namespace BeginnerGuideArrowLineViewSystem

}  // namespace Corvane
