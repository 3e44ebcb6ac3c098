/*
 * Steps the application by hand and checks what time does to the clock, to tweens and to
 * particles. Run turns seconds into frames of 0.02 s, and the tests look at nodes and components
 * between runs. The application's state is static, so the fixture resets it after each test.
 */
#include "host/scene/application.h"

#include "host/scene/tween.h"
#include "host/scene_fixture.h"

using namespace Host;

namespace {

class ApplicationTest : public SceneTest {
protected:
    ~ApplicationTest() override { Application::Reset(); }
    void Run(float seconds) {
        // Rounding keeps float error from costing a frame: 0.98 s is 49 steps.
        for (int i = 0; i < std::lround(seconds * 50); ++i) Application::Step(0.02f);
    }
};

}  // namespace

TEST_F(ApplicationTest, BackgroundTimeNeverArrivesAsOneFrame) {
    Application::Step(0.02f);
    Application::Step(30);
    EXPECT_FLOAT_EQ(clock.unscaledFrameDelta, 0.1f);
    Application::SetFocus(false);
    // Set to 0 by hand to show that a step without focus leaves the clock alone.
    clock.unscaledFrameDelta = 0;
    Application::Step(5);
    EXPECT_EQ(clock.unscaledFrameDelta, 0);
    Application::SetFocus(true);
    Application::Step(5);
    // The first step after focus returns counts as one ordinary frame, however long the time away
    // was.
    EXPECT_FLOAT_EQ(clock.unscaledFrameDelta, 1.0f / 60);
    Application::SetTimeScale(0);
    Application::Step(0.02f);
    EXPECT_EQ(clock.frameDelta, 0);
    EXPECT_FLOAT_EQ(clock.unscaledFrameDelta, 0.02f);
}

TEST_F(ApplicationTest, TweensReachTheirEndsAndTellOnce) {
    Node node = Node::Make("Node");
    auto image = node.Add<Image>();
    int completed = 0;
    LocalMoveTo(node, {10, 0}, 1).SetEase(Ease::Linear).OnCompleted([&] { ++completed; });
    FillTo(image, 0, 1).SetEase(Ease::Linear).SetDelay(0.5f);
    Run(0.5f);
    // The node moves 0.2 a frame, so this allows for two frames. The fill has only just used up
    // its delay and is still at 1.
    EXPECT_NEAR(node.LocalPosition().x, 5, 0.4f);
    EXPECT_EQ(image->fillAmount, 1);
    Run(1.1f);
    EXPECT_EQ(node.LocalPosition().x, 10);
    EXPECT_EQ(image->fillAmount, 0);
    EXPECT_EQ(completed, 1);
}

TEST_F(ApplicationTest, KillingTweensIsByTargetWithOrWithoutTheEnd) {
    Node node = Node::Make("Node");
    auto image = node.Add<Image>();
    int completed = 0;
    auto count = [&] { ++completed; };
    Tween fade = FadeTo(image, 0, 1).OnCompleted(count);
    LocalMoveTo(node, {2, 2}, 1).OnCompleted(count);
    Run(0.5f);
    // Stops the move where it is, without its callback. The fade has the image as its target, not
    // the node, so it goes on.
    Tween::KillAll(node);
    float x = node.LocalPosition().x;
    Run(0.1f);
    EXPECT_EQ(node.LocalPosition().x, x);
    EXPECT_EQ(completed, 0);
    Tween::KillAll(image, true);
    EXPECT_EQ(image->color.a, 0);
    EXPECT_EQ(completed, 1);
    // The fade has already ended, so killing it again must not count a second time.
    fade.Kill(true);
    EXPECT_EQ(completed, 1);

    PunchScale(node, 0.3f, 0.3f, 1);
    FadeTo(image, 1, 0.1f).OnCompleted(count);
    // Tweens whose target is gone end quietly, with no callback and no error.
    node.Destroy();
    Run(0.5f);
    EXPECT_EQ(completed, 1);
    EXPECT_TRUE(errors.empty());
}

TEST_F(ApplicationTest, TurnsTheShortWayAndSpinsTheWholeWay) {
    Node node = Node::Make("Node");
    node.SetLocalAngle(350);
    TurnTo(node, 10, 0.1f);
    Run(0.2f);
    // From 350 the short way to 10 is 20 forwards. The angle isn't brought back below 360, so it
    // reads 370, and SpinTo then goes all the way from there to 1800.
    EXPECT_EQ(node.LocalAngle(), 370);
    SpinTo(node, 1800, 0.1f);
    Run(0.2f);
    EXPECT_EQ(node.LocalAngle(), 1800);
}

TEST_F(ApplicationTest, ParticlesFlyToTheirAttractorAndEnd) {
    Node star = Node::Make("Star"), bar = Node::Make("Bar");
    bar.SetWorldPosition({0, 10});
    // The burst starts when the node becomes active, so count, speed and attractor have to be set
    // before.
    star.SetActive(false);
    auto particles = star.Add<ParticleSystem>();
    particles->count = 5;
    particles->speed = {3, 5};
    particles->attractor = bar;
    star.SetActive(true);
    EXPECT_EQ(particles->Now().size(), 5u);
    Run(0.98f);
    for (const auto& particle : particles->Now()) EXPECT_NEAR(particle.position.y, 10, 1);
    Run(0.1f);
    EXPECT_FALSE(particles->IsPlaying());
}
