#pragma once

#include <vector>

#include "config/enums/season.h"
#include "framework/entity/entity.h"
#include "framework/events/event_table.h"
#include "framework/serialize/saved_members.h"
#include "model/events/dev_evaluation_events.h"
#include "model/kit/config_id_map.h"
#include "model/kit/timers.h"

namespace Corvane {

struct DocDevEvaluation;
struct DocDevEvaluationPoint;
struct TurntableUnlockEvent;

namespace TimerInvokeType {
constexpr int DevEvaluationAdStart = 1272;
}  // namespace TimerInvokeType

// The company is rated in periods: what the player does scores points, and the score climbs from grade D to SSS. Every
// grade reached brings a reward once the period has ended; taking them begins the next one.

// A grade.
struct DevEvaluation : Entity {
    int configId = 0;
    bool isUnlock = false;  // reached in this period
    bool hasClaimReward = false;
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock, hasClaimReward); }

    const DocDevEvaluation& DocData() const;
};
void Awake(DevEvaluation& self, int configId);

namespace DevEvaluationSystem {

double GetRewardValue(const DevEvaluation& self);  // money or gems, at the income of this moment
bool CanClaimReward(const DevEvaluation& self);
void ClaimReward(DevEvaluation& self);

}  // namespace DevEvaluationSystem

// A kind of deed that scores.
struct DevEvaluationPoint : Entity {
    int configId = 0;
    bool isUnlock = false;  // the player sees it; it counts all the same
    int times = 0;
    void Saved(SavedMembers& members) { members(*this, configId, isUnlock, times); }

    const DocDevEvaluationPoint& DocData() const;
};
void Awake(DevEvaluationPoint& self, int configId);

namespace DevEvaluationPointSystem {

float GetPoints(const DevEvaluationPoint& self);

}  // namespace DevEvaluationPointSystem

struct DevEvaluationComponent : Entity {
    using ActivateEvent = DevEvaluationActiveEvent;

    int currentId = 0;  // the highest grade of this period
    int highestId = 0;  // of all that have ended; 0 before the first one has
    float highestPoints = 0;
    int continueTimes = 0;
    void Saved(SavedMembers& members) { members(*this, currentId, highestId, highestPoints, continueTimes); }

    Link<WrapRepeatedRestTimer> actionTimer;
    ConfigIdMap<DevEvaluation> childDict;
    ConfigIdMap<DevEvaluationPoint> pointDict;
    std::vector<Link<DevEvaluation>> rewardItems;  // what was granted last
};
void Awake(DevEvaluationComponent& self);
void DevEvaluationStartTimer(DevEvaluationComponent& self);

namespace DevEvaluationComponentSystem {

void Complete(DevEvaluationComponent& self);
void Activate(DevEvaluationComponent& self, int producerId, int producerLevel);

// The period
bool HasTimer(const DevEvaluationComponent& self);
void StartAction(DevEvaluationComponent& self);
void ContinueActionTimer(DevEvaluationComponent& self);  // once after loading
bool CanContinue(const DevEvaluationComponent& self);    // near its end it can be made longer
void AddActionTimer(DevEvaluationComponent& self);
void FinishAction(DevEvaluationComponent& self);

void AddPoints(DevEvaluationComponent& self, DevEvaluationPointType type);  // one deed; nothing between periods
float GetTotalPoints(const DevEvaluationComponent& self);
float GetProgress(const DevEvaluationComponent& self);  // to the next grade

// Each gives none where there is no such grade.
Ref<DevEvaluation> GetCurrent(const DevEvaluationComponent& self);
Ref<DevEvaluation> GetPre(const DevEvaluationComponent& self);
Ref<DevEvaluation> GetNext(const DevEvaluationComponent& self);
Ref<DevEvaluation> GetHighestChild(const DevEvaluationComponent& self);

bool ClaimReward(DevEvaluationComponent& self);  // and begins the next period

// None if there is none.
Ref<DevEvaluationPoint> GetDevEvaluationPoint(const DevEvaluationComponent& self, DevEvaluationPointType type);

std::vector<Ref<DevEvaluationPoint>> GetPointList(const DevEvaluationComponent& self);  // the highest score first
std::vector<Ref<DevEvaluation>> GetUnlockList(const DevEvaluationComponent& self);

}  // namespace DevEvaluationComponentSystem

namespace DevEvaluationHelper {

Ref<DevEvaluationComponent> GetComponent(const EntityScene& scene);
void AddPoints(const EntityScene& scene, DevEvaluationPointType type);
void UnlockDevEvaluationPoint(const EntityScene& scene, DevEvaluationPointType type);

}  // namespace DevEvaluationHelper

// An event that counts as one deed.
template <DevEvaluationPointType type>
inline constexpr AfterEvent<"AddPoint", DevEvaluationHelper::AddPoints, type> addsPoint;

// The lucky wheel brings the hidden deeds to light, all at once.
void TurntableUnlockEventUnlockDevEvaluationPoint(EntityScene& scene, const TurntableUnlockEvent& event);

}  // namespace Corvane
