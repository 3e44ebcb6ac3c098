#pragma once

#include "ui/framework/widget.h"

namespace Corvane {

// Says for a moment that there is no film to watch.
struct UIAdNotReady : Widget {
    int timesShown = 0;

    void Refresh() override;
};

}  // namespace Corvane
