/*
 * Gives the kinds of timer their fixed numbers. The enum is unscoped inside a namespace, so
 * callers write TimerInvokeType::SaveFile and the value converts to an integer without a cast.
 * Each number is written out, so inserting or reordering entries shifts no other kind. A new entry
 * needs a number not yet in the list: the compiler accepts duplicates, and a handler chosen by
 * number could not tell them apart.
 */
#pragma once

#include <cstdint>

namespace Corvane {

// The number of each kind of timer; it chooses the handler that runs when the timer fires.
namespace TimerInvokeType {
enum Kind : std::int32_t {
    SaveFile = 100,
    DailyMidnightCycle = 200,
    AdInterstitialLoopSpawn = 1001,
    AdInterstitialLoopSpeedUp = 1002,
    CoolDown = 1229,
    SideBarAdStart = 1232,
    SideBarAdReappear = 1233,
    SideBarInformationSpawn = 1234,
    FlyingObjectStart = 1235,
    FlyingObjectReappear = 1236,
    ProducerAvailable = 1239,
    ProductionLineAvailable = 1240,
    SpecialAdStart = 1252,
    SpecialAdReappear = 1253,
    ESTurntableTipTimer = 1258,
    ESResearchTipTimer = 1259,
    SeniorEngineerStart = 1261,
    WorldLevelAd = 1262,
    SpecialOrderAction = 1263,
    SpecialOrderCool = 1264,
    ResearchPageAction = 1265,
    ResearchItemAction = 1266,
    ResearchAdCooldown = 1267,
    CargoHubAvailable = 1268,
    OceanTradeReappear = 1269,
    GemStoreItemCooldown = 1271,
    DevEvaluationAdStart = 1272,
    VehicleSpeedUpComponentStart = 1273,
    VehicleSpeedUpComponentReappear = 1274,
    PerfectAction = 1275,
    PerfectReappear = 1276,
    DispatchAvailable = 1277,
    DailyGemRewardComponentReappear = 1278,
    CargoHubClearReappear = 1279,
    AirDropReappear = 1280,
    RemoveAdOnGetCoolTiemr = 1281,
};
}  // namespace TimerInvokeType

}  // namespace Corvane
