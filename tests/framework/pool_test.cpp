/*
 * Checks the object pool, the lists and entities that are reused through it, and the multi-maps.
 * An object given back is handed out again by a later request, so the tests compare addresses to
 * tell a reused object from a new one. For entities, reuse also depends on the end of the frame
 * and on who still holds a Ref. The map tests need no running game.
 */
#include "framework/core/list_component.h"
#include "framework/core/multi_map.h"
#include "framework/fixture.h"

namespace Corvane::PoolTest {

struct Crate {
    int weight = 0;
};

struct Truck : Entity {
    int trips = 0;
};

class Pool : public testing::Test {
protected:
    static std::unique_ptr<Crate> NewCrate(int weight) { return std::make_unique<Crate>(Crate{weight}); }

    RunningGame game{{.listTypes = [](Types& types) { types.Add<Truck>(); }}};
    ObjectPool& pool = ObjectPool::Instance();
};

TEST_F(Pool, GivesBackTheOldestAndHoldsNotTooMany) {
    EXPECT_EQ(pool.Fetch<Crate>()->weight, 0);
    // The pool keeps 1001 crates: weights 1 to 1001 come back in the order they went in, the last
    // one is dropped, and the next Fetch makes a new crate of weight 0.
    for (int weight = 1; weight <= 1002; ++weight) pool.Recycle(NewCrate(weight));
    for (int weight = 1; weight <= 1001; ++weight) EXPECT_EQ(pool.Fetch<Crate>()->weight, weight);
    EXPECT_EQ(pool.Fetch<Crate>()->weight, 0);
    EXPECT_THROW(pool.Recycle(std::unique_ptr<Crate>()), Host::NoneUsed);
}

TEST_F(Pool, AListKeepsItsMemoryButNotItsValues) {
    auto list = ListComponent<int>::Create();
    list->assign(10, 7);
    auto* before = list.get();
    list.reset();
    list = ListComponent<int>::Create();
    EXPECT_EQ(list.get(), before);
    EXPECT_TRUE(list->empty());
    EXPECT_GE(list->capacity(), 10u);
}

TEST_F(Pool, AnEntityBeginsANewLifeWhenNobodyHoldsTheOldOne) {
    auto truck = game.Scene()->AddChild<Truck>(fromPool);
    truck->trips = 3;
    std::int64_t life = truck->InstanceId();
    Link<Truck> link = truck;
    Truck* object = truck.Get();
    truck->Dispose();
    // Gives up the last Ref of the test. The Link does not keep the entity from being reused.
    truck = nullptr;
    EXPECT_NE(game.Scene()->AddChild<Truck>(fromPool).Get(), object);  // not before the frame ends
    game.Frame();
    EXPECT_FALSE(link);

    truck = game.Scene()->AddComponent<Truck>(fromPool);
    EXPECT_EQ(truck.Get(), object);
    // Reuse does not reset the fields of the entity, so trips still has the 3 of the former life.
    // Only the new InstanceId tells the lives apart, which keeps the old link empty.
    EXPECT_EQ(truck->trips, 3);
    EXPECT_TRUE(truck->IsFromPool() && truck->IsComponent() && truck->InstanceId() != life);
    EXPECT_FALSE(link);

    truck->Dispose();  // and is still held
    game.Frame();
    EXPECT_NE(game.Scene()->AddChild<Truck>(fromPool), truck);
}

TEST(MultiMap, KeepsItsKeysInOrderAndDropsEmptyOnes) {
    MultiMap<int, int> map;
    for (int key : {5, 1, 3, 1}) map.Add(key, key * 10);
    std::vector<int> keys;
    for (const auto& [key, _] : map) keys.push_back(key);
    EXPECT_EQ(keys, (std::vector{1, 3, 5}));
    EXPECT_EQ(map.GetAll(1), (std::vector{10, 10}));
    // Each Remove takes one of the two equal values, and the key goes with the last.
    EXPECT_TRUE(map.Remove(1, 10) && map.Contains(1, 10) && map.Remove(1, 10));
    EXPECT_FALSE(map.Remove(1, 10) || map.contains(1));
    EXPECT_EQ(map.GetOne(1), 0);
    // Reading a missing key yields one shared empty list and adds no key, so the size stays 2 for
    // keys 3 and 5.
    EXPECT_EQ(&map[1], &map[2]);
    EXPECT_EQ(map.size(), 2);

    UnOrderMultiMap<int, int> unordered;
    unordered.Add(1, 2);
    EXPECT_TRUE(unordered[1] && !unordered[2]);

    UnOrderMultiMapSet<char, int> sets;
    for (auto [key, value] : {std::pair('a', 1), {'a', 2}, {'a', 2}, {'b', 3}}) sets.Add(key, value);
    EXPECT_EQ(sets.Count(), 3);
    EXPECT_EQ(sets.GetDictionary().size(), 2);
    EXPECT_TRUE(sets.Remove('b', 3) && sets['b'].empty() && sets.Contains('a', 2));
    EXPECT_FALSE(sets.Remove('b', 3));
    EXPECT_EQ(sets.erase('a'), 1);  // a whole key
    EXPECT_EQ(sets.Count(), 0);
}

}  // namespace Corvane::PoolTest
