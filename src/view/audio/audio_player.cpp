/*
 * Plays sounds, loops and music in two layers. The player component checks its mute flag and, for
 * starting sounds, the sound setting, then hands over to the scene's audio component, which takes
 * nodes from a pool and starts their sources. A single sound is given back once its length has
 * passed, while a loop stays in loopDict under its path until it is stopped. Loading takes time
 * and a stop can come in between, so loops are looked up again after each wait.
 */
#include "view/audio/audio_player.h"

#include "framework/entity/scene.h"
#include "framework/time/time_scale_component.h"
#include "model/world/world.h"
#include "shell/resources_path_wrap.h"
#include "shell/scene_node_pool.h"
#include "shell/settings.h"

namespace Corvane {

void Awake(AudioPlayerViewComponent& self) {
    AudioPlayerViewComponent::Instance = self;
}

namespace AudioPlayerViewComponentSystem {

namespace {

Ref<AudioViewComponent> Audio(const Entity& self) {
    return self.DomainScene()->GetComponent<AudioViewComponent>();
}

// Asked only when a sound is about to start, so a change of either switch does not silence what
// sounds already.
bool IsSoundOn(const AudioPlayerViewComponent& self) {
    return !self.isMute && self.DomainScene()->GetComponent<SettingComponent>()->soundOn;
}

// The vibration is asked for even when the sound is off, because only PlaySound looks at the
// switches.
void PlayWithTap(AudioPlayerViewComponent& self, const char* sound) {
    PlaySound(self, sound).Forget();
    VibrationViewComponentSystem::Play(*self.DomainScene());
}

}  // namespace

void Mute(AudioPlayerViewComponent& self) {
    self.isMute = true;
}

void UnMute(AudioPlayerViewComponent& self) {
    self.isMute = false;
}

Host::Task<> PlaySound(Ref<AudioPlayerViewComponent> self, std::string path, bool useCatalog) {
    return PlaySoundWithVolume(self, path, Audio(*self)->rootTransform, useCatalog);
}

// Takes the node to hang the sound under, not a volume. With the sound off it returns a finished
// task, so a caller can await the result either way.
Host::Task<> PlaySoundWithVolume(Ref<AudioPlayerViewComponent> self, std::string path, Host::Node parent,
                                 bool useCatalog) {
    if (!IsSoundOn(*self)) return Host::CompletedTask();
    return AudioViewComponentSystem::PlaySound(Audio(*self), path, parent, useCatalog);
}

void PlayLoopSound(AudioPlayerViewComponent& self, const std::string& path, bool useCatalog) {
    if (IsSoundOn(self)) AudioViewComponentSystem::PlayLoopSound(Audio(self), path, useCatalog).Forget();
}

void PlayLoopSound(AudioPlayerViewComponent& self, const std::string& path, float volume, bool useCatalog) {
    if (IsSoundOn(self)) AudioViewComponentSystem::PlayLoopSound(Audio(self), path, volume, useCatalog).Forget();
}

void StopLoopSound(AudioPlayerViewComponent& self, const std::string& path) {
    if (!self.isMute) AudioViewComponentSystem::StopLoopSound(*Audio(self), path);
}

// Looks at the mute flag only; the music setting is checked one layer down. StopBgm has no such
// check, so music can also be stopped while muted.
void PlayBgm(AudioPlayerViewComponent& self, const std::string& path) {
    if (!self.isMute) AudioViewComponentSystem::PlayBGM(*Audio(self), path);
}

void StopBgm(AudioPlayerViewComponent& self) {
    AudioViewComponentSystem::StopBGM(*Audio(self));
}

void PlayMoneySound(AudioPlayerViewComponent& self) {
    PlayWithTap(self, ResourcesPathWrap::MoneySound);
}

void PlayUpgradeSound(AudioPlayerViewComponent& self) {
    PlayWithTap(self, ResourcesPathWrap::UpgradeSound);
}

}  // namespace AudioPlayerViewComponentSystem

void Awake(AudioViewComponent& self) {
    self.rootTransform = Host::Node::Make("AudioRoot");
    self.rootTransform.KeepAcrossScenes();
}

namespace AudioViewComponentSystem {

namespace {

Host::Part<Host::AudioSource> Start(Host::Node sound, bool loops) {
    auto source = sound.GetInChildren<Host::AudioSource>();
    // Set on each start, because a node from the pool may still carry the value of its last use.
    source->loops = loops;
    source->Play();
    return source;
}

}  // namespace

void OnDestroy(AudioViewComponent& self) {
    // The root is kept across scenes, so no scene change would remove it; it has to go with its
    // component.
    if (self.rootTransform) self.rootTransform.Destroy();
}

Host::Task<> PlaySound(Ref<AudioViewComponent> self, std::string path, Host::Node parent, bool useCatalog) {
    if (path.empty()) co_return;
    Host::Task<Host::Node> loading = SceneNodePoolContainerSystem::FetchAsync(path, parent, useCatalog);
    Host::Node sound = co_await loading;
    auto source = Start(sound, false);
    // Counted from the start of the sound, not from the request, so one that is still loading is
    // not in the number.
    ++self->currentAudioCount;
    co_await WaitGameTime(source->Length());
    --self->currentAudioCount;
    SceneNodePoolContainerSystem::Recycle(source.GetNode());
}

Host::Task<> PlayLoopSound(Ref<AudioViewComponent> self, std::string path, bool useCatalog) {
    // The empty entry reserves the path before the load begins. A second call for the same path
    // finds it, whether the loop is loading or sounding, and leaves without starting another.
    if (path.empty() || !self->loopDict.try_emplace(path).second) co_return;
    Host::Task<Host::Node> loading = SceneNodePoolContainerSystem::FetchAsync(path, self->rootTransform, useCatalog);
    Host::Node sound = co_await loading;
    // A stop during the load has erased the entry. After a stop and a restart two loads of one
    // path can overlap: the first to finish fills the new entry, and the other finds it filled and
    // gives its node back.
    auto loop = self->loopDict.find(path);
    // Stopped meanwhile, and perhaps started again.
    if (loop == self->loopDict.end() || loop->second) co_return SceneNodePoolContainerSystem::Recycle(sound);
    loop->second = Start(sound, true);
    ++self->currentAudioCount;
}

Host::Task<> PlayLoopSound(Ref<AudioViewComponent> self, std::string path, float volume, bool useCatalog) {
    co_await PlayLoopSound(self, path, useCatalog);
    // Only after the load is there a source to take the volume, and the entry may have been erased
    // by then.
    auto loop = self->loopDict.find(path);
    if (loop != self->loopDict.end() && loop->second) loop->second->SetVolume(volume);
}

void StopLoopSound(AudioViewComponent& self, const std::string& path) {
    auto loop = self.loopDict.find(path);
    if (loop == self.loopDict.end()) return;
    // An empty entry belongs to a loop that is still loading and not yet counted. Erasing it is
    // enough, as the load then finds no entry and recycles its node.
    if (loop->second) {
        SceneNodePoolContainerSystem::Recycle(loop->second.GetNode());
        --self.currentAudioCount;
    }
    self.loopDict.erase(loop);
}

void PlayBGM(AudioViewComponent& self, const std::string& path) {
    if (path.empty() || !self.DomainScene()->GetComponent<SettingComponent>()->musicOn) return;
    // Only the first call fetches the music node; later calls keep it, whatever path they bring.
    if (!self.bgm) {
        self.bgm = SceneNodePoolContainerSystem::Fetch(path, self.rootTransform).GetInChildren<Host::Music>();
    }
    auto world = WorldHelper::GetCurrent(*self.DomainScene());
    // Turns the world's id into an index from 0: id 3 plays index 2. Without a current world it is
    // index 0.
    self.bgm->Play(world ? world->ConfigId() - 1 : 0);
}

void StopBGM(AudioViewComponent& self) {
    if (self.bgm) self.bgm->Pause();
}

}  // namespace AudioViewComponentSystem

}  // namespace Corvane
