#include "framework/entity/db_component.h"
#include "framework/fixture.h"

namespace Corvane::ComponentsTest {

struct Shop : Entity {};
struct RateComponent : Entity {  // a saved type
    void Saved(SavedMembers& members) { members(*this); }
};

class Components : public testing::Test {
protected:
    RunningGame game{{.listTypes =
                          [](Types& types) {
                              types.Add<Shop>();
                              types.Add<RateComponent>(9003);
                          }}};
};

TEST_F(Components, EntitiesAreFiledByTypeAndId) {
    using namespace DBComponentSystem;
    auto store = game.Scene()->AddComponent<DBComponent>();
    auto first = game.Scene()->AddChildWithId<RateComponent>(1);
    auto second = game.Scene()->AddChildWithId<RateComponent>(2);
    Save(*store, std::vector<Ref<Entity>>{first, nullptr, second, first});
    EXPECT_EQ(store->ChildCount(), 1);
    EXPECT_EQ(GetCollection(*store, "Corvane.RateComponent")->childDict.size(), 2);
    EXPECT_EQ(Query<RateComponent>(*store, 2), second);
    EXPECT_FALSE(Query<RateComponent>(*store, 3));
    EXPECT_FALSE(Query<Shop>(*store, 1));

    Save(*store, game.Scene()->AddChild<Shop>());
    Save(*store, Ref<Entity>());
    EXPECT_EQ(store->ChildCount(), 1);
    EXPECT_EQ(game.TakeErrors(), (std::vector<std::string>{"no save can hold a Corvane.Shop", "save entity is null"}));
}

}  // namespace Corvane::ComponentsTest
