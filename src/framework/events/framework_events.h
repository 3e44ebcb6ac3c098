#pragma once

#include <cstdint>

#include "framework/entity/entity.h"

namespace Corvane {

struct CodeLoadCompleteEvent {};  // the framework runs; its handler starts the game

struct AppFocusEvent {
    bool isFocus = false;
};
struct AppPauseEvent {
    bool isPause = false;
};

struct TimeScalePauseEvent {};
struct TimeScaleRefreshEvent {};
struct TimeScaleRestartEvent {};

struct NumericChange {
    Link<Entity> entity;
    int numericType = 0;
    std::int64_t oldValue = 0;
    std::int64_t newValue = 0;
};

}  // namespace Corvane
