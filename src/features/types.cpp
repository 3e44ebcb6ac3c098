/*
 * Enters the entity types of the features into the registry it is given, grouped by feature. An
 * entry can carry a number, a function for after loading and a function for the end of the entity.
 * The loading functions restore what a save leaves out, such as links to other entities and values
 * worked out from the config, as VehicleSpeedUpComponentSystem::Complete and
 * TurntableComponentSystem::Complete do. They are passed as template arguments, so each has to be
 * declared in one of the headers included here.
 */
#include "features/types.h"

#include "features/battle_pass/battle_pass.h"
#include "features/battle_pass/battle_pass_purchase.h"
#include "features/battle_pass/battle_pass_task.h"
#include "features/collection/illustrated.h"
#include "features/engineer/engineer.h"
#include "features/equipment/ceo.h"
#include "features/equipment/suitcase.h"
#include "features/flying_objects/air_drop.h"
#include "features/flying_objects/flying_object_component.h"
#include "features/guide/guide.h"
#include "features/ocean_trade/ocean_trade.h"
#include "features/progression/achievement.h"
#include "features/progression/dev_evaluation.h"
#include "features/progression/progress_counter.h"
#include "features/progression/quest.h"
#include "features/research/research.h"
#include "features/research/research_ad.h"
#include "features/store/ad_interstitial.h"
#include "features/store/ad_tickets.h"
#include "features/store/ad_view.h"
#include "features/store/ads.h"
#include "features/store/gems.h"
#include "features/store/packs.h"
#include "features/store/piggy_bank.h"
#include "features/store/remove_ads.h"
#include "features/store/side_bar_ads.h"
#include "features/store/side_bar_information.h"
#include "features/store/special_ad.h"
#include "features/store/store.h"
#include "features/store/vehicle_speed_up.h"
#include "features/turntable/turntable.h"

