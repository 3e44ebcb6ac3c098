#pragma once

#include "model/world/world.h"
#include "ui/framework/widget.h"

namespace Corvane {

// The one button that starts a new world.
struct ESUnlockFirstChild : WidgetOf<World> {
    ButtonElement E_UnlockBtnButton{this, "E_UnlockBtn"};
    GuideElement EG_GuideRectTransform{this, "E_UnlockBtn/EG_Guide"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

}  // namespace Corvane
