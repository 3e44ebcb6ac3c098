#include "host/audio/mixer.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <atomic>
#include <span>
#include <string>

#include "host/audio/limiter.h"
#include "host/base/log.h"

namespace Host {

namespace {

constexpr int rate = 44100, framesAtOnce = 1024;

std::atomic<bool> isMuted = false;

// On the thread of the sound device.
void Finish(void* limiter, Uint8* stream, int size) {
    std::span samples(reinterpret_cast<float*>(stream), size / sizeof(float));
    static_cast<Limiter*>(limiter)->Process(samples);
    if (isMuted) std::ranges::fill(samples, 0.0f);
}

bool Open() {
    // Only numbers with a point can pass the loudest and come back.
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0 || Mix_OpenAudio(rate, AUDIO_F32SYS, 2, framesAtOnce) != 0) {
        Log(LogLevel::Info, std::string("no sound: ") + SDL_GetError());
        return false;
    }
    int itsRate = rate, itsChannels = 2;
    Mix_QuerySpec(&itsRate, nullptr, &itsChannels);
    static auto* limiter = new Limiter(itsChannels, itsRate);  // the device goes on until the very end
    Mix_SetPostMix(Finish, limiter);
    Mix_AllocateChannels(kSoundsAtOnce);
    return true;
}

}  // namespace

bool OpenMixer() {
    static const bool isOpen = Open();
    return isOpen;
}

void MuteAudio(bool muted) {
    isMuted = muted;
}

}  // namespace Host
