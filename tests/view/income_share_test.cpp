/*
 * Checks that a world earns about what the game says it does, at several stages of a player's
 * progress. Each row of stages goes through Play, which puts research and equipment behind
 * Seams(), loads the views and then opens hubs, stations and workshops. The test lets the world
 * run for a while, empties the hubs with LateGame::Collect, goes on in frames and divides the
 * money per second that came in by Formulas::GetTotalIncomeInSecondPerWorld.
 */
#include <algorithm>

#include "config/rows/equipment.h"
#include "config/rows/research.h"
#include "config/rows/world.h"
#include "model/kit/level.h"
#include "model/production/speed_road.h"
#include "model/seams.h"
#include "view/late_game.h"

using namespace Corvane;

namespace {

// What a player may have in a world at some time.
struct Stage {
    const char* name;
    int world;
    int workshops;
    int level;     // of the first workshop; later ones have a little less until they are rebuilt
    int resets;    // likewise
    int vehicles;  // each workshop's
    int projects;  // of research
    int bays;      // at each hub
    int hubs;
    QualityType equipment{};  // of what the boss wears
};

// AuthoredWorlds comes first among the bases, so its assets and tables are in place before
// ViewGame is constructed.
struct IncomeShareTest : AuthoredWorlds, ViewGame {
    void Play(const Stage& stage) {
        World& world = WorldOf(stage.world);
        WrapUnlockComponentSystem::Unlock(*world.GetComponent<WrapUnlockComponent>(),
                                          *WorldHelper::GetComponent(Scene()));
        Research(world, stage.projects);
        Dress(stage.equipment);
        LoadViews();
        auto hubs = CargoHubHelper::GetComponent(world)->chidDict.All();
        for (int i = 0; i < stage.hubs; ++i) {
            OpenStation<CargoHubSystem::DoUnlock, CargoHubSystem::ManualAvailable>(*hubs.at(i), stage.bays);
        }
        for (auto& station : DispatchHelper::GetComponent(world)->chidDict.All()) {
            // Dispatch stations get fewer places than hubs: 3 bays give 3 / 2 + 1 = 2 places, 6
            // bays give 4.
            OpenStation<DispatchSystem::DoUnlock, DispatchSystem::ManualAvailable>(*station, stage.bays / 2 + 1);
        }
        auto workshops = ProducerHelper::GetAll(world);
        for (int i = 0; i < stage.workshops; ++i) Build(*workshops.at(i), i, stage);
    }

    static void Build(Producer& producer, int place, const Stage& stage) {
        OpenLines(*ProducerSystem::GetWorld(producer));
        ProducerSystem::GuideUnlock(producer, *producer.GetParent<ProducerComponent>());
        // Rebuilding goes in groups of four: with 4 resets in the stage, places 0 to 3 get 4,
        // places 4 to 7 get 3 and places 8 to 11 get 2. SetMaxLevel has to follow before maxLevel
        // is read as the cap.
        int resets = producer.GetComponent<WrapResetComponent>()->reset = std::max(0, stage.resets - place / 4);
        ProducerProductionProcessSystem::SetMaxLevel(producer);
        auto level = producer.GetComponent<WrapLevelComponent>();
        // Without resets, workshops lag by a sixteenth of the stage's level per place, rounded
        // down: at level 45, place 1 has 45 - 2 = 43 and place 9 has 45 - 25 = 20.
        level->level = std::min(level->maxLevel, stage.level - (resets ? 0 : place * stage.level / 16));
        while (producer.vehicleCount < stage.vehicles && ProducerSystem::AdAddVehicle(producer)) continue;
        ProducerSystem::ManualAvailable(producer);
        if (level->level < 10) return;
        for (auto& road : producer.GetComponent<SpeedRoadComponent>()->chidDict) {
            if (!road->DocData().IsAdUnlock) SpeedRoadSystem::AdUnlock(*road);
        }
    }

