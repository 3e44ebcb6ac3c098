/*
 * Tests three components on a small running game: numbers computed from parts, waits that a
 * notification ends, and a store that files entities by type and id. The types at the top exist
 * only for these tests. Number changes reach the test through an event handler that writes into a
 * shared list, and expected errors are collected with TakeErrors.
 */
#include "framework/entity/db_component.h"
#include "framework/entity/numeric_component.h"
#include "framework/entity/object_wait.h"
#include "framework/events/framework_events.h"
#include "framework/fixture.h"
#include "framework/serialize/parcel_helper.h"

namespace Corvane::ComponentsTest {

struct Shop : Entity {};
struct RateComponent : Entity {  // a saved type
    void Saved(SavedMembers& members) { members(*this); }
};

// Inherits what is saved from RateComponent but has its own number, so it is filed in a collection
// of its own.
struct ObjectCount : RateComponent {};

struct WindowHidden {
    // Tells the waiter how the wait ended. Timeout, cancel and disposal deliver the same type with
    // another value here.
    int Error = WaitTypeError::Success;
    int windowId = 0;
};
struct Purchase {
    int Error = WaitTypeError::Success;
};

// Holds three entries per change: type, old value, new value. It outlives a single test, so it is
// cleared before each use.
std::vector<std::int64_t> changes;
void NoteChange(EntityScene&, const NumericChange& change) {
    changes.insert(changes.end(), {change.numericType, change.oldValue, change.newValue});
}

class Components : public testing::Test {
protected:
    RunningGame game{{.listTypes =
                          [](Types& types) {
                              types.Add<Shop>();
                              types.Add<RateComponent>(9003);
                              types.Add<ObjectCount>(9999);
                          },
                      .listEvents = [](EventTable& events) { events.On<NumericChange, NoteChange>(); }}};
};

TEST_F(Components, AFinalNumberIsComputedFromItsParts) {
    using namespace NumericComponentSystem;
    auto shop = game.Scene()->AddChild<Shop>();
    NumericComponent& numbers = *shop->AddComponent<NumericComponent>();
    struct {
        int type;
        float value;
        std::int64_t speed;
    } steps[] = {{NumericType::MoveSpeedBase, 1.5f, 15000},
                 {NumericType::MoveSpeedPct, 50, 22500},
                 {NumericType::MoveSpeedFinalAdd, 1, 32500},
                 {NumericType::MoveSpeedFinalPct, 100, 65000}};
    std::int64_t before = 0;
    for (auto [type, value, speed] : steps) {
        changes.clear();
        Set(numbers, type, value);
        // One Set gives one event, for the final number and not for the part that was set.
        EXPECT_EQ(changes, (std::vector<std::int64_t>{NumericType::MoveSpeed, before, speed}));
        before = speed;
    }
    EXPECT_EQ(GetAsFloat(numbers, NumericType::MoveSpeed), 6.5f);

    changes.clear();
    // Setting 0 where nothing was is no change. The integer 5 isn't scaled, and the final number
    // follows its part even without an event.
    Set(numbers, NumericType::Money, 0);
    SetNoEvent(numbers, NumericType::MoneyAdd, 5);
    EXPECT_TRUE(changes.empty());
    EXPECT_EQ(GetAsInt(numbers, NumericType::Money), 5);
}

TEST_F(Components, AWaitEndsByItsNotificationATimeoutACancelOrTheEnd) {
    using namespace ObjectWaitSystem;
    auto waits = game.Scene()->AddComponent<ObjectWait>();
    Notify(*waits, WindowHidden{.windowId = 1});  // nobody waits: not kept
    auto hidden = Wait<WindowHidden>(waits);
    // Only one wait per type is possible at a time. The refused one leaves the first intact, which
    // still gets window 2.
    EXPECT_THROW(Wait<WindowHidden>(waits).Result(), Host::KeyTaken);
    Notify(*waits, WindowHidden{.windowId = 2});
    EXPECT_EQ(hidden.Result().windowId, 2);

    auto late = Wait<WindowHidden>(waits, 1000);
    game.Advance(1000);
    EXPECT_EQ(late.Result().Error, WaitTypeError::Timeout);

    auto cancel = Host::CancelToken::Make();
    // A timeout of 0 doesn't end the wait by itself, so the cancel decides.
    auto cancelled = Wait<WindowHidden>(waits, 0, cancel);
    cancel.Cancel();
    EXPECT_EQ(cancelled.Result().Error, WaitTypeError::Cancel);

    // Waits for different types stand side by side, and disposal has to answer both.
    auto first = Wait<WindowHidden>(waits);
    auto second = Wait<Purchase>(waits);
    waits->Dispose();
    EXPECT_EQ(first.Result().Error, WaitTypeError::Destroy);
    EXPECT_EQ(second.Result().Error, WaitTypeError::Destroy);
}

TEST_F(Components, EntitiesAreFiledByTypeAndId) {
    using namespace DBComponentSystem;
    auto store = game.Scene()->AddComponent<DBComponent>();
    auto first = game.Scene()->AddChildWithId<RateComponent>(1);
    auto second = game.Scene()->AddChildWithId<RateComponent>(2);
    // The null is passed over without an error and the repeated entity is filed once, which leaves
    // one collection with two entries.
    Save(*store, std::vector<Ref<Entity>>{first, nullptr, second, first});
    EXPECT_EQ(store->ChildCount(), 1);
    EXPECT_EQ(GetCollection<RateComponent>(*store)->childDict.size(), 2);
    EXPECT_EQ(Query<RateComponent>(*store, 2), second);
    EXPECT_FALSE(Query<RateComponent>(*store, 3));
    EXPECT_FALSE(Query<Shop>(*store, 1));

    Save(*store, game.Scene()->AddChild<Shop>());
    Save(*store, Ref<Entity>());
    EXPECT_EQ(store->ChildCount(), 1);
    EXPECT_EQ(game.TakeErrors(), (std::vector<std::string>{"no save can hold a Corvane.Shop", "save entity is null"}));
}

TEST_F(Components, WhatIsFiledComesBackFromASaveOutsideTheTree) {
    auto store = game.Scene()->AddComponent<DBComponent>();
    DBComponentSystem::Save(*store, game.Scene()->AddChildWithId<RateComponent>(1));
    DBComponentSystem::Save(*store, game.Scene()->AddChildWithId<ObjectCount>(2));
    // Saved before the disposal, which ends the store along with its collections.
    auto bytes = ParcelHelper::Serialize(*store);
    store->Dispose();

    game.Scene()->AddComponent(ParcelHelper::Deserialize<DBComponent>(bytes));
    EXPECT_EQ(DBComponent::Instance, game.Scene()->GetComponent<DBComponent>());
    EXPECT_EQ(DBComponent::Instance->childDict.size(), 2);
    auto filed = DBComponentSystem::Query<RateComponent>(*DBComponent::Instance, 1);
    // A filed entity is data without a place in the tree, so it is found and yet counts as
    // disposed.
    EXPECT_TRUE(filed && filed->IsDisposed());
}

}  // namespace Corvane::ComponentsTest
