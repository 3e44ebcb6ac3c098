/*
 * Makes a real sound with the make_sounds tool and plays it through SDL's dummy driver, so that no
 * sound device is needed. The fixture writes the recipe and runs the tool before each test, and
 * the tests load its output as an asset. One test follows two separate sources, another the fading
 * of music from frame to frame, and the last one files that are broken or missing.
 */
#include <SDL.h>
#include <SDL_mixer.h>

#include <cstdlib>

#include "folders.h"
#include "host/audio/audio_source.h"
#include "host/audio/music.h"
#include "host/scene_fixture.h"

using namespace Host;

namespace {

class AudioTest : public SceneTest {
protected:
    AudioTest() {
        Write("recipes/beep.yaml",
              "instruments: {beep: {release: 0.1}}\ntracks: [{instrument: beep, notes: 'C4:0.4'}]\n");
        std::string tool = InBuild("make_sounds");
        // Quotes keep a path with spaces in one piece for the shell.
        auto quoted = [](const std::filesystem::path& path) { return " '" + path.string() + "'"; };
        EXPECT_EQ(std::system((tool + quoted(folder / "recipes") + quoted(folder / "sounds")).c_str()), 0);
    }
};

}  // namespace

TEST_F(AudioTest, PlaysWhatTheToolMadeAndKnowsItsLength) {
    // SDL reads the variable when audio is opened, so it has to be set before anything plays.
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    auto first = Node::Make("First").Add<AudioSource>(), second = Node::Make("Second").Add<AudioSource>();
    first->sound = second->sound = Assets::Load<Sound>("sounds/beep");
    ASSERT_TRUE(first->sound);
    // The note lasts 0.4 s and its release another 0.1.
    EXPECT_NEAR(first->Length(), 0.5f, 1e-3);
    first->loops = second->loops = true;  // however slow the machine is
    first->Play();
    second->Play();
    EXPECT_TRUE(first->IsPlaying());
    first->Pause();
    EXPECT_FALSE(first->IsPlaying());
    // Both share one sound, but pausing is a matter of the single source.
    EXPECT_TRUE(second->IsPlaying());
    first->Play();
    EXPECT_TRUE(first->IsPlaying());
    first.GetNode().SetActive(false);
    EXPECT_FALSE(first->IsPlaying());
    second.GetNode().Destroy();
}

TEST_F(AudioTest, MusicGoesOnWhereItPausedAndChangesTheTune) {
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1);
    auto music = Node::Make("Music").Add<Music>();
    Scene::RunStarts();
    // Both tunes are the same sound, so the change below goes by the index and not by what is
    // heard.
    music->tunes = {Assets::Load<Sound>("sounds/beep"), Assets::Load<Sound>("sounds/beep")};
    music->Play();
    Scene::RunFrames();
    ASSERT_TRUE(Mix_PlayingMusic());
    music->Pause();
    EXPECT_TRUE(Mix_PausedMusic());
    music->Play();
    EXPECT_FALSE(Mix_PausedMusic());
    music->Play(1);
    Scene::RunFrames();
    // The old tune fades out first; the new one does not cut it off.
    EXPECT_EQ(Mix_FadingMusic(), MIX_FADING_OUT);
    music->Pause();
    music->Play(1);  // nobody hears the rest of the old one
    EXPECT_FALSE(Mix_PlayingMusic());
    // The new tune begins in a frame, not inside Play.
    Scene::RunFrames();
    EXPECT_EQ(Mix_FadingMusic(), MIX_FADING_IN);
    music.GetNode().Destroy();
    EXPECT_FALSE(Mix_PlayingMusic());
}

TEST_F(AudioTest, ABrokenSoundIsAFailureThatNamesIt) {
    Write("sounds/noise.wav", "no sound");
    EXPECT_THROW(Assets::Load<Sound>("sounds/noise"), Failure);
    // A missing file gives an empty result, a broken one throws.
    EXPECT_FALSE(Assets::Load<Sound>("sounds/missing"));
}
