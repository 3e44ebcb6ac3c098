// Plays the whole game for weeks, as three players would, and prints what they get when, so that a designer sees what a
// change of the tables does to the pace. Features, prices and income are the game's own; only driving and habits are
// guessed here.

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <iostream>
#include <string>
#include <vector>

#include "config/enums/offer.h"
#include "config/rows/producer.h"
#include "config/rows/season.h"
#include "economy/builder.h"
#include "economy/chores.h"
#include "economy/game.h"
#include "features/battle_pass/battle_pass.h"
#include "features/collection/illustrated.h"
#include "features/equipment/ceo.h"
#include "features/guide/guide.h"
#include "features/progression/achievement.h"
#include "features/progression/quest.h"
#include "features/research/research.h"
#include "framework/core/random.h"
#include "model/economy/formulas.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/wallet.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/seams.h"
#include "model/world/production_line.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"
#include "started_game.h"

using namespace Corvane;

namespace {

// Sessions are measured in seconds: the very first lasts 1800, each later one 450.
constexpr int firstSession = 30 * 60;
constexpr int session = 450;
// Hours of the day at which she plays. The diary's clock starts at the first of them, so clock 0
// is 8 o'clock on day 1.
constexpr double sessionHours[] = {8, 13, 20};
constexpr int secondsPerPurchase = 4;    // as tools/playtest.py needs: going there, collecting money in between
constexpr int secondsPerCollection = 8;  // of the hubs' money
constexpr int secondsPerChore = 5;
constexpr int secondsPerPortGame = 90;  // she plays it once a day
// Days after which Tell prints a report; the last day of the run gets one in any case.
constexpr int daysToTell[] = {1, 2, 4, 7, 14, 21, 30, 45, 60};

// A player is picked by her index in this list, and PlayAll starts one program for each entry.
// Fields left out keep their defaults.
constexpr Habit habits[] = {{"no films"}, {"films", 180}, {"films and purchases", 180, 7}};

class Player {
public:
    Player(const Habit& habit, bool tellsAll) : habit_(habit), diary_(tellsAll) {}

    void Play(int days) {
        Begin();
        for (int day = 1; day <= days; ++day) {
            for (double hour : sessionHours) {
                // Seconds from the end of the last session to the start of this one, both counted
                // from 8 o'clock on day 1. For 13 o'clock on day 1 that is 5 * 3600 = 18000, less
                // the 1800 already played, so 16200.
                const double away = ((day - 1) * 24 + hour - sessionHours[0]) * 3600 - diary_.clock;
                const bool isFirst = diary_.clock == 0;
                if (!isFirst) Return(away);
                // Purchases fall into the evening session. With 7 days between them they come on
                // days 1, 8 and 15, and the number handed over is 0, 1 and 2. The first condition
                // also keeps the remainder from being taken by zero.
                if (habit_.daysPerPurchase && hour == sessionHours[2] && day % habit_.daysPerPurchase == 1) {
                    chores_.Purchase(day / habit_.daysPerPurchase);
                }
                PlaySession(isFirst ? firstSession : session);
            }
            if (std::ranges::count(daysToTell, day) || day == days) Tell(day);
        }
        diary_.ReportWaits();
    }

private:
    // Opens the first lines before the first second is played. The guides are marked as finished
    // because nothing here acts out their steps.
    void Begin() {
        EntityScene& scene = SilentGame::Scene();
        World& world = *WorldHelper::GetCurrent(scene);
        WorldSystem::UnlockAllProductionLine(world);
        WorldSystem::UnlockFirstChild(world);
        GuideComponentSystem::FinishAllGuide(SilentGame::Get<GuideComponent>());
    }

    // The clock moves first, so that the session begins in the diary at the hour of her return and
    // not at that of her leaving.
    void Return(double away) {
        diary_.clock += away;
        SilentGame::StayAway(away);
        diary_.BeginSession();
        chores_.ComeBack();
    }

