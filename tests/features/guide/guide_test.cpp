/*
 * Leads a guide of four steps from its first talk to its end and checks what moves it on. A step
 * is left either through NextGuide or when the producer does what the step asks for, which reaches
 * the guide through events and the checkGuide hook. The tests count GuideExecuteEvent to see that
 * a step begins once, and read curId to see where the guide stands.
 */
#include "config/rows/app.h"
#include "features/guide/guide.h"

#include "framework/systems/entity_event_system.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/small_economy.h"
#include "model/world/production_line.h"
#include "model/world/world.h"

namespace Corvane {

namespace {

// 1 talk, 2 unlock the producer, 3 start it, 4 talk
struct GuideTest : SmallEconomy, testing::Test {
    GuideTest() {
        Set((*this)->TbGuideConfig, {.GuideFirstId = 1});
        // LoadId is the step at which the guide takes up again after a restart: step 2 goes back
        // to 1, while 3 and 4 stay where they are.
        Add((*this)->TbGuide, {{.Id = 1, .NextId = 2, .GuideType = GuideType::Dialogue1, .LoadId = 1},
                               {.Id = 2, .NextId = 3, .GuideType = GuideType::UnlockProducer, .LoadId = 1},
                               {.Id = 3, .NextId = 4, .GuideType = GuideType::ManulProducer, .LoadId = 3},
                               {.Id = 4, .GuideType = GuideType::Dialogue5, .LoadId = 4}});
        game.Scene()->AddComponent<WorldComponent>();
        guide = game.Scene()->AddComponent<GuideComponent>();
    }

    Corvane::Producer& First() { return *ProducerHelper::GetFirst(*game.Scene()); }
    void Unlock() { ProducerSystem::GuideUnlock(First(), *First().GetParent<ProducerComponent>()); }

    ModelGame game{{.listTypes = [](Types& types) { types.Add<GuideComponent>(6027); },
                    .listEvents =
                        [](EventTable& events) {
                            HearAll<GuideExecuteEvent>(events);
                            // These two handlers tie the producer's unlocking and its manual start
                            // to steps 2 and 3.
                            events.On<ProducerUnlockEvent, ProducerUnlockEventGuideNext>();
                            events.On<ProducerManualAvailableEvent, checksGuide<GuideType::ManulProducer>>();
                        }}};
    Ref<GuideComponent> guide;
};

}  // namespace

TEST_F(GuideTest, IsOverWhereTheTableLacksAStep) {
    // Three ways to run off the table: 99 has no row, 5 has a LoadId without a row, and 6 has a
    // NextId without one. Each must end the guide instead of leaving it stuck.
    Add((*this)->TbGuide, {{.Id = 5, .LoadId = 99}, {.Id = 6, .NextId = 99, .LoadId = 6}});
    for (int step : {99, 5, 6}) {
        guide->curId = step;
        GuideComponentSystem::CheckFinish(*guide);
        GuideComponentSystem::NextGuide(*guide);
        EXPECT_TRUE(GuideComponentSystem::IsFinish(*guide)) << step;
    }
}

TEST_F(GuideTest, GoesOnWithWhatThePlayerDoes) {
    using namespace GuideComponentSystem;
    Seams().checkGuide = [this](GuideType type) { GuideHelper::CheckGuide(*game.Scene(), type); };
    Action(*guide);
    Action(*guide);
    EXPECT_EQ(TakeHeard().size(), 1u);  // each step begins once
    // A type other than that of the current step moves nothing, so the guide is still at 1.
    GuideHelper::CheckGuide(*game.Scene(), GuideType::ManulProducer);
    EXPECT_EQ(guide->curId, 1);
    NextGuide(*guide);
    Unlock();
    EXPECT_EQ(guide->curId, 3);
    EXPECT_TRUE(ProductionLineSystem::IsManualAvailable(*ProducerSystem::GetProductionLine(First())));
    ProducerSystem::ManualAvailable(First());
    EXPECT_EQ(guide->curId, 4);
    NextGuide(*guide);
    EXPECT_TRUE(GuideHelper::IsFinish(*game.Scene()));
    // Four moves since the list was last taken, to 2, to 3, to 4 and past the end, gave one event
    // each.
    EXPECT_EQ(TakeHeard().size(), 4u);
    // Once the guide is over, another call stays silent.
    NextGuide(*guide);
    EXPECT_TRUE(TakeHeard().empty());
}

TEST_F(GuideTest, PassesWhatIsDoneAlready) {
    // The guide is still at its first talk, so neither deed moves it. NextGuide then finds steps 2
    // and 3 done already and goes straight from 1 to 4.
    Unlock();
    ProducerSystem::ManualAvailable(First());
    EXPECT_EQ(guide->curId, 1);
    GuideComponentSystem::NextGuide(*guide);
    EXPECT_EQ(guide->curId, 4);
}

TEST_F(GuideTest, GoesOnAfterARestartWhereTheStepSays) {
    guide->curId = 2;
    guide->action = true;
    guide = game.Reload<GuideComponent>();
    // The mark that a step has begun is not kept, so the step can begin anew after a restart.
    EXPECT_FALSE(guide->action);
    GuideComponentSystem::CheckFinish(*guide);
    EXPECT_EQ(guide->curId, 1);
    // CheckFinish only puts the guide back to its LoadId; it does not begin the step.
    EXPECT_TRUE(TakeHeard().empty());
}

}  // namespace Corvane
