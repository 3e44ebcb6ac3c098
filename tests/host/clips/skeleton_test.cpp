/*
 * Plays clips written in YAML on a small tree of nodes and checks angles, places, visibility and
 * events. The fixture builds the tree, loads the clips and writes events and finished clips into
 * one string, heard, so that their order can be compared. Pass sets the length of a frame and
 * steps the skeleton directly, without running the scene.
 */
#include "host/clips/skeleton.h"

#include <gmock/gmock.h>

#include "host/scene_fixture.h"

using namespace Host;

namespace {

class SkeletonTest : public SceneTest {
protected:
    SkeletonTest() {
        WritePicture("hat", 10, 10);
        Write("clips/baker.yaml", R"(
skins:
  baker: {Arm: hat}
clips:
  work:
    seconds: 1.5
    parts:
      Arm: {turn: {0: 0, 1: 90}, move: {0: [0, 0], 1.5: [3, 0]}}
    events: {0: start, 1: knock}
  sleep:
    seconds: 1
    parts: {Eyes: {shown: {0: false, 0.5: true}}}
)");
        body = Node::Make("Body");
        // Arm is not a direct child of Body; clips and skins find it by name all the same.
        arm = Node::Make("Arm", Node::Make("Shoulder", body));
        arm.SetLocalPosition({1, 1});
        arm.Add<SpriteRenderer>();
        eyes = Node::Make("Eyes", body);
        skeleton = body.Add<Skeleton>();
        skeleton->clips = Assets::Load<ClipSet>("clips/baker");
        skeleton->happened.Add([this](const std::string& event) { heard += event + " "; });
        // The exclamation mark tells the end of a clip from an event.
        skeleton->completed.Add([this](const std::string& clip) { heard += clip + "! "; });
    }
    void Pass(float seconds) {
        clock.frameDelta = seconds;
        skeleton->OnFrame();
    }

    Node body, arm, eyes;
    Part<Skeleton> skeleton;
    std::string heard;
};

}  // namespace

TEST_F(SkeletonTest, MovesItsPartsAndTellsEvents) {
    EXPECT_EQ(skeleton->PlayAnim("work", false), 1.5f);
    Pass(0.5f);
    // Half way between 0 at 0 s and 90 at 1 s.
    EXPECT_NEAR(arm.LocalAngle(), 45, 1e-3);
    Pass(0.75f);
    // 1.25 s are over now, past the knock at 1 but short of the end at 1.5.
    EXPECT_EQ(heard, "start knock ");
    Pass(9);
    EXPECT_EQ(heard, "start knock work! ");
    // A clip moves a part relative to where the template put it: 1 and the full 3 make 4. After
    // the end the last pose stays, and the end is told once.
    ExpectNear(arm.LocalPosition(), {4, 1});
    Pass(1);
    EXPECT_EQ(heard, "start knock work! ");
}

TEST_F(SkeletonTest, LoopsAndStartsOver) {
    skeleton->timeScale = 2;
    // At double speed the 1.5 s take 0.75, and the length returned already counts that in.
    EXPECT_EQ(skeleton->PlayAnim("work", true), 0.75f);
    Pass(0.75f);
    // Reaching the end exactly begins the next round, so start comes again; a looping clip does
    // not report an end.
    EXPECT_EQ(heard, "start knock start ");
    EXPECT_NEAR(arm.LocalAngle(), 0, 1e-3);
}

TEST_F(SkeletonTest, AMissingClipChangesNothing) {
    skeleton->PlayAnim("work", true);
    EXPECT_EQ(skeleton->PlayAnim("fly", true), 0);
    EXPECT_EQ(skeleton->Current(), "work");
    EXPECT_FALSE(skeleton->Has("fly"));
}

TEST_F(SkeletonTest, TheNextClipFindsTheTemplateAsItWas) {
    skeleton->PlayAnim("sleep", true);
    EXPECT_FALSE(eyes.IsActiveSelf());
    Pass(0.6f);
    EXPECT_TRUE(eyes.IsActiveSelf());
    skeleton->PlayAnim("sleep", true);
    skeleton->SetMix("sleep", "work", 1);
    skeleton->PlayAnim("work", true);
    // Playing sleep again hid the eyes. The work clip says nothing about them, so they return to
    // the template's state at once, in spite of the mix of one second.
    EXPECT_TRUE(eyes.IsActiveSelf());
}

TEST_F(SkeletonTest, PassesSoftlyBetweenClips) {
    skeleton->PlayAnim("work", false);
    Pass(1);
    skeleton->SetMix("work", "sleep", 1);
    skeleton->PlayAnim("sleep", true);
    EXPECT_NEAR(arm.LocalAngle(), 90, 1e-3);
    Pass(0.5f);
    // The sleep clip does not turn the arm, so the mix leads from 90 back to the template's 0 and
    // is half way after 0.5 s.
    EXPECT_NEAR(arm.LocalAngle(), 45, 1e-3);
    Pass(0.6f);
    EXPECT_NEAR(arm.LocalAngle(), 0, 1e-3);
}

TEST_F(SkeletonTest, SkinsDressItsParts) {
    EXPECT_EQ(skeleton->Skins(), std::vector<std::string>{"baker"});
    skeleton->SetSkin("baker");
    EXPECT_EQ(arm.Get<SpriteRenderer>()->picture->Name(), "hat");
    skeleton->SetPartAlpha("Arm", 0);
    // No part has this name, and that is no failure.
    skeleton->SetPartAlpha("Tail", 0);
    EXPECT_EQ(arm.Get<SpriteRenderer>()->color.a, 0);
    skeleton->SetSkin("unknown");
    // An unknown skin takes the picture away; the old one does not stay.
    EXPECT_FALSE(arm.Get<SpriteRenderer>()->picture);
}

TEST_F(SkeletonTest, MistakesNameTheirPlace) {
    Write("clips/bad.yaml", "clips:\n  run:\n    seconds: 1\n    parts:\n      Leg: {turn: {2: 5}}\n");
    try {
        Assets::Load<ClipSet>("clips/bad");
        FAIL();
    } catch (const Failure& failure) {
        EXPECT_THAT(failure.what(), testing::HasSubstr("clips/bad.yaml:5"));
    }
}
