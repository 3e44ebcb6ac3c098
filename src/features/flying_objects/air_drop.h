#pragma once

#include <cstdint>
#include <vector>

#include "config/rows/flying_object.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/economy/reward.h"
#include "model/events/bonus_events.h"
#include "model/kit/config_id_map.h"
#include "model/kit/timers.h"

namespace Corvane {

// A place where a helicopter can leave a crate. It can be opened after a while.
struct AirDrop : Entity {
    int configId = 0;
    EFlyingObjectType type{};  // its size
    FlyingObjectQualityType Quality{};
    bool isEmpty = true;
    void Saved(SavedMembers& members) { members(*this, configId, type, Quality, isEmpty); }

    Link<WrapRepeatedRestTimer> appearTimer;

    const DocAirDrop& DocData() const;
};
void Awake(AirDrop& self, int configId);
void AirDropStartTimer(AirDrop& self);

namespace AirDropSystem {

void Complete(AirDrop& self);

bool IsActivate(const AirDrop& self);
bool HasTiemr(const AirDrop& self);
bool IsReady(const AirDrop& self);  // holds a crate that can be opened

void SetInfo(AirDrop& self, EFlyingObjectType type, FlyingObjectQualityType quality);
void ContinueActionTimer(AirDrop& self);  // after loading
bool SkipTime(AirDrop& self);             // true when the crate can be opened now
std::vector<RewardItem> GetRewards(const AirDrop& self);
void CliamRewards(AirDrop& self);
const char* GetDescKey(const AirDrop& self);

}  // namespace AirDropSystem

// The places of a world.
struct AirDropComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }

    ConfigIdMap<AirDrop> childDict;
};
void Awake(AirDropComponent& self);

namespace AirDropComponentSystem {

void Complete(AirDropComponent& self);

void Activate(AirDropComponent& self, int producerId, int producerLevel);
bool CanAppearAirDrop(const AirDropComponent& self);  // there is room for one more
Ref<AirDrop> GetReady(const AirDropComponent& self);  // the first; none if there is none
bool HasReddot(const AirDropComponent& self);
void ContinueActionTimer(AirDropComponent& self);

// True when there is room for yet another. A crate that finds no room is opened at once.
bool AddAirDrop(AirDropComponent& self, EFlyingObjectType type, FlyingObjectQualityType quality);

}  // namespace AirDropComponentSystem

}  // namespace Corvane