    // Plays second by second. The order within a second matters: freight is delivered before it is
    // collected, and finished buildings are started before money is spent, so that Spend judges by
    // the current income and purse.
    void PlaySession(int seconds) {
        // Only the first session begins here, as Return has already begun the later ones.
        if (diary_.Sessions() == 0) diary_.BeginSession();
        builder_.BeginSession();
        for (int second = 0; second < seconds; ++second) {
            SilentGame::Pass(1);
            diary_.Pass(1);
            Deliver();
            if (second % secondsPerCollection == 0) Collect();
            builder_.StartWhatIsBuilt();
            if (second % secondsPerPurchase == 0) builder_.Spend();
            if (second % secondsPerChore == 0) {
                chores_.Do();
                chores_.WatchSomething();
            }
            // Halfway through every third session, which is the evening one, at second 225 of 450.
            const bool isTime = second == seconds / 2 && diary_.Sessions() % std::ssize(sessionHours) == 0;
            if (isTime && chores_.PlayPortGame()) {
                // The port game takes its time out of the session: the loop skips 90 seconds while
                // the diary counts them, so the session still lasts 450. Nothing is delivered or
                // bought by this loop meanwhile.
                second += secondsPerPortGame;
                diary_.Pass(secondsPerPortGame);
            }
        }
        diary_.EndSession();
    }

    // A second's freight: what reaches the hubs counts as in the real game.
    void Deliver() {
        World& world = builder_.Current();
        const Freight freight(world);
        diary_.income = freight.income;
        // Without a running line there is no vehicle to finish a transport below, and front()
        // needs a line.
        if (freight.lines.empty()) return;
        // The whole freight goes to the first hub. Its income already contains the hub's bonus,
        // which is divided out so that it does not count twice.
        auto hub = CargoHubHelper::GetComponent(world)->chidDict.All().front();
        CargoHubSystem::AddMoney(*hub, freight.income / CargoHubSystem::MoneyBonus(*hub));
        for (const Freight::Line& line : freight.lines) {
            // Loads per second are mostly fractions, so they add up over the seconds. With 0.4 a
            // second, the third second reaches 1.2: one transport is finished and 0.2 is kept.
            loads_ += line.loads;
            const double chance = ProducerProductionProcessSystem::GetPerfectProbability(*line.producer);
            // One draw for each line and second: 0.5 loads with a chance of 0.1 give 0.05. A line
            // thus scores at most one point in a second.
            if (RandomGenerator::RandFloat01() < line.loads * chance) {
                Seams().addDevEvaluationPoint(DevEvaluationPointType::PerfectGoods);
            }
        }
        // One vehicle stands for the whole fleet, since the loads of all lines are summed before
        // they are finished.
        const Ref<Vehicle> vehicle = freight.lines.front().producer->vehicles.back();
        for (; loads_ >= 1; --loads_) VehicleSystem::FinishTransport(*vehicle);
    }

    void Collect() {
        for (auto& hub : CargoHubHelper::GetComponent(builder_.Current())->chidDict.All()) {
            const double money = CargoHubSystem::ClearMoney(*hub);
            // The share of the money that would have come without boosts. If both boosts double,
            // it is 1 / 2 / 2 = 0.25, so of 400 collected, 100 are booked as freight and 300 as
            // the boosts' merit. A boost that is not running counts as 1.
            double plain = 1;
            for (auto type : {ESideBarAdType::DoubleIncome, ESideBarAdType::DoubleSpeed}) {
                plain /= Seams().sideBarBoost(type).value_or(1);
            }
            diary_.Earn("freight", money * plain);
            if (plain < 1) diary_.Earn("film: boosts", money * (1 - plain));
        }
    }

