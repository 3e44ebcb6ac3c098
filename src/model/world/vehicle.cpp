/*
 * Keeps the state of a vehicle during a delivery and computes its speed, its unloading time, what
 * its load pays and the time for a rush order. A vehicle belongs either to a producer or, as a
 * helper, to an engineer, and isHelper decides how the parent is read. Init must therefore set the
 * flag before the world or the speed is asked for.
 */
#include "model/world/vehicle.h"

#include "config/enums/equipment.h"
#include "config/enums/flying_object.h"
#include "config/enums/offer.h"
#include "config/rows/engineer.h"
#include "config/rows/production.h"
#include "config/rows/station.h"
#include "config/rows/vehicle.h"
#include "config/tables.h"
#include "framework/events/publish.h"
#include "model/economy/formulas.h"
#include "model/economy/price.h"
#include "model/events/vehicle_events.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/producer.h"
#include "model/seams.h"
#include "model/world/item.h"
#include "model/world/world.h"

namespace Corvane {

void Awake(Vehicle& self, int configId) {
    self.configId = configId;
}

const DocVehicle& Vehicle::DocData() const {
    return Config().TbVehicle.Get(configId);
}

namespace VehicleSystem {

void Init(Vehicle& self, bool isHelper) {
    self.isHelper = isHelper;
}

void SetProducerId(Vehicle& self, int producerId) {
    self.producerId = producerId;
}

void SetDispatchPointId(Vehicle& self, int dispatchPointId) {
    self.dispatchPointId = dispatchPointId;
}

void SetCargoHubId(Vehicle& self, int cargoHubId) {
    self.cargoHubId = cargoHubId;
}

void SetBusy(Vehicle& self, bool isBusy) {
    self.isBusy = isBusy;
}

Ref<World> GetWorld(const Vehicle& self) {
    if (self.isHelper) return Ref<World>(Seams().engineerWorld(*self.GetParent()));
    return ProducerSystem::GetWorld(*self.GetParent<Producer>());
}

bool NeedDispose(const Vehicle& self) {
    return self.needDispose;
}

// A loaded vehicle stays busy even after SetBusy(false).
bool IsBusy(const Vehicle& self) {
    return self.isBusy || HasItem(self);
}

void AddItem(Vehicle& self, const Ref<Item>& item) {
    self.AddChild(item);
    self.item = item;
}

bool HasItem(const Vehicle& self) {
    return static_cast<bool>(self.item);
}

// Disposes the item only while it is still this vehicle's child. One that has moved to another
// parent is merely forgotten, so its new owner keeps it.
void ClearItem(Vehicle& self) {
    if (self.item && self.item->GetParent() == self) self.item->Dispose();
    self.item = nullptr;
}

// Listeners find the vehicle empty and idle. Read GetCurrency before this call, because without an
// item it gives 0.
void FinishTransport(Vehicle& self) {
    ClearItem(self);
    self.isBusy = false;
    Publish(self, FinishOnceTransportEvent{self});
}

// A price of 100 and a RevenueMul of 1.5 pay 150; with no hub found, the plain 100.
CurrencyInfo GetCurrency(const Vehicle& self) {
    if (!self.item) return MoneyPrice(0);
    double price = ItemSystem::GetPrice(*self.item);
    auto hub = CargoHubHelper::GetCargoHub(self.DomainScene(), self.cargoHubId);
    return MoneyPrice(hub ? price * hub->DocData().RevenueMul : price);
}

void SetSpeedUp(Vehicle& self, bool isSpeedUp) {
    self.isSpeedUp = isSpeedUp;
    Publish(self, VehicleSpeedUpEvent{self});
}

bool IsSpeedUp(const Vehicle& self) {
    return Seams().sideBarBoost(ESideBarAdType::VehicleSpeed) ||
           Seams().isFlyingObjectRunning(*GetWorld(self), EFlyingObjectType::AllVehiclesSpeedUp) || self.isSpeedUp;
}

float GetSpeed(const Vehicle& self) {
    float speed = Config().TbVehicleConfig->Speed;
    if (self.isSpeedUp) speed *= 2;
    if (self.isHelper) {
        speed *= 1 + Seams().engineerVehicleSpeed(*self.GetParent());
    } else {
        speed += Formulas::GetAddVehicleSpeed(*self.DomainScene(), self.producerId);
    }
    if (auto boost = Seams().sideBarBoost(ESideBarAdType::VehicleSpeed)) speed *= *boost;
    return speed * (1 + Seams().flyingObjectValue(*GetWorld(self), EFlyingObjectType::AllVehiclesSpeedUp) +
                    Seams().ceoStat(BonusType::AllVehicleSpeed));
}

// With a SeniorMul of 1, a senior helper needs 5 instead of 10.
float GetUnloadTime(const Vehicle& self, float duration) {
    if (duration <= 0 || !self.isHelper || !Seams().isSeniorEngineer(*self.GetParent())) return duration;
    return duration / (Config().TbEngineerConfig->SeniorMul + 1);
}

// The vehicle must carry an item, as its flag is read unchecked.
void StartRush(Vehicle& self) {
    if (!self.item->isRush) return;
    self.totalTime = self.curTime = GetRushDuration(self);
    self.isStartRush = true;
    Publish(self, VehicleStartRushItemChangeEvent{self});
}

void StopRush(Vehicle& self) {
    self.isStartRush = false;
    self.totalTime = self.curTime = 0;
    Publish(self, VehicleStopRushItemChangeEvent{self});
}

// Raises both by the same amount, so their difference stays: 30 and 12 become 35 and 17 with 5
// more.
void AddRushTime(Vehicle& self) {
    float more = Config().TbProducerConfig->RushItemAddDuration;
    self.totalTime += more;
    self.curTime += more;
    Publish(self, VehicleRushItemAddTimeEvent{self});
}

float GetRushDuration(const Vehicle&) {
    return Config().TbProducerConfig->RushItemDuration + Seams().ceoStat(BonusType::RushOrderTime);
}

}  // namespace VehicleSystem

}  // namespace Corvane
