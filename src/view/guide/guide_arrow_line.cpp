/*
 * Draws a stretched arrow between two points and lets a hand slide along it. Load takes the arrow
 * from a pool and keeps it hidden, SetTarget stores both ends, shows it and makes a new hand, and
 * LateUpdate fits the sprite to the ends. OnDestroy gives the arrow back to the pool.
 */
#include "view/guide/guide_arrow_line.h"

#include <cmath>

#include "shell/assets.h"
#include "shell/global.h"
#include "shell/node_extension.h"
#include "shell/resources_path_wrap.h"
#include "shell/scene_node_pool.h"
#include "host/scene/tween.h"

namespace Corvane::beginnerGuideArrowLineViewSystem {

namespace {

void Slide(Host::Node hand, Host::Vec3 start, Host::Vec3 end) {
    constexpr float seconds = 1;
    hand.SetWorldPosition(start);
    // Starts itself anew on completion, so the hand jumps back to the start and slides again.
    Host::MoveTo(hand, end, seconds).SetEase(Host::Ease::Linear).OnCompleted([=] { Slide(hand, start, end); });
}

void ShowGuide(BeginnerGuideArrowLineView& self) {
    if (self.beginnerGuideFingerView) self.beginnerGuideFingerView->Dispose();
    auto finger = self.AddChild<BeginnerGuideFingerView>();
    self.beginnerGuideFingerView = finger;
    finger->fingerSceneNode =
        AssetManagementHelper::Instantiate(ResourcesPathWrap::GuideUI, self.arrowSceneNode.Parent());
    Slide(finger->fingerSceneNode, self.startTrans, self.endTrans);
}

}  // namespace

void Load(BeginnerGuideArrowLineView& self, Host::Node parent) {
    if (!parent) parent = Global::Instance->uiOtherRoot;
    self.arrowSceneNode = SceneNodePoolContainerSystem::Fetch(ResourcesPathWrap::ESGuideArrowLine, parent);
    // Half a world unit for each of its own, on canvases too.
    float unit = self.arrowSceneNode.ToWorld().ApplyVector({0, 1}).Length();
    // If one local unit measures 2 in the world, the scale is multiplied by 0.25 and the unit then
    // measures 0.5. The present scale is part of the measurement, so an arrow scaled in earlier
    // use comes out right too.
    self.arrowSceneNode.SetLocalScale(self.arrowSceneNode.LocalScale() * (0.5f / unit));
    SetActive(self.arrowSceneNode, false);
    self.spriteRenderer = self.arrowSceneNode.Get<Host::SpriteRenderer>();
    self.orgSize = self.spriteRenderer->size;
}

void SetTarget(BeginnerGuideArrowLineView& self, Host::Vec3 start, Host::Vec3 end) {
    self.startTrans = start;
    self.endTrans = end;
    SetActive(self.arrowSceneNode, true);
    ShowGuide(self);
}

void LateUpdate(BeginnerGuideArrowLineView& self) {
    if (!self.arrowSceneNode) return;
    constexpr float farthest = 500;
    Host::Vec2 way = self.endTrans.Flat() - self.startTrans.Flat();
    // After the scaling in Load a way of 3 needs a size of 6; beyond 500 the arrow gets no length.
    float length = way.Length() > farthest ? 0 : way.Length() * 2;
    self.spriteRenderer->size.y = length;
    self.arrowSceneNode.SetWorldPosition((self.startTrans + self.endTrans) * 0.5f);
    // The sprite points along y, so a way straight up gives 90 - 90 = 0 and one to the right 0 -
    // 90 = -90.
    self.arrowSceneNode.SetWorldAngle(std::atan2(way.y, way.x) / Host::kRadiansPerDegree - 90);
}

void OnDestroy(BeginnerGuideArrowLineView& self) {
    if (!self.arrowSceneNode) return;
    SetActive(self.arrowSceneNode, false);
    // The next user of the pooled node reads its size as the original one.
    self.spriteRenderer->size = self.orgSize;
    SceneNodePoolContainerSystem::Recycle(self.arrowSceneNode);
    // Cleared so that LateUpdate and a second OnDestroy do nothing.
    self.arrowSceneNode = {};
}

}  // namespace Corvane::beginnerGuideArrowLineViewSystem