    void Tell(int day) {
        const auto worlds = WorldComponentSystem::AllOf(SilentGame::Get<WorldComponent>());
        int open = 0, levels = 0, rebuildings = 0, projects = 0, awards = 0, pieces = 0;
        for (const auto& world : worlds) {
            for (const auto& producer : ProducerHelper::GetAll(*world)) {
                open += ProducerSystem::IsManualAvailable(*producer);
                // Workshops are counted over all worlds, but what is left to do only in the
                // current one, hence the skip after the first count.
                if (world.Get() != &builder_.Current()) continue;
                levels += ProducerSystem::GetFinalMaxLevel(*producer) - ProducerSystem::GetLevel(*producer);
                rebuildings += producer->DocData().MaxReset - ProducerSystem::GetReset(*producer);
            }
            if (world.Get() != &builder_.Current()) continue;
            for (const auto& page : world->GetComponent<ResearchComponent>()->childDict) {
                for (const auto& item : page->childDict) projects += !item->isUnlock;
            }
            for (const auto& award : world->GetComponent<AchievementComponent>()->childDict)
                awards += !award->hasGetReward;
            for (const auto& piece : world->GetComponent<IllustratedComponent>()->list) pieces += !piece->hasGetReward;
        }
        const auto& quests = SilentGame::Get<QuestComponent>().childDict;
        const auto questsLeft = std::ranges::count_if(quests, [](const auto& quest) { return !quest->isFinish; });
        auto& season = SilentGame::Get<BattlePassComponent>();
        const auto& wallet = SilentGame::Get<PlayerInfoComponent>();
        const double shown = Formulas::GetTotalIncomeInSecondPerWorld(builder_.Current());
        const float equipment = Seams().ceoTotalRevenue();

        // The percentage compares the income of the simulated driving with the one that the game's
        // formula shows to the player.
        std::printf("\n-- day %d: world %d, workshop %d of 33, %s/s (%.0f%% of what is shown), %.0f min played\n", day,
                    builder_.Current().ConfigId(), open, Short(diary_.income).c_str(), 100 * diary_.income / shown,
                    diary_.played / 60);
        std::printf("   news: %s\n", diary_.News().c_str());
        std::printf("   waits: %s\n", diary_.Waits().c_str());
        std::printf("   sources: %s\n", diary_.Sources().c_str());
        // What remains is counted downwards, so the numbers shrink as she plays. The season's rest
        // is in milliseconds, 86'400'000 to a day.
        std::printf(
            "   left in this world: %d levels, %d rebuildings, %d projects, %td quests, %d awards, %d pieces, season "
            "%d of %d (%.0f "
            "days); has %d gems, %d coins, %d tickets, equipment +%.0f%%\n",
            levels, rebuildings, projects, questsLeft, awards, pieces, BattlePassComponentSystem::GetLevel(season),
            BattlePassComponentSystem::GetMaxLevel(season), static_cast<double>(season.restTime) / 86'400'000,
            wallet.gem, wallet.coin, wallet.adTicket, 100 * equipment);
        std::fflush(stdout);
    }

    // Kept as a reference, so the habit must outlive the player. The order of these members
    // matters too: the films need the diary and the habit, and the builder and the chores need the
    // films.
    const Habit& habit_;
    Diary diary_;
    Films films_{diary_, habit_};
    Builder builder_{diary_, films_};
    Chores chores_{diary_, films_};
    double loads_ = 0;
};

// There is one game in a program, so every player has a program of her own.
int PlayAll(const std::string& command) {
    // All programs are started before the first is read, so they run side by side. Their output is
    // then copied one after the other, which keeps the reports apart and in the order of the
    // habits.
    std::vector<FILE*> players;
    for (std::size_t i = 0; i < std::size(habits); ++i) {
        players.push_back(popen((command + " " + std::to_string(i)).c_str(), "r"));
    }
    int failures = 0;
    for (FILE* player : players) {
        for (int letter = std::fgetc(player); letter != EOF; letter = std::fgetc(player)) std::putchar(letter);
        // Waits for the player's end. The number of failed players becomes the exit status of the
        // whole run.
        if (pclose(player) != 0) ++failures;
    }
    return failures;
}

}  // namespace

int main(int argc, char** argv) {
    if (argc < 2 || argc > 6) {
        std::cerr << "usage: economy CONTENT_FOLDER [DAYS [brief|all [SEED [PLAYER]]]]\n";
        return 2;
    }
    const std::string days = argc > 2 ? argv[2] : "60", detail = argc > 3 ? argv[3] : "brief",
                      seed = argc > 4 ? argv[4] : "1";
    // Without a player's index the program only calls itself, once per habit, with the same
    // arguments and the index added. All players get the same seed.
    if (argc < 6) {
        return PlayAll("'" + std::string(argv[0]) + "' '" + argv[1] + "' " + days + " " + detail + " " + seed);
    }
    if (!UseTablesOf(argv[1])) return 1;
    SilentGame::Start(std::strtoul(seed.c_str(), nullptr, 10));
    // An index beyond the list falls back to the last habit: 7 becomes 2.
    const Habit& habit = habits[std::min<std::size_t>(std::atoi(argv[5]), std::size(habits) - 1)];
    std::printf("\n== %s\n", habit.name);
    Player(habit, detail == "all").Play(std::atoi(days.c_str()));
    std::fflush(stdout);
    // Ends without destructors and without flushing the streams, so the flush above is needed or
    // the tail of a piped report would be lost.
    std::_Exit(0);  // the game need not be taken apart
}