namespace Corvane {

void RegisterFeatureTypes(Types& types) {
    // The numbers given to Add differ from one another throughout this function; keep that so when
    // adding a type.
    types.Add<FlyingObjectComponent>(7003).Deserialize<FlyingObjectComponentSystem::Complete>();
    types.Add<FlyingObjectGroup>(7004).Deserialize<FlyingObjectGroupSystem::Complete>();
    // Added without a number, and like the other types of that kind here it has no loading
    // function.
    types.Add<FlyingObjectRewardItem>();
    types.Add<FlyingObject>(7005).Deserialize<FlyingObjectSystem::Complete>();
    types.Add<AirDropComponent>(7006).Deserialize<AirDropComponentSystem::Complete>();
    types.Add<AirDrop>(7007).Deserialize<AirDropSystem::Complete>();

    types.Add<GuideComponent>(6027).Deserialize<GuideComponentSystem::OnDeserialize>();

    types.Add<OceanTradeComponent>(6051).Deserialize<OceanTradeComponentSystem::Complete>();
    types.Add<PortLoadPoint>(6052);
    types.Add<PortShipRow>();
    types.Add<PortShip>();
    types.Add<PortVehicleRow>();
    types.Add<PortVehicle>();

    types.Add<AchievementComponent>(7001).Deserialize<AchievementComponentSystem::Complete>();
    types.Add<Achievement>(7002);

    // Deserialize and Destroy can be chained on one entry: this type has work at both ends of its
    // life, as Quest does.
    types.Add<BattlePassComponent>(7041)
        .Deserialize<BattlePassComponentSystem::OnDeserialize>()
        .Destroy<BattlePassComponentSystem::OnDestroy>();
    types.Add<BattlePass>(7042);
    types.Add<BattlePassTaskComponent>(7043).Deserialize<BattlePassTaskComponentSystem::Complete>();
    types.Add<BattlePassTask>(7044);
    types.Add<BattlePassPurchase>(7045);
    types.Add<LevelPurchaseComponent>(7046).Deserialize<LevelPurchaseComponentSystem::Complete>();
    types.Add<LevelPurchaseItem>(7047);

    types.Add<CEOComponent>(7021).Deserialize<CEOComponentSystem::Complete>();
    types.Add<EquipmentComponent>(7022).Deserialize<EquipmentComponentSystem::Complete>();
    types.Add<EquipSlot>(7023);
    types.Add<Equipment>(7024).Deserialize<EquipmentSystem::Complete>();
    types.Add<EquipStat>(7025);
    types.Add<SuitcaseComponent>(7031).Deserialize<SuitcaseComponentSystem::Complete>();
    types.Add<Suitcase>(7032).Deserialize<SuitcaseSystem::Complete>();

    types.Add<DevEvaluationComponent>(7011).Deserialize<DevEvaluationComponentSystem::Complete>();
    types.Add<DevEvaluation>(7012);
    types.Add<DevEvaluationPoint>(7013);

    types.Add<EngineerComponent>(6011).Deserialize<EngineerComponentSystem::Complete>();
    types.Add<Engineer>(6012).Deserialize<EngineerSystem::OnDeserialize>();

    types.Add<IllustratedComponent>(6028).Deserialize<IllustratedComponentSystem::Complete>();
    types.Add<Illustrated>(6029).Deserialize<IllustratedSystem::OnDeserialize>();

    types.Add<QuestComponent>(6025).Deserialize<QuestComponentSystem::Complete>();
    types.Add<Quest>(6026).Deserialize<QuestSystem::OnDeserialize>().Destroy<QuestSystem::OnDestroy>();
    types.Add<ProgressComponent>();
    types.Add<ProgressCountComponent>();

    types.Add<ResearchComponent>(4001).Deserialize<ResearchComponentSystem::OnDeserialize>();
    // The numbers needn't follow the order of the lines: pages have 4003 and the items after them
    // 4002.
    types.Add<ResearchPage>(4003).Deserialize<ResearchPageSystem::OnDeserialize>();
    types.Add<ResearchItem>(4002).Deserialize<ResearchItemSystem::OnDeserialize>();
    types.Add<ResearchAdComponent>(4004).Deserialize<ResearchAdComponentSystem::Complete>();
    types.Add<ResearchAd>(4005).Deserialize<ResearchAdSystem::OnDeserialize>();

    types.Add<AdComponent>(3001).Deserialize<AdComponentSystem::Complete>();
    types.Add<AdInterstitialComponent>(3003).Deserialize<AdInterstitialComponentSystem::Complete>();
    types.Add<AdInterstitialCounterComponent>();
    types.Add<AdInterstitialLoopComponent>();
    types.Add<RemoveAdUIAfterInterstitialComponent>();
    types.Add<AdInterstitialLoopIdleSpeedUpComponent>();
    types.Add<SideBarAdComponent>(3005).Deserialize<SideBarAdComponentSystem::Complete>();
    types.Add<SideBarAd>(3004).Deserialize<SideBarAdSystem::OnDeserialize>();
    types.Add<SideBarInformationComponent>(5001).Deserialize<SideBarInformationComponentSystem::Complete>();
    types.Add<SideBarInformation>();
    types.Add<SpecialAdComponent>(3007).Deserialize<SpecialAdComponentSystem::OnDeserialize>();
    types.Add<SpecialAd>(3006).Deserialize<SpecialAdSystem::OnDeserialize>();
    types.Add<PiggyBankComponent>(5002).Deserialize<PiggyBankComponentSystem::Complete>();
    types.Add<AdViewComponent>().Destroy<AdViewComponentSystem::OnDestroy>();

    // The store has no fields of its own in Saved, and what it sells hangs on it as components, so
    // those types get entries of their own below.
    types.Add<InGameStoreComponent>(8001).Deserialize<InGameStoreComponentSystem::Complete>();
    types.Add<RemoveAdStoreComponent>(8002);
    types.Add<RemoveAdStoreItem>(8003);
    types.Add<GemStoreComponent>(8004);
    types.Add<GemStoreItem>(8005).Deserialize<GemStoreItemSystem::OnDeserialize>();
    types.Add<AdTicketStoreComponent>(8006);
    types.Add<AdTicketStoreItem>(8007);
    types.Add<DailyGemRewardComponent>(8008).Deserialize<DailyGemRewardComponentSystem::Complete>();
    // Saved covers configId, hasBuy and hasOnceAction but not the two timer links. Complete
    // fetches them again; without it HasTimer and IsFree would go through unset links. It doesn't
    // touch configId, which comes from the save.
    types.Add<VehicleSpeedUpComponent>(8009).Deserialize<VehicleSpeedUpComponentSystem::Complete>();
    types.Add<OtherPackComponent>(8010);
    types.Add<OtherPackItem>(8011);
    types.Add<DoubleRevenueComponent>(8012);
    types.Add<HelicopterComponent>(8013);

    // Complete also works out dailyFreeTimes, which Saved leaves out; without it the value would
    // stay 0 after loading, and with ads enabled no spin would be free.
    types.Add<TurntableComponent>(3008).Deserialize<TurntableComponentSystem::Complete>();
    // No loading function is needed: configId is saved, DocData looks the row up from it on each
    // call, and reward is null until a spin sets it.
    types.Add<LuckyTurntable>(3010);
    // TurntableComponentSystem::Complete makes this wheel along with the lucky one, so it has its
    // entry even though it isn't spun.
    types.Add<RedoubleTurntable>(3009);
}

}  // namespace Corvane
