/*
 * Plays clip sets, loaded by asset key, on the timeline player of a view. Load comes first, and
 * its root must carry the player itself, for the nodes below it aren't searched and the other
 * functions count on finding it.
 */
#include "view/skeleton/timeline_view_component.h"

#include "shell/assets.h"

namespace Corvane::TimeLineViewComponentSystem {

void Load(TimeLineViewComponent& self, Host::Node root) {
    self.playableDirector = root.Get<Host::TimelinePlayer>();
}

void PlayTimeLine(TimeLineViewComponent& self, const std::string& name) {
    self.playableDirector->clips = AssetManagementHelper::LoadAsset<Host::ClipSet>(name);
    self.playableDirector->Play();
}

double GetNowTimeLineDuration(const TimeLineViewComponent& self) {
    return self.playableDirector->Duration();
}

}  // namespace Corvane::TimeLineViewComponentSystem
