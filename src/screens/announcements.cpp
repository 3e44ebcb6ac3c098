/*
 * Holds windows back until no other is open, then shows them one at a time in the order they were
 * announced.
 */
#include "screens/announcements.h"

#include <algorithm>

#include "screens/store/ad_interstitial_view.h"

namespace Corvane {

void AnnouncementsComponentSystem::Update(AnnouncementsComponent& self) {
    if (self.waiting.empty() || AdInterstitialViewComponentSystem::CheckHasOpenUI()) return;
    AnnouncementsComponent::Announcement next = self.waiting.front();
    self.waiting.pop_front();
    Ref<Entity> context = next.context;
    // An announcement whose context is gone by now is dropped; hasContext tells it from one that
    // never had any.
    if (context || !next.hasContext) UIComponentSystem::ShowWindow(next.window, context);
}

void Announce(EntityScene& scene, std::string_view window, std::string_view page, Ref<Entity> context) {
    auto self = scene.GetComponent<AnnouncementsComponent>();
    if (!self || UIComponentSystem::IsWindowInVisible(page)) {
        UIComponentSystem::ShowWindow(window, context);
        return;
    }
    // Being visible already counts only without a context; with one, just an equal entry in the
    // queue does.
    bool isKnown = !context && UIComponentSystem::IsWindowInVisible(window);
    isKnown |= std::ranges::any_of(self->waiting, [&](const auto& other) {
        return other.window == window && Ref<Entity>(other.context) == context;
    });
    if (!isKnown) self->waiting.push_back({window, context, context != nullptr});
}

}  // namespace Corvane
