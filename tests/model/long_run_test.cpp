/*
 * Lets the authored first world run for many minutes, to see that no producer gets stuck and that
 * the income agrees with the formula. The constructor loads the real content, opens all hubs and
 * producers and shows the world; the tests then run it minute by minute and look at the trips that
 * Road recorded.
 */
#include <gtest/gtest.h>

#include "config/source/source_reader.h"
#include "folders.h"
#include "framework/core/random.h"
#include "model/economy/formulas.h"
#include "model/fixture.h"
#include "model/production/producer_component.h"
#include "model/road.h"
#include "model/start_producer.h"
#include "model/world/production_line.h"

using namespace Corvane;

namespace {

// The first world as it is authored, with every producer at work and every vehicle bought.
struct LongRunTest : testing::Test {
    LongRunTest() {
        Road::Open();
        game.Scene()->AddComponent<NumericalCalculationComponent>();
        game.Scene()->AddComponent<WorldComponent>();
        for (auto& hub : CargoHubHelper::GetComponent(FirstWorld())->chidDict.All()) {
            CargoHubSystem::DoUnlock(*hub);
            // Ends the building at once, without letting time pass.
            CargoHubSystem::OnAdAvailable(*hub);
            CargoHubSystem::ManualAvailable(*hub);
        }
        for (auto& producer : ProducerHelper::GetAll(FirstWorld())) {
            OpenLines(FirstWorld());
            // Unlocks without the usual price; the loop after it adds vehicles for ads until the
            // maximum refuses another.
            ProducerSystem::GuideUnlock(*producer, *producer->GetParent<ProducerComponent>());
            while (ProducerSystem::AdAddVehicle(*producer)) continue;
            ProducerSystem::ManualAvailable(*producer);
        }
        WorldSystem::Show(FirstWorld());
    }
    ~LongRunTest() {
        // Road and the configuration are global, so what is set here would otherwise reach the
        // next test.
        Road::shown.clear();
        UseConfig(nullptr);
    }

    World& FirstWorld() { return *WorldHelper::GetChild(*game.Scene(), 1); }

    double Collect() {
        double money = 0;
        for (auto& hub : CargoHubHelper::GetComponent(FirstWorld())->chidDict.All()) {
            // Clearing also empties the hub, so each call yields what came in since the last one.
            money += CargoHubSystem::ClearMoney(*hub);
        }
        return money;
    }

    // Everybody delivers at least once a minute.
    void ExpectNobodyWaits(int minutes) {
        for (int minute = 0; minute < minutes; ++minute) {
            Road::trips.clear();
            // 600 frames of 100 ms make one minute.
            for (int frame = 0; frame < 600; ++frame) game.Frame(100);
            std::set<int> senders;
            for (const Road::Trip& trip : Road::trips) senders.insert(trip.producerId);
            // Counts distinct producers, so many trips of one do not hide that another stands
            // still. A failure leaves this function but not the test that called it.
            ASSERT_EQ(senders.size(), ProducerHelper::GetAll(FirstWorld()).size()) << "in minute " << minute;
        }
    }

    static std::unique_ptr<Tables> Authored() {
        Problems problems;
        return ReadSources(InSource("content"), problems);
    }
    // Exists for its side effect: members are set up in order, so the configuration is in use
    // before the game below is made. The value 1 itself is not needed.
    int configIsLoaded = (UseConfig(Authored()), 1);
    ModelGame game{{.listEvents = Road::ListEvents}};
};

TEST_F(LongRunTest, EarnsWhatTheFormulaSays) {
    Road::driveTime = 200;
    ExpectNobodyWaits(2);
    // Throws away the income of the first two minutes, when vehicles were still starting.
    Collect();
    ExpectNobodyWaits(30);
    double perSecond = Collect() / (30 * 60);
    double formula = Formulas::GetTotalIncomeInSecondPerWorld(FirstWorld());
    EXPECT_NEAR(perSecond / formula, 1, 0.05);  // steps end with a frame, and some vehicles come by a dispatch point
}

TEST_F(LongRunTest, GoesOnAfterLoadingAtAnyMoment) {
    for (int load = 0; load < 12; ++load) {
        // Up to 20 seconds of play put each load at a different point of the work.
        game.Advance(RandomGenerator::RandomNumber(0, 20'000));
        game.Reload<WorldComponent>();
        // The constructor did this for the first world object; after loading it has to be done
        // again.
        WorldSystem::Show(FirstWorld());
        ExpectNobodyWaits(2);
    }
}

}  // namespace
