/*
 * Scales a panel evenly by the tighter side, then resizes it to fill its parent below `top`.
 */
#include "ui/framework/scale_to_fit_parent.h"

#include <algorithm>

#include "host/ui/rect_transform.h"

namespace Corvane {

void UIScaleToFitParent::FitToParent() {
    Host::Vec2 room = GetNode().Parent().Get<Host::RectTransform>()->Size();
    float scale = std::min(room.x / width, room.y / height);
    if (scale <= 0) scale = 1;
    GetNode().SetLocalScale({scale, scale});

    // The scale applies to the size too, so it is divided out: a room 621 wide at 0.5 wants 1242.
    Host::Vec2 wanted{room.x / scale, (room.y - top) / scale};
    auto rect = GetNode().Get<Host::RectTransform>();
    rect->SetAnchors({0, 0}, {1, 1});
    rect->SetSizeDelta(wanted - room);
    rect->SetAnchoredPosition({0, -top / 2});
}

}  // namespace Corvane
