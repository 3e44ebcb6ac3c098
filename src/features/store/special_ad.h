#pragma once

#include <vector>

#include "config/ad_placement.h"
#include "config/enums/offer.h"
#include "config/rows/ad.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/feature.h"
#include "model/kit/timers.h"

namespace Corvane {

struct DocSpecialAd;

namespace TimerInvokeType {
constexpr int SpecialAdStart = 1252;
constexpr int SpecialAdReappear = 1253;
}  // namespace TimerInvokeType

// While it runs, every world has an engineer more. The next film for it has to wait a while.
struct SpecialAd : Entity {
    int configId = 0;
    Link<WrapRepeatedRestTimer> actionTimer;
    Link<WrapRepeatedTimer> reappearTimer;
    AdPlacement adRewardEvent = &DocAdEventConfig::SeniorEngineerAdReward;
    void Saved(SavedMembers& members) { members(*this); }

    const DocSpecialAd& DocData() const;
};
void Awake(SpecialAd& self, int configId);
void SpecialAdStartTimer(SpecialAd& self);
void SpecialAdReappearTimer(SpecialAd& self);

namespace SpecialAdSystem {

using FeatureSystem::IsActivate;

void OnDeserialize(SpecialAd& self);
void Activate(SpecialAd& self, int producerId, int producerLevel);

bool IsAction(const SpecialAd& self);
bool IsCoolingDown(const SpecialAd& self);
void StartAction(SpecialAd& self);  // makes a running one longer
void ClaimReward(SpecialAd& self);  // the film was watched

}  // namespace SpecialAdSystem

struct SpecialAdComponent : Entity {
    ConfigIdMap<SpecialAd> childDict;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(SpecialAdComponent& self);

namespace SpecialAdComponentSystem {

void Complete(SpecialAdComponent& self);
void OnDeserialize(SpecialAdComponent& self);
void ContinueChildAction(SpecialAdComponent& self);
void Activate(SpecialAdComponent& self, int producerId, int producerLevel);
Ref<SpecialAd> GetChild(const SpecialAdComponent& self, ESpecialAdType type);  // none if there is no such row

}  // namespace SpecialAdComponentSystem

namespace SpecialAdHelper {

Ref<SpecialAdComponent> GetComponent(const Entity& anything);
SpecialAd& GetEngineerAd(const Entity& anything);

// In every world
void AddEngineerHelper(EntityScene& scene);
void RemoveEngineerHelper(EntityScene& scene);

}  // namespace SpecialAdHelper

}  // namespace Corvane
