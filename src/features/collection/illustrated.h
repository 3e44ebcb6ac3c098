#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/events/illustrated_events.h"
#include "model/kit/config_id_map.h"

namespace Corvane {

struct DocIllustrated;
struct DocItem;
struct Producer;
struct ProducerManualAvailableEvent;
struct ProducerResetEvent;

// A good in one of its looks, as a workshop makes it after so many rebuilds.
struct Illustrated : Entity {
    int configId = 0;  // of its ConfigIdComponent, which is saved
    bool hasGetReward = false;
    bool isUnlock = false;
    void Saved(SavedMembers& members) { members(*this, hasGetReward, isUnlock); }

    const DocIllustrated& DocData() const;
    const Corvane::DocItem& DocItem() const;
};
void Awake(Illustrated& self, int configId);

namespace IllustratedSystem {

void OnDeserialize(Illustrated& self);
bool Unlock(Illustrated& self);
bool CanGetReward(const Illustrated& self);
bool GetReward(Illustrated& self);
const std::string& GetMainSpriteName(const Illustrated& self);

}  // namespace IllustratedSystem

// An album of the goods that a world makes. Every page that is claimed brings the next gems nearer.
struct IllustratedComponent : Entity {
    using ActivateEvent = IllustratedFeatureActivateEvent;

    int rewardCount = 0;  // towards the next gems
    ConfigIdMap<Illustrated> list;
    void Saved(SavedMembers& members) { members(*this, rewardCount); }
};
void Awake(IllustratedComponent& self);

namespace IllustratedComponentSystem {

void Complete(IllustratedComponent& self);
void UnlockChild(IllustratedComponent& self, const Producer& producer);  // what it makes now
void UnlockMade(IllustratedComponent& self);                   // all that was made before the album took notice
bool AddRewardCount(IllustratedComponent& self, int count);    // true: it brought gems
int GetRewardProgressValue(const IllustratedComponent& self);  // points for the next gems
Ref<Illustrated> GetCanGetRewardChild(const IllustratedComponent& self);  // the first one; none if there is none
bool HasRedDot(const IllustratedComponent& self);

}  // namespace IllustratedComponentSystem

namespace FeatureContext {

// Offers a producer's level to the albums of all worlds.
void IllustratedFeatureActivate(Producer& producer, int producerId, int producerLevel);

}  // namespace FeatureContext

void ProducerManualAvailableEventUnlockIllustrated(EntityScene& scene, const ProducerManualAvailableEvent& event);
void ProducerResetEventUnlockIllustrated(EntityScene& scene, const ProducerResetEvent& event);

}  // namespace Corvane
