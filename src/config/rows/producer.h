/*
 * Holds the settings of one producer as plain fields, many of them ids into other tables, with
 * Schema() supplying the names and rules that go with them.
 */
#pragma once

#include <string>
#include <vector>

#include "config/row.h"

namespace Corvane {

struct DocProducer : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    int NeedPreLevel{};
    int WorldId{};
    int ProductionLineId{};
    int SpeedRoadId{};
    int PerfectFeatureLevel{};
    int RushFeatureLevel{};
    int UnitId{};
    int VehicleId{};
    std::vector<std::string> VehicleSkinList;
    bool NeedShowSkel{};
    int DispatchId{};
    bool NeedDispatch{};
    // A float, unlike the levels below it, so the lower bound of 1 still lets through a value such
    // as 1.5.
    float Floor{};
    int MaxLevel{};
    int MaxReset{};
    int ProductionActionCount{};
    std::vector<int> ItemIdList;  // only the first is made
    std::vector<int> RareItemIdList;
    int AvailableId{};
    std::string TemplatePath;
    std::string Title;
    std::string Desc;
    int AnimId{};
};

}  // namespace Corvane
