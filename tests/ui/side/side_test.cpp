/*
 * Checks when the tips at the side of the screen appear: one for the next speed road, one for the
 * first workshop of the next line. State is changed in the model, and Refresh is then sent through
 * Tell before the tip is read.
 */
#include "model/production/speed_road.h"
#include "model/world/production_line.h"
#include "ui/overlays.h"
#include "ui/side/camera_tips.h"
#include "view/producer/producer_view.h"

namespace Corvane {
namespace {

TEST_F(OverlayTest, ATipShowsTheNextRoadThatCanBeBought) {
    auto tip = Show<ESSpeedRoadTipBtn>("kit/side_btn", *game.Scene());
    WorldSystem::UnlockAllProductionLine(*world);
    StartWorking(1);
    Tell(tip, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(tip));
    SetLevel(Get(1), 5);
    Tell(tip, OverlayCall::Refresh);
    EXPECT_TRUE(IsShown(tip));
    // A road can be had only since level 5, so the result may be used without a check. Once it is
    // bought, no other follows yet.
    SpeedRoadSystem::AdUnlock(*ProducerHelper::GetCanUnlockSpeedRoad(*world));
    Tell(tip, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(tip));
}

TEST_F(OverlayTest, ATipShowsTheNextLineOnceItsFirstWorkshopCanBeBought) {
    auto tip = Show<ESNewProductionLineUnlockInfo>("widgets/new_line_info", *game.Scene());
    WorldSystem::UnlockAllProductionLine(*world);
    // The money for workshop 4 is there from the start, so only the workshops before it hold the
    // tip back.
    NumericHelper::AddCurrency(ProducerSystem::GetUnlockCost(*Get(4)));
    Host::Node place = Get(4)->AddComponent<ProducerView>()->templateObjTransform = Host::Node::Make("Workshop");
    place.SetWorldPosition({0, 100});
    // Looks before each start: with none, one or two workshops at work the tip stays away, and the
    // third brings it.
    for (int id : {1, 2, 3}) {
        Tell(tip, OverlayCall::Refresh);
        EXPECT_FALSE(IsShown(tip));
        StartWorking(id);
    }
    Tell(tip, OverlayCall::Refresh);
    EXPECT_TRUE(IsShown(tip));

    tip->button->Click();
    Tell(tip, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(tip)) << "the camera is on its way";
    Host::Vec3 away = place.WorldPosition();
    place.SetWorldPosition(Host::Camera::Main()->GetNode().WorldPosition());
    Tell(tip, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(tip)) << "it would cover the workshop";
    place.SetWorldPosition(away);
    Tell(tip, OverlayCall::Refresh);
    EXPECT_TRUE(IsShown(tip));

    EXPECT_TRUE(NumericHelper::CostCurrency(ProducerSystem::GetUnlockCost(*Get(4))));
    Tell(tip, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(tip));
}

}  // namespace
}  // namespace Corvane
