/*
 * Plays loops, single sounds, music and workshop sounds and checks the outcome in the scene's
 * audio component, mainly by its count of sources and its table of running loops, keyed by sound
 * name. The fixture switches sound on first. Sounds from the catalogue and those of the workshops
 * need frames to pass before anything is heard.
 */
#include "host/scene/application.h"
#include "view/camera/camera_helper.h"
#include "view/producer/work_sounds.h"
#include "view/view_game.h"

using namespace Corvane;

namespace {

struct AudioViewTest : ViewTest {
    AudioViewTest() { Scene().GetComponent<SettingComponent>()->soundOn = true; }

    AudioViewComponent& Audio() { return *Scene().GetComponent<AudioViewComponent>(); }
    // Steps the application and the game by the same 50 ms, so Frames(40) is 2 s for both.
    void Frames(int count) {
        for (int i = 0; i < count; ++i) {
            Host::Application::Step(0.05f);
            game.Frame(50);
        }
    }
};

TEST_F(AudioViewTest, LoopsGoOnUntilTheyAreStopped) {
    using namespace AudioPlayerViewComponentSystem;
    auto player = Scene().AddComponent<AudioPlayerViewComponent>();
    Mute(*player);
    PlayLoopSound(*player, "saw");
    EXPECT_EQ(Audio().currentAudioCount, 0);
    UnMute(*player);
    PlayLoopSound(*player, "");
    PlayLoopSound(*player, "saw");
    // Starting a loop that already runs adds no second source; it only takes over the new volume.
    PlayLoopSound(*player, "saw", 0.3f);
    ASSERT_EQ(Audio().loopDict.size(), 1);
    EXPECT_EQ(Audio().currentAudioCount, 1);
    auto source = Audio().loopDict["saw"];
    EXPECT_TRUE(source->loops);
    EXPECT_EQ(source->volume, 0.3f);
    // Stopping a loop that is not running changes nothing.
    StopLoopSound(*player, "bees");
    StopLoopSound(*player, "saw");
    EXPECT_EQ(Audio().currentAudioCount, 0);
    EXPECT_TRUE(Audio().loopDict.empty());
}

TEST_F(AudioViewTest, SoundsAlsoComeFromTheCatalogue) {
    using namespace AudioPlayerViewComponentSystem;
    Scene().AddComponent<CatalogComponent>();
    auto player = Scene().AddComponent<AudioPlayerViewComponent>();
    PlayLoopSound(*player, "saw", 0.3f, true);
    PlayLoopSound(*player, "bees", true);
    // This comes before the sound is loaded, so the stop has to cancel the pending start: a frame
    // later only "saw" is in the table.
    StopLoopSound(*player, "bees");
    auto once = PlaySound(player, "saw", true);
    EXPECT_EQ(Audio().currentAudioCount, 0);
    EXPECT_FALSE(once.IsDone());
    Frames(1);
    EXPECT_TRUE(once.IsDone());
    EXPECT_EQ(Audio().currentAudioCount, 1);
    ASSERT_EQ(Audio().loopDict.size(), 1);
    EXPECT_EQ(Audio().loopDict["saw"]->volume, 0.3f);
}

TEST_F(AudioViewTest, EachWorldHasItsTune) {
    auto player = Scene().AddComponent<AudioPlayerViewComponent>();
    auto& settings = *Scene().GetComponent<SettingComponent>();
    auto play = [&] { AudioPlayerViewComponentSystem::PlayBgm(*player, "music"); };
    settings.musicOn = false;
    play();
    EXPECT_FALSE(Audio().bgm);
    settings.musicOn = true;
    play();
    EXPECT_TRUE(Audio().bgm->IsPlaying());
    EXPECT_EQ(Audio().bgm->Tune(), 0);
    // Stops the tune but keeps its source, so bgm can still be asked.
    AudioPlayerViewComponentSystem::StopBgm(*player);
    EXPECT_FALSE(Audio().bgm->IsPlaying());
    auto worlds = Scene().GetComponent<WorldComponent>();
    // With the second world current, the same call picks tune 1 instead of 0.
    WorldComponentSystem::UnlockChild(*worlds, 2);
    WorldComponentSystem::SetNextAsCurrent(*worlds);
    play();
    EXPECT_TRUE(Audio().bgm->IsPlaying());
    EXPECT_EQ(Audio().bgm->Tune(), 1);
}

TEST_F(AudioViewTest, TheWorkshopInTheMiddleIsHeard) {
    LoadViews();
    for (int id : {1, 2}) {
        ViewOf(Start(id)).workSound = id == 1 ? "saw" : "bees";
        // Puts the workshops at heights 5 and 10.
        ViewOf(ProducerOf(id)).upgradeInfoTransform.SetWorldPosition({0, id * 5.f});
    }
    game.Advance(600);  // the smoke hides them
    auto heard = [&](float height) {
        CameraHelper::SetPosition({0, height});
        Frames(40);
        return Audio().loopDict.empty() ? "" : Audio().loopDict.begin()->first;
    };
    EXPECT_EQ(heard(5), "saw");
    // Height 9 is 1 away from the second workshop and 4 from the first. The loop of the first must
    // end, so the table holds one entry.
    EXPECT_EQ(heard(9), "bees");
    EXPECT_EQ(Audio().loopDict.size(), 1);
    Scene().GetComponent<SettingComponent>()->soundOn = false;
    // Switching sound off also silences a loop that is already running.
    EXPECT_EQ(heard(9), "");
}

}  // namespace