    void Research(World& world, int projects) {
        const DocResearch& tree = Config().TbResearch.Get(world.DocData().ResearchId);
        std::vector<const DocResearchItem*> done;
        for (int page = tree.PageStartId; page <= tree.PageEndId; ++page) {
            const DocResearchPage& row = Config().TbResearchPage.Get(page);
            for (int id = row.ItemStartId; id <= row.ItemEndId; ++id) done.push_back(&Config().TbResearchItem.Get(id));
        }
        // Projects count as done in table order; a stage that asks for more than there are gets
        // them all.
        if (done.size() > static_cast<std::size_t>(projects)) done.resize(static_cast<std::size_t>(projects));
        // The copied pointers lead into the config tables, so those must outlive this seam.
        // Another world gets 0.
        Seams().researchSum = [done, &world](World& asked, ResearchItemType type, int condition) {
            float sum = 0;
            if (&asked != &world) return sum;
            for (const DocResearchItem* item : done) {
                if (item->Type == type && item->Condition == condition) sum += item->AddValue;
            }
            return sum;
        };
    }

    static void Dress(QualityType quality) {
        Seams().ceoStat = [quality](BonusType type) {
            float sum = 0;
            for (int piece : {2, 12, 21}) {
                for (int id : Config().TbCeoEquip.Get(piece).StatIds) {
                    const DocEquipStat& stat = Config().TbEquipStat.Get(id);
                    // The count serves as a yes or no, so a quality that is listed twice still
                    // adds the value once.
                    if (stat.BonusType == type && std::ranges::count(stat.UnlockQuality, quality)) sum += stat.Value;
                }
            }
            return sum;
        };
    }

    template <auto Unlock, auto Begin, class Station>
    static void OpenStation(Station& station, int places) {
        StationSystem::DoActivate(station);
        Unlock(station);
        StationSystem::OnAdAvailable(station);
        for (auto& point : PointsOf(station).All()) {
            if (places-- > 0) StationPointSystem::Unlock(*point);
        }
        Begin(station);
    }
};

using enum QualityType;
const Stage stages[] = {
    {"FirstMinutes", 1, 2, 8, 0, 3, 0, 3, 1},
    {"TwoHours", 1, 10, 45, 0, 3, 15, 3, 2, Common},
    {"TwoHoursWithFilms", 1, 10, 45, 0, 6, 15, 6, 2, Uncommon},
    {"AllRebuilt", 1, 12, 250, 4, 6, 56, 3, 2, Rare},
    {"SecondWorldHalfBuilt", 2, 7, 50, 0, 3, 15, 3, 2, Rare},
    {"SecondWorldRebuilt", 2, 12, 250, 4, 6, 56, 3, 2, Epic},
    {"ThirdWorldBegun", 3, 3, 15, 0, 3, 2, 3, 1, Rare},
    {"ThirdWorldRebuilt", 3, 9, 400, 7, 6, 135, 6, 2, Legendary3},
};

struct IncomeShareAt : IncomeShareTest, testing::WithParamInterface<Stage> {};

// Money for the absent and most prizes count in what the game shows.
TEST_P(IncomeShareAt, AWorldEarnsWhatItShows) {
    Play(GetParam());
    World& world = WorldOf(GetParam().world);
    game.Advance(60'000);
    // Sets the hubs back to zero, so that the money of the first minute stays out of the share.
    LateGame::Collect(world);
    constexpr int minutes = 5;
    // 1200 frames of 50 ms make a minute, so the 6000 frames match the 300 seconds divided by
    // below.
    for (int frame = 0; frame < minutes * 1200; ++frame) game.Frame(50);
    double share = LateGame::Collect(world) / (minutes * 60) / Formulas::GetTotalIncomeInSecondPerWorld(world);
    EXPECT_GT(share, 0.85);
    EXPECT_LT(share, 1.15);
}

INSTANTIATE_TEST_SUITE_P(Stages, IncomeShareAt, testing::ValuesIn(stages),
                         [](const auto& stage) { return std::string(stage.param.name); });

}  // namespace
