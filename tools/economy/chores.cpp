/*
 * Makes a player's moves in the running game apart from building: claiming rewards, researching,
 * spending gems, handling equipment and watching films. Most claims run through Take, which
 * measures money and income around an action and credits the differences to a named source in the
 * diary. Names that begin with "film" matter, because the diary looks for that prefix when it
 * reports what films brought. ComeBack opens a session for the films, Do makes one round of claims
 * and spending in a fixed order, and WatchSomething uses up at most one film. Components are
 * fetched afresh in each method; the object itself keeps only the film position between calls.
 */
#include "economy/chores.h"

#include <algorithm>
#include <array>

#include "config/rows/app.h"
#include "config/rows/equipment.h"
#include "config/rows/offer.h"
#include "config/rows/quest.h"
#include "config/rows/research.h"
#include "config/rows/season.h"
#include "config/rows/turntable.h"
#include "config/tables.h"
#include "economy/freight.h"
#include "economy/game.h"
#include "features/battle_pass/battle_pass.h"
#include "features/battle_pass/battle_pass_purchase.h"
#include "features/battle_pass/battle_pass_task.h"
#include "features/collection/illustrated.h"
#include "features/engineer/engineer.h"
#include "features/equipment/ceo.h"
#include "features/equipment/suitcase.h"
#include "features/flying_objects/air_drop.h"
#include "features/flying_objects/flying_object_component.h"
#include "features/ocean_trade/ocean_trade.h"
#include "features/progression/achievement.h"
#include "features/progression/dev_evaluation.h"
#include "features/progression/quest.h"
#include "features/research/research.h"
#include "features/research/research_ad.h"
#include "features/store/gems.h"
#include "features/store/piggy_bank.h"
#include "features/store/shelf.h"
#include "features/store/side_bar_ads.h"
#include "features/store/side_bar_information.h"
#include "features/store/store.h"
#include "features/turntable/turntable.h"
#include "framework/core/random.h"
#include "framework/events/publish.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/offline_revenue.h"
#include "model/economy/price.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/world.h"

