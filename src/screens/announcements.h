#pragma once

#include <deque>
#include <string_view>

#include "framework/entity/scene.h"
#include "ui/framework/window.h"

// Windows that open by themselves: one after the other, and never on top of what the player has open.
namespace Corvane {

struct AnnouncementsComponent : Entity {
    struct Announcement {
        std::string_view window;
        Link<Entity> context;
        bool hasContext = false;
    };
    std::deque<Announcement> waiting;
};

namespace AnnouncementsComponentSystem {

void Update(AnnouncementsComponent& self);  // opens the next one as soon as nothing else is open

}  // namespace AnnouncementsComponentSystem

// At once if the player has the page open that it belongs to, as she expects it there.
void Announce(EntityScene& scene, std::string_view window, std::string_view page = {}, Ref<Entity> context = {});

// In the table of events, in the place of `shows`:
//
//     events.On<BattlePassLevelUpEvent, announces<UIBattlePassUpgrade, UIBattlePass>>();
template <class Window, class Page>
struct WindowAnnouncement {
    template <class E>
    void operator()(EntityScene& scene, const E&) const {
        Announce(scene, NameOf<Window>(), NameOf<Page>());
    }
    static std::string Name(std::string_view event) { return WindowShow<Window>::Name(event); }
};
template <class Window, class Page>
inline constexpr WindowAnnouncement<Window, Page> announces;

}  // namespace Corvane
