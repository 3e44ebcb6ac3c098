#pragma once

#include "ui/framework/overlay.h"
#include "ui/kit/buttons.h"

namespace Corvane {

struct DispatchPoint;
struct UnloadPoint;

// On the next locked point of a cargo hub or a dispatch station.
template <class Point>
struct PointUnlockInfo : Widget {
    Link<Point> data;
    WidgetElement<ESAdBtn> esAdBtn{this, "ES_AdBtn"};
    WidgetElement<ESGetBtn> esGetBtn{this, "ES_GetBtn"};  // once there are no advertisements
};
struct ESUnloadPointUnlockInfo : PointUnlockInfo<UnloadPoint> {};
struct ESDispatchPointUnlockInfo : PointUnlockInfo<DispatchPoint> {};

void ListPointOverlays(OverlayTable& overlays);

}  // namespace Corvane
