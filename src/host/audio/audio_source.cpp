#include "host/audio/audio_source.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <utility>

#include "host/base/log.h"

namespace Host {

namespace {

constexpr int channelCount = 32;  // sounds at once; more are left out
std::array<const AudioSource*, channelCount> owners;

bool OpenDevice() {
    static const bool isOpen = [] {
        bool works = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0;
        if (works) {
            Mix_AllocateChannels(channelCount);
        } else {
            Log(LogLevel::Info, std::string("no sound: ") + SDL_GetError());
        }
        return works;
    }();
    return isOpen;
}

}  // namespace

bool AudioSource::OwnsChannel() const {
    return channel_ >= 0 && owners[channel_] == this;
}

void AudioSource::Play() {
    if (std::exchange(isPaused_, false) && OwnsChannel()) return Mix_Resume(channel_);
    Stop();
    if (!sound || !OpenDevice()) return;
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
    return OwnsChannel() && Mix_Playing(channel_) && !isPaused_;
}

void MuteAudio(bool muted) {
    if (Mix_QuerySpec(nullptr, nullptr, nullptr)) Mix_MasterVolume(muted ? 0 : MIX_MAX_VOLUME);
}

}  // namespace Host
