#pragma once

#include "framework/entity/entity.h"

// Every price and income that hangs on a producer, from the balance constants of the tables and the bonuses of the
// moment. Nothing is cached. Where a formula mixes float and double, the widths are part of the balance.
namespace Corvane {

struct Producer;
struct World;

// Says that the game has been entered: before that no producer can be levelled up.
struct NumericalCalculationComponent : Entity {
    static inline Link<NumericalCalculationComponent> Instance;
};
void Awake(NumericalCalculationComponent& self);

// Some bonuses last for minutes. Hours away are paid without them.
enum class Boosts { Running, None };

namespace NumericalCalculationComponentProducerOperatorSystem {

float GetProductionSpeed(const Producer& producer, Boosts boosts = Boosts::Running);  // goods per second
int GetProductMaxCount(const Producer& producer);
float GetProductFinishTime(const Producer& producer);  // seconds
float GetProductionOnceTime(const Producer& producer);
float GetProductionAnimTimeScale(const Producer& producer);

}  // namespace NumericalCalculationComponentProducerOperatorSystem

namespace NumericalCalculationComponentProducerSystem {

double GetProducerUnlockCost(const Producer& producer);
double GetProducerLevelUpCost(const Producer& producer);
double GetProducerResetMulValue(const Producer& producer);
int GetProducerResetGemCost(const Producer& producer);
double GetProducerAddVehicleCost(const Producer& producer);
int GetProducerStarInterval(const Producer& producer);

double GetProducerIncome(const Producer& producer);                           // per good
double GetIncome(const Producer& producer, Boosts boosts = Boosts::Running);  // the same
double GetIncomeInSecond(const Producer& producer, Boosts boosts = Boosts::Running);
double GetIncomeInSecondAfterGemReset(const Producer& producer);  // which takes its levels
double GetTotalIncomeInSecondPerWorld(const World& world, Boosts boosts = Boosts::Running);
double GetTotalIncomeInSecond(Boosts boosts = Boosts::Running);

float GetAddVehicleSpeed(const EntityScene& scene, int producerId);

}  // namespace NumericalCalculationComponentProducerSystem

namespace ProductionFormulas = NumericalCalculationComponentProducerOperatorSystem;
namespace Formulas = NumericalCalculationComponentProducerSystem;

}  // namespace Corvane
