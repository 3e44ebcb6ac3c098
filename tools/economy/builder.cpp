/*
 * Decides what the simulated player builds and buys in her current world. Each call of Spend makes
 * at most one purchase: it looks for a rebuilding, then for the nearest new thing, and weighs
 * saving for that against improvements that pay for themselves soon. Candidates are costed here
 * and carry a function that carries out the purchase, so planning changes nothing lasting. The
 * effect on income is measured before and after and goes to the diary. BeginSession must come
 * first in a session, as it renews the films she may spend on building.
 */
#include "economy/builder.h"

#include <algorithm>
#include <cmath>

#include "config/rows/app.h"
#include "config/rows/producer.h"
#include "config/rows/production.h"
#include "config/rows/research.h"
#include "config/rows/speed_road.h"
#include "config/rows/station.h"
#include "config/rows/world.h"
#include "config/tables.h"
#include "economy/game.h"
#include "features/research/research.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/wallet.h"
#include "model/kit/level.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/speed_road.h"
#include "model/world/production_line.h"
#include "model/world/world.h"

namespace Corvane {

namespace {

constexpr double patience = 40;    // seconds she waits for something new rather than buy a level
constexpr double lureOfStars = 5;  // a workshop's first star is worth more to her than it earns

double IncomeNow(const World& world) {
    return Freight(world).income;
}

// What the levels up to this one cost together.
double CostOfLevels(const Producer& producer, int target) {
    // Takes the price of a level to grow in proportion to the level. At level 3 with a price of
    // 30, reaching 6 costs 30 / 3 * (3 + 4 + 5) = 120. A target already reached costs 0. The level
    // must not be 0, as it divides.
    const int level = ProducerSystem::GetLevel(producer);
    double sum = 0;
    for (int next = level; next < target; ++next) sum += next;
    return ProducerSystem::GetLevelUpCost(producer).doubleValue / level * sum;
}

// For what it would earn with one more of that.
double GainOf(const Freight& freight, Producer& producer, int& number) {
    // The number must be a field that the producer's income depends on. It is raised in place, the
    // income is computed anew, and the number is put back, so the trial leaves no trace.
    number++;
    const double gain = freight.IncomeWith(producer) - freight.income;
    number--;
    return gain;
}

std::vector<Ref<ResearchItem>> ProjectsForMoney(const World& world) {
    std::vector<Ref<ResearchItem>> projects;
    for (const auto& page : world.GetComponent<ResearchComponent>()->childDict) {
        // Projects on locked pages are passed over, as are finished ones and those that cost
        // another currency.
        if (!page->isUnlock) continue;
        for (const auto& item : page->childToUpgradeList) {
            if (!ResearchItemSystem::IsMax(*item) && item->DocData().CostType == CurrencyType::Money) {
                projects.push_back(item);
            }
        }
    }
    return projects;
}

double GainOf(const Freight& freight, const World& world, ResearchItem& project) {
    // Unlike a level, a project may touch many producers, so the whole world's freight is computed
    // again. The flag is set to false afterwards whatever it was, so the project must not be
    // unlocked yet.
    project.isUnlock = true;
    const double gain = IncomeNow(world) - freight.income;
    project.isUnlock = false;
    return gain;
}

}  // namespace

std::string NameOf(const Producer& producer) {
    return Config().TbL10N.Get(producer.DocData().Title).EN;
}

World& Builder::Current() const {
    return *WorldHelper::GetCurrent(SilentGame::Scene());
}

// One film for a workshop and one for a rebuilding in each session; what was not used does not add
// up.
void Builder::BeginSession() {
    workshopsForFilms_ = rebuildsForFilms_ = 1;
}

// Called every second, so whatever is still waiting or already started has to be skipped. The
// income is taken around each single start, so that the growth belongs to that workshop.
void Builder::StartWhatIsBuilt() {
    World& world = Current();
    for (auto& line : ProductionLineComponentSystem::AllOf(*world.GetComponent<ProductionLineComponent>())) {
        if (ProductionLineSystem::IsReady(*line)) ProductionLineSystem::ManualAvailable(*line);
    }
    for (auto& producer : ProducerHelper::GetUnlocked(world)) {
        if (!ProducerSystem::IsAvailable(*producer) || ProducerSystem::IsManualAvailable(*producer)) continue;
        const double before = IncomeNow(world);
        ProducerSystem::ManualAvailable(*producer);
        diary_.GrowByMoney(before, IncomeNow(world));
        diary_.Note("workshops", NameOf(*producer));
    }
    for (auto& hub : CargoHubHelper::GetComponent(world)->chidDict.All()) {
        if (!CargoHubSystem::IsUnlock(*hub) || !CargoHubSystem::IsAvailable(*hub)) continue;
        if (CargoHubSystem::IsManualAvailable(*hub)) continue;
        CargoHubSystem::ManualAvailable(*hub);
        diary_.Note("hubs", std::to_string(hub->configId));
    }
}

void Builder::Spend() {
    World& world = Current();
    const double money = NumericHelper::GetMoney();
    for (auto& producer : ProducerHelper::GetUnlocked(world)) {
        if (ProducerSystem::CanReset(*producer) && Rebuild(*producer)) return;
    }
    const std::optional<Goal> goal = NextGoal();
    // Equal costs mean that the step is the goal itself and not just a level on the way to it.
    if (goal && goal->cost <= money && goal->cost == goal->step.cost) return Buy(goal->step);
    // Seconds until the goal can be paid. With 1000 in hand, a goal of 3000 and 100 a second it is
    // 20, below her patience, so she saves and takes at most a step towards it. The tiny lower
    // bound avoids a division by zero without income; having no goal counts as an endless wait.
    const double wait = goal ? (goal->cost - money) / std::max(diary_.income, 1e-9) : 1e300;
    if (goal && wait < patience) return goal->step.cost <= money ? Buy(goal->step) : void();

    // What takes longer to pay for itself only delays the new thing.
    if (auto best = BestImprovement(Freight(world), std::max(wait, patience * 10))) return Buy(*best);
    // Nothing pays off in time, so the money goes into a level that the goal demands anyway.
    if (goal && goal->cost > goal->step.cost && goal->step.cost <= money) Buy(goal->step);
}

void Builder::Buy(const Purchase& purchase) {
    World& world = Current();
    const double before = IncomeNow(world);
    purchase.buy();
    // Buying a new world also makes it the current one. The incomes of two different worlds say
    // nothing about this purchase, so growth is noted only if she stayed.
    if (&Current() == &world) diary_.GrowByMoney(before, IncomeNow(world));
}

// Looks at the first locked workshop only. There is no goal while an earlier one has yet to be
// started, or while its predecessor can rise no further.
std::optional<Builder::Goal> Builder::NextWorkshop() {
    for (auto& producer : ProducerHelper::GetAll(Current())) {
        if (ProducerSystem::IsUnlock(*producer)) continue;
        if (!ProducerSystem::IsPreAllManual(*producer)) return {};
        const double price = ProducerSystem::GetUnlockCost(*producer).doubleValue;
        if (ProducerSystem::IsPreReachLevel(*producer)) {
            // A film is planned only if the money falls short. The cost is then 0, so this goal
            // beats any that costs money and is taken at once.
            const bool isForFilm = price > NumericHelper::GetMoney() && workshopsForFilms_ > 0 && films_.CanWatch();
            const double cost = isForFilm ? 0 : price;
            return Goal{cost, {.cost = cost, .buy = [this, producer, isForFilm] { Unlock(*producer, isForFilm); }}};
        }
        auto previous = ProducerSystem::GetPreProducer(*producer);
        if (!ProducerSystem::IsManualAvailable(*previous) || ProducerSystem::IsMax(*previous)) return {};
        // The goal includes the missing levels of the predecessor, while the step is just the next
        // one. With a price of 500, level 3 of 6 and a level at 30, the goal costs 620 and the
        // step 30.
        return Goal{price + CostOfLevels(*previous, producer->DocData().NeedPreLevel),
                    {.cost = ProducerSystem::GetLevelUpCost(*previous).doubleValue,
                     .buy = [this, previous] { LevelUp(*previous); }}};
    }
    return {};
}

std::optional<Builder::Goal> Builder::NextGoal() {
    World& world = Current();
    std::vector<Goal> goals;
    const auto offer = [&](double cost, std::function<void()> buy) {
        goals.push_back({cost, {.cost = cost, .buy = std::move(buy)}});
    };
    if (auto workshop = NextWorkshop()) goals.push_back(*workshop);
    for (auto& hub : CargoHubHelper::GetComponent(world)->chidDict.All()) {
        if (CargoHubSystem::IsUnlock(*hub) || !CargoHubSystem::IsActivate(*hub)) continue;
        offer(CargoHubSystem::GetUnlockCost(*hub).doubleValue, [hub] { CargoHubSystem::Unlock(*hub); });
    }
    // Roads that open for a film are no goal for money.
    if (auto road = ProducerHelper::GetCanUnlockSpeedRoad(world); road && !road->DocData().IsAdUnlock) {
        offer(SpeedRoadSystem::GetUnlockCost(*road).doubleValue, [this, road] {
            if (SpeedRoadSystem::Unlock(*road)) diary_.Note("speed roads", std::to_string(road->configId));
        });
    }
    WorldComponent& worlds = SilentGame::Get<WorldComponent>();
    if (auto next = WorldComponentSystem::GetCurrentNext(worlds); next && FeatureSystem::IsActivate(*next)) {
        offer(WorldSystem::GetUnlockCost(*next).doubleValue, [this, &worlds, next] {
            // If the unlocking fails, the current world stays as it is and nothing is noted.
            if (!WorldComponentSystem::UnlockChild(worlds, next->ConfigId())) return;
            WorldComponentSystem::SetLastUnlockAsCurrent(worlds);
            WorldSystem::UnlockFirstChild(*next);
            diary_.Note("worlds", std::to_string(next->ConfigId()));
        });
    }
    // Taking the minimum needs at least one goal.
    if (goals.empty()) return {};
    return std::ranges::min(goals, {}, &Goal::cost);
}

// Picks the affordable improvement with the shortest payback, cost divided by gain: 200 for 4 a
// second takes 50 seconds and beats 90 for 1 a second, which takes 90.
std::optional<Builder::Purchase> Builder::BestImprovement(const Freight& freight, double longestPayback) {
    World& world = Current();
    const double money = NumericHelper::GetMoney();
    std::optional<Purchase> best;
    const auto offer = [&](double cost, double gain, auto buy) {
        // Sorting out a gain of 0 or less also keeps the division after it valid.
        if (cost > money || gain <= 0 || cost / gain > longestPayback) return;
        if (!best || cost / gain < best->cost / best->gain) best = Purchase{cost, gain, std::move(buy)};
    };
    for (auto& producer : ProducerHelper::GetUnlocked(world)) {
        if (!ProducerSystem::IsManualAvailable(*producer)) continue;
        if (!ProducerSystem::IsMax(*producer)) {
            // A reference, because GainOf raises the level in the producer itself for its trial.
            int& level = producer->GetComponent<WrapLevelComponent>()->level;
            // Until the first star the gain counts five times: a level for 100 that earns 2 a
            // second is ranked with 10 seconds instead of 50.
            const bool hasStar = level >= Config().TbProducerConfig->ProducerStarInterval;
            offer(ProducerSystem::GetLevelUpCost(*producer).doubleValue,
                  GainOf(freight, *producer, level) * (hasStar ? 1 : lureOfStars),
                  [this, producer] { LevelUp(*producer); });
        }
        if (!ProducerSystem::IsVehicleMax(*producer)) {
            offer(ProducerSystem::GetAddVehicleCost(*producer).doubleValue,
                  GainOf(freight, *producer, producer->vehicleCount), [this, producer] {
                      if (ProducerSystem::MoneyAddVehicle(*producer)) diary_.Note("vehicles", NameOf(*producer));
                  });
        }
    }
    for (auto& project : ProjectsForMoney(world)) {
        const double cost = ResearchItemSystem::GetCostValue(*project).doubleValue;
        // Tested here although `offer` does so too, since the costly trial would otherwise run
        // before `offer` is even called.
        if (cost > money) continue;
        offer(cost, GainOf(freight, world, *project), [project] { ResearchItemSystem::LevelUp(*project); });
    }
    return best;
}

// For money the producer's own Unlock does the paying. For a film that is left out: the session's
// allowance is used up, the film watched and the workshop opened directly.
void Builder::Unlock(Producer& producer, bool isForFilm) {
    auto& siblings = *producer.GetParent<ProducerComponent>();
    if (!isForFilm) {
        ProducerSystem::Unlock(producer, siblings);
        return;
    }
    --workshopsForFilms_;
    films_.Watch();
    ProducerSystem::DoUnlock(producer, siblings);
    diary_.Note("workshops for films", NameOf(producer));
}

void Builder::LevelUp(Producer& producer) {
    if (ProducerSystem::LevelUp(producer).isStar) diary_.Note("stars", NameOf(producer));
}

// Tries a film first, then a ticket, and pays only if it has neither. If the payment fails, false
// lets Spend go on to other purchases; true ends its turn. The income is taken before the reset,
// because the reset changes it.
bool Builder::Rebuild(Producer& producer) {
    const double before = IncomeNow(Current());
    const bool isForFilm = rebuildsForFilms_ > 0 && films_.IsDue();
    const bool isFree = isForFilm || films_.HasTicket();
    if (isFree) {
        if (isForFilm) --rebuildsForFilms_;
        films_.Watch();
        ProducerSystem::DoReset(producer);
    } else if (!ProducerSystem::Reset(producer)) {
        return false;
    }
    diary_.GrowBy(isForFilm ? "film: rebuilding" : isFree ? "tickets" : "gems", before, IncomeNow(Current()));
    diary_.Note("rebuildings", NameOf(producer));
    return true;
}

}  // namespace Corvane
