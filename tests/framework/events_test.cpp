/*
 * Checks how events travel from Publish, Root and Invoke to their handlers. The handlers write
 * into the shared list steps, and the fixture enters them in the event table while the game
 * starts, so "start" is already in steps when a test body begins. Tests that compare later entries
 * clear the list first. Waits pass only as the test moves the fake clock, and errors of handlers
 * are collected by the game until TakeErrors.
 */
#include "framework/events/framework_events.h"
#include "framework/events/publish.h"
#include "framework/fixture.h"
#include "framework/time/timer_component.h"

namespace Corvane::EventsTest {

using Steps = std::vector<std::string>;
Steps steps;

struct LevelUpEvent {
    int level = 0;
};
struct UnheardEvent {};

void Fail(EntityScene&, const LevelUpEvent&) {
    throw Host::Failure("no window");
}
void Count(EntityScene& scene, const LevelUpEvent& event) {
    steps.push_back(scene.SceneName + " " + std::to_string(event.level));
}
// Takes the scene as a Ref and the event by value, because the coroutine goes on after Publish has
// returned and references to the temporary event would dangle.
Host::Task<> CountLater(Ref<EntityScene> scene, LevelUpEvent event) {
    steps.push_back("later");
    co_await TimerComponent::Instance().WaitAsync(2000);
    Count(*scene, event);
}
Host::Task<> FailLater(Ref<EntityScene>, LevelUpEvent) {
    co_await TimerComponent::Instance().WaitAsync(1000);
    throw Host::Failure("too late");
}
void NoteFocus(EntityScene&, const AppFocusEvent& event) {
    steps.push_back(event.isFocus ? "focus" : "no focus");
}
void NotePause(EntityScene&, const AppPauseEvent& event) {
    steps.push_back(event.isPause ? "pause" : "no pause");
}
void StartUp(EntityScene&, const CodeLoadCompleteEvent&) {
    steps.push_back("start");
}

class Events : public testing::Test {
protected:
    // The list outlives the fixture, so it is emptied for the next test, whose game then records
    // "start" as the first entry.
    ~Events() override { steps.clear(); }

    RunningGame game{{.listEvents = [](EventTable& events) {
        events.On<CodeLoadCompleteEvent, StartUp>();
        events.On<AppFocusEvent, NoteFocus>();
        events.On<AppPauseEvent, NotePause>();
        // The order matters: a thrower stands first and Count last, so that Count shows that
        // neither a failure nor a wait holds up the handlers behind it.
        events.On<LevelUpEvent, Fail, CountLater, FailLater, Count>();
    }}};
};

TEST_F(Events, HandlersRunInOrderUpToTheirFirstWaitAndFailAlone) {
    steps.clear();
    Publish(*game.Scene(), LevelUpEvent{5});
    EXPECT_EQ(steps, (Steps{"later", "RootScene 5"}));
    EXPECT_EQ(game.TakeErrors(), Steps{"Fail: no window"});
    // FailLater throws at 1000 ms and CountLater adds its second entry at 2000 ms, both within
    // this call.
    game.Advance(2000);
    EXPECT_EQ(steps, (Steps{"later", "RootScene 5", "RootScene 5"}));
    EXPECT_EQ(game.TakeErrors(), Steps{"FailLater: too late"});
}

TEST_F(Events, TheRootTellsWhatTheDeviceDoes) {
    steps.clear();
    Root::Instance().Focus(false);
    Root::Instance().Pause(true);
    Root::Instance().Pause(false);
    Root::Instance().Focus(true);
    EXPECT_EQ(steps, (Steps{"no focus", "pause", "no pause", "focus"}));
}

TEST_F(Events, AnAwaitedPublicationEndsWithItsLastHandler) {
    Host::Task<> task = PublishAsync(*game.Scene(), LevelUpEvent{1});
    // The slowest handler waits 2000 ms. After 39 frames of 50 ms the task is still open, and the
    // fortieth ends it.
    game.Advance(1950);
    EXPECT_FALSE(task.IsDone());
    game.Advance(50);
    EXPECT_TRUE(task.IsDone());
    task.Result();
    EXPECT_EQ(game.TakeErrors().size(), 2);
    EXPECT_TRUE(PublishAsync(*game.Scene(), UnheardEvent{}).IsDone());
}

struct TradeOffer {
    int price = 0;
};
void AnswerOffer(const TradeOffer& offer) {
    steps.push_back("offer " + std::to_string(offer.price));
}

TEST_F(Events, AnInvocationFindsItsHandlerByArgumentAndNumber) {
    steps.clear();
    auto& system = EntityEventSystem::Instance();
    auto failure = [&] {
        try {
            // Number 8 is never registered. With no handler for TradeOffer the error names just
            // the type; once number 7 exists it names the missing number too.
            system.Invoke(8, TradeOffer{5});
            return std::string();
        } catch (const Host::Failure& error) {
            return std::string(error.what());
        }
    };
    EXPECT_EQ(failure(), "Invoke error: TradeOffer");
    InvokeTable& invokes = system.timers;
    invokes.On<TradeOffer, 7, AnswerOffer>();
    EXPECT_EQ(failure(), "Invoke error: TradeOffer 8");
    system.Invoke(7, TradeOffer{5});
    EXPECT_EQ(steps, Steps{"offer 5"});
    EXPECT_THROW((invokes.On<TradeOffer, 7, AnswerOffer>()), Host::KeyTaken);
}

TEST_F(Events, TheGameStartsByItsFirstEvent) {
    EXPECT_TRUE(game.start.IsDone());
    EXPECT_EQ(steps, Steps{"start"});
    auto& table = EntityEventSystem::Instance().events;
    // The fixture has already listed Count for this event, and a second entry of the same handler
    // is refused.
    EXPECT_THROW((table.On<LevelUpEvent, Count>()), Host::KeyTaken);
    EXPECT_EQ(table.HandlersOf<LevelUpEvent>().at(3).name, "Count");
}

}  // namespace Corvane::EventsTest
