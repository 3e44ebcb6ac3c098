#pragma once

#include "ui/framework/overlay.h"

namespace Corvane {

// Opens the lucky wheel as long as there are spins left today.
struct ESSlewingBtn : Widget {
    ButtonElement E_SlewingButtonButton{this, "E_SlewingButton"};
    GuideElement EG_GuideRectTransform{this, "E_SlewingButton/EG_Guide"};
};

void ListTurntableBtn(OverlayTable& overlays);

}  // namespace Corvane
