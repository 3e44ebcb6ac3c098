/*
 * Moves the camera with simulated fingers, the wheel and direct calls, then checks its position
 * and size after enough frames for it to settle. The fixture starts each test at the origin with
 * size 10 and fixed limits. Dragging pulls the map, so the camera goes the opposite way. Fingers
 * and screen size are global state that a test has to leave as it found them.
 */
#include <cmath>
#include <limits>

#include "host/input/input.h"
#include "host/scene/application.h"
#include "view/camera/camera_helper.h"
#include "view/view_game.h"

using namespace Corvane;
using Host::Input;
using Host::Vec2;
using Host::Vec3;

namespace {

struct CameraTest : ViewTest {
    CameraTest() {
        // Limits x to -5..5, y to -20..20 and the size to 4..12; the clamped results below come
        // from these.
        CameraHelper::RefreshRange(-5, 5, -20, 20, 4, 12);
        CameraHelper::SetSpeed(20);
        CameraHelper::SetSize(10);
        CameraHelper::SetPosition({});
        Frames(1);
    }
    // Many tests end with a finger still down, which the next one would inherit.
    ~CameraTest() { Input::LiftAll(); }

    void Frames(int count) {
        for (int i = 0; i < count; ++i) Host::Application::Step(1 / 60.f);
    }
    // Over so many parts of the screen.
    void Drag(Vec2 way, int finger = 0) {
        Vec2 start = Host::Screen::Size() * 0.5f;
        Input::Press(finger, start);
        // The finger jumps there in a single move and stays down until it is lifted.
        Input::Move(finger, start + way * Host::Screen::Size());
    }
    void ExpectAt(Vec2 position) {
        // Two seconds, for the glide to run out.
        Frames(120);
        EXPECT_NEAR(CameraPosition().x, position.x, 0.02f);
        EXPECT_NEAR(CameraPosition().y, position.y, 0.02f);
    }
};

TEST_F(CameraTest, AFingerPullsTheMapAndItGlidesToAStop) {
    // At size 10 the screen is 20 units high, so half of it pulls the camera down by 10.
    Drag({0.1f, 0.5f});
    Frames(3);
    float y = CameraPosition().y;
    // After three frames it is under way but not there: it glides and does not jump.
    EXPECT_LT(y, -1);
    EXPECT_GT(y, -9);
    Input::LiftAll();
    ExpectAt({-2, -10});
    // Up by a fifth of 20 gives -10 + 4 = -6; sideways 18 units would lead to 16, so x stops at 5.
    Drag({-0.9f, -0.2f});
    ExpectAt({5, -6});  // no further than its range
}

TEST_F(CameraTest, AWideScreenShowsNothingBesideTheGround) {
    Vec2 phone = Host::Screen::Size();
    Host::Screen::SetSize({phone.y * 0.75f, phone.y});
    CameraHelper::RefreshRange(-1.7f, 1.7f, -10, 10, 8, 13.44f);
    CameraHelper::SetSize(13.44f);
    CameraHelper::SetPosition({1.7f, 0});
    Frames(60);
    // The size is half the height, and the width is 0.75 of the height. At 13.44 the half width
    // would be 10.08, past the 8 that may be seen, so the size has to come down; a half above 7
    // also means that the camera has left 1.7.
    float half = CameraHelper::GetCurSize() * 0.75f;
    EXPECT_LT(CameraPosition().x + half, 8);
    EXPECT_GT(half, 7);
    Host::Screen::SetSize(phone);
}

TEST_F(CameraTest, OnlyTheFirstFingerPansAndOnlyWhileItMay) {
    auto* windows = CameraViewComponent::Instance->GetComponent<CameraCanMoveComponent>().Get();
    // UIMain may stay open while the map is panned; UIShop blocks it.
    CameraCanMoveComponentSystem::AddOpenedUI(*windows, "UIMain");
    CameraCanMoveComponentSystem::AddOpenedUI(*windows, "UIShop");
    Drag({0, 0.1f});
    ExpectAt({});
    CameraCanMoveComponentSystem::RemoveOpenedUI(*windows, "UIShop");
    Vec2 middle = Host::Screen::Size() * 0.5f;
    Input::Move(0, middle);  // the drag starts here
    Input::Move(0, middle + Vec2{0, 0.1f} * Host::Screen::Size());
    ExpectAt({0, -2});
    Drag({0, 0.3f}, 1);
    ExpectAt({0, -2});
}

TEST_F(CameraTest, TwoFingersZoom) {
    struct {
        float from, to, frames;
        float size;
    } pinches[] = {{400, 500, 20, 8.5f}, {500, 400, 20, 10}, {100, 1300, 60, 4}, {1300, 100, 60, 12}};
    Vec2 middle = Host::Screen::Size() * 0.5f;
    for (const auto& pinch : pinches) {
        Input::Press(0, middle);
        Input::Press(1, middle + Vec2{pinch.from, 0});
        Frames(1);
        for (int i = 1; i <= pinch.frames; ++i) {
            Input::Move(1, middle + Vec2{Host::Lerp(pinch.from, pinch.to, i / pinch.frames), 0});
            Frames(1);
        }
        Frames(60);
        EXPECT_NEAR(CameraHelper::GetCurSize(), pinch.size, 0.05f);
        Input::LiftAll();
        Frames(1);
    }
    // True while there is a way to go, false once the size is already at its limit.
    EXPECT_TRUE(CameraHelper::MoveMinSize());
    Frames(120);
    EXPECT_EQ(CameraHelper::GetCurSize(), 4);
    EXPECT_FALSE(CameraHelper::MoveMinSize());
}

TEST_F(CameraTest, NothingZoomsBehindAWindow) {
    auto turnWheel = [&] {
        Input::Wheel(Host::Screen::Size() * 0.5f, 2);
        Frames(60);
    };
    auto* windows = CameraViewComponent::Instance->GetComponent<CameraCanMoveComponent>().Get();
    CameraCanMoveComponentSystem::AddOpenedUI(*windows, "UIShop");
    turnWheel();
    EXPECT_EQ(CameraHelper::GetCurSize(), 10);
    CameraCanMoveComponentSystem::RemoveOpenedUI(*windows, "UIShop");
    turnWheel();
    EXPECT_LT(CameraHelper::GetCurSize(), 10);
}

TEST_F(CameraTest, FollowsWhatMoves) {
    Host::Node van = Host::Node::Make("Van");
    van.SetWorldPosition({2, 7});
    CameraHelper::SetFollowTarget(van);
    ExpectAt({2, 7});
    // A drag does nothing while a target is followed; an empty node ends the following.
    Drag({0, 0.5f});
    ExpectAt({2, 7});
    CameraHelper::SetFollowTarget({});
    CameraHelper::MovePosition({0, 100});
    ExpectAt({0, 20});
}

TEST_F(CameraTest, ZoomsByWhatItSeesOrByItsAngleOrNotAtAll) {
    auto& lens = *CameraViewComponent::Instance->cameraControl;
    // One step adds 1 to the size, is ignored in Position mode, and in Fov mode the angle decides:
    // one radian, so 10 * tan(0.5), about 5.46.
    for (auto [mode, size] : {std::pair{CameraControl::ZoomMode::OrthoSize, 11.0f},
                              {CameraControl::ZoomMode::Position, 10},
                              {CameraControl::ZoomMode::Fov, 10 * std::tan(0.5f)}}) {
        CameraHelper::SetSize(10);
        lens.zoomMode = mode;
        lens.fovZoomSpeed = 1000;
        // Must be dropped: once in the size, a NaN would stay there through all later sums.
        lens.Zoom(std::numeric_limits<float>::quiet_NaN());
        lens.targetFov = 1 / Host::kRadiansPerDegree;
        if (mode != CameraControl::ZoomMode::Fov) lens.Zoom(1);
        Frames(30);
        EXPECT_NEAR(CameraHelper::GetCurSize(), size, 0.01f);
    }
    lens.zoomMode = CameraControl::ZoomMode::OrthoSize;
    EXPECT_TRUE(CameraHelper::MoveMaxSize());
    Frames(60);
    EXPECT_EQ(CameraHelper::GetCurSize(), 12);
    EXPECT_FALSE(CameraHelper::MoveMaxSize());
}

TEST_F(CameraTest, ATouchInTheQuietAreaMovesNothing) {
    auto& rig = *CameraViewComponent::Instance->mainCameraRootCameraMove;
    // Covers the middle of the screen, where Drag puts its finger down; an empty rectangle
    // switches the area off again.
    rig.bounds = {-1, -1, 2, 2};
    Drag({0, 0.1f});
    ExpectAt({});
    Input::LiftAll();
    rig.bounds = {};
    Drag({0, 0.1f});
    ExpectAt({0, -2});
    // Brings the camera back to the origin even with the finger still down.
    rig.SetOriginData();
    ExpectAt({});
}

TEST_F(CameraTest, ShowsThingsOnlyAtItsHeight) {
    Host::Node near = Host::Node::Make("Near"), far = Host::Node::Make("Far");
    // At size 10 the camera sees 10 units up and down, so from height 0 it misses 15, and from 15
    // it misses 0.
    far.SetWorldPosition({0, 15});
    for (Host::Node node : {near, far}) CameraHelper::AddToCameraDisplayObject(node);
    Frames(1);
    EXPECT_TRUE(near.IsActiveSelf());
    EXPECT_FALSE(far.IsActiveSelf());
    CameraHelper::SetPosition({0, 15});
    Frames(1);
    EXPECT_FALSE(near.IsActiveSelf());
    EXPECT_TRUE(far.IsActiveSelf());
}

}  // namespace
