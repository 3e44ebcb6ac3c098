/*
 * Checks how a skeleton view plays clips, changes skins and fades between them. The fixture writes
 * pictures and a clip file, builds a visitor with a sprite for each part and loads the component
 * on it. Pass moves the tweens on by a chosen time, so a test can stop halfway through a fade and
 * look at the colours.
 */
#include "view/skeleton/skel_view_component.h"

#include "host/scene/tween.h"
#include "host/scene_fixture.h"

using namespace Corvane;

namespace {

struct SkelViewTest : Host::SceneTest {
    SkelViewTest() {
        for (const char* picture : {"coat", "cape", "hat"}) WritePicture(picture, 10, 10);
        Write("clips/visitor.yaml", R"(
mix: 0.2
skins:
  coat: {Body: coat}
  cape: {Body: cape}
  hat: {Head: hat}
clips:
  walk: {seconds: 1.5, parts: {Legs: {turn: {0: 0, 1.5: 90}}}}
)");
        // The names must equal the part names in the clip file above.
        for (const char* part : {"Body", "Head", "Legs"}) Host::Node::Make(part, root).Add<Host::SpriteRenderer>();
        auto skeleton = root.Add<Host::Skeleton>();
        skeleton->clips = Host::Assets::Load<Host::ClipSet>("clips/visitor");
        SkelViewComponentSystem::Load(visitor, root);
    }
    std::string Wears(const char* part) {
        auto picture = root.Find(part).Get<Host::SpriteRenderer>()->picture;
        return picture ? picture->Name() : "";
    }
    float Alpha(const char* part) { return root.Find(part).Get<Host::SpriteRenderer>()->color.a; }
    void Pass(float seconds) {
        clock.frameDelta = seconds;
        Host::Tween::Step();
    }

    Host::Node root = Host::Node::Make("Visitor");
    SkelViewComponent visitor;
};

TEST_F(SkelViewTest, PlaysWhatThereIs) {
    using namespace SkelViewComponentSystem;
    EXPECT_EQ(PlayAnim(visitor, "walk", 2, true), 0.75f);
    EXPECT_EQ(PlayAnim(visitor, "fly", 1, true), 0);
    // 1.5 s at speed 2 are 0.75 s, and the unknown clip did not change that.
    EXPECT_EQ(GetAnimDuration(visitor, "walk"), 0.75f);
    EXPECT_EQ(GetAnimTime(visitor), 0.2f);
    BoneRotate(visitor, "Head", 30);
    SetSlotActive(visitor, "Body", false);
    BoneRotate(visitor, "Tail", 30);
    SetSlotActive(visitor, "Tail", false);
    EXPECT_FALSE(FindBone(visitor, "Tail"));
    EXPECT_EQ(root.Find("Head").LocalAngle(), 30);
    EXPECT_EQ(Alpha("Body"), 0);

    SkelViewComponent none;
    EXPECT_EQ(PlayAnim(none, "walk", 1, true), 0);
    SkelViewHelper::ChangeSkin(none, {"coat"});
}

TEST_F(SkelViewTest, WearsSeveralSkins) {
    // Later skins win, so cape replaces coat on the body. Empty and unknown names are passed over.
    SkelViewHelper::ChangeSkin(visitor, {"coat", "", "hat", "unknown", "cape"});
    EXPECT_EQ(Wears("Body"), "cape");
    EXPECT_EQ(Wears("Head"), "hat");
    SkelViewHelper::ChangeSkin(visitor, {"coat"});
    EXPECT_EQ(Wears("Head"), "");
}

TEST_F(SkelViewTest, AFadeGoesOnWhereTheLastOneStopped) {
    auto fadeTo = [&](float alpha) {
        SkelViewHelper::ChangeSkinWithAlphaControl(visitor, {"coat", "hat"}, {"hat", "cape"}, 1, alpha, 1);
    };
    fadeTo(0);
    Pass(0.5f);
    EXPECT_NEAR(Alpha("Body"), 0.5f, 1e-3);
    EXPECT_EQ(Alpha("Head"), 1);
    // The new fade starts from the 0.5 that was reached, and half of its way down is 0.25. Legs
    // belong to no skin and fade as well, while the hat, worn before and after, stays at 1.
    fadeTo(0);
    Pass(0.5f);
    EXPECT_NEAR(Alpha("Legs"), 0.25f, 1e-3);
    Pass(1);
    // The last fade had come to its end, so this one starts from 1 again.
    fadeTo(0);
    Pass(0.5f);
    EXPECT_NEAR(Alpha("Body"), 0.5f, 1e-3);
    // A plain change ends the fade: alpha is back at 1 and stays there as time passes.
    SkelViewHelper::ChangeSkin(visitor, {"coat"});
    Pass(0.5f);
    EXPECT_EQ(Alpha("Body"), 1);
}

}  // namespace
