#pragma once

#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "ui/kit/films.h"

namespace Corvane {

// On the next locked point of a cargo hub or a dispatch station.
template <class Point>
struct PointUnlockInfo : WidgetOf<Point> {
    FilmOrFree film{this, "ES_AdBtn", "ES_GetBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};
struct ESUnloadPointUnlockInfo : PointUnlockInfo<UnloadPoint> {};
struct ESDispatchPointUnlockInfo : PointUnlockInfo<DispatchPoint> {};

}  // namespace Corvane
