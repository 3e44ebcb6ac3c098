#pragma once

#include "host/audio/sound.h"
#include "host/scene/node.h"

namespace Host {

// Plays one sound. Silent, but otherwise the same, on a machine without a sound device.
class AudioSource : public Script {
public:
    SoundRef sound;
    float volume = 1;
    bool loops = false;

    void SetVolume(float loudness);  // also of what sounds now
    void Play();                     // from the start; after Pause from where it was
    void Pause();
    void Stop();
    bool IsPlaying() const;
    float Length() const { return sound ? sound->seconds : 0; }

    ~AudioSource() override { Stop(); }
    void OnDeactivated() override { Stop(); }

private:
    bool OwnsChannel() const;
    int channel_ = -1;
    void ApplyVolume() const;
    bool isPaused_ = false;  // the mixer forgets a pause of its very first millisecond
};

}  // namespace Host
