#include "features/store/store.h"
#include "features/store/vehicle_speed_up.h"
#include "model/production/speed_road.h"
#include "model/world/production_line.h"
#include "ui/overlays.h"
#include "ui/side/camera_tips.h"
#include "ui/side/vehicle_speed_up.h"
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
    SpeedRoadSystem::AdUnlock(*ProducerHelper::GetCanUnlockSpeedRoad(*world));
    Tell(tip, OverlayCall::Refresh);
    EXPECT_FALSE(IsShown(tip));
}

TEST_F(OverlayTest, ATipShowsTheNextLineOnceItsFirstWorkshopCanBeBought) {
    auto tip = Show<ESNewProductionLineUnlockInfo>("widgets/new_line_info", *game.Scene());
    WorldSystem::UnlockAllProductionLine(*world);
    NumericHelper::AddCurrency(ProducerSystem::GetUnlockCost(*Get(4)));
    Host::Node place = Get(4)->AddComponent<ProducerView>()->templateObjTransform = Host::Node::Make("Workshop");
    place.SetWorldPosition({0, 100});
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

struct SpeedUp : OverlayTest {
    float Needle() { return button->E_AccelerateFlameImage.GetNode().LocalAngle(); }
    bool Breathes() { return button->uiTransform.FindDeep("E_BackLight").IsActiveSelf(); }
    void SetFreeTime(std::int64_t milliseconds) {  // which doesn't pass here
        offer->actionTimer->hasTimer = milliseconds > 0;
        offer->actionTimer->restTime = milliseconds;
        Tell(button, OverlayCall::Refresh);
    }
    void Buy() {
        offer->hasBuy = true;
        Tell(button, OverlayCall::Refresh);
    }

    Ref<VehicleSpeedUpComponent> offer =
        game.Scene()->AddComponent<InGameStoreComponent>()->GetComponent<VehicleSpeedUpComponent>();
    Ref<ESVehicleSpeedUpBtn> button = Show<ESVehicleSpeedUpBtn>("widgets/vehicle_speed_up_btn", *game.Scene());
};

TEST_F(SpeedUp, LastsWhileTheGaugeIsHeld) {
    EXPECT_FALSE(IsShown(button));
    SetFreeTime(90'500);
    Advance(20);
    EXPECT_TRUE(IsShown(button));
    EXPECT_EQ(button->esTimeText->E_TimeTextRichTextPanel->Text(), "01:30");

    button->hold->OnPointerDown();
    EXPECT_TRUE(offer->isSpeedUp);
    Advance(700);
    EXPECT_EQ(Needle(), -115);
    button->hold->OnPointerUp();
    EXPECT_FALSE(offer->isSpeedUp);
    Advance(900);
    EXPECT_EQ(Needle(), 115);

    button->hold->OnPointerDown();
    SetFreeTime(0);
    EXPECT_FALSE(offer->isSpeedUp || IsShown(button));
    Buy();
    EXPECT_TRUE(IsShown(button) && IsShown(button->EG_BuyRectTransform));
}

TEST_F(SpeedUp, InvitesWhoForgetsIt) {
    Buy();
    Advance(14'000);
    button->hold->OnPointerDown();
    Advance(2'000);
    EXPECT_FALSE(Breathes());
    button->hold->OnPointerUp();
    Advance(15'100);
    EXPECT_TRUE(Breathes());
}

}  // namespace
}  // namespace Corvane
