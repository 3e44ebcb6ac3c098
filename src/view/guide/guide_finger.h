#pragma once

#include <vector>

#include "framework/entity/entity.h"
#include "host/scene/node.h"

namespace Corvane {

// A hand that taps where the player should, as long as this entity lives. Many may be wanted at once, but only one is
// seen: see GuideFingers.
struct BeginnerGuideFingerView : Entity {
    Host::Node fingerSceneNode;
    Host::Node place;  // what it points at
    bool isLifted = false, isRising = false;  // lies over all windows, or is on its way there
    double lastTurn = 0;  // when it last pointed, in seconds of the game; 0: never yet
};

enum class EBeginnerGuideFingerType {
    UI,    // for a place on a canvas
    UI3D,  // for any other place in the world
};

namespace BeginnerGuideFingerViewSystem {

void OnDestroy(BeginnerGuideFingerView& self);

// `isIgnoreParent`: after a second it lies over everything and no longer moves with its place.
void Load(BeginnerGuideFingerView& self, EBeginnerGuideFingerType type, Host::Node parent, bool isIgnoreParent);

}  // namespace BeginnerGuideFingerViewSystem

// Chooses the hand that is seen, on the root scene. One of the foremost window comes first, then those at things of the
// world, then those at the buttons of the main screen. One that isn't followed soon makes room for the next.
struct GuideFingers : Entity {
    std::vector<Link<BeginnerGuideFingerView>> fingers;
    Link<BeginnerGuideFingerView> shown;
    double shownSince = 0;
    Host::Node mainScreen;  // its window is none that lies over the game
};

namespace GuideFingersSystem {

GuideFingers& Get();
void LateUpdate(GuideFingers& self);

}  // namespace GuideFingersSystem

// `parent` stands on a canvas, of the interface or of something in the world.
Ref<BeginnerGuideFingerView> AddGuideFinger(Entity& owner, Host::Node parent, bool isIgnoreParent = false);

}  // namespace Corvane
