/*
 * Saves a component with its children, disposes the original, and attaches the loaded copy to the
 * same scene. The tree must return with its ids and values, and saving it again must give the same
 * bytes.
 */
#include "framework/fixture.h"
#include "framework/serialize/parcel_helper.h"
#include "framework/serialize/test_types.h"

using namespace Corvane;
using namespace Corvane::SaveTest;

TEST(Load, BringsTheTreeBackAndDropsWhatLeftIt) {
    RunningGame game({.listTypes = SaveTest::ListTypes});

    auto save = game.Scene()->AddChild<Save>();
    save->entities.Add(game.Scene()->AddComponent<TurntableComponent>());
    auto wheel = game.Scene()->GetComponent<TurntableComponent>();
    wheel->dailyTimes = 2;
    auto kept = wheel->AddChild<CargoHub>();
    kept->configId = 7;
    kept->AddComponent<WrapFeatureComponent>()->active = true;
    // Disposed before saving, so this hub must be missing from the bytes and ChildCount must be 1.
    wheel->AddChild<CargoHub>()->Dispose();
    auto bytes = ParcelHelper::Serialize(*save);
    // Clears the scene of the original, so that GetComponent below can find only the loaded wheel.
    wheel->Dispose();

    auto loaded = ParcelHelper::Deserialize<Save>(bytes);
    ASSERT_EQ(loaded->entities.Count(), 1u);
    game.Scene()->AddComponent(*loaded->entities.begin());

    auto wheelAgain = game.Scene()->GetComponent<TurntableComponent>();
    EXPECT_EQ(wheelAgain->dailyTimes, 2);
    EXPECT_EQ(wheelAgain->ChildCount(), 1u);
    auto hub = wheelAgain->GetChild<CargoHub>(kept->Id);
    ASSERT_TRUE(hub);
    EXPECT_EQ(hub->configId, 7);
    EXPECT_TRUE(hub->GetComponent<WrapFeatureComponent>()->active);
    EXPECT_EQ(ParcelHelper::Serialize(*loaded), bytes);
}
