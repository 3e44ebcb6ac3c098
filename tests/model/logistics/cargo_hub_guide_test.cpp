/*
 * Checks a guide that moves the camera to a hub and then holds it there. Two event handlers are
 * under test; the camera is replaced by seams that record the hub and the lock, and the move lasts
 * until a test completes arrival.
 */
#include "model/logistics/cargo_hub_guide.h"

#include "model/economy_game.h"

using namespace Corvane;

namespace {

// World 2 has producer 4 and hub 3.
struct CargoHubGuideTest : EconomyTest {
    CargoHubGuideTest()
        : EconomyTest([](EventTable& events) {
              events.On<ProducerManualAvailableEvent, ProducerManualAvailableEventGuideCargohubUnlock>();
              events.On<HideWorldEvent, HideWorldEventCargoHubCheck>();
          }) {
        Seams().moveCameraToHubUnlock = [this](Ref<CargoHub> hub) {
            seen.push_back(hub->configId);
            // The guide stays suspended here, so a test can open the hub or hide the world while
            // the camera is still on its way.
            return arrival.Wait();
        };
        Seams().letCameraMove = [this](bool canMove) { isCameraFree = canMove; };
    }

    std::vector<int> seen;
    Host::TaskSource<bool> arrival;
    bool isCameraFree = true;
};

TEST_F(CargoHubGuideTest, HoldsTheCameraAtTheFirstHubOfALaterWorld) {
    Start(1);
    EXPECT_TRUE(seen.empty());
    WorldSystem::Show(WorldOf(2));
    Start(4);
    EXPECT_EQ(seen, std::vector{3});
    EXPECT_TRUE(isCameraFree);
    arrival.Complete(true);
    EXPECT_FALSE(isCameraFree);

    WorldSystem::Hide(WorldOf(2));
    EXPECT_TRUE(isCameraFree);
    // Set by hand, as hiding the world has already freed the camera; otherwise the effect of
    // opening the hub could not be seen.
    isCameraFree = false;
    Open(3);
    EXPECT_TRUE(isCameraFree);
}

TEST_F(CargoHubGuideTest, LeavesTheCameraFreeWhenThePlayerWasFaster) {
    WorldSystem::Show(WorldOf(2));
    Start(4);
    Open(3);
    // The arrival comes after the hub was opened, and must not lock the camera any more.
    arrival.Complete(true);
    EXPECT_TRUE(isCameraFree);
}

TEST_F(CargoHubGuideTest, LeavesTheCameraFreeInAnotherWorld) {
    WorldSystem::Show(WorldOf(2));
    Start(4);
    WorldSystem::Hide(WorldOf(2));
    arrival.Complete(true);
    EXPECT_TRUE(isCameraFree);
}

}  // namespace
