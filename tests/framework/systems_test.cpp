/*
 * Checks when the hooks of entity types run, in what order, and what happens when they fail or are
 * listed anew. Update writes the worker's name into the shared list steps and then calls onUpdate,
 * which lets each test give a worker its own behaviour. Frame clears the list and runs one frame,
 * so its result shows exactly which workers had their turn.
 */
#include "framework/entity/numeric_component.h"
#include "framework/fixture.h"

namespace Corvane::SystemsTest {

std::vector<std::string> steps;

struct Worker : Entity {
    std::string name;
    void (*onUpdate)(Worker&) = nullptr;
};
void Awake(Worker& self, std::string name) {
    self.name = std::move(name);
}
void Update(Worker& self) {
    // Recorded before the callback, so a worker that throws or disposes itself still appears in
    // the frame.
    steps.push_back(self.name);
    if (self.onUpdate) self.onUpdate(self);
}

struct Unlisted : Entity {};
struct Broken : Entity {};
void Awake(Broken&) {
    throw Host::Failure("broken");
}

class Systems : public testing::Test {
protected:
    std::vector<std::string> Frame() {
        steps.clear();
        game.Frame();
        return steps;
    }
    // The name reaches Awake through AddChild; onUpdate is set afterwards, in time for the next
    // frame.
    Ref<Worker> Add(const char* name, void (*onUpdate)(Worker&) = nullptr) {
        auto worker = game.Scene()->AddChild<Worker>(name);
        worker->onUpdate = onUpdate;
        return worker;
    }

    RunningGame game{{.listTypes = [](Types& types) {
        types.Add<Worker>().Update<Update>();
        types.Add<Broken>();
    }}};
};

using Steps = std::vector<std::string>;

TEST_F(Systems, UpdatesRunOncePerFrameInOrder) {
    Add("a");
    Add("spawns", [](Worker& self) {
        // The new worker waits for the next frame, where it comes right after its maker and ahead
        // of "b".
        self.GetParent()->AddChild<Worker>("new");
        // Without this it would add another worker in each frame.
        self.onUpdate = nullptr;
    });
    Add("b");
    EXPECT_EQ(Frame(), (Steps{"a", "spawns", "b"}));
    EXPECT_EQ(Frame(), (Steps{"a", "spawns", "new", "b"}));
}

TEST_F(Systems, ADisposedEntityHasNoMoreUpdates) {
    // Static because a lambda that becomes a plain function pointer cannot capture.
    static Ref<Worker> victim;
    Add("kills", [](Worker&) { victim->Dispose(); });
    victim = Add("victim");
    Add("ends itself", [](Worker& self) { self.Dispose(); });
    EXPECT_EQ(Frame(), (Steps{"kills", "ends itself"}));
    // "kills" disposes the same victim a second time here, and the fixture would report any error
    // that this logged.
    EXPECT_EQ(Frame(), Steps{"kills"});
    // A static would keep the entity beyond the end of its game.
    victim = nullptr;
}

TEST_F(Systems, AFailingHookIsLoggedAndStopsNothing) {
    Add("fails", [](Worker&) { throw Host::Failure("no cargo"); });
    Add("b");
    EXPECT_EQ(Frame(), (Steps{"fails", "b"}));
    EXPECT_EQ(Frame(), (Steps{"fails", "b"}));
    // The component is added and returned although its Awake throws; only the log tells of the
    // failure.
    EXPECT_TRUE(game.Scene()->AddComponent<Broken>());
    EXPECT_EQ(game.TakeErrors(), (Steps{"Worker: no cargo", "Worker: no cargo", "Broken: broken"}));
}

void Reload(Worker& self) {
    steps.push_back("load " + self.name);
}

void SeeComponent(Worker& self, Entity& component) {
    steps.push_back(self.name + " sees " + std::string(component.Type().name));
}

TEST_F(Systems, HooksOfAMomentRunInTheOrderOfTheListAndCanBeListedAnew) {
    Add("a");
    auto& system = EntityEventSystem::Instance();
    // Replaces the earlier list: "a" gets the new update hooks at once, while Broken, left out
    // here, can no longer be found.
    system.AddTypes({.listTypes = [](Types& types) {
        types.Add<Worker>().Update<Update>().Update<Reload>().Load<Reload>().GetComponent<SeeComponent>();
    }});
    EXPECT_EQ(Frame(), (Steps{"a", "load a"}));
    Add("b");
    steps.clear();
    system.Load();
    EXPECT_EQ(steps, Steps{"load b"});  // one that was there before has never asked for it

    steps.clear();
    auto c = Add("c");
    c->AddComponent<NumericComponent>();
    auto component = c->GetComponent<NumericComponent>();
    EXPECT_EQ(steps, Steps());
    // Neither adding nor fetching the component ran this hook, so the test calls the listed hooks
    // itself.
    for (auto hook : c->Type().getComponent) hook(*c, *component);
    EXPECT_EQ(steps, Steps{"c sees NumericComponent"});
    EXPECT_EQ(&system.GetType("Corvane.Worker"), &TypeOf<Worker>());
    EXPECT_THROW(system.GetType("Corvane.Broken"), Host::KeyMissing);

    // Listed without hooks, the type has no more updates, even for workers that already exist.
    system.AddTypes({.listTypes = [](Types& types) { types.Add<Worker>(); }});
    EXPECT_EQ(Frame(), Steps());
}

TEST_F(Systems, OnlyListedTypesCanBeMade) {
    try {
        game.Scene()->AddChild<Unlisted>();
        FAIL();
    } catch (const Host::Failure& failure) {
        EXPECT_STREQ(failure.what(), "entity type is not listed: Corvane.Unlisted");
    }
    // The fixture has listed Worker already, and adding it twice to the same list is refused.
    EXPECT_THROW(EntityEventSystem::Instance().types.Add<Worker>(), Host::KeyTaken);
}

}  // namespace Corvane::SystemsTest
