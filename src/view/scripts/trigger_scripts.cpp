/*
 * Turns contacts between zones and moving nodes into events, and keeps goods going round on
 * conveyors. A ScriptTrigger2DCheck compares its list of kinds with that of the
 * ScriptTrigger2DTrigger on the other node and publishes an event for what both name. The events
 * carry entity ids, which SceneNodeEntityIdComponent::Set has to store on the nodes beforehand.
 */
#include "view/scripts/trigger_scripts.h"

#include <algorithm>

#include "framework/entity/root.h"
#include "framework/events/publish.h"
#include "host/scene/triggers.h"
#include "model/events/vehicle_events.h"
#include "view/scripts/entity_id_script.h"

namespace Corvane {

void ReadValue(const Host::Yaml& text, ScriptTriggerEventType& value) {
    if (text.scalar == "order") {
        value = ScriptTriggerEventType::SetOrderLayer;
    } else if (text.scalar == "speed_road") {
        value = ScriptTriggerEventType::VehiclePassSpeedRoad;
    } else {
        throw text.Expected("order or speed_road");
    }
}

namespace {

// A node without the id component gives -1, and the event is still published with it.
std::int64_t OwnerOf(Host::Node node) {
    auto ids = node.Get<SceneNodeEntityIdComponent>();
    return ids ? ids->EntityInstanceId : -1;
}

}  // namespace

void SceneNodeEntityIdComponent::Set(const Entity& entity) {
    auto scene = entity.DomainScene();
    EntitySceneId = scene->Id;
    EntitySceneInstanceId = scene->InstanceId();
    EntityId = entity.Id;
    EntityInstanceId = entity.InstanceId();
}

bool ScriptTrigger2DCheck::CheckEvent(ScriptTriggerEventType type) const {
    return std::ranges::count(eventType, type) > 0;
}

void ScriptTrigger2DCheck::EventSend(Host::Node other, bool enter) const {
    auto trigger = other ? other.Get<ScriptTrigger2DTrigger>() : Host::Part<ScriptTrigger2DTrigger>();
    if (!trigger) return;
    // A kind listed twice here is published twice, while doubles in the zone's own list make no
    // difference.
    for (ScriptTriggerEventType type : trigger->eventType) {
        if (CheckEvent(type)) EventSend(type, OwnerOf(GetNode()), OwnerOf(other), enter);
    }
}

void ScriptTrigger2DCheck::EventSend(ScriptTriggerEventType type, std::int64_t checkerId, std::int64_t triggerId,
                                     bool enter) const {
    const EntityScene& scene = *Root::Instance().Scene();
    switch (type) {
        case ScriptTriggerEventType::SetOrderLayer:
            // The event has no field for `enter`, so entering and leaving publish the same one.
            return Publish(scene, VehicleSetOrderLayerEvent{orderLayer, triggerId, isReset});
        case ScriptTriggerEventType::VehiclePassSpeedRoad:
            return Publish(scene, VehiclePassSpeedRoadEvent{checkerId, triggerId, enter});
    }
}

void Conveyor2D::OnTriggerStay(Host::Node other) {
    auto body = other ? other.Get<Host::Body>() : Host::Part<Host::Body>();
    float length = direction.Length();
    // Dividing by the length makes the push depend on `speed` alone: direction (0, 2) with speed 3
    // pushes by (0, 3). A direction of zero pushes nothing.
    if (body && length > 1e-5f) body->Push(direction * (speed / length));
}

void StartsOverScript::OnTriggerExit(Host::Node zone) {
    if (!zone || !zone.Get<Conveyor2D>()) return;
    GetNode().SetLocalPosition(start);
    // Without this the body would keep the speed it had at the end of the conveyor.
    if (auto body = GetNode().Get<Host::Body>()) body->velocity = {};
}

}  // namespace Corvane
