#pragma once

#include <string_view>

#include "framework/entity/entity.h"
#include "host/input/input.h"

namespace Corvane {

struct GuideComponent;

struct DailyMidnightCycleEvent {};
struct GuideExecuteEvent {
    Ref<GuideComponent> data;
};
struct HideWindowEvent {
    std::string_view window;  // "UIRush"
    Ref<Entity> data;         // the UIWindow
};
struct RateFeatureActivateEvent {};
struct RewardShownEvent {};  // the player has seen what a film or a game has brought: nothing may take it away again
struct SettingMusicEvent {
    bool data = false;
};
struct ShowWindowEvent {
    std::string_view window;
    Ref<Entity> data;
};
struct TouchFingerDownEvent {
    Host::Vec2 screenPosition;
    Host::FingerRef obj;
};
struct TouchFingerMoveEvent {
    Host::Vec2 screenPosition;
    Host::FingerRef obj;
};
struct TouchFingerUpEvent {
    Host::Vec2 screenPosition;
    Host::FingerRef obj;
};

}  // namespace Corvane
