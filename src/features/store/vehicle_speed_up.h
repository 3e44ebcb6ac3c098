#pragma once

#include <cstdint>
#include <string>

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/timers.h"

namespace Corvane {

struct DocBusSpeedUp;

namespace TimerInvokeType {
constexpr int VehicleSpeedUpComponentStart = 1273;
constexpr int VehicleSpeedUpComponentReappear = 1274;
}  // namespace TimerInvokeType

// The right to make the vehicles drive faster by holding a button: for a while and then, after a pause, again; or
// bought for good.
struct VehicleSpeedUpComponent : Entity {
    int configId = 0;
    bool hasBuy = false;
    bool hasOnceAction = false;  // it was free once
    bool isSpeedUp = false;      // the button is held
    bool needShowUI = false;     // a free period has ended, and the offer to buy it waits to be shown
    Link<WrapRepeatedRestTimer> actionTimer;
    Link<WrapRepeatedRestTimer> reappearTimer;
    void Saved(SavedMembers& members) { members(*this, configId, hasBuy, hasOnceAction); }

    const DocBusSpeedUp& DocData() const;
};
void Awake(VehicleSpeedUpComponent& self);
void CheckBuy(VehicleSpeedUpComponent& self, const std::string& productId);
void VehicleSpeedUpComponentStartTimer(VehicleSpeedUpComponent& self);
void VehicleSpeedUpComponentReappearTimer(VehicleSpeedUpComponent& self);

namespace VehicleSpeedUpComponentSystem {

void Complete(VehicleSpeedUpComponent& self);
void CheckExpired(VehicleSpeedUpComponent& self);  // once the game is entered

bool StartAction(VehicleSpeedUpComponent& self);  // false: it ran already and got longer
void ContinueActionTimer(VehicleSpeedUpComponent& self);
void FinishAction(VehicleSpeedUpComponent& self);
void StartReappear(VehicleSpeedUpComponent& self);  // the pause until it is free again
void FinishReappear(VehicleSpeedUpComponent& self);
void Buy(VehicleSpeedUpComponent& self);
void SetSpeedUp(VehicleSpeedUpComponent& self, bool isHeld);

bool HasTimer(const VehicleSpeedUpComponent& self);
bool IsFree(const VehicleSpeedUpComponent& self);  // the store starts it for nothing
bool CanShowSpeedUpBtn(const VehicleSpeedUpComponent& self);

// In seconds
std::int64_t GetActionRemainTime(const VehicleSpeedUpComponent& self);
std::int64_t GetReappearRemainTime(const VehicleSpeedUpComponent& self);  // the whole pause while there is none

}  // namespace VehicleSpeedUpComponentSystem

}  // namespace Corvane
