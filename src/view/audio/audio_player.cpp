#include "view/audio/audio_player.h"

#include "shell/resources_path_wrap.h"
#include "shell/scene_node_pool.h"
#include "shell/settings.h"
#include "framework/entity/scene.h"
#include "framework/time/time_scale_component.h"

namespace Corvane {

void Awake(AudioPlayerViewComponent& self) {
    AudioPlayerViewComponent::Instance = self;
}

namespace AudioPlayerViewComponentSystem {

namespace {

Ref<AudioViewComponent> Audio(const Entity& self) {
    return self.DomainScene()->GetComponent<AudioViewComponent>();
}

bool IsSoundOn(const AudioPlayerViewComponent& self) {
    return self.DomainScene()->GetComponent<SettingComponent>()->soundOn;
}

void PlayWithTap(AudioPlayerViewComponent& self, const char* sound) {
    PlaySound(self, sound).Forget();
    VibrationViewComponentSystem::Play(*self.DomainScene());
}

}  // namespace

Host::Task<> PlaySound(Ref<AudioPlayerViewComponent> self, std::string path) {
    return PlaySoundWithVolume(self, path, Audio(*self)->rootTransform);
}

Host::Task<> PlaySoundWithVolume(Ref<AudioPlayerViewComponent> self, std::string path, Host::Node parent) {
    return IsSoundOn(*self) ? AudioViewComponentSystem::PlaySound(Audio(*self), path, parent) : Host::CompletedTask();
}

void PlayBgm(AudioPlayerViewComponent& self, const std::string& path) {
    AudioViewComponentSystem::PlayBGM(*Audio(self), path);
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

Host::Part<Host::AudioSource> Start(const std::string& path, Host::Node parent, bool loops) {
    auto source = SceneNodePoolContainerSystem::Fetch(path, parent).GetInChildren<Host::AudioSource>();
    source->loops = loops;
    source->Play();
    return source;
}

}  // namespace

void OnDestroy(AudioViewComponent& self) {
    if (self.rootTransform) self.rootTransform.Destroy();
}

Host::Task<> PlaySound(Ref<AudioViewComponent>, std::string path, Host::Node parent) {
    if (path.empty()) co_return;
    auto source = Start(path, parent, false);
    co_await WaitGameTime(source->Length());
    SceneNodePoolContainerSystem::Recycle(source.GetNode());
}

void PlayBGM(AudioViewComponent& self, const std::string& path) {
    if (path.empty() || !self.DomainScene()->GetComponent<SettingComponent>()->musicOn) return;
    if (self.bgm) {
        self.bgm->Play();
    } else {
        self.bgm = Start(path, self.rootTransform, true);
    }
}

void StopBGM(AudioViewComponent& self) {
    if (self.bgm) self.bgm->Pause();
}

}  // namespace AudioViewComponentSystem

}  // namespace Corvane
