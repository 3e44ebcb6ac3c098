/*
 * Tests the tree of entities: how children and components are added, found, moved, rebuilt from a
 * save and disposed of. Handlers registered in ListTypes write into a shared list, so that the
 * order of destruction and of loading can be compared. Loaded makes entities as a save would, and
 * attaching one to the scene brings its whole subtree to life. Several tests move the clock,
 * because the ids of a save must not come again.
 */
#include "framework/core/id_generator.h"
#include "framework/entity/scene.h"
#include "framework/fixture.h"
#include "framework/serialize/saved_members.h"

namespace Corvane::EntityTest {

std::vector<std::string> steps;

// These two names are in the table of saved types.
struct CargoHub : Entity {
    int configId = 0;
    void Saved(SavedMembers& members) { members(*this, configId); }
};
// Receives the extra argument of AddChild or AddComponent, so tests can number their hubs.
void Awake(CargoHub& self, int configId) {
    self.configId = configId;
}

struct ItemCount : Entity {
    int configId = 0;
    double price = 0;
    int count = 0;
    int color = 0;
    void Saved(SavedMembers& members) { members(*this, configId, price, count, color); }
};

struct View : Entity {};
// Derives from View to show that a lookup by type doesn't accept a derived one.
struct SpecialView : View {};

struct Part : Entity {
    std::string name;
};
void Awake(Part& self, const char* name) {
    self.name = name;
}
void Note(Part& self) {
    // The suffix would appear if the parent or the scene were already out of reach when the
    // handler runs.
    steps.push_back(self.name + (self.GetParent() && self.DomainScene() ? "" : " without parent"));
}

struct Window : Entity {};
void FindNeighbour(Window& self) {
    // Relies on the neighbour still being attached while this window ends.
    steps.push_back("window beside " + self.GetParent()->GetComponent<Part>()->name);
}

void NoteHub(CargoHub& self) {
    steps.push_back("hub " + std::to_string(self.Id));
}
void NoteItem(ItemCount& self) {
    steps.push_back("item " + std::to_string(self.Id));
}

void ListTypes(Types& types) {
    types.Add<CargoHub>(6041).Deserialize<NoteHub>();
    types.Add<ItemCount>(6024).Deserialize<NoteItem>();
    types.Add<View>();
    types.Add<SpecialView>();
    types.Add<Part>().Destroy<Note>();
    types.Add<Window>().Destroy<FindNeighbour>();
}

class EntityTree : public testing::Test {
protected:
    // The list is shared by all tests, so each begins by emptying it.
    void SetUp() override { steps.clear(); }

    // As a save leaves it: made by its constructor, outside any tree.
    template <class T>
    static Ref<T> Loaded(std::int64_t id) {
        Ref<T> entity = TypeOf<T>().make().template As<T>();
        entity->Id = id;
        return entity;
    }

