/*
 * Listens to the events of a skeleton while its node is active and plays the sound that the table
 * gives for each name.
 */
#include "view/skeleton/sound_event_script.h"

#include "config/rows/app.h"
#include "config/tables.h"
#include "host/text/trim.h"
#include "view/audio/audio_player.h"

namespace Corvane {

void SkelSoundEventScript::OnActivated() {
    if (!skeletonAnimation_) return;
    // The function holds `this`, so the number is kept for OnDeactivated to take the listener off
    // again.
    listener_ = skeletonAnimation_->happened.Add([this](const std::string& event) { PlaySoundOf(event); });
}

void SkelSoundEventScript::OnDeactivated() {
    if (skeletonAnimation_) skeletonAnimation_->happened.Remove(listener_);
}

void SkelSoundEventScript::PlaySoundOf(const std::string& event) const {
    for (const DocSoundEvent& row : Config().TbSoundEvent.DataList()) {
        // Spaces around either name don't matter. The first row that fits is played and ends the
        // search; an event without a row stays silent.
        if (Host::Trimmed(row.EventName) != Host::Trimmed(event)) continue;
        return AudioPlayerViewComponentSystem::PlaySoundWithVolume(*AudioPlayerViewComponent::Instance,
                                                                   row.SoundTemplateName, GetNode())
            .Forget();
    }
}

}  // namespace Corvane
