#pragma once

#include <string>

#include "config/rows/app.h"
#include "host/scene/tween.h"
#include "ui/framework/window.h"

namespace Corvane {

// What somebody says, letter by letter or, after a tap, at once. Then a tap goes on with the guide.
struct ESGuideInfo : Widget {
    ImageElement speaker{this, "E_Jack"};
    LabelElement text{this, "E_Bg/E_Desc"};
    GroupElement nextArrow{this, "E_Bg/E_LittleArrow"};
    ButtonElement next{this, "E_Bg/E_LittleArrow/E_Button"};
    ButtonElement hurry{this, "E_HurryButton"};
    Host::Tween typing;

    void RegisterUIEvent() override;
};

namespace ESGuideInfoSystem {
void Say(ESGuideInfo& self, const DocGuide& step);
}

struct UIGuide : Widget {
    WidgetElement<ESGuideInfo> esGuideInfo{this, "Panel/ES_GuideInfo"};
};

}  // namespace Corvane
