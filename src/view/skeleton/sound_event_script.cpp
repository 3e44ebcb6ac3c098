#include "view/skeleton/sound_event_script.h"

#include "config/tables.h"
#include "view/audio/audio_player.h"

namespace Corvane {

namespace {

std::string_view Trimmed(std::string_view text) {
    constexpr const char* blanks = " \t\r\n";
    std::size_t first = text.find_first_not_of(blanks);
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

}  // namespace

void SkelSoundEventScript::OnActivated() {
    if (!skeletonAnimation_) return;
    listener_ = skeletonAnimation_->happened.Add([this](const std::string& event) { PlaySoundOf(event); });
}

void SkelSoundEventScript::OnDeactivated() {
    if (skeletonAnimation_) skeletonAnimation_->happened.Remove(listener_);
}

void SkelSoundEventScript::PlaySoundOf(const std::string& event) const {
    for (const DocSoundEvent& row : Config().TbSoundEvent.DataList()) {
        if (Trimmed(row.EventName) != Trimmed(event)) continue;
        return AudioPlayerViewComponentSystem::PlaySoundWithVolume(*AudioPlayerViewComponent::Instance,
                                                                   row.SoundTemplateName, GetNode())
            .Forget();
    }
}

}  // namespace Corvane
