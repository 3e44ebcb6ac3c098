#pragma once

#include "ui/framework/widget.h"

namespace Corvane {

struct World;

// The one button that starts a new world.
struct ESUnlockFirstChild : Widget {
    Link<World> data;
    ButtonElement E_UnlockBtnButton{this, "E_UnlockBtn"};
    GuideElement EG_GuideRectTransform{this, "E_UnlockBtn/EG_Guide"};
};

namespace ESUnlockFirstChildSystem {

void RegisterUIEvent(ESUnlockFirstChild& self);
void ShowWindow(ESUnlockFirstChild& self, Ref<World> world);
void Refresh(ESUnlockFirstChild& self);

}  // namespace ESUnlockFirstChildSystem

}  // namespace Corvane
