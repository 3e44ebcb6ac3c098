/*
 * Describes worlds, production lines and their settings. A world names its production line, and a
 * line names its world back through WorldId. These links are stored as ids with a table name, so
 * the two Schema() functions do not call each other and the circle causes no recursion while the
 * statics are built.
 */
#include "config/rows/world.h"

#include "config/schema/describe.h"

namespace Corvane {

// A world can do without a dispatch, a flying object group or an air drop: those ids may be 0. The
// production line, cargo hub, camera, research and achievement ids must name rows, so a new world
// needs these rows first.
const RowType& DocWorld::Schema() {
    using Row = DocWorld;
    // AchievementStartId and AchievementEndId both point into TbAchievement and must both be set;
    // for a single achievement they hold the same id.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, RowOrNone("TbWorld")},
            {"NextId", &Row::NextId, RowOrNone("TbWorld")},
            {"FeatureId", &Row::FeatureId, RowOf("TbFeature")},
            {"UnlockCost", &Row::UnlockCost, AtLeast(0)},
            {"UnlockCostUnit", &Row::UnlockCostUnit},
            {"TemplatePath", &Row::TemplatePath, Asset()},
            {"ProductionLineId", &Row::ProductionLineId, RowOf("TbProductionLine")},
            {"DispatchId", &Row::DispatchId, RowOrNone("TbDispatch")},
            {"CargoHubId", &Row::CargoHubId, RowOf("TbCargoHub")},
            {"FlyingObjectGroupId", &Row::FlyingObjectGroupId, RowOrNone("TbFlyingObjectGroup")},
            {"AirDropId", &Row::AirDropId, RowOrNone("TbAirDrop")},
            {"TbCameraId", &Row::TbCameraId, RowOf("TbCamera")},
            {"ResearchId", &Row::ResearchId, RowOf("TbResearch")},
            {"AchievementStartId", &Row::AchievementStartId, RowOf("TbAchievement")},
            {"AchievementEndId", &Row::AchievementEndId, RowOf("TbAchievement")},
            {"UnlockUIIndex", &Row::UnlockUIIndex, AtLeast(0)},
        },
        "DocWorld");
    return type;
}

// Every field here is NotRead, so editing these values changes no feature. If one is put to use,
// replace its NotRead with a rule that states its real limits.
const RowType& DocWorldConfig::Schema() {
    using Row = DocWorldConfig;
    static const RowType type = Describe<Row>(
        {
            {"WorldBaseMul", &Row::WorldBaseMul, NotRead()},
            {"WorldIdMul", &Row::WorldIdMul, NotRead()},
            {"WorldResetMul", &Row::WorldResetMul, NotRead()},
            {"WorldResetBaseMul", &Row::WorldResetBaseMul, NotRead()},
            {"WorldResetIdMul", &Row::WorldResetIdMul, NotRead()},
            {"WorldResetTimesMul", &Row::WorldResetTimesMul, NotRead()},
            {"FirstWorldLevelId", &Row::FirstWorldLevelId, NotRead()},
            {"WorldProgressFeatureId", &Row::WorldProgressFeatureId, NotRead()},
            {"SecondWorldUnlockFeatureId", &Row::SecondWorldUnlockFeatureId, NotRead()},
            {"ThirdWorldUnlockFeatureId", &Row::ThirdWorldUnlockFeatureId, NotRead()},
            {"ExpAdCoolTime", &Row::ExpAdCoolTime, NotRead()},
            {"ExpAdMaxCount", &Row::ExpAdMaxCount, NotRead()},
            {"ExpAdGetExp", &Row::ExpAdGetExp, NotRead()},
            {"ProducerStarWorldExp", &Row::ProducerStarWorldExp, NotRead()},
            {"ProducerResetWorldExp", &Row::ProducerResetWorldExp, NotRead()},
            {"ProducerUpgradeWorldExp", &Row::ProducerUpgradeWorldExp, NotRead()},
        },
        "DocWorldConfig");
    return type;
}

// The line points to TbProducer with FirstChildId alone, so no list of producers is stored in the
// row. AdReduceTime must be at least 1, while ReduceInTime may be 0. ProductionBaseTime is
// NotRead, so it cannot be used to tune a line.
const RowType& DocProductionLine::Schema() {
    using Row = DocProductionLine;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, RowOrNone("TbProductionLine")},
            {"NextId", &Row::NextId, RowOrNone("TbProductionLine")},
            {"WorldId", &Row::WorldId, RowOf("TbWorld")},
            {"FirstChildId", &Row::FirstChildId, RowOf("TbProducer")},
            {"UnlockCost", &Row::UnlockCost, AtLeast(0)},
            {"UnlockCostUnit", &Row::UnlockCostUnit},
            {"AvailableId", &Row::AvailableId, RowOf("TbAvailable")},
            {"TemplatePath", &Row::TemplatePath, NotEmpty()},
            {"ProductionBaseTime", &Row::ProductionBaseTime, NotRead()},
            {"TbCameraId", &Row::TbCameraId, RowOf("TbCamera")},
            {"FogIndex", &Row::FogIndex, AtLeast(0)},
            {"AdReduceTime", &Row::AdReduceTime, AtLeast(1)},
            {"ReduceInTime", &Row::ReduceInTime, AtLeast(0)},
        },
        "DocProductionLine");
    return type;
}

// A single field is enough for a row type; the outer braces still form a list of one Field.
const RowType& DocProductionLineConfig::Schema() {
    using Row = DocProductionLineConfig;
    static const RowType type = Describe<Row>(
        {
            {"ProducerAdUpgradeFeatureId", &Row::ProducerAdUpgradeFeatureId, RowOf("TbFeature")},
        },
        "DocProductionLineConfig");
    return type;
}

}  // namespace Corvane
