/*
 * Describes the general producer settings and the tables for speed, resets and stars. The Schema()
 * functions follow one pattern: Describe fills a function-local static on the first call, and
 * later calls return a reference to it. That reference stays valid until the program ends, and C++
 * guarantees that the static is built once even if threads race to the first call.
 */
#include "config/rows/production.h"

#include "config/schema/describe.h"

namespace Corvane {

const RowType& DocProducerConfig::Schema() {
    using Row = DocProducerConfig;
    // The probabilities with bounds and PerfectValue lie between 0 and 1, both ends included. The
    // price factors differ: PerfectItemPriceMul may be 0.5, but RushItemPriceMul must exceed 1, so
    // 1.0 is refused and 1.1 passes.
    static const RowType type = Describe<Row>(
        {
            {"ProducerStarInterval", &Row::ProducerStarInterval, AtLeast(1)},
            {"ResetAddMaxLevel", &Row::ResetAddMaxLevel, AtLeast(1)},
            {"ProductionTotalTime", &Row::ProductionTotalTime, Above(0)},
            {"PerfectProbability", &Row::PerfectProbability, AtLeast(0), AtMost(1)},
            {"PerfectDuration", &Row::PerfectDuration, AtLeast(1)},
            {"PerfectCoolDuration", &Row::PerfectCoolDuration, AtLeast(1)},
            {"PerfectValue", &Row::PerfectValue, AtLeast(0), AtMost(1)},
            {"PerfectItemPriceMul", &Row::PerfectItemPriceMul, Above(0)},
            {"RushProbability", &Row::RushProbability, AtLeast(0), AtMost(1)},
            {"SpeedUpProbability", &Row::SpeedUpProbability, NotRead()},
            {"InitVehicleCount", &Row::InitVehicleCount, AtLeast(1)},
            {"MaxVehicleCount", &Row::MaxVehicleCount},
            {"PerLevelAddSpeed", &Row::PerLevelAddSpeed, AtLeast(0)},
            {"AddVehicleSpeed", &Row::AddVehicleSpeed, AtLeast(0)},
            {"RushItemPriceMul", &Row::RushItemPriceMul, Above(1)},
            {"RushItemDuration", &Row::RushItemDuration, Above(0)},
            {"RushItemAddDuration", &Row::RushItemAddDuration, Above(0)},
            {"CompleteSpeedMul", &Row::CompleteSpeedMul, Above(0)},
        },
        "DocProducerConfig");
    return type;
}

const RowType& DocProducerSpeed::Schema() {
    using Row = DocProducerSpeed;
    // Above(0) keeps out a speed of zero, which would give a step no finite length; at 4 steps per
    // second a step takes 0.25 seconds.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Speed", &Row::Speed, Above(0)},
        },
        "DocProducerSpeed");
    return type;
}

const RowType& DocProducerReset::Schema() {
    using Row = DocProducerReset;
    // A cost of 0 is within the bound, so a reset can be free. The icon fields are marked
    // NotRead().
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"ResetCost", &Row::ResetCost, AtLeast(0)},
            {"ResetIconPathMap", &Row::ResetIconPathMap, NotRead()},
            {"NextResetIconPathMap", &Row::NextResetIconPathMap, NotRead()},
            {"ResetIconPath", &Row::ResetIconPath, NotRead()},
            {"NextResetIconPath", &Row::NextResetIconPath, NotRead()},
        },
        "DocProducerReset");
    return type;
}

const RowType& DocProducerStar::Schema() {
    using Row = DocProducerStar;
    // Both fields are marked NotRead(); the star interval that has a bound is ProducerStarInterval
    // in DocProducerConfig.
    static const RowType type = Describe<Row>(
        {
            {"Star", &Row::Star, NotRead()},
            {"StarInterval", &Row::StarInterval, NotRead()},
        },
        "DocProducerStar");
    return type;
}

}  // namespace Corvane
