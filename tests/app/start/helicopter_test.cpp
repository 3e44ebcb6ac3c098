/*
 * Plays the helicopter's visit from flight to reward, and the crate that one of its offers leaves
 * behind. Open starts the game without the guide and activates the feature; a test then brings the
 * helicopter in, fixes the first offer and lets TakeFirst click through the windows.
 */
#include "app/start/game_test.h"
#include "features/flying_objects/air_drop.h"
#include "features/flying_objects/flying_object_group.h"
#include "model/economy/numeric_helper.h"
#include "model/world/world.h"
#include "screens/flying_objects/crate.h"
#include "screens/flying_objects/gift.h"
#include "view/flying_objects/flying_object_view.h"

namespace Corvane {

struct HelicopterTest : GameTest {
    // These helpers look everything up anew at each call, so they stay right after End and Start
    // have replaced the scene.
    static FlyingObjectComponent& Component() {
        return *FlyingObjectHelper::GetComponent(*WorldHelper::GetCurrent(Scene()));
    }
    static FlyingObjectGroup& Group() { return *Component().groupChildDict.All().front(); }
    static AirDrop& Crate() { return *Component().GetComponent<AirDropComponent>()->childDict.All().front(); }
    static bool IsOpen(std::string_view window) { return UIComponentSystem::IsWindowInVisible(window); }
    static void ClickOn(Host::Node node, const std::string& button) {
        Host::Need(node.FindDeep(button)).Get<Host::Button>()->Click();
    }
    static void ClickHelicopter() {
        ClickOn(Group().GetComponent<FlyingObjectGroupView>()->helicopterView->templateObjTransform, "E_Btn");
    }
    // The first offer becomes what the test is about.
    static void Offer(int kindId, int bonusId) {
        FlyingObjectRewardItemSystem::Reset(*Group().list.front(), {kindId, bonusId});
    }
    // A failed ASSERT leaves only this method, not the test that called it. The pauses let the
    // windows open and close: the gift must be gone and the reward shown before the last click.
    void TakeFirst() {
        ClickHelicopter();
        Advance(1'500);
        ASSERT_TRUE(IsOpen(NameOf<UIFlyingObjectGift>()));
        ClickOn(Shown("ES_FlyingObject_1"), "E_GetButton");
        Advance(1'000);
        ASSERT_FALSE(IsOpen(NameOf<UIFlyingObjectGift>()));
        ASSERT_TRUE(IsOpen(NameOf<UIGetRewardFlyingObject>()));
        UIComponentSystem::GetWindow<UIGetRewardFlyingObject>()->esGetBtn->button->Click();
    }
    void Open() {
        Start();
        SkipGuide();
        FlyingObjectComponentSystem::Activate(Component(), 5, 5);
    }
};

TEST_F(HelicopterTest, FliesInWaitsAndLeavesOnceThePlayerHasChosen) {
    Open();
    // This starts the flight, so the helicopter is not on the apron yet; 15 seconds are enough for
    // it to land. The other tests use SkipReappear and need not wait.
    FlyingObjectGroupSystem::FinishReappear(Group(), false);
    EXPECT_FALSE(Group().onApron);
    Advance(15'000);
    EXPECT_TRUE(Group().onApron);
    Offer(6, 9);
    TakeFirst();
    EXPECT_EQ(NumericHelper::GetGem(), 3);
    EXPECT_FALSE(Group().hasInfo);
    Advance(20'000);
    auto pad = Group().GetComponent<FlyingObjectGroupView>();
    // Either the link is empty or the entity is disposed; both mean that it has left.
    EXPECT_TRUE(!pad->helicopterView || pad->helicopterView->IsDisposed());
}

TEST_F(HelicopterTest, SetsOutAgainAfterARestart) {
    Open();
    FlyingObjectGroupSystem::SkipReappear(Group());
    End();
    Start();
    // The visit itself is not kept over a restart. A timer for the next one runs instead.
    ASSERT_FALSE(Group().hasInfo);
    EXPECT_TRUE(FlyingObjectGroupSystem::HasReappearTimer(Group()));
}

TEST_F(HelicopterTest, ACrateIsThereUntilItIsOpenedWhateverHappensBetween) {
    Open();
    FlyingObjectGroupSystem::SkipReappear(Group());
    Offer(8, 12);
    TakeFirst();
    // Choosing this offer fills the crate; its content is paid only when the crate is opened.
    ASSERT_FALSE(Crate().isEmpty);
    Advance(2'000);
    End();
    // Ten minutes pass while the game is not running, and the crate must still be ready after
    // them.
    clock.milliseconds += 600'000;
    Start();
    ASSERT_TRUE(AirDropSystem::IsReady(Crate()));
    ClickOn(Crate().GetComponent<AirDropView>()->templateObjTransform.FindDeep("ES_GetBtn"), "E_GetButton");
    EXPECT_TRUE(Crate().isEmpty);
    EXPECT_EQ(NumericHelper::GetGem(), 5);
    EXPECT_EQ(NumericHelper::GetCoin(), 15);
}

}  // namespace Corvane
