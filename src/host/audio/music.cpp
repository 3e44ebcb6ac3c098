/*
 * Plays one tune at a time: Play notes the wanted one, and OnFrame, called again and again, fades
 * the old one out and then starts it.
 */
#include "host/audio/music.h"

#include <SDL_mixer.h>

#include <string>
#include <utility>

#include "host/audio/mixer.h"
#include "host/base/log.h"

namespace Host {

namespace {

constexpr int fadeMilliseconds = 1500;

}  // namespace

void Music::Play(std::size_t tune) {
    wanted_ = tune;
    if (std::exchange(isPlaying_, true) || !file_) return;
    if (sounding_ == wanted_) return Mix_ResumeMusic();
    // A paused tune can't be heard fading, so it is dropped at once and OnFrame starts the new
    // one.
    Close();
}

void Music::Pause() {
    isPlaying_ = false;
    if (file_) Mix_PauseMusic();
}

void Music::OnFrame() {
    if (!isPlaying_ || sounding_ == wanted_) return;
    if (!file_ || !Mix_PlayingMusic()) return Start();
    if (std::exchange(sounding_, kNone) != kNone) Mix_FadeOutMusic(fadeMilliseconds);
}

void Music::Start() {
    Close();
    // Noted before anything can fail, so OnFrame doesn't try a broken tune again on every frame.
    sounding_ = wanted_;
    if (tunes.empty() || !OpenMixer()) return;
    const std::string file = tunes[wanted_ % tunes.size()]->file.string();
    file_ = Mix_LoadMUS(file.c_str());
    if (!file_ || Mix_FadeInMusic(file_, -1, fadeMilliseconds) != 0) {
        Log(LogLevel::Error, "music " + file + " can't be played: " + Mix_GetError());
    }
}

void Music::Close() {
    if (file_) {
        Mix_HaltMusic();  // else it would wait for the end of a fade
        Mix_FreeMusic(std::exchange(file_, nullptr));
    }
    sounding_ = kNone;
}

}  // namespace Host
