#pragma once

#include "framework/entity/scene.h"
#include "host/base/task.h"
#include "model/events/producer_events.h"
#include "model/events/world_events.h"

// In the second and the third world the camera leads the player to the first hub as soon as a producer works there, and
// stays until a hub is started or the world is left.
namespace Corvane {

struct CargoHub;
struct World;

namespace CargoHubHelper {

bool IsGuidePending(const World& world);  // one of those two, before a hub was ever started there
void CheckGameState(const CargoHub& startedHub);

}  // namespace CargoHubHelper

Host::Task<> ProducerManualAvailableEventGuideCargohubUnlock(Ref<EntityScene> scene,
                                                             ProducerManualAvailableEvent event);
void HideWorldEventCargoHubCheck(EntityScene& scene, const HideWorldEvent& event);

}  // namespace Corvane
