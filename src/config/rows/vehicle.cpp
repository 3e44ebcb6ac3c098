/*
 * Describes the vehicle rows, the shared vehicle settings and the bus speed-up rows. Each Schema()
 * builds its RowType on the first call and returns the same object later, so callers can keep the
 * reference.
 */
#include "config/rows/vehicle.h"

#include "config/schema/describe.h"

namespace Corvane {

// Both paths are marked Asset, a stricter demand than the NotEmpty that some template paths of
// other rows have.
const RowType& DocVehicle::Schema() {
    using Row = DocVehicle;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"UnitId", &Row::UnitId, NotRead()},
            {"TemplatePath", &Row::TemplatePath, Asset()},
            {"SpritePath", &Row::SpritePath, Asset()},
            {"Title", &Row::Title, NotRead()},
            {"Desc", &Row::Desc, NotRead()},
        },
        "DocVehicle");
    return type;
}

const RowType& DocVehicleConfig::Schema() {
    using Row = DocVehicleConfig;
    // EmjProbability is a fraction, so a chance of 25 percent is 0.25. EmjList holds several
    // paths, and its Asset rule is attached to the list field as a whole.
    static const RowType type = Describe<Row>(
        {
            {"BaseVehicleCost", &Row::BaseVehicleCost, Above(0)},
            {"BaseLevelCost", &Row::BaseLevelCost, Above(0)},
            {"BaseVehicleCostMul", &Row::BaseVehicleCostMul, Above(0)},
            {"Speed", &Row::Speed, Above(0)},
            {"RotateSpeed", &Row::RotateSpeed, Above(0)},
            {"InitCount", &Row::InitCount, NotRead()},
            {"SpeedUpMul", &Row::SpeedUpMul, Above(0)},
            {"SpeedUpFeatureId", &Row::SpeedUpFeatureId, NotRead()},
            {"SpeedUpUnlockDuration", &Row::SpeedUpUnlockDuration, NotRead()},
            {"EmjProbability", &Row::EmjProbability, AtLeast(0), AtMost(1)},
            {"EmjList", &Row::EmjList, Asset()},
            {"EmjTime", &Row::EmjTime},
            {"PointerStartDuration", &Row::PointerStartDuration, Above(0)},
            {"PointerEndDuration", &Row::PointerEndDuration, Above(0)},
        },
        "DocVehicleConfig");
    return type;
}

// Duration accepts 1 through 3599; 3600 is already out of range.
const RowType& DocBusSpeedUp::Schema() {
    using Row = DocBusSpeedUp;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Duration", &Row::Duration, AtLeast(1), AtMost(3599)},
            {"Cooldown", &Row::Cooldown, AtLeast(1)},
            {"IapDataId", &Row::IapDataId, RowOf("TbIAPData")},
        },
        "DocBusSpeedUp");
    return type;
}

}  // namespace Corvane
