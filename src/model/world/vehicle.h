#pragma once

#include "config/currency.h"
#include "framework/entity/entity.h"

namespace Corvane {

struct DocVehicle;
struct Item;
struct World;

// Carries a good from its producer to a hub. Its view decides where it is; it lives on from trip to trip, but is never
// saved.
struct Vehicle : Entity {
    int configId = 0;
    bool isHelper = false;     // belongs to an engineer, who lends it
    bool needDispose = false;  // after its next delivery
    int producerId = 0;        // below 1 for a helper without work
    int dispatchPointId = 0;   // below 1 until the vehicle is given one
    int cargoHubId = 0;        // of this trip
    bool isBusy = false;       // on a trip
    bool isSpeedUp = false;    // by the store's offer
    Ref<Item> item;            // stays readable to the end of the trip, also when the player has taken it before

    // How long a rush good still sells as one, in seconds.
    float totalTime = 0;
    float curTime = 0;
    bool isStartRush = false;

    const DocVehicle& DocData() const;
};
void Awake(Vehicle& self, int configId);

namespace VehicleSystem {

void Init(Vehicle& self, bool isHelper);
void SetProducerId(Vehicle& self, int producerId);
void SetDispatchPointId(Vehicle& self, int dispatchPointId);
void SetCargoHubId(Vehicle& self, int cargoHubId);
void SetBusy(Vehicle& self, bool isBusy);

Ref<World> GetWorld(const Vehicle& self);
bool NeedDispose(const Vehicle& self);
bool IsBusy(const Vehicle& self);  // on a trip or loaded

void AddItem(Vehicle& self, const Ref<Item>& item);
bool HasItem(const Vehicle& self);
void ClearItem(Vehicle& self);
void FinishTransport(Vehicle& self);
CurrencyInfo GetCurrency(const Vehicle& self);  // what the hub pays for the load

void SetSpeedUp(Vehicle& self, bool isSpeedUp);
bool IsSpeedUp(const Vehicle& self);  // by whatever
float GetSpeed(const Vehicle& self);  // units per second of game time
float GetUnloadTime(const Vehicle& self, float duration);

void StartRush(Vehicle& self);  // only with a rush good
void StopRush(Vehicle& self);
void AddRushTime(Vehicle& self);
float GetRushDuration(const Vehicle& self);

}  // namespace VehicleSystem

}  // namespace Corvane
