/*
 * Computes what producers earn, how fast they work and what their unlocks, upgrades, resets and
 * vehicles cost. The numbers come from the config tables, the producer's floor, level and reset,
 * and the bonuses that Seams supplies. IncomeAt and SpeedAt take the level as an argument, so the
 * same formulas serve the present state and the preview after a gem reset. Income per second is
 * their product, summed up over producers and then worlds. Nothing here changes a producer.
 */
#include "model/economy/formulas.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "config/enums/equipment.h"
#include "config/enums/flying_object.h"
#include "config/enums/offer.h"
#include "config/enums/research.h"
#include "config/rows/app.h"
#include "config/rows/producer.h"
#include "config/rows/production.h"
#include "config/rows/vehicle.h"
#include "config/tables.h"
#include "framework/entity/root.h"
#include "host/base/round.h"
#include "model/economy/price.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/seams.h"
#include "model/world/production_line.h"
#include "model/world/world.h"

namespace Corvane {

namespace {

double Power(double base, double exponent) {
    return std::pow(base, exponent);
}

double WorldFactor(const Producer& producer) {
    return WorldSystem::GetMulValue(*ProducerSystem::GetWorld(producer));
}

// Research counts for a whole production line.
float LineResearch(const Producer& producer, ResearchItemType type) {
    // Keyed by the line's config id, so producers on the same line in a world get the same sum.
    return Seams().researchSum(*ProducerSystem::GetWorld(producer), type,
                               ProducerSystem::GetProductionLine(producer)->ConfigId());
}

float BoostOf(ESideBarAdType type, Boosts boosts) {
    // A factor, so 1 stands for no boost, both when boosts aren't counted and when this one has no
    // value.
    return boosts == Boosts::Running ? Seams().sideBarBoost(type).value_or(1) : 1;
}

float FlyingObjectBonus(World& world, EFlyingObjectType type, Boosts boosts) {
    // Picks one of two functions with the same arguments; the result is added to other bonuses,
    // not multiplied like BoostOf.
    return (boosts == Boosts::Running ? Seams().flyingObjectValue : Seams().flyingObjectLastingValue)(world, type);
}

// Bonuses add up before they multiply, and only the side bar boost multiplies on its own. A table
// speed of 0.5 with bonuses of 0.2, 0.3 and 0.5 gives 0.5 * 2 = 1, and a boost of 2 makes it 2.
float SpeedAt(const Producer& producer, int level, Boosts boosts) {
    float speed = Config().TbProducerSpeed.Get(level).Speed;
    float bonus = 1 + LineResearch(producer, ResearchItemType::ProductionLineSpeed);
    bonus += FlyingObjectBonus(*ProducerSystem::GetWorld(producer), EFlyingObjectType::AllFacilitiesSpeedUp, boosts);
    bonus += Seams().ceoStat(BonusType::AllFacilitiesSpeed);
    return speed * bonus * BoostOf(ESideBarAdType::DoubleSpeed, boosts);
}

double IncomeAt(const Producer& producer, int level, int reset, Boosts boosts) {
    const CommonConfig& config = *Config().TbCommonConfig;
    float floor = producer.DocData().Floor;
    float levelIncome = config.BaseIncome + config.LevelIncomeMul * static_cast<float>(level - 1);
    // Grows by a power with the floor and in a straight line with the level. With BaseIncome 10,
    // LevelIncomeMul 2, BaseIncomeMul 1 and FixIncome 5, level 4 on floor 3 gives 100 * 16 + 5 =
    // 1605. FixIncome is added before the factors below, so they scale it too.
    double income = Power(config.BaseIncome, floor - 1) * levelIncome * config.BaseIncomeMul + config.FixIncome;
    income *= ProducerSystem::GetResetMulValue(producer, reset);
    float bonus = 1 + LineResearch(producer, ResearchItemType::ProductionLinePrice);
    income *= bonus + Seams().ceoTotalRevenue();
    income *= BoostOf(ESideBarAdType::DoubleIncome, boosts);
    float doubleRevenue = Seams().ceoStat(BonusType::DoubleRevenue);
    // A stat of 0 means there is no such bonus; multiplying by it would wipe out the income.
    if (doubleRevenue > 0) income *= doubleRevenue;
    return WorldFactor(producer) * income;
}

}  // namespace

void Awake(NumericalCalculationComponent& self) {
    // Until this has run, GetProducerLevelUpCost answers with the largest double.
    NumericalCalculationComponent::Instance = self;
}

namespace NumericalCalculationComponentProducerOperatorSystem {

float GetProductionSpeed(const Producer& producer, Boosts boosts) {
    return SpeedAt(producer, ProducerSystem::GetLevel(producer), boosts);
}

int GetProductMaxCount(const Producer& producer) {
    // At least 1, so that the finish time doesn't drop to 0 and GetProductionAnimTimeScale has
    // something to divide by.
    return std::max(producer.DocData().ProductionActionCount, 1);
}

float GetProductFinishTime(const Producer& producer) {
    return GetProductionOnceTime(producer) * static_cast<float>(GetProductMaxCount(producer));
}

float GetProductionOnceTime(const Producer& producer) {
    // The inverse of the speed, which therefore must not be 0. A speed of 4 takes 0.25 for one
    // product and 0.75 for a batch of three.
    return 1 / GetProductionSpeed(producer);
}

float GetProductionAnimTimeScale(const Producer& producer) {
    // Fits the animation to the batch: a ProductionTotalTime of 1.5 over a batch of 0.75 plays at
    // twice the pace.
    return Config().TbProducerConfig->ProductionTotalTime / GetProductFinishTime(producer);
}

}  // namespace NumericalCalculationComponentProducerOperatorSystem

namespace NumericalCalculationComponentProducerSystem {

double GetProducerUnlockCost(const Producer& producer) {
    const CommonConfig& config = *Config().TbCommonConfig;
    float floor = producer.DocData().Floor;
    float multiplier = config.BaseUnlockCostMul * ((floor - 1) * config.FloorBalanceMul + 1);
    // On floor 3 with BaseUnlockCost 10, BaseUnlockCostMul 2 and FloorBalanceMul 0.5 the power is
    // 10000 and the multiplier 2 * (2 * 0.5 + 1) = 4, so the cost is 40000 before the world's
    // factor.
    return Host::RoundToEven(WorldFactor(producer) * (Power(config.BaseUnlockCost, floor + 1) * multiplier));
}

double GetProducerLevelUpCost(const Producer& producer) {
    // Before Awake the price is as high as a double goes, rather than one that could be paid.
    if (!NumericalCalculationComponent::Instance) return std::numeric_limits<double>::max();
    const CommonConfig& config = *Config().TbCommonConfig;
    float floor = producer.DocData().Floor;
    double cost =
        Power(config.BaseUpgradeCost, floor) * floor * ProducerSystem::GetLevel(producer) * config.BaseUpgradeCostMul;
    return Host::RoundToEven(GetProducerResetMulValue(producer) * cost * WorldFactor(producer));
}

double GetProducerResetMulValue(const Producer& producer) {
    return ProducerSystem::GetResetMulValue(producer, ProducerSystem::GetReset(producer));
}

int GetProducerResetGemCost(const Producer& producer) {
    // Reads the row of the reset to be bought, not of the one reached: at reset 0 the price is in
    // row 1.
    return Config().TbProducerReset.Get(ProducerSystem::GetReset(producer) + 1).ResetCost;
}

double GetProducerAddVehicleCost(const Producer& producer) {
    const DocVehicleConfig& config = *Config().TbVehicleConfig;
    float floor = producer.DocData().Floor;
    // Counts the vehicle about to be bought, and the price grows with its square: with 3 owned,
    // count is 4 and the base cost is taken 16 times.
    double count = std::max(1, producer.vehicleCount + 1);
    double cost = Power(config.BaseVehicleCost, floor) * floor * config.BaseVehicleCostMul;
    cost = GetProducerResetMulValue(producer) * cost * config.BaseLevelCost;
    return Host::RoundToEven(count * count * cost * WorldFactor(producer));
}

int GetProducerStarInterval(const Producer&) {
    return Config().TbProducerConfig->ProducerStarInterval;
}

double GetProducerIncome(const Producer& producer) {
    return GetIncome(producer);
}

double GetIncome(const Producer& producer, Boosts boosts) {
    return IncomeAt(producer, ProducerSystem::GetLevel(producer), ProducerSystem::GetReset(producer), boosts);
}

double GetIncomeInSecond(const Producer& producer, Boosts boosts) {
    // Income of one product times products per second; both get the same boosts, so a running
    // boost of each kind multiplies the result twice.
    return GetIncome(producer, boosts) * ProductionFormulas::GetProductionSpeed(producer, boosts);
}

double GetIncomeInSecondAfterGemReset(const Producer& producer) {
    // A gem reset starts again at level 1 with one reset more, so both go into the formulas
    // directly while the producer stays as it is.
    constexpr int level = 1;
    return IncomeAt(producer, level, ProducerSystem::GetReset(producer) + 1, Boosts::Running) *
           SpeedAt(producer, level, Boosts::Running);
}

double GetTotalIncomeInSecondPerWorld(const World& world, Boosts boosts) {
    double total = 0;
    for (auto& producer : ProducerHelper::GetUnlocked(world)) {
        // Unlocked producers that aren't available by this check add nothing to the total.
        if (!ProducerSystem::IsManualAvailable(*producer)) continue;
        total += GetIncomeInSecond(*producer, boosts);
    }
    return total;
}

double GetTotalIncomeInSecond(Boosts boosts) {
    double total = 0;
    for (auto& world : WorldComponentSystem::UnlockedOf(*WorldHelper::GetComponent(*Root::Instance().Scene()))) {
        total += GetTotalIncomeInSecondPerWorld(*world, boosts);
    }
    return total;
}

float GetAddVehicleSpeed(const EntityScene& scene, int producerId) {
    auto producer = ProducerHelper::GetProducerById(scene, producerId);
    if (!producer) return 0;
    const DocProducerConfig& config = *Config().TbProducerConfig;
    // Whole steps only: level 27 with a step every 10 levels counts 2. A PerLevelAddSpeed of 0
    // gives no steps instead of a division by zero.
    int steps = config.PerLevelAddSpeed ? ProducerSystem::GetLevel(*producer) / config.PerLevelAddSpeed : 0;
    float research =
        Seams().researchSum(*ProducerSystem::GetWorld(*producer), ResearchItemType::ProducerVehicleSpeed, producerId);
    // With AddVehicleSpeed 0.5, 2 steps and research of 0.2 this is 0.5 * 2 * 1.2 = 1.2.
    return config.AddVehicleSpeed * static_cast<float>(steps) * (1 + research);
}

}  // namespace NumericalCalculationComponentProducerSystem

}  // namespace Corvane
