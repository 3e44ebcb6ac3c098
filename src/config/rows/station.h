/*
 * Plain value structs for cargo hubs, unload points, dispatches and their settings. Schema() in
 * station.cpp records where each listed member lies, so a new member stays unknown to code that
 * works from the RowType until it is listed there too. The table an id refers to is named only in
 * those rules.
 */
#pragma once

#include <string>

#include "config/currency.h"
#include "config/enums/station.h"
#include "config/row.h"
#include "host/scene/math.h"

namespace Corvane {

struct DocCargoHub : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    int FeatureId{};
    CurrencyType CostType{};
    int UnlockCost{};
    // The unit scales UnlockCost: 25 with a unit of 3 stands for 25 x 10^3 = 25000, so two ints
    // can express costs that one int could not hold.
    int UnlockCostUnit{};  // power of ten
    int UnitId{};
    int PathIndex{};
    float RevenueMul{};
    int Floor{};
    int MaxLevel{};
    int MaxReset{};
    int AvailableId{};
    std::string TemplatePath;
    bool IsMove{};
    std::string VehicleTemplatePath;
    Host::Vec3 VehicleRotation;
    bool HasSkel{};
    std::string IdleAnim;
    std::string StartAnim;
    std::string MoveAnim;
    std::string Title;
    std::string Icon;
    std::string Desc;
    int AnimId{};
};

struct DocCargoHubConfig : ConfigRow {
    static const RowType& Schema();

    int FeatureId{};
    float UnloadingTime{};
    int MaxUnloadPoint{};
    float VehicleQueueDistance{};
    float VehicleGenarateDuration{};
    int CargHubVehicleLeaveCount{};
    float CargHubVehicleSpeed{};
    int CargHubWaitVehicleCount{};
    // A whole number, unlike the float durations above, so a fraction cannot be stored.
    int ClearWaitVehicleCoolDuration{};
    int MaxRushItemCount{};
    int UnloadPointUnlockAdFeatureId{};
};

struct DocUnloadPoint : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    // The type is qualified because the member has the same name, and inside the struct the bare
    // name means the member.
    Corvane::UnlcokType UnlcokType{};
};

struct DocDispatch : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    int FeatureId{};
    int DispatchPointId{};
    CurrencyType CostType{};
    int UnlockCost{};
    int UnlockCostUnit{};  // power of ten
    // Schema() marks this NotRead, as it does Floor, MaxLevel and MaxReset, so changing the value
    // affects no feature.
    float RevenueMul{};
    int Floor{};
    int MaxLevel{};
    int MaxReset{};
    int AvailableId{};
    std::string TemplatePath;
    bool IsMove{};
    std::string VehicleTemplatePath;
    Host::Vec3 VehicleRotation;
    std::string IdleAnim;
    std::string TakeOffAnim;
    std::string LandAnim;
    std::string MoveAnim;
};

struct DocDispatchConfig : ConfigRow {
    static const RowType& Schema();

    float DispatchTime{};
    float VehicleLeaveDuration{};
    float VehicleGenarateDuration{};
    float VehicleQueueDistance{};
    float DispatchVehicleSpeed{};
};

struct DocDispatchPoint : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    Corvane::UnlcokType UnlcokType{};
};

}  // namespace Corvane
