#include "config/rows/vehicle.h"

#include "config/schema/describe.h"

namespace Corvane {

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
    static const RowType type = Describe<Row>(
        {
            {"BaseVehicleCost", &Row::BaseVehicleCost},
            {"BaseLevelCost", &Row::BaseLevelCost},
            {"BaseVehicleCostMul", &Row::BaseVehicleCostMul},
            {"Speed", &Row::Speed},
            {"RotateSpeed", &Row::RotateSpeed},
            {"InitCount", &Row::InitCount, NotRead()},
            {"SpeedUpMul", &Row::SpeedUpMul},
            {"SpeedUpFeatureId", &Row::SpeedUpFeatureId, NotRead()},
            {"SpeedUpUnlockDuration", &Row::SpeedUpUnlockDuration, NotRead()},
            {"EmjProbability", &Row::EmjProbability},
            {"EmjList", &Row::EmjList, Asset()},
            {"EmjTime", &Row::EmjTime},
            {"PointerStartDuration", &Row::PointerStartDuration},
            {"PointerEndDuration", &Row::PointerEndDuration},
        },
        "DocVehicleConfig");
    return type;
}

const RowType& DocBusSpeedUp::Schema() {
    using Row = DocBusSpeedUp;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"Duration", &Row::Duration},
            {"Cooldown", &Row::Cooldown},
            {"IapDataId", &Row::IapDataId, RowOf("TbIAPData")},
        },
        "DocBusSpeedUp");
    return type;
}

}  // namespace Corvane
