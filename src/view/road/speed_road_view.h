/*
 * Declares the views of speed roads: one for each road, and one on the producer's road component
 * that passes Load and Refresh on to them. The event handlers refresh through the latter.
 */
#pragma once

#include "framework/entity/entity.h"
#include "model/events/producer_events.h"
#include "model/events/vehicle_events.h"
#include "view/common/stage_nodes.h"

namespace Corvane {

struct SpeedRoad;

struct SpeedRoadView : Entity, StageNodes {
    Link<SpeedRoad> data;
    Link<Entity> esSpeedRoadUnlockInfo;
};

namespace SpeedRoadViewSystem {

void Load(SpeedRoadView& self, Host::Node roads);
void Refresh(SpeedRoadView& self);

}  // namespace SpeedRoadViewSystem

// The speed roads of a producer.
struct SpeedRoadComponentView : Entity {};

namespace SpeedRoadComponentViewSystem {

// The view must already be a component of the SpeedRoadComponent, because the roads are read from
// its parent.
void Load(SpeedRoadComponentView& self, Host::Node producer);
void Refresh(SpeedRoadComponentView& self);

}  // namespace SpeedRoadComponentViewSystem

void ProducerLevelUpEventSpeedRoadViewRefresh(EntityScene& scene, const ProducerLevelUpEvent& event);
void ProducerManualAvailableEventSpeedRoadViewRefresh(EntityScene& scene, const ProducerManualAvailableEvent& event);
void SpeedRoadUnlockEventViewRefresh(EntityScene& scene, const SpeedRoadUnlockEvent& event);

}  // namespace Corvane
