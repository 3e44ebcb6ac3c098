#pragma once

#include "framework/entity/entity.h"
#include "host/base/task.h"
#include "host/scene/node.h"
#include "model/events/app_events.h"

namespace Corvane {

struct Producer;

// Opens and closes the one panel that raises producers, beside the producer that was tapped.
struct ProducerUpgrade3DViewControl : Entity {
    Host::Node templateObjTransform;
    Host::Node panelTransform;
    Link<Entity> esProducerUpgradeInfo;
    Link<Producer> lastProducer;  // the panel was opened for it
};

namespace ProducerUpgrade3DViewControlSystem {

Ref<ProducerUpgrade3DViewControl> Get(const EntityScene& scene);  // none before the worlds are loaded

void Load(ProducerUpgrade3DViewControl& self);
void OnDestroy(ProducerUpgrade3DViewControl& self);

Host::Task<> Show(Ref<ProducerUpgrade3DViewControl> self, Ref<Producer> producer);  // a second tap closes it
Host::Task<> HideUpgrade(Ref<ProducerUpgrade3DViewControl> self);  // unless the finger was on something that keeps it
void Hide(ProducerUpgrade3DViewControl& self);
void Hide(const EntityScene& scene);  // wherever it is open
// Glides to what a tip tells of. The panel would stay behind at the edge of the screen.
void LeaveFor(const EntityScene& scene, Host::Vec3 place);
void Refresh(ProducerUpgrade3DViewControl& self);
void CameraMove(const Producer& producer);

}  // namespace ProducerUpgrade3DViewControlSystem

void TouchFingerUpEventProducerUpgradeViewRefresh(EntityScene& scene, const TouchFingerUpEvent& event);

}  // namespace Corvane
