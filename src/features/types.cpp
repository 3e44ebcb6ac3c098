#include "features/types.h"

#include "features/flying_objects/flying_object.h"
#include "features/guide/guide.h"
#include "features/ocean_trade/ocean_trade.h"
#include "features/progression/achievement.h"
#include "features/progression/battle_pass.h"
#include "features/progression/ceo.h"
#include "features/progression/dev_evaluation.h"
#include "features/progression/engineer.h"
#include "features/progression/illustrated.h"
#include "features/progression/quest.h"
#include "features/progression/research.h"
#include "features/store/ad_tickets.h"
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
    types.Add<FlyingObjectComponent>();
    types.Add<FlyingObjectGroup>();
    types.Add<FlyingObject>();
    types.Add<AirDropComponent>();
    types.Add<AirDrop>();

    types.Add<GuideComponent>();

    types.Add<OceanTradeComponent>();
    types.Add<PortLoadPoint>();

    types.Add<AchievementComponent>();
    types.Add<Achievement>();

    types.Add<BattlePassComponent>();
    types.Add<BattlePass>();
    types.Add<BattlePassTaskComponent>();
    types.Add<BattlePassTask>();
    types.Add<BattlePassPurchase>();
    types.Add<LevelPurchaseComponent>();
    types.Add<LevelPurchaseItem>();

    types.Add<CEOComponent>();
    types.Add<EquipmentComponent>();
    types.Add<EquipSlot>();
    types.Add<Equipment>();
    types.Add<EquipStat>();
    types.Add<SuitcaseComponent>();
    types.Add<Suitcase>();

    types.Add<DevEvaluationComponent>();
    types.Add<DevEvaluation>();
    types.Add<DevEvaluationPoint>();

    types.Add<EngineerComponent>();
    types.Add<Engineer>();

    types.Add<IllustratedComponent>();
    types.Add<Illustrated>();

    types.Add<QuestComponent>();
    types.Add<Quest>();

    types.Add<ResearchComponent>();
    types.Add<ResearchPage>();
    types.Add<ResearchItem>();
    types.Add<ResearchAdComponent>();
    types.Add<ResearchAd>();

    types.Add<AdComponent>().Deserialize<AdComponentSystem::OnDeserialize>();
    types.Add<AdInterstitialComponent>();
    types.Add<SideBarAdComponent>();
    types.Add<SideBarAd>();
    types.Add<SideBarInformationComponent>();
    types.Add<SpecialAdComponent>();
    types.Add<SpecialAd>();
    types.Add<PiggyBankComponent>();

    types.Add<InGameStoreComponent>().Deserialize<InGameStoreComponentSystem::OnDeserialize>();
    types.Add<RemoveAdStoreComponent>();
    types.Add<RemoveAdStoreItem>();
    types.Add<GemStoreComponent>();
    types.Add<GemStoreItem>().Deserialize<GemStoreItemSystem::OnDeserialize>();
    types.Add<AdTicketStoreComponent>();
    types.Add<AdTicketStoreItem>();
    types.Add<DailyGemRewardComponent>().Deserialize<DailyGemRewardComponentSystem::OnDeserialize>();
    types.Add<VehicleSpeedUpComponent>().Deserialize<VehicleSpeedUpComponentSystem::OnDeserialize>();
    types.Add<OtherPackComponent>();
    types.Add<OtherPackItem>();
    types.Add<DoubleRevenueComponent>();
    types.Add<HelicopterComponent>();

    types.Add<TurntableComponent>();
    types.Add<LuckyTurntable>();
    types.Add<RedoubleTurntable>();
}

}  // namespace Corvane
