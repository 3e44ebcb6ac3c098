#pragma once

#include "ui/kit/films.h"
#include "ui/kit/progress_bars.h"
#include "ui/kit/texts.h"

namespace Corvane {

// Lies on something that is being built: the time left and a way to skip it, then the button that starts it. Its owners
// derive from it.
struct BuildInfo : Widget {
    GroupElement EG_AvailableRectTransform{this, "BG/EG_Available"};
    WidgetElement<ESProgressBar> esProgressBar{this, "BG/EG_Available/ES_ProgressBar"};
    WidgetElement<ESTimeText> esTimeText{this, "BG/EG_Available/ES_TimeText"};
    FilmOrFree skip{this, "BG/EG_Available/ES_AdSkipBtn", "BG/EG_Available/ES_SkipBtn"};
    GroupElement EG_ManualRectTransform{this, "BG/EG_Manual"};
    WidgetElement<ESGetBtn> esManualBtn{this, "BG/EG_Manual/ES_ManualBtn"};
    GuideElement EG_GuideRectTransform{this, "BG/EG_Manual/EG_Guide"};
};

namespace BuildInfoSystem {

void ShowBuild(BuildInfo& self, const Entity& building, bool canSkip);
void RefreshTimeText(BuildInfo& self, const Entity& building);  // every frame
float GetRestPart(const Entity& building);                      // of the time; 1 while nothing is built

}  // namespace BuildInfoSystem

}  // namespace Corvane
