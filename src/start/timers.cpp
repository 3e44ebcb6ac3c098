/*
 * Pairs kinds of timer with the functions that run when such a timer goes off. Kind and function
 * are both template arguments, so the pairs are fixed when the program is built, and a misspelt
 * name fails there. Whoever starts a timer names just the kind and the entity it is for, as
 * StartSaveTimer does; the table leads from there to the function. ListTimers only fills the table
 * it is given and starts no timer.
 */
#include "model/kit/timers.h"

#include "features/engineer/engineer.h"
#include "features/flying_objects/air_drop.h"
#include "features/flying_objects/flying_object_component.h"
#include "features/ocean_trade/ocean_trade.h"
#include "features/progression/dev_evaluation.h"
#include "features/research/research.h"
#include "features/research/research_ad.h"
#include "features/store/ad_interstitial.h"
#include "features/store/gems.h"
#include "features/store/side_bar_ads.h"
#include "features/store/side_bar_information.h"
#include "features/store/special_ad.h"
#include "features/store/vehicle_speed_up.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/production/perfect.h"
#include "model/production/producer.h"
#include "model/world/production_line.h"
#include "model/world/world.h"
#include "screens/research/research_tip.h"
#include "screens/turntable/turntable_tip.h"
#include "start/daily_midnight_cycle.h"
#include "start/parts.h"
#include "start/save.h"

namespace Corvane {

// A new kind needs its constant in TimerInvokeType, a function and a line here. The namespace can
// be reopened by the header of a feature, as start/save.h does for SaveFile.
void ListTimers(TimerTable& timers) {
    using namespace TimerInvokeType;
    // StartSaveTimer repeats this kind every 60000 ms and hands over the SaveIOComponent, which is
    // what the function takes as its parameter.
    timers.On<SaveFile, SaveFileTimer>();
    timers.On<DailyMidnightCycle, DailyMidnightCycleTimer>();
    timers.On<AdInterstitialLoopSpawn, AdInterstitialSpawnTimer>();
    timers.On<AdInterstitialLoopSpeedUp, AdInterstitialLoopIdleSpeedUpComponentTimer>();
    timers.On<CoolDown, WrapCoolDownComponentTimer>();
    timers.On<FlyingObjectStart, FlyingObjectAdStartTimer>();
    timers.On<FlyingObjectReappear, FlyingObjectGroupReappearTimer>();
    timers.On<SideBarAdStart, SideBarAdStartTimer>();
    timers.On<SideBarAdReappear, SideBarAdReappearTimer>();
    timers.On<SideBarInformationSpawn, SideBarInformationComponentSpawnTimer>();
    timers.On<SpecialAdStart, SpecialAdStartTimer>();
    timers.On<SpecialAdReappear, SpecialAdReappearTimer>();
    timers.On<ProducerAvailable, ProducerAvailableTimer>();
    timers.On<ProductionLineAvailable, ProductionLineAvailableTimer>();
    timers.On<ResearchPageAction, ResearchPageStartTimer>();
    timers.On<ResearchItemAction, ResearchItemStartTimer>();
    timers.On<ResearchAdCooldown, ResearchAdReappearTimer>();
    timers.On<CargoHubAvailable, CargoHubAvailableTimer>();
    timers.On<OceanTradeReappear, OceanTradeComponentReappearTimer>();
    timers.On<GemStoreItemCooldown, GemStoreItemCooldownTimer>();
    timers.On<DevEvaluationAdStart, DevEvaluationStartTimer>();
    timers.On<VehicleSpeedUpComponentStart, VehicleSpeedUpComponentStartTimer>();
    timers.On<VehicleSpeedUpComponentReappear, VehicleSpeedUpComponentReappearTimer>();
    timers.On<ESTurntableTipTimer, ESTurnTableTipBtnTimer>();
    timers.On<ESResearchTipTimer, ESResearchTipBtnTimer>();
    // The names of kind and function need not match; the line alone joins them.
    timers.On<SeniorEngineerStart, EngineerStartTimer>();
    timers.On<PerfectAction, PerfectComponentStartTimer>();
    timers.On<PerfectReappear, PerfectComponentReappearTimer>();
    timers.On<DispatchAvailable, DispatchAvailableTimer>();
    timers.On<DailyGemRewardComponentReappear, DailyGemRewardComponentReappearTimer>();
    timers.On<CargoHubClearReappear, CargoHubReappearTimer>();
    timers.On<AirDropReappear, AirDropStartTimer>();
    // This spelling is the constant's own and has to be kept the same in both places.
    timers.On<RemoveAdOnGetCoolTiemr, WorldComponentRemoveAdOnGetCoolTimer>();
}

}  // namespace Corvane
