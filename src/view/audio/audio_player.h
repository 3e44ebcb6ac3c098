#pragma once

#include <map>
#include <string>

#include "framework/entity/entity.h"
#include "host/audio/audio_source.h"
#include "host/audio/music.h"
#include "host/base/task.h"
#include "model/events/app_events.h"

namespace Corvane {

// Plays sounds as far as the player wants to hear any. The scene and every world's view have one.
struct AudioPlayerViewComponent : Entity {
    static inline Link<AudioPlayerViewComponent> Instance;  // the newest

    bool isMute = false;  // starts nothing
};
void Awake(AudioPlayerViewComponent& self);

namespace AudioPlayerViewComponentSystem {

void Mute(AudioPlayerViewComponent& self);
void UnMute(AudioPlayerViewComponent& self);

// Sounds are asset keys of templates with an audio source. From the catalogue they come a frame later.
// Each task ends with its sound.
Host::Task<> PlaySound(Ref<AudioPlayerViewComponent> self, std::string path, bool useCatalog = false);
Host::Task<> PlaySoundWithVolume(Ref<AudioPlayerViewComponent> self, std::string path, Host::Node parent,
                                 bool useCatalog = false);
// Goes on until it is stopped. One that sounds already only takes the new volume.
void PlayLoopSound(AudioPlayerViewComponent& self, const std::string& path, bool useCatalog = false);
void PlayLoopSound(AudioPlayerViewComponent& self, const std::string& path, float volume, bool useCatalog = false);
void StopLoopSound(AudioPlayerViewComponent& self, const std::string& path);
void PlayBgm(AudioPlayerViewComponent& self, const std::string& path);
void StopBgm(AudioPlayerViewComponent& self);

// With a tap that the hand feels.
void PlayMoneySound(AudioPlayerViewComponent& self);
void PlayUpgradeSound(AudioPlayerViewComponent& self);  // the click of nearly every button

}  // namespace AudioPlayerViewComponentSystem

// What sounds, below a node that outlives the scenes.
struct AudioViewComponent : Entity {
    int maxAudioCount = 20;  // from here on only what tells the player something is worth another sound
    int currentAudioCount = 0;
    Host::Node rootTransform;
    std::map<std::string, Host::Part<Host::AudioSource>> loopDict;  // that sound now; none while one is loading
    Host::Part<Host::Music> bgm;                                    // none before the first music
};
void Awake(AudioViewComponent& self);

namespace AudioViewComponentSystem {

void OnDestroy(AudioViewComponent& self);

Host::Task<> PlaySound(Ref<AudioViewComponent> self, std::string path, Host::Node parent, bool useCatalog);
Host::Task<> PlayLoopSound(Ref<AudioViewComponent> self, std::string path, bool useCatalog);
Host::Task<> PlayLoopSound(Ref<AudioViewComponent> self, std::string path, float volume, bool useCatalog);
void StopLoopSound(AudioViewComponent& self, const std::string& path);
// Goes on where it was stopped, with the tune of the world that the player sees.
void PlayBGM(AudioViewComponent& self, const std::string& path);
void StopBGM(AudioViewComponent& self);

}  // namespace AudioViewComponentSystem

}  // namespace Corvane
