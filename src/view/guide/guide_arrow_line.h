#pragma once

#include "framework/entity/entity.h"
#include "host/scene/visuals.h"
#include "view/guide/guide_finger.h"

namespace Corvane {

// An arrow from one place to another, along which the hand slides again and again. It is a component.
struct BeginnerGuideArrowLineView : Entity {
    Host::Node arrowSceneNode;  // pooled; none until it is loaded
    Host::Part<Host::SpriteRenderer> spriteRenderer;
    Host::Vec2 orgSize;
    Host::Vec3 startTrans, endTrans;
    Link<BeginnerGuideFingerView> beginnerGuideFingerView;
};

namespace beginnerGuideArrowLineViewSystem {

void Load(BeginnerGuideArrowLineView& self, Host::Node parent = {});  // none: over all windows
void SetTarget(BeginnerGuideArrowLineView& self, Host::Vec3 start, Host::Vec3 end);
void LateUpdate(BeginnerGuideArrowLineView& self);
void OnDestroy(BeginnerGuideArrowLineView& self);

}  // namespace beginnerGuideArrowLineViewSystem

}  // namespace Corvane
