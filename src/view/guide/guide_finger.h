#pragma once

#include "framework/entity/entity.h"
#include "host/base/task.h"
#include "host/scene/visuals.h"

namespace Corvane {

// The hand that taps where the player should. It is there as long as this entity.
struct BeginnerGuideFingerView : Entity {
    Host::Node fingerSceneNode;
};

namespace BeginnerGuideFingerViewSystem {

// With `isIgnoreParent` the hand appears a second later, above all windows and where the parent was then.
Host::Task<> Load(Ref<BeginnerGuideFingerView> self, Host::Node parent, bool isIgnoreParent = false);
void OnDestroy(BeginnerGuideFingerView& self);

}  // namespace BeginnerGuideFingerViewSystem

// `parent` stands on a canvas, of the interface or of something in the world.
Ref<BeginnerGuideFingerView> AddGuideFinger(Entity& owner, Host::Node parent);

// An arrow from one point to another, with a hand that slides along it.
struct BeginnerGuideArrowLineView : Entity {
    Host::Node arrowSceneNode;
    Host::Part<Host::SpriteRenderer> spriteRenderer;
    Host::Vec2 orgSize;               // of the arrow in the pool
    Host::Vec3 startTrans, endTrans;  // world positions
    Link<BeginnerGuideFingerView> beginnerGuideFingerView;
};

namespace BeginnerGuideArrowLineViewSystem {

void Load(BeginnerGuideArrowLineView& self, Host::Node parent = {});  // none: above all windows
void SetTarget(BeginnerGuideArrowLineView& self, Host::Vec3 start, Host::Vec3 end);
void Update(BeginnerGuideArrowLineView& self);
void OnDestroy(BeginnerGuideArrowLineView& self);

}  // namespace BeginnerGuideArrowLineViewSystem

}  // namespace Corvane
