#pragma once

#include "framework/entity/entity.h"
#include "host/base/task.h"

namespace Corvane {

struct CargoHubManualAvailableEvent;
struct FinishOnceTransportEvent;
struct Producer;
struct Vehicle;

// How a producer earns money: it takes an empty vehicle, works on its load in timed steps, sends it to the next open
// hub and takes the next one. With no hub open it keeps the loaded vehicle.
//
// Where a vehicle is, is decided by its view: the loop waits until the view has loaded, and the view tells when the
// vehicle is back.
namespace ProducerProductionProcessSystem {

void Update(Producer& self);

// Harmless while the producer works already, and without effect before the player has started it.
void StartProduction(Producer& self);
void RestartProduction(Producer& self);
void StopProduction(Producer& self);
Host::Task<> ProductionLoop(Ref<Producer> self);  // one load, as far as the first step
void StartTransportProduction(Producer& self);    // sends the loaded vehicle off, if a hub is open
bool TryRecoverInvalidProductionTarget(Producer& self);

// Gives the vehicles a point of the dispatch station as points get free. They come back ready to be loaded.
Host::Task<> StartDispatch(Ref<Producer> self);

void SetMaxLevel(Producer& self);
Ref<Vehicle> AddVehicle(Producer& self);
void HelpStartProduction(Producer& self, Vehicle& helper);
void LoseVehicle(Producer& self, Vehicle& vehicle);  // at once, whatever it is doing
Ref<Vehicle> GetEmptyVehicle(Producer& self);        // none if all are on their way
int GetEmptyVehicleCount(const Producer& self);
int GetTotalVehicleCount(const Producer& self);

float GetPerfectProbability(const Producer& self);
float GetRushProbability(const Producer& self);
float GetAnimTimeScale(const Producer& self);
float GetOnceTime(const Producer& self);  // seconds of one step; by luck a short one

}  // namespace ProducerProductionProcessSystem

void FinishOnceTransportEventRestartProduction(EntityScene& scene, const FinishOnceTransportEvent& event);
void CargoHubManualAvailableEventProducerStart(EntityScene& scene, const CargoHubManualAvailableEvent& event);

}  // namespace Corvane