namespace Corvane {

namespace {

constexpr int containersPerPortGame = 75;
constexpr int shipsPerPortGame = 20;
constexpr int suitcaseForGems = 2;
constexpr int gemsKept = 50;  // for rebuilding
// Bought from first to last, so the order is the order of purchase and a repeated id is a further
// purchase of the same thing.
constexpr const char* purchases[] = {"corvane.season",     "corvane.double",   "corvane.pack.starter",
                                     "corvane.helicopter", "corvane.gems.550", "corvane.pack.director",
                                     "corvane.gems.550",   "corvane.gems.550", "corvane.gems.550"};

using SilentGame::Get;

// Looks the world up on each call, so code that runs after a change of world gets the new one.
// Don't hold the reference across such a change.
World& Current() {
    return *WorldHelper::GetCurrent(SilentGame::Scene());
}

ResearchComponent& Research() {
    return *Current().GetComponent<ResearchComponent>();
}

std::string TextOf(const std::string& key) {
    return Config().TbL10N.Get(key).EN;
}

// The projects that she sees.
std::vector<Ref<ResearchItem>> ShownProjects() {
    // The references are gathered in a vector of their own, so callers can unlock or level up
    // projects while looping without walking a page's own list. Projects on locked pages are left
    // out.
    std::vector<Ref<ResearchItem>> items;
    for (const auto& page : Research().childDict) {
        if (page->isUnlock) items.insert(items.end(), page->childToUpgradeList.begin(), page->childToUpgradeList.end());
    }
    return items;
}

// Does one merge and reports whether it did. The caller repeats it until it returns false, since a
// merge changes both the stock and the qualities that the next one depends on.
bool MergeOne(EquipmentComponent& equipment) {
    auto pieces = EquipmentComponentSystem::GetEquipments(equipment, EquipSortType::Quality);
    for (auto& base : pieces) {
        const DocCeoMergeRule* rule = base->MergeRule();
        if (!rule) continue;
        std::vector<Ref<Equipment>> food;
        for (auto& other : pieces) {
            // An equipped piece is never used up, but it may be the base that is improved.
            if (other == base || other->isEquipped || !EquipmentSystem::IsCondition(*other, *base)) continue;
            // Stops collecting at the number the rule asks for, so surplus matches are kept: with
            // a Count of 2 and five matches, the first two in the list are used.
            if (std::ssize(food) < rule->Count) food.push_back(other);
        }
        if (!EquipmentSystem::CanMerge(*base, food)) continue;
        for (auto& other : food) EquipmentSystem::Remove(*other);
        EquipmentSystem::UpgradeQuality(*base);
        // The list of pieces still holds the ones just removed, so the search must end here and
        // start again from a fresh list.
        return true;
    }
    return false;
}

}  // namespace

// Runs the action at once, between two readings of money and income. Lambdas passed in may
// therefore capture locals by reference. The template is defined in this source file, which is
// enough because it is private and used only here.
template <class Action>
void Chores::Take(const std::string& source, Action action) {
    const double money = NumericHelper::GetMoney(), income = Freight(Current()).income;
    action();
    // Only a rise in the balance counts as earned. With 500 before and 450 after, Earn is skipped,
    // but a change of income is still passed on below.
    if (const double more = NumericHelper::GetMoney() - money; more > 0) diary_.Earn(source, more);
    diary_.GrowBy(source, income, Freight(Current()).income);
}

// Starts the session for the films first, because whether one is due is asked right afterwards.
void Chores::ComeBack() {
    films_.BeginSession();
    auto& away = Get<OfflineRevenueComponent>();
    using namespace OfflineRevenueComponentSystem;
    if (const double plain = GetRewardValue(away); plain > 0) {
        // Both values are read before either claim, so the diary can split the sum. If the plain
        // reward is 100 and the one with a film 300, "time away" gets 100 and the film gets the
        // other 200.
        const double withFilm = GetAdRewardValue(away);
        const bool watches = films_.IsDue();
        if (watches) films_.Watch();
        watches ? ClaimAdReward(away) : ClaimReward(away);
        diary_.Earn("time away", plain);
        if (watches) diary_.Earn("film: time away", withFilm - plain);
    }
    auto& store = Get<InGameStoreComponent>();
    if (InGameStoreComponentSystem::IsActivate(store)) {
        DailyGemRewardComponentSystem::GetReward(*store.GetComponent<DailyGemRewardComponent>());
    }
    auto& wheel = Get<TurntableComponent>();
    // Only a free spin is taken here. Spins for a film come from WatchSomething, under another
    // source name.
    if (wheel.hasUnlock && TurntableComponentSystem::HasTimes(wheel) && TurntableComponentSystem::IsFree(wheel)) {
        SpinWheel("wheel");
    }
}

void Chores::SpinWheel(const std::string& source) {
    Take(source, [] {
        auto& wheel = Get<TurntableComponent>();
        const DocTurntable& table = wheel.GetComponent<LuckyTurntable>()->DocData();
        // The first spin of the day takes the prize at index 0, later ones a random index. This
        // must be read before AddTimes records the spin.
        const int prize = wheel.dailyTimes == 0 ? 0 : TurntableHelper::GetRandomReward(table);
        TurntableComponentSystem::AddTimes(wheel);
        TurntableHelper::AddReward(SilentGame::Scene(), table.Rewards.at(static_cast<std::size_t>(prize)));
    });
}

bool Chores::PlayPortGame() {
    using namespace OceanTradeComponentSystem;
    auto& port = Get<OceanTradeComponent>();
    // Refuses without changing anything if the game is closed, has no tries left or its timer is
    // running.
    if (!FeatureSystem::IsActivate(port) || !HasTimes(port) || HasTimer(port)) return false;
    Start(port);
    // Nobody moves the ships here: the departures are published as events and the points added
    // directly, between Start and ClaimRewards.
    for (int ship = 0; ship < shipsPerPortGame; ++ship) Publish(port, PortShipLeaveEvent{});
    constexpr int colors = 6;
    // Relies on the six colors having consecutive values from Red on. The division is in whole
    // numbers, so each color gets 75 / 6 = 12 containers, 72 in all.
    for (int color = 0; color < colors; ++color) {
        AddPoint(port, static_cast<ColorType>(static_cast<int>(ColorType::Red) + color),
                 containersPerPortGame / colors);
    }
    while (CanGetGemReward(port)) continue;
    ClaimRewards(port);
    // A true result leaves the world paused, while the early return does not touch it.
    WorldHelper::PauseWorld(SilentGame::Scene());
    return true;
}

// The order matters for gems: what the claims bring can be spent by SpendGems in the same round,
// while anything that TakeOffers or MeetVisitor adds waits for the next one.
void Chores::Do() {
    ClaimResearch();
    BuyResearch();
    ClaimQuest();
    ClaimAwards();
    ClaimSeason();
    ClaimEvaluation();
    ClaimCollection();
    OpenSuitcases();
    SpendGems();
    TakeOffers();
    MeetVisitor();
}

void Chores::ClaimResearch() {
    for (auto& item : ShownProjects()) {
        // A project is ready to unlock when it has all its levels and no timer is running on it
        // any more.
        if (item->isUnlock || !ResearchItemSystem::IsMax(*item) || ResearchItemSystem::HasTimer(*item)) continue;
        Take("research", [&] { ResearchItemSystem::Unlock(*item); });
        diary_.Note("projects", std::to_string(item->configId) + " " + TextOf(item->DocData().Title));
    }
}

void Chores::BuyResearch() {
    for (auto& item : ShownProjects()) {
        const CurrencyInfo price = ResearchItemSystem::GetCostValue(*item);
        // Tries one level for each project per round, so coins are spread over the projects in
        // page order. Projects priced in gems are left to SpendGems, which keeps a reserve.
        if (price.type == CurrencyType::Coin && !ResearchItemSystem::IsMax(*item)) ResearchItemSystem::LevelUp(*item);
    }
}

// Handles the current quest only. If a following quest can be finished too, it is claimed in the
// next round.
void Chores::ClaimQuest() {
    auto quest = QuestHelper::GetCurQuest(SilentGame::Scene());
    if (!quest || !QuestSystem::CanFinish(*quest)) return;
    Take("quests", [&] { QuestHelper::GetQuestReward(SilentGame::Scene(), quest->configId); });
    diary_.Note("quests", std::to_string(quest->configId));
}

void Chores::ClaimAwards() {
    for (auto& award : Current().GetComponent<AchievementComponent>()->childDict.All()) {
        if (!AchievementSystem::CanGetReward(*award)) continue;
        Take("awards", [&] { AchievementSystem::GetReward(*award); });
        diary_.Note("awards", TextOf(award->DocData().Title));
    }
}

void Chores::ClaimSeason() {
    auto& season = Get<BattlePassComponent>();
    // Tasks come before levels, so whatever their rewards change is already seen by the checks of
    // the levels below.
    for (auto& task : season.GetComponent<BattlePassTaskComponent>()->childDict.All()) {
        BattlePassTaskSystem::ClaimReward(*task);
    }
    for (auto& level : season.childDict.All()) {
        const bool hasPremium = BattlePassComponentSystem::IsPremiumUnlock(season);
        // A premium reward counts only once premium is unlocked. A level whose free reward is
        // already taken still passes if its premium reward is open, which collects the premium
        // side of earlier levels after a late unlock.
        if (!BattlePassSystem::CanClaimFreeReward(*level) &&
            !(hasPremium && BattlePassSystem::CanClaimPremiumReward(*level))) {
            continue;
        }
        Take("season", [&] {
            // Only the free reward is noted as a season level, so taking the premium reward later
            // does not count the same level twice.
            if (BattlePassSystem::ClaimFreeReward(*level)) {
                diary_.Note("season levels", std::to_string(level->DocData().Level));
            }
            if (hasPremium) BattlePassSystem::ClaimPremiumReward(*level);
        });
    }
}

void Chores::ClaimEvaluation() {
    auto& sheet = Get<DevEvaluationComponent>();
    if (!FeatureSystem::IsActivate(sheet) || DevEvaluationComponentSystem::HasTimer(sheet)) return;
    Take("evaluation", [&] { DevEvaluationComponentSystem::ClaimReward(sheet); });
    diary_.Note("evaluations");
}

void Chores::ClaimCollection() {
    auto album = Current().GetComponent<IllustratedComponent>();
    if (!FeatureSystem::IsActivate(*album)) return;
    // Asks again after each reward, so the loop relies on GetReward making a piece no longer
    // claimable. These rewards bypass Take and are noted without being credited to a source.
    while (auto piece = IllustratedComponentSystem::GetCanGetRewardChild(*album)) {
        IllustratedSystem::GetReward(*piece);
        diary_.Note("pieces of the collection", std::to_string(piece->configId));
    }
}

void Chores::OpenSuitcases() {
    auto suitcases = SuitcaseHelper::GetComponent(SilentGame::Scene());
    if (!SuitcaseComponentSystem::IsActivate(*suitcases)) return;
    // GetRewardCount is called again for each reward and the loop ends when it returns zero. The
    // equipment is looked after once, when all suitcases are done.
    for (auto& suitcase : suitcases->childDict.All()) {
        while (SuitcaseSystem::GetRewardCount(*suitcase)) diary_.Note("suitcases", "a reward");
    }
    CareForEquipment();
}

void Chores::CareForEquipment() {
    auto& equipment = *EquipmentHelper::GetComponent(SilentGame::Scene());
    // The red dot serves as the sign that there is something to do; without it neither merging nor
    // equipping is tried.
    if (!EquipmentComponentSystem::HasRedDot(equipment)) return;
    for (auto& piece : EquipmentComponentSystem::GetEquipments(equipment, EquipSortType::Quality)) {
        EquipmentSystem::SetNew(*piece, false);
    }
    // Merging comes first, because it removes pieces and raises others; only then is it settled
    // which piece leads each slot's quality order. One Take around both credits the whole change
    // of income to "equipment".
    Take("equipment", [&] {
        while (MergeOne(equipment)) diary_.Note("merged equipment");
        for (const auto& slot : equipment.slots) {
            auto pieces =
                EquipmentComponentSystem::GetEquipmentsByType(equipment, slot->equipmentType, EquipSortType::Quality);
            if (!pieces.empty() && !pieces.front()->isEquipped) {
                EquipmentComponentSystem::Equip(equipment, *pieces.front());
            }
        }
    });
}

void Chores::SpendGems() {
    // Asks whether the price plus the reserve could be paid, though only the price is spent. An
    // item for 100 gems is bought only with 150 or more at hand. Each check reads the present
    // balance, so earlier purchases in this method are taken into account.
    const auto canSpend = [](int price) { return NumericHelper::CanCurrencyCost(GemPrice(price + gemsKept)); };
    for (auto& item : ShownProjects()) {
        const CurrencyInfo price = ResearchItemSystem::GetCostValue(*item);
        if (price.type != CurrencyType::Gem || ResearchItemSystem::IsMax(*item)) continue;
        if (canSpend(price.value)) ResearchItemSystem::LevelUp(*item);
    }
    auto engineers = EngineerHelper::GetComponent(Current());
    // LevelUp stands last in the chain because it does the buying; the earlier conditions must
    // hold before it is called.
    if (engineers->featureComponent->active && !EngineerComponentSystem::IsMaxLevel(*engineers) &&
        canSpend(EngineerComponentSystem::GetLevelUpCost(*engineers).value) &&
        EngineerComponentSystem::LevelUp(*engineers)) {
        diary_.Note("levels of the engineers", std::to_string(EngineerComponentSystem::GetLevel(*engineers)));
    }
    auto suitcases = SuitcaseHelper::GetComponent(SilentGame::Scene());
    auto suitcase = SuitcaseComponentSystem::GetChild(*suitcases, suitcaseForGems);
    if (!SuitcaseComponentSystem::IsActivate(*suitcases) || !canSpend(suitcase->DocData().Cost)) return;
    if (SuitcaseSystem::Cost(*suitcase)) diary_.Note("suitcases", "for gems");
}

void Chores::TakeOffers() {
    auto& bank = Get<PiggyBankComponent>();
    if (PiggyBankComponentSystem::IsMaxStar(bank)) {
        Take("piggy bank", [&] {
            // The value is worked out from the bank, so it must be paid before the stars are
            // cleared.
            NumericHelper::AddCurrency(MoneyPrice(PiggyBankComponentSystem::GetValue(bank)));
            PiggyBankComponentSystem::ClearStar(bank);
        });
    }
    auto objects = FlyingObjectHelper::GetComponent(Current());
    for (auto& group : objects->groupChildDict.All()) {
        if (!group->hasInfo || group->list.empty()) continue;
        Take("helicopter", [&] {
            // Selects the first object of the group, claims that selection and sends the group
            // off, in this order, since the claim works on what is selected.
            FlyingObjectGroupSystem::AddSelect(*group, *group->list.front());
            FlyingObjectGroupSystem::ClaimSelectReward(*group);
            FlyingObjectGroupSystem::Leave(*group);
        });
    }
    while (auto crate = AirDropComponentSystem::GetReady(*objects->GetComponent<AirDropComponent>())) {
        AirDropSystem::CliamRewards(*crate);
        diary_.Note("crates");
    }
}

void Chores::MeetVisitor() {
    for (auto& visitor : Get<SideBarInformationComponent>().childDict.All()) {
        if (!visitor->isShow) continue;
        // Dismissed before any check, so a visitor who has nothing to give, or not enough, is not
        // looked at again until shown anew.
        visitor->isShow = false;
        if (visitor->DocData().Type != ESideBarInformationType::Money) continue;
        // A due film is preferred, and the plain reward is the fallback. Unlike in ComeBack, the
        // whole amount is credited to the film and not just the extra.
        const bool isForFilm = films_.IsDue() && SideBarInformationSystem::CanAdBtnShow(*visitor);
        if (!isForFilm && !SideBarInformationSystem::CanGetBtnShow(*visitor)) continue;
        if (isForFilm) films_.Watch();
        Take(isForFilm ? "film: visitors" : "visitors", [&] {
            NumericHelper::AddCurrency(MoneyPrice(isForFilm ? SideBarInformationSystem::GetAdRewardValue(*visitor)
                                                            : SideBarInformationSystem::GetRewardValue(*visitor)));
        });
    }
}

// Each offer below is a function that tries to use the film and tells whether it did. One that
// returns false must not have taken anything, since the next offer is then tried for the same
// film.
void Chores::WatchSomething() {
    if (!films_.IsDue()) return;
    const auto boost = [](ESideBarAdType type) {
        auto ad = SideBarAdComponentSystem::GetChild(Get<SideBarAdComponent>(), type);
        if (!SideBarAdSystem::IsActivate(*ad) || SideBarAdSystem::IsAction(*ad) ||
            SideBarAdSystem::IsCoolingDown(*ad)) {
            return false;
        }
        SideBarAdSystem::ClaimAdReward(*ad);
        return true;
    };
    const auto project = [&] {
        Ref<ResearchItem> dearest;
        for (auto& item : ShownProjects()) {
            // Each match replaces the one before, so the last unfinished project in page order
            // that can't be paid for is chosen; prices are not compared.
            if (!ResearchItemSystem::IsMax(*item) && !ResearchItemSystem::CanCost(*item)) dearest = item;
        }
        if (dearest) ResearchItemSystem::DoLevelUp(*dearest);
        return static_cast<bool>(dearest);
    };
    const auto levels = [&] {
        auto workshops = ProducerHelper::GetUnlocked(Current());
        // Only workshops that can be worked right now stay in the list; the last of these gets the
        // levels, two for one film.
        std::erase_if(workshops, [](auto& workshop) { return !ProducerSystem::IsManualAvailable(*workshop); });
        if (workshops.empty() || ProducerSystem::IsMax(*workshops.back())) return false;
        Take("film: levels", [&] {
            for (int i = 0; i < 2; ++i) ProducerSystem::AdLevelUp(*workshops.back());
        });
        return true;
    };
    const auto coins = [] {
        auto ad = ResearchAdComponentSystem::GetChild(*Research().GetComponent<ResearchAdComponent>(),
                                                      EResearchAdType::GetCoin);
        if (!ResearchAdSystem::IsActivate(*ad) || ResearchAdSystem::IsCooldown(*ad)) return false;
        ResearchComponentSystem::AdCoinReward(Research());
        ResearchAdSystem::StartCooldown(*ad);
        return true;
    };
    const auto building = [] {
        constexpr std::int64_t worthIt = 120'000;
        for (auto& producer : ProducerHelper::GetUnlocked(Current())) {
            const auto& timer = producer->GetComponent<AvailableComponent>()->actionTimer;
            // A producer that will be ready soon is passed over, so no film goes to a short wait.
            // The first one with enough time left is taken, not the one with the longest.
            if (ProducerSystem::IsAvailable(*producer) || timer->restTime < worthIt) continue;
            ProducerSystem::OnAdAvailable(*producer);
            return true;
        }
        return false;
    };
    const auto suitcase = [] {
        auto suitcases = SuitcaseHelper::GetComponent(SilentGame::Scene());
        return SuitcaseComponentSystem::IsActivate(*suitcases) &&
               SuitcaseAdItemSystem::AdCost(*suitcases->childDict.Get(Config().TbSuitcaseConfig->SuitcaseStartId));
    };
    const auto wheel = [this] {
        auto& spins = Get<TurntableComponent>();
        if (!spins.hasUnlock || !TurntableComponentSystem::HasTimes(spins)) return false;
        SpinWheel("film: wheel");
        return true;
    };
    const std::array<std::function<bool()>, 8> offers{building, [&] { return boost(ESideBarAdType::DoubleIncome); },
                                                      project,  [&] { return boost(ESideBarAdType::DoubleSpeed); },
                                                      levels,   coins,
                                                      suitcase, wheel};
    // The position moves on past refusals too, so the next call starts after the offer that was
    // taken. From position 6, if the suitcase refuses and the wheel accepts, it becomes 8 and the
    // next call begins with building. If all eight refuse, it ends up at the same offer and no
    // film is counted.
    for (std::size_t i = 0; i < offers.size(); ++i) {
        if (!offers[nextFilm_++ % offers.size()]()) continue;
        films_.Watch();
        return;
    }
}

void Chores::Purchase(int count) {
    // The count starts at 0. With nine entries, 8 buys the last one and from 9 on nothing happens.
    if (count >= std::ssize(purchases)) return;
    // Reports the purchase as already successful, so the game hands out the goods through its
    // usual event.
    Publish(SilentGame::Scene(), IAPPurchaseSuccessEvent{.id = purchases[count]});
    diary_.Note("purchases", purchases[count]);
}

}  // namespace Corvane
