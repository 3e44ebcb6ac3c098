#pragma once

#include <cstddef>
#include <vector>

#include "host/audio/sound.h"
#include "host/scene/node.h"

struct _Mix_Music;

namespace Host {

// Tunes that go round and are read from their files while they sound. Only one such player can be heard.
class Music : public Script {
public:
    std::vector<SoundRef> tunes;

    // After Pause from where it was. Another tune than the one that sounds follows when that has faded.
    void Play(std::size_t tune = 0);
    void Pause();
    bool IsPlaying() const { return isPlaying_; }  // also on a machine without a sound device
    std::size_t Tune() const { return wanted_; }

    ~Music() override { Close(); }
    void OnFrame() override;
    void OnDestroyed() override { Close(); }

private:
    static constexpr std::size_t kNone = -1;

    void Start();
    void Close();

    _Mix_Music* file_ = nullptr;
    std::size_t wanted_ = 0, sounding_ = kNone;
    bool isPlaying_ = false;
};

}  // namespace Host
