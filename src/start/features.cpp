/*
 * Keeps the ordered tables that tie the features to the rest of the game. ListFeatures hands the
 * world parts and the offers to the model before the first scene loads. Once a save has been read
 * or created, the login walks SavedRoots to add components that the scene lacks. ContinueFeatures
 * comes last, when the world is on screen, and runs the start steps one after another. The steps
 * count on the saved roots being in the scene by then.
 */
#include "start/features.h"

#include "config/rows/world.h"
#include "features/battle_pass/battle_pass.h"
#include "features/battle_pass/battle_pass_task.h"
#include "features/collection/illustrated.h"
#include "features/engineer/engineer.h"
#include "features/equipment/ceo.h"
#include "features/flying_objects/flying_object_component.h"
#include "features/guide/guide.h"
#include "features/ocean_trade/ocean_trade.h"
#include "features/progression/achievement.h"
#include "features/progression/dev_evaluation.h"
#include "features/progression/quest.h"
#include "features/research/research.h"
#include "features/research/research_ad.h"
#include "features/store/ad_interstitial.h"
#include "features/store/ads.h"
#include "features/store/piggy_bank.h"
#include "features/store/side_bar_ads.h"
#include "features/store/side_bar_information.h"
#include "features/store/special_ad.h"
#include "features/store/store.h"
#include "features/turntable/turntable.h"
#include "framework/core/log.h"
#include "framework/entity/db_component.h"
#include "model/economy/offline_revenue.h"
#include "model/economy/wallet.h"
#include "model/feature_context.h"
#include "model/kit/feature.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/production/producer_component.h"
#include "model/production/upgrade_ad.h"
#include "model/world/production_line.h"
#include "model/world/world_parts.h"
#include "shell/game_stats.h"
#include "shell/settings.h"
#include "start/daily_midnight_cycle.h"
#include "start/rate.h"

