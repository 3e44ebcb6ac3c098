#pragma once

#include "config/enums/research.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/events/research_events.h"
#include "model/kit/feature.h"
#include "model/kit/timers.h"

namespace Corvane {

struct DocResearchAd;

namespace TimerInvokeType {
constexpr int ResearchAdCooldown = 1267;
}  // namespace TimerInvokeType

// What a film brings in the research of a world. It rests for a while after its use.
struct ResearchAd : Entity {
    int configId = 0;
    void Saved(SavedMembers& members) { members(*this, configId); }

    using ActivateEvent = ResearchAdFeatureActivateEvent;
    Link<WrapRepeatedRestTimer> cooldownTimer;

    const DocResearchAd& DocData() const;
};
void Awake(ResearchAd& self, int configId);
void ResearchAdReappearTimer(ResearchAd& self);

struct ResearchAdComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }

    ConfigIdMap<ResearchAd> childDict;
};
void Awake(ResearchAdComponent& self);

namespace ResearchAdSystem {

using namespace FeatureSystem;

void OnDeserialize(ResearchAd& self);

void StartCooldown(ResearchAd& self);  // makes a running one longer
void FinishCooldown(ResearchAd& self);
bool IsCooldown(const ResearchAd& self);

}  // namespace ResearchAdSystem

namespace ResearchAdComponentSystem {

void Complete(ResearchAdComponent& self);

Ref<ResearchAd> GetChild(const ResearchAdComponent& self, EResearchAdType type);  // none if there is none
void Activate(ResearchAdComponent& self, int producerId, int producerLevel);

}  // namespace ResearchAdComponentSystem

}  // namespace Corvane
