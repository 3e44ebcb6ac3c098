#pragma once

namespace Corvane {

struct CodeLoadCompleteEvent {};  // the framework runs; its handler starts the game

struct TimeScalePauseEvent {};
struct TimeScaleRefreshEvent {};
struct TimeScaleRestartEvent {};

}  // namespace Corvane
