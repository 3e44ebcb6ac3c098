#pragma once

#include <string>
#include <vector>

#include "host/scene/tween.h"
#include "ui/framework/window.h"
#include "ui/kit/buttons.h"

namespace Corvane {

struct DocGuide;

// What somebody says, letter by letter or, after a tap, at once. Then a tap goes on with the guide.
struct ESGuideInfo : Widget {
    ImageElement speaker{this, "E_Jack"};
    LabelElement text{this, "E_Bg/E_Desc"};
    GroupElement nextArrow{this, "E_Bg/E_LittleArrow"};
    ButtonElement next{this, "E_Bg/E_LittleArrow/E_Button"};
    ButtonElement hurry{this, "E_HurryButton"};
    std::string said;
    Host::Tween typing;

    void RegisterUIEvent() override;
};

namespace ESGuideInfoSystem {

// Ends when all of it can be read. `append`: after what stands there.
Host::Task<> SetText(Ref<ESGuideInfo> self, std::string text, bool append);

}  // namespace ESGuideInfoSystem

struct UIGuide : Widget {
    std::vector<const DocGuide*> guides;  // the steps whose texts stand in the box
    WidgetElement<ESGuideInfo> esGuideInfo{this, "Panel/ES_GuideInfo"};
};

namespace UIGuideSystem {

Host::Task<> Load(Ref<UIGuide> self, const DocGuide& step, bool showNext, bool append);

}  // namespace UIGuideSystem

// Reminds the player of something worth a look, and leads there.
struct GuidePrompt : Widget {
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};
    const char* const window;

    void RegisterUIEvent() override;

protected:
    explicit GuidePrompt(const char* window) : window(window) {}
};
struct UIGuideResearch : GuidePrompt {
    UIGuideResearch() : GuidePrompt("UIResearch") {}
};
struct UIGuideSpin : GuidePrompt {
    UIGuideSpin() : GuidePrompt("UILuckyTurntable") {}
};

}  // namespace Corvane
