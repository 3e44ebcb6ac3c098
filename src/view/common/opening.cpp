/*
 * Shows the opening scene of a stage with its sound, and hides it when its timeline is over.
 */
#include "view/common/opening.h"

#include "framework/time/time_scale_component.h"
#include "view/audio/audio_player.h"
#include "view/common/stage_nodes.h"
#include "view/skeleton/timeline_view_component.h"

namespace Corvane {

Host::Task<> CelebrateOpening(Ref<Entity> view, Host::Node stage) {
    Host::Node scene = stage.Find("开业");
    if (!scene) co_return;
    auto timeline = view->GetComponent<TimeLineViewComponent>();
    // A view keeps one timeline component, which later openings load anew.
    if (!timeline) timeline = view->AddComponent<TimeLineViewComponent>();
    SetActive(scene, true);
    // Not awaited: the wait below lasts as long as the timeline, however long the sound is.
    AudioPlayerViewComponentSystem::PlaySound(*AudioPlayerViewComponent::Instance, "sound_unlock").Forget();
    TimeLineViewComponentSystem::Load(*timeline, scene);
    TimeLineViewComponentSystem::PlayTimeLine(*timeline, "opening");
    co_await WaitRealTime(static_cast<float>(TimeLineViewComponentSystem::GetNowTimeLineDuration(*timeline)));
    SetActive(scene, false);
}

}  // namespace Corvane
