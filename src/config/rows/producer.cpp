/*
 * Builds the description of a producer row once and hands out the same object on later calls. An
 * entry pairs the name of a field with a pointer to its member, then adds the rules for its value,
 * such as a bound or the table that an id points into. Two of the entries point back into
 * TbProducer itself, which links producers into chains.
 */
#include "config/rows/producer.h"

#include "config/schema/describe.h"

namespace Corvane {

const RowType& DocProducer::Schema() {
    using Row = DocProducer;
    // The ends of a chain have no neighbour, hence RowOrNone for PreId and NextId, whereas UnitId
    // or AnimId must name a real row. NotEmpty() on ItemIdList matters because only the first item
    // is made: an empty list would leave nothing to make.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, RowOrNone("TbProducer")},
            {"NextId", &Row::NextId, RowOrNone("TbProducer")},
            {"NeedPreLevel", &Row::NeedPreLevel, AtLeast(0)},
            {"WorldId", &Row::WorldId, RowOf("TbWorld")},
            {"ProductionLineId", &Row::ProductionLineId, NotRead()},
            {"SpeedRoadId", &Row::SpeedRoadId, RowOrNone("TbSpeedRoad")},
            {"PerfectFeatureLevel", &Row::PerfectFeatureLevel, AtLeast(0)},
            {"RushFeatureLevel", &Row::RushFeatureLevel, AtLeast(0)},
            {"UnitId", &Row::UnitId, RowOf("TbUnit")},
            {"VehicleId", &Row::VehicleId, RowOf("TbVehicle")},
            {"VehicleSkinList", &Row::VehicleSkinList, Asset(), NotEmpty()},
            {"NeedShowSkel", &Row::NeedShowSkel},
            {"DispatchId", &Row::DispatchId, RowOrNone("TbDispatch")},
            {"NeedDispatch", &Row::NeedDispatch},
            {"Floor", &Row::Floor, AtLeast(1)},
            {"MaxLevel", &Row::MaxLevel, AtLeast(1)},
            {"MaxReset", &Row::MaxReset, AtLeast(1)},
            {"ProductionActionCount", &Row::ProductionActionCount},
            {"ItemIdList", &Row::ItemIdList, RowOf("TbItem"), NotEmpty()},
            {"RareItemIdList", &Row::RareItemIdList, NotRead()},
            {"AvailableId", &Row::AvailableId, RowOf("TbAvailable")},
            {"TemplatePath", &Row::TemplatePath, NotEmpty()},
            {"Title", &Row::Title, Text()},
            {"Desc", &Row::Desc, NotRead()},
            {"AnimId", &Row::AnimId, RowOf("TbAnim")},
        },
        "DocProducer");
    return type;
}

}  // namespace Corvane
