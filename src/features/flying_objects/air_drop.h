#pragma once

#include <cstdint>
#include <vector>

#include "config/enums/flying_object.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/economy/reward.h"
#include "model/events/bonus_events.h"
#include "model/kit/config_id_map.h"
#include "model/kit/timers.h"

namespace Corvane {

struct DocAirDrop;

namespace TimerInvokeType {
constexpr int AirDropReappear = 1280;
}  // namespace TimerInvokeType

// A place for a crate that the helicopter leaves. The crate can be opened after a while.
struct AirDrop : Entity {
    using ActivateEvent = AirDropActivateEvent;

    int configId = 0;
    EFlyingObjectType type{};  // the size of the crate
    FlyingObjectQualityType quality{};
    bool isEmpty = true;
    void Saved(SavedMembers& members) { members(*this, configId, type, quality, isEmpty); }

    Link<WrapRepeatedRestTimer> appearTimer;

    const DocAirDrop& DocData() const;
};
void Awake(AirDrop& self, int configId);
void AirDropStartTimer(AirDrop& self);

// The places of a world.
struct AirDropComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }

    ConfigIdMap<AirDrop> childDict;
};
void Awake(AirDropComponent& self);

namespace AirDropSystem {

void Complete(AirDrop& self);

void SetInfo(AirDrop& self, EFlyingObjectType type, FlyingObjectQualityType quality);  // puts a crate there
void StartAction(AirDrop& self);                                                       // from now on it is shut
void FinishAction(AirDrop& self);
bool HasTiemr(const AirDrop& self);                   // the crate is still shut
bool IsReady(const AirDrop& self);                    // it can be opened
std::int64_t GetActionDuration(const AirDrop& self);  // seconds
std::int64_t GetSkipDuration(const AirDrop& self);    // ms
bool SkipTime(AirDrop& self);                         // true when it can be opened now
void ContinueActionTimer(AirDrop& self);

std::vector<RewardItem> GetRewards(const AirDrop& self);
void CliamRewards(AirDrop& self);  // opens the crate

const char* GetDescKey(const AirDrop& self);

}  // namespace AirDropSystem

namespace AirDropComponentSystem {

void Complete(AirDropComponent& self);
void Activate(AirDropComponent& self, int producerId, int producerLevel);
void ContinueActionTimer(AirDropComponent& self);

int CountEmpty(const AirDropComponent& self);
bool CanAppearAirDrop(const AirDropComponent& self);
// True while there is room for one more. A crate that finds no place is lost.
bool AddAirDrop(AirDropComponent& self, EFlyingObjectType type, FlyingObjectQualityType quality);
Ref<AirDrop> GetEmptyAirDrop(const AirDropComponent& self);           // the first place for one, or none
Ref<AirDrop> GetAirDrop(const AirDropComponent& self, int configId);  // none if there is no such place
Ref<AirDrop> GetReady(const AirDropComponent& self);                  // the first one that can be opened, or none
bool HasReddot(const AirDropComponent& self);

}  // namespace AirDropComponentSystem

}  // namespace Corvane
