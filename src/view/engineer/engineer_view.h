#pragma once

#include "framework/entity/entity.h"
#include "host/base/task.h"
#include "model/events/engineer_events.h"

namespace Corvane {

struct Engineer;
struct World;

// Component of an engineer. Once a second it lends the engineer's vehicle to a producer that stands idle.
struct EngineerView : Entity {
    Host::CancelToken token;
};

namespace EngineerViewSystem {

void Load(Engineer& engineer);  // a second call does nothing
void OnDestroy(EngineerView& self);

Host::Task<> StartWork(Ref<EngineerView> self);
void StopWork(EngineerView& self);

}  // namespace EngineerViewSystem

namespace EngineerComponentViewSystem {

void Load(World& world);  // all its engineers

}  // namespace EngineerComponentViewSystem

void EngineerAddEventViewLoad(EntityScene& scene, const EngineerAddEvent& event);
// A senior engineer works only for a while, each time the player has watched an ad.
void SeniorEngineerActionStartEventViewRefresh(EntityScene& scene, const SeniorEngineerActionStartEvent& event);
void SeniorEngineerActionStopEventViewRefresh(EntityScene& scene, const SeniorEngineerActionStopEvent& event);

}  // namespace Corvane
