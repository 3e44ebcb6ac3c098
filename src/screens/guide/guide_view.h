#pragma once

#include <vector>

#include "framework/entity/entity.h"
#include "framework/entity/scene.h"
#include "host/scene/node.h"
#include "model/events/app_events.h"
#include "screens/guide/guide_mask.h"

namespace Corvane {

struct DocGuide;

// Shows the steps of the guide: what is said, where the camera looks and which of the first things in the game can be
// tapped.
struct GuideComponentView : Entity {
    std::vector<Host::Node> hideTransform;  // not before their step
    Link<UIBeginGuideMask> uiBeginGuideMask;
    Host::Node shownTransform;  // what the step is about
    Host::Node lookedAt;        // where the camera went for it
    float lostSeconds = 0;      // since the player moved that out of sight
};

namespace GuideComponentViewSystem {

void Execute(GuideComponentView& self);
void HideTransform(GuideComponentView& self, Host::Node transform);
void ShowTransform(GuideComponentView& self, Host::Node transform, bool show);
Host::Task<> ShowUIGuide(GuideComponentView& self, const DocGuide& step, bool showNext, bool append);
void LateUpdate(GuideComponentView& self);

}  // namespace GuideComponentViewSystem

void GuideExecuteEventRefreshView(EntityScene& scene, const GuideExecuteEvent& event);

}  // namespace Corvane
