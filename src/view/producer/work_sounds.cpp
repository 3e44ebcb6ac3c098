/*
 * Keeps one workshop loop playing, that of the nearest working producer. Four times a second
 * Update looks which sound is wanted; on every frame it moves the volume towards its goal. A
 * change of sound goes through silence: the old loop fades to 0 and is stopped, and only then does
 * the new one take its place.
 */
#include "view/producer/work_sounds.h"

#include <algorithm>

#include "framework/entity/scene.h"
#include "host/base/clock.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/world.h"
#include "shell/settings.h"
#include "view/audio/audio_player.h"
#include "view/camera/camera_helper.h"
#include "view/producer/producer_view.h"
#include "view/world/world_view.h"

namespace Corvane::WorkSoundsSystem {

namespace {

constexpr float secondsBetweenLooks = 0.25f;
constexpr float earshot = 6;   // world units from the middle of the picture
constexpr float nearSize = 8;  // half the height seen: further out it gets softer
constexpr float fadePerSecond = 1.5f;
constexpr float secondsOfInterest = 9, murmur = 0.35f;

bool IsListening(const WorkSounds& self) {
    auto settings = self.DomainScene()->GetComponent<SettingComponent>();
    auto audio = self.DomainScene()->GetComponent<AudioViewComponent>();
    return settings->soundOn && audio->currentAudioCount < audio->maxAudioCount && !CameraHelper::IsWindowOpen();
}

void LookForTheNearest(WorkSounds& self) {
    self.wanted.clear();
    auto world = WorldViewSystem::GetCurrent(*self.DomainScene());
    // Leaves wanted empty, which WantedVolume takes as silence, so a playing loop fades out
    // instead of breaking off.
    if (!world || !IsListening(self)) return;
    Host::Vec2 middle = CameraHelper::GetCurrentPosition().Flat();
    float nearest = earshot;
    for (const auto& producer : ProducerHelper::GetAll(*world->data)) {
        auto view = producer->GetComponent<ProducerView>();
        if (!view || view->workSound.empty() || !view->manualTransform.IsActive()) continue;
        float distance = (view->upgradeInfoTransform.WorldPosition().Flat() - middle).Length();
        // Another sound must be at least 1 unit nearer to take over, and the current one is kept
        // up to 7 units away.
        if (view->workSound == self.sound) distance -= 1;  // two that are as near don't take turns
        if (distance >= nearest) continue;
        nearest = distance;
        self.wanted = view->workSound;
    }
    // Full within half of earshot: distance 3 gives 1, distance 4.5 gives 0.5, and 6 gives 0.
    self.nearness = std::clamp(2 * (1 - nearest / earshot), 0.0f, 1.0f);
}

float WantedVolume(const WorkSounds& self) {
    if (self.wanted != self.sound || self.wanted.empty()) return 0;
    float size = std::min(1.0f, nearSize / CameraHelper::GetCurSize());
    return self.nearness * size * (self.secondsHeard < secondsOfInterest ? 1 : murmur);
}

}  // namespace

void Update(WorkSounds& self) {
    float seconds = Host::GetClock().unscaledFrameDelta;
    self.secondsHeard += seconds;
    self.secondsToLook -= seconds;
    if (self.secondsToLook <= 0) {
        self.secondsToLook = secondsBetweenLooks;
        LookForTheNearest(self);
    }
    float wanted = WantedVolume(self), step = fadePerSecond * seconds;
    // Settled, so the player isn't called on every frame.
    if (wanted == self.volume && self.wanted == self.sound) return;
    // A full rise from 0 to 1 takes two thirds of a second.
    self.volume += std::clamp(wanted - self.volume, -step, step);
    auto& player = *AudioPlayerViewComponent::Instance;
    if (self.volume > 0) return AudioPlayerViewComponentSystem::PlayLoopSound(player, self.sound, self.volume);
    if (self.sound == self.wanted) return;
    AudioPlayerViewComponentSystem::StopLoopSound(player, self.sound);
    self.sound = self.wanted;
    // The new sound starts at volume 0 and gets its full seconds of interest.
    self.secondsHeard = 0;
}

}  // namespace Corvane::WorkSoundsSystem
