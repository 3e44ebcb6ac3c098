#pragma once

#include <string>
#include <string_view>

#include "config/enums/guide.h"
#include "framework/entity/entity.h"
#include "framework/entity/scene.h"
#include "framework/events/event_table.h"
#include "framework/serialize/saved_members.h"
#include "model/events/app_events.h"
#include "model/events/producer_events.h"

namespace Corvane {

struct DocGuide;

// Leads a new player from the first tap to the first level-up, by a chain of steps. Most steps wait for something that
// the player does, the others for a tap on what the foreman says.
struct GuideComponent : Entity {
    int curId = 0;        // the row of the current step; 0: the guide is over
    bool action = false;  // the step has begun: whoever presents it has been told
    void Saved(SavedMembers& members) { members(*this, curId); }
};
void Awake(GuideComponent& self);

namespace GuideComponentSystem {

void OnDeserialize(GuideComponent& self);

const DocGuide* GetCurGuide(const GuideComponent& self);  // none when the guide is over
bool IsFinish(const GuideComponent& self);

void Action(GuideComponent& self);  // begins the current step, once
void NextGuide(GuideComponent& self);
void CheckFinish(GuideComponent& self);     // at each start of the game: where to go on
void FinishGuide(GuideComponent& self);     // what follows the last step
void FinishAllGuide(GuideComponent& self);  // leaves out the rest

}  // namespace GuideComponentSystem

namespace GuideHelper {

bool IsFinish(const EntityScene& scene);
bool IsAt(const EntityScene& scene, GuideType type);
void CheckGuide(const EntityScene& scene, GuideType type);  // the player did that; the step that waits for it is over

}  // namespace GuideHelper

// An event that ends the step of that type.
template <GuideType type>
inline constexpr AfterEvent<"GuideCheck", GuideHelper::CheckGuide, type> checksGuide;

// The first producer of a world opens all its lines.
void ProducerUnlockEventGuideNext(EntityScene& scene, const ProducerUnlockEvent& event);

}  // namespace Corvane
