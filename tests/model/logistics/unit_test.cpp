/*
 * Checks how units are created, found by id and removed, that a reused unit shows no trace of its
 * former life, and that rotations made from a direction stay upright.
 */
#include "model/logistics/unit.h"

#include "model/fixture.h"

using namespace Corvane;

namespace {

TEST(Unit, IsFoundByIdUntilItIsRemoved) {
    TestTables tables;
    ModelGame game;
    auto unit = UnitFactory::CreateUnit(*game.Scene(), {.configId = 7, .unitType = UnitType::Engineer});
    EXPECT_EQ(unit->ConfigId(), 7);
    EXPECT_EQ(unit->unitType, UnitType::Engineer);
    EXPECT_EQ(UnitHelper::Get(*game.Scene(), unit->Id), unit);
    // No unit has this id; such a call is allowed.
    UnitHelper::Remove(*game.Scene(), 12345);
    UnitHelper::Remove(*game.Scene(), unit->Id);
    EXPECT_TRUE(unit->IsDisposed());
    EXPECT_FALSE(UnitHelper::Get(*game.Scene(), unit->Id));

    // Leaves a mark on the removed unit, which would show if it were reused without being cleared.
    unit->position = {1, 2, 3};
    const Unit* old = unit.Get();
    // Lets go of the last reference here, so that nothing holds the unit when the frame runs.
    unit = nullptr;
    game.Frame();
    unit = UnitHelper::CreateUnit(*game.Scene(), {.configId = 8});
    EXPECT_EQ(unit.Get(), old);  // out of the pool, as if it were new
    EXPECT_EQ(unit->ConfigId(), 8);
    // No type was asked for, so this is the default and not the Engineer of before.
    EXPECT_EQ(unit->unitType, UnitType::Producer);
    EXPECT_EQ(unit->position, Host::Vec3());
}

TEST(Unit, LooksAlongADirectionWithoutLeaning) {
    // All have length 1 and are passed three times as long, so Look has to normalize them.
    // Straight up is the special case: no sideways axis follows from it and the world's up.
    for (Host::Vec3 direction : {Host::Vec3(0, 0, 1), {1, 0, 0}, {0, 0, -1}, {0, 1, 0}, {0.6f, -0.48f, 0.64f}}) {
        Unit unit;
        unit.rotation = Rotation::Look(direction * 3);
        EXPECT_LT((unit.Forward() - direction).Length(), 1e-6f);
        EXPECT_NEAR(unit.Right().y, 0, 1e-6f);
        EXPECT_GT(unit.Up().y, -1e-6f);
    }
}

}  // namespace
