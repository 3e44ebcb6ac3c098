/*
 * Plays sounds on mixer channels that all sources share. The mixer reuses finished channels, so
 * owners notes who started each one last, and a source touches its channel only while it is noted
 * there.
 */
#include "host/audio/audio_source.h"

#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <utility>

#include "host/audio/mixer.h"

namespace Host {

namespace {

std::array<const AudioSource*, kSoundsAtOnce> owners;

}  // namespace

bool AudioSource::OwnsChannel() const {
    return channel_ >= 0 && owners[channel_] == this;
}

void AudioSource::Play() {
    // Resumes only if the channel is still its own; otherwise, or without a pause, the sound
    // starts anew.
    if (std::exchange(isPaused_, false) && OwnsChannel()) return Mix_Resume(channel_);
    Stop();
    if (!sound || !OpenMixer()) return;
    Mix_Chunk* samples = sound->Samples();
    if (!samples) return;
    channel_ = Mix_PlayChannel(-1, samples, loops ? -1 : 0);
    if (channel_ < 0) return;
    owners[channel_] = this;
    ApplyVolume();
}

void AudioSource::ApplyVolume() const {
    Mix_Volume(channel_, static_cast<int>(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME));
}

void AudioSource::SetVolume(float loudness) {
    volume = loudness;
    if (OwnsChannel()) ApplyVolume();
}

void AudioSource::Pause() {
    if (!OwnsChannel()) return;
    Mix_Pause(channel_);
    isPaused_ = true;
}

void AudioSource::Stop() {
    isPaused_ = false;
    if (!OwnsChannel()) return;
    Mix_HaltChannel(channel_);
    owners[channel_] = nullptr;
}

bool AudioSource::IsPlaying() const {
    // Mix_Playing also counts a paused channel, hence the last check.
    return OwnsChannel() && Mix_Playing(channel_) && !isPaused_;
}

}  // namespace Host