// Where each feature has its lines. The order of every list is game logic; tests/start/feature_order.txt has that of
// the saved ones.
namespace Corvane {

namespace {

// One table entry for each component type. The lambda captures nothing, so it turns into a plain
// function pointer and the whole table can be constexpr.
template <class T>
constexpr SavedRoot RootOf{[](EntityScene& scene) -> Ref<Entity> {
    // A component that came out of the save stays as it is. Null tells the caller that there is
    // nothing to add to the save, while a new component is returned so that the caller can list it
    // there.
    if (scene.GetComponent<T>()) return nullptr;
    return scene.AddComponent<T>();
}};

// clang-format off
constexpr SavedRoot savedRoots[] = {
    RootOf<DBComponent>,
    RootOf<RoleComponent>,
    RootOf<SettingComponent>,
    RootOf<CurrencyComponent>,
    RootOf<PlayerInfoComponent>,
    RootOf<GameStatsComponent>,
    RootOf<AdComponent>,
    RootOf<SideBarAdComponent>,
    RootOf<SideBarInformationComponent>,
    RootOf<SpecialAdComponent>,
    RootOf<WorldComponent>,
    RootOf<TimeCycleComponent>,
    RootOf<RateComponent>,
    RootOf<TurntableComponent>,
    RootOf<PiggyBankComponent>,
    RootOf<QuestComponent>,
    RootOf<GuideComponent>,
    RootOf<InGameStoreComponent>,
    RootOf<DevEvaluationComponent>,
    RootOf<CEOComponent>,
    RootOf<BattlePassComponent>,
    RootOf<OceanTradeComponent>,
    RootOf<OfflineRevenueComponent>,
};
// clang-format on

const std::vector<WorldPart> worldParts{
    PartOfWorld<ProductionLineComponent, &DocWorld::ProductionLineId>,
    PartOfWorld<CargoHubComponent, &DocWorld::CargoHubId>,
    PartOfWorld<EngineerComponent>,
    PartOfWorld<ResearchComponent, &DocWorld::ResearchId>,
    PartOfWorld<AchievementComponent>,
    PartOfWorld<FlyingObjectComponent>,
    PartOfWorld<DispatchComponent, &DocWorld::DispatchId>,
    PartOfWorld<IllustratedComponent>,
};

// Builds the list anew at each call and gives it away by value; ListFeatures is what stores it.
// The first template argument is the function to call, and the types after it say which component
// it is for, from the outer to the inner one, as with AdComponent and AdInterstitialComponent.
std::vector<FeatureContext::Offer> Offers() {
    using namespace FeatureContext;
    using FeatureSystem::Activate;
    // Entries with a bare Activate use the general one from FeatureSystem; the others name the
    // function of their own system. A new feature needs a line here as well as one in the saved
    // roots or world parts, since none of the lists is derived from another.
    return {
        InItsWorld<ResearchAdComponentSystem::Activate, ResearchComponent, ResearchAdComponent>,
        InItsWorld<Activate<ProducerUpgradeAdComponent>, ProductionLineComponent, ProducerUpgradeAdComponent>,
        InItsWorld<CargoHubComponentSystem::Activate, CargoHubComponent>,
        InItsWorld<DispatchComponentSystem::Activate, DispatchComponent>,
        InScene<Activate<CEOComponent>, CEOComponent>,
        InScene<DevEvaluationComponentSystem::Activate, DevEvaluationComponent>,
        InScene<InGameStoreComponentSystem::Activate, InGameStoreComponent>,
        InScene<BattlePassComponentSystem::Activate, BattlePassComponent>,
        InScene<SideBarAdComponentSystem::Activate, SideBarAdComponent>,
        InScene<Activate<RateComponent>, RateComponent>,
        InScene<AdInterstitialComponentSystem::Activate, AdComponent, AdInterstitialComponent>,
        InScene<Activate<PiggyBankComponent>, PiggyBankComponent>,
        InEveryWorld<ResearchComponentSystem::Activate, ResearchComponent>,
        InEveryWorld<EngineerComponentSystem::Activate, EngineerComponent>,
        InEveryWorld<FlyingObjectComponentSystem::Activate, FlyingObjectComponent>,
        InEveryWorld<Activate<AchievementComponent>, AchievementComponent>,
        IllustratedFeatureActivate,
        InScene<SideBarInformationComponentSystem::Activate, SideBarInformationComponent>,
        InScene<TurntableComponentSystem::Activate, TurntableComponent>,
        InScene<Activate<OceanTradeComponent>, OceanTradeComponent>,
        InEveryWorld<Activate<World>>,
    };
}

// First timers that ran when the game was saved go on, then things begin to appear.
using Step = void (*)(EntityScene& scene);
// Plain functions and RunIn... instances share one signature, so they can stand in one table and
// be moved freely by the compiler's rules, but not by the game's. Ocean trade, for instance,
// continues its timer before unpaid coins are paid, and the world continues its actions before
// StartReappear.
constexpr Step steps[] = {
    RunInEveryWorld<IllustratedComponentSystem::UnlockMade, IllustratedComponent>,
    RunInScene<SideBarAdComponentSystem::ContinueActionTimer, SideBarAdComponent>,
    RunInScene<DevEvaluationComponentSystem::ContinueActionTimer, DevEvaluationComponent>,
    WorldHelper::ContinueAction,
    ProducerHelper::RefreshEquipVehicleCount,
    RunInScene<BattlePassComponentSystem::CheckExpired, BattlePassComponent>,
    RunInScene<InGameStoreComponentSystem::ContinueActionTimer, InGameStoreComponent>,
    RunInScene<OceanTradeComponentSystem::ContinueActionTimer, OceanTradeComponent>,
    RunInScene<OceanTradeComponentSystem::PayUnpaidCoin, OceanTradeComponent>,
    WorldHelper::StartReappear,
    RunInScene<QuestComponentSystem::CheckCurrent, QuestComponent>,
    RunInScene<SideBarInformationComponentSystem::StartSpawn, SideBarInformationComponent>,
};

}  // namespace

// The span looks into a constexpr array that lasts as long as the program, so callers may keep it
// without copying.
std::span<const SavedRoot> SavedRoots() {
    return savedRoots;
}

void ContinueFeatures(EntityScene& scene) {
    for (Step step : steps) {
        // The guard is inside the loop, around a single step. If the third of the twelve steps
        // throws, that is logged and the fourth still runs; a guard around the loop would drop the
        // remaining nine.
        LogPrinter::Guarded("a feature at the start", [&] { step(scene); });
    }
}

// Both lists are assigned, not appended to, so a second call would not double the entries. The
// world parts are filled during static initialisation, so call this from code that runs after it,
// as Launch does.
void ListFeatures() {
    WorldParts() = worldParts;
    FeatureContext::Offers() = Offers();
}

}  // namespace Corvane
