/*
 * Tests a feature component that owns a gate and one child per table row. Complete builds both and
 * runs on creation as well as after loading, so a save made with older rows is brought in line
 * with the current ones. The tests check that the gate opens once and that children are kept,
 * added or dropped by their ids.
 */
#include "config/rows/gate.h"
#include "config/rows/station.h"
#include "model/kit/feature.h"

#include "config/tables.h"
#include "model/fixture.h"

namespace Corvane::FeatureTest {

struct GardenActivateEvent {};

// The id is saved because it is what ties a loaded child to its row.
struct Garden : Entity {
    int configId = 0;
    void Saved(SavedMembers& members) { members(*this, configId); }
};
void Awake(Garden& self, int configId) {
    self.configId = configId;
}

struct GardenComponent : Entity {
    using ActivateEvent = GardenActivateEvent;

    Link<WrapFeatureComponent> featureComponent;
    ConfigIdMap<Garden> childDict;
    // Neither the link nor the map is saved, and Complete sets both again from the loaded
    // children.
    void Saved(SavedMembers& members) { members(*this); }
};
// Must work on a new component and on a loaded one, so it takes what is already there and creates
// only what is missing.
void Complete(GardenComponent& self) {
    self.featureComponent = AddOrGetChild<WrapFeatureComponent>(self, 1);
    CompleteRows(self, self.childDict, Config().TbUnloadPoint.DataList());
}
void Awake(GardenComponent& self) {
    Complete(self);
}

struct FeatureKit : testing::Test {
    std::vector<int> Ids() {
        std::vector<int> ids;
        for (const auto& garden : game.Scene()->GetComponent<GardenComponent>()->childDict) {
            ids.push_back(garden->configId);
        }
        return ids;
    }

    TestTables tables;
    ModelGame game{{.listTypes =
                        [](Types& types) {
                            types.Add<GardenComponent>(60001).Deserialize<Complete>();
                            types.Add<Garden>(60002);
                        },
                    .listEvents = [](EventTable& events) { HearAll<GardenActivateEvent>(events); }}};
};

TEST_F(FeatureKit, TheGateOpensOnceAndStaysOpen) {
    tables.Add(tables->TbFeature, {{.Id = 1, .ActiveId = 2, .ActiveValue = 3}});
    auto gardens = game.Scene()->AddComponent<GardenComponent>();
    EXPECT_FALSE(FeatureSystem::Activate(*gardens, 2, 2));
    EXPECT_TRUE(FeatureSystem::Activate(*gardens, 2, 3));
    // The value is high enough, but an open gate reports no second success and publishes no second
    // event.
    EXPECT_FALSE(FeatureSystem::Activate(*gardens, 2, 4));
    EXPECT_EQ(TakeHeard().size(), 1);
    EXPECT_TRUE(FeatureSystem::IsActivate(*game.Reload<GardenComponent>()));
}

TEST_F(FeatureKit, ChildrenFollowTheTableAlsoAfterLoading) {
    tables.Add(tables->TbUnloadPoint, {{.Id = 2}, {.Id = 4}});
    auto gardens = game.Scene()->AddComponent<GardenComponent>();
    std::int64_t kept = gardens->childDict.Get(4)->Id;

    // From here on these rows are the ones in force, so loading drops garden 2, creates 3 and
    // keeps 4.
    TestTables next;
    next.Add(next->TbUnloadPoint, {{.Id = 3}, {.Id = 4}});
    gardens = game.Reload<GardenComponent>();
    EXPECT_EQ(Ids(), (std::vector{3, 4}));
    // The same Id shows that garden 4 was loaded and not made again.
    EXPECT_EQ(gardens->childDict.Get(4)->Id, kept);
    EXPECT_EQ(gardens->Children<Garden>().size(), 2);
}

}  // namespace Corvane::FeatureTest