    RunningGame game{{.listTypes = ListTypes}};
    // Initialised from the game, so it has to be declared after it.
    Ref<EntityScene> scene = game.Scene();
};

TEST_F(EntityTree, ChildrenAreFoundByIdAndKeepTheirOrder) {
    auto parent = scene->AddChild<View>();
    std::vector<std::int64_t> ids;
    // configId repeats the order of adding, so a sorted list below means that the order was kept.
    for (int i = 0; i < 40; ++i) ids.push_back(parent->AddChild<CargoHub>(i)->Id);
    // Removes one child near the start and one near the end; 38 remain, and those behind the gaps
    // must still be found by id.
    parent->GetChild(ids[3])->Dispose();
    parent->GetChild(ids[30])->Dispose();

    EXPECT_FALSE(parent->GetChild(ids[3]));
    EXPECT_EQ(parent->GetChild<CargoHub>(ids[31])->configId, 31);
    // The id exists, but the type doesn't match, which gives null and not a failure.
    EXPECT_FALSE(parent->GetChild<View>(ids[31]));
    std::vector<int> order;
    for (const auto& hub : parent->Children<CargoHub>()) order.push_back(hub->configId);
    EXPECT_EQ(order.size(), 38);
    EXPECT_TRUE(std::ranges::is_sorted(order));
    EXPECT_EQ(parent->childrenDB.Count(), 38);
}

TEST_F(EntityTree, AComponentIsFoundUnderItsExactTypeOnly) {
    auto view = scene->AddComponent<View>();
    EXPECT_FALSE(scene->GetComponent<SpecialView>());
    scene->AddComponent<SpecialView>();
    EXPECT_EQ(scene->GetComponent<View>(), view);
    EXPECT_EQ(scene->AddOrGetComponent<View>(), view);

    // A second component of the same type is refused, whereas AddOrGetComponent returns the
    // present one.
    EXPECT_THROW(scene->AddComponent<View>(), Host::Failure);
    scene->RemoveComponent<View>();
    EXPECT_TRUE(view->IsDisposed());
    EXPECT_FALSE(scene->GetComponent<View>());
}

TEST_F(EntityTree, DisposalRunsComponentsThenChildrenThenTheOwner) {
    auto owner = scene->AddChild<Part>("owner");
    owner->AddChild<Part>("child")->AddChild<Part>("grandchild");
    owner->AddComponent<Part>("component");
    // Remembered before the end, in order to ask Root afterwards whether the entity is gone.
    std::int64_t instanceId = owner->InstanceId();
    std::int64_t id = owner->Id;
    EXPECT_EQ(Root::Instance().Get(instanceId), owner);

    owner->Dispose();
    // Disposing twice is allowed and does nothing more: "owner" appears once in the list.
    owner->Dispose();

    // The rule holds on each level, so the grandchild ends before the child and the child before
    // the owner.
    EXPECT_EQ(steps, (std::vector<std::string>{"component", "grandchild", "child", "owner"}));
    EXPECT_TRUE(owner->IsDisposed());
    EXPECT_EQ(owner->Id, id);
    EXPECT_FALSE(owner->DomainScene());
    EXPECT_FALSE(scene->GetChild(id));
    EXPECT_FALSE(Root::Instance().Get(instanceId));
    EXPECT_THROW(owner->AddChild<View>(), Host::Failure);
}

TEST_F(EntityTree, WhatEndsWithItsOwnerStillFindsItsNeighbours) {
    auto owner = scene->AddChild<View>();
    // Added before the service and also ended before it, so its handler still finds the service by
    // its parent.
    owner->AddComponent<Window>();
    owner->AddComponent<Part>("service");
    owner->Dispose();
    EXPECT_EQ(steps, (std::vector<std::string>{"window beside service", "service"}));
}

TEST_F(EntityTree, DisposedMemoryStaysForTheFrameAndAsLongAsItIsHeld) {
    // Only a plain reference and a Link point to this one, and neither keeps it in memory.
    View& shown = *scene->AddChild<View>();
    Link<View> link = shown;
    Ref<View> held = scene->AddChild<View>();
    Link<View> linkToHeld = held;
    shown.Dispose();
    held->Dispose();
    EXPECT_TRUE(shown.IsDisposed());

    // Until the frame ends even unheld memory can be read. After it, the Link is empty and using
    // it throws, while the entity held by a Ref remains.
    game.Frame();
    EXPECT_FALSE(link);
    EXPECT_THROW(link->IsDisposed(), Host::NoneUsed);
    EXPECT_TRUE(linkToHeld->IsDisposed());
}

TEST_F(EntityTree, AMoveKeepsTheEntityAndLeavesItsOldParentInEitherRole) {
    auto from = scene->AddChild<View>();
    auto to = scene->AddChild<View>();
    auto component = from->AddComponent<CargoHub>(1);
    auto child = from->AddChild<CargoHub>(2);
    std::int64_t instanceId = child->InstanceId();

    // The child turns into a component of its new parent. The old parent also has a component of
    // this type, which the move must not take by mistake.
    to->AddComponent(child);
    EXPECT_EQ(child->InstanceId(), instanceId);
    EXPECT_EQ(to->GetComponent<CargoHub>(), child);
    EXPECT_EQ(from->ChildCount(), 0);
    // The last saved child has left, so the set is dropped and not kept empty.
    EXPECT_FALSE(from->childrenDB.Exists());
    EXPECT_EQ(from->GetComponent<CargoHub>(), component);
    EXPECT_EQ(child->GetParent(), to);
}

TEST_F(EntityTree, ARefusedAttachChangesNothing) {
    auto first = scene->AddChildWithId<CargoHub>(7, 1);
    auto other = scene->AddChild<View>();
    // Id 7 may occur below two parents, but not twice below one, so moving this hub to the scene
    // is refused.
    auto second = other->AddChildWithId<CargoHub>(7, 2);

    EXPECT_THROW(scene->AddChild(second), Host::KeyTaken);
    EXPECT_EQ(second->GetParent(), other);
    EXPECT_EQ(scene->GetChild(7), first);
    // An entity can't become its own child, and one outside any tree can't take children.
    EXPECT_THROW(first->AddChild(first), Host::Failure);
    EXPECT_THROW(Loaded<View>(1)->AddChild<View>(), Host::Failure);
}

TEST_F(EntityTree, ALoadedEntityIsRebuiltMembersBeforeOwners) {
    auto hub = Loaded<CargoHub>(1);
    auto inner = Loaded<CargoHub>(2);
    inner->childrenDB.Add(Loaded<ItemCount>(3));
    hub->childrenDB.Add(inner);
    hub->childrenDB.Add(nullptr);  // from a damaged save
    hub->componentsDB.Add(Loaded<ItemCount>(4));

    scene->AddComponent(hub);
    // Children come first, each after its own members, then components, then the owner. The null
    // entry is passed over.
    EXPECT_EQ(steps, (std::vector<std::string>{"item 3", "hub 2", "item 4", "hub 1"}));
    EXPECT_EQ(hub->GetChild<CargoHub>(2)->GetChild(3)->DomainScene(), scene);
    EXPECT_EQ(hub->GetComponent<ItemCount>()->GetParent(), hub);

    hub->GetChild(2)->GetChild(3)->Dispose();
    EXPECT_TRUE(inner->childrenDB.Exists());  // the next save has an empty set again, not none
    EXPECT_EQ(inner->childrenDB.Count(), 0);
}

TEST_F(EntityTree, ALoadedEntityWithTwoMembersUnderOneKeyStaysOutside) {
    auto hub = Loaded<CargoHub>(1);
    hub->childrenDB.Add(Loaded<ItemCount>(3));
    hub->childrenDB.Add(Loaded<ItemCount>(3));
    // Counted before the attempt, to show that a refused load leaves nothing registered.
    std::size_t before = Root::Instance().AllEntities().size();
    EXPECT_THROW(scene->AddChild(hub), Host::KeyTaken);
    EXPECT_EQ(Root::Instance().AllEntities().size(), before);
    EXPECT_EQ(scene->ChildCount(), 0);
}

TEST_F(EntityTree, NewIdsFollowThoseOfTheSaveAfterTheClockWasSetBack) {
    // The seconds of an id start at bit 34, so this one is 1000 s ahead of the clock. Once it is
    // attached, new ids must go past it.
    std::int64_t saved = scene->AddChild<View>()->Id + (std::int64_t{1000} << 34);
    scene->AddChild(Loaded<CargoHub>(saved));
    EXPECT_GT(scene->AddChild<View>()->Id, saved);
}

// A phone that lost its date begins in 1970 each time.
TEST_F(EntityTree, NewIdsFollowThoseOfTheSaveWhenTheClockIsBeforeAllIds) {
    game.clock.milliseconds = 60'000;
    game.Frame();
    std::int64_t saved = scene->AddChild<View>()->Id + 1;
    scene->AddChild(Loaded<CargoHub>(saved));
    // Compared as unsigned, since an id with its highest bit set would count as negative.
    EXPECT_GT(static_cast<std::uint64_t>(scene->AddChild<View>()->Id), static_cast<std::uint64_t>(saved));
}

TEST_F(EntityTree, NoIdOfTheSaveComesAgainWhenTheDateIsLostWhileTheGameRuns) {
    // The seconds from 2020 back to the first minute of 1970 are negative and wrap around in the
    // unsigned cast.
    std::int64_t ofFirstMinuteOf1970 = IdStruct(static_cast<std::uint32_t>(60 - 1'577'836'800), 1, 0).ToLong();
    scene->AddChild(Loaded<CargoHub>(ofFirstMinuteOf1970));
    game.clock.milliseconds = 60'000;
    // Runs a frame without moving the clock, so the lost date is noticed as it stands.
    game.Frame(0);
    EXPECT_GT(scene->AddChild<View>()->Id, ofFirstMinuteOf1970);
}

TEST_F(EntityTree, ASceneBelowAnotherStaysItsOwn) {
    auto owner = scene->AddChild<View>();
    auto inner = EntitySceneFactory::CreateScene("Inner", owner.Get());
    auto view = inner->AddChild<View>();
    EXPECT_EQ(owner->GetChild<EntityScene>(inner->Id), inner);
    EXPECT_EQ(inner->GetParent(), owner);
    // Each entity belongs to the nearest scene above it, yet the inner scene itself hangs in the
    // outer tree and ends with its owner.
    EXPECT_TRUE(view->DomainScene() == inner && owner->DomainScene() == scene);
    EXPECT_FALSE(owner->childrenDB.Exists());
    inner->AddChild(owner->AddChild<View>());
    owner->Dispose();
    EXPECT_TRUE(inner->IsDisposed() && view->IsDisposed());
}

TEST(Root, SavesBeforeItEndsTheTreeAndEndsItEvenIfThatFails) {
    // Static, so that the lambda without captures can write to it.
    static bool wasThere;
    auto game = std::make_unique<RunningGame>(
        GameParts{.listTypes = ListTypes,
                  .root = {.addComponents = [](EntityScene& scene) { scene.AddComponent<View>(); },
                           .saveAtQuit =
                               [] {
                                   wasThere = !Root::Instance().Scene()->GetComponent<View>()->IsDisposed();
                                   throw Host::InputOutputFailure("disk full");
                               }}});
    auto view = game->Scene()->GetComponent<View>();
    // The failed save is passed on to the caller, but only after the tree has ended. The Ref taken
    // above keeps the view readable for the last check.
    EXPECT_THROW(Game::Close(), Host::InputOutputFailure);
    EXPECT_TRUE(wasThere);
    EXPECT_TRUE(view->IsDisposed());
}

}  // namespace Corvane::EntityTest
