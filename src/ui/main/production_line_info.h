#pragma once

#include "model/world/production_line.h"
#include "ui/kit/films.h"
#include "ui/kit/progress_bars.h"
#include "ui/kit/texts.h"

namespace Corvane {

// The time until a production line is built. A film takes some of it away; then the player starts the line.
struct ESProductionLineAvailableInfo : WidgetOf<ProductionLine> {
    bool inAd = false;   // the time is just running down
    int skipPrice = -1;  // shown

    GroupElement E_AvailableLayoutRectTransform{this, "E_AvailableLayout"};
    WidgetElement<ESAdSkipBtn> esAdSkipBtn{this, "E_AvailableLayout/ES_AdSkipBtn"};
    WidgetElement<ESGemBtn> esGemBtn{this, "E_AvailableLayout/ES_GemBtn"};
    WidgetElement<ESGemGrayBtn> esGemGrayBtn{this, "E_AvailableLayout/ES_GemGrayBtn"};
    WidgetElement<ESTimeText> esTimeText{this, "E_AvailableLayout/ES_TimeText"};
    WidgetElement<ESProgressBar> esProgressBarBuilding{this, "E_AvailableLayout/ES_ProgressBarBuilding"};
    WidgetElement<ESGetBtn> esGetBtn{this, "ES_GetBtn"};
    GuideElement E_GuideImage{this, "E_Guide"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};

namespace ESProductionLineAvailableInfoSystem {

Host::Task<> ReduceTime(Ref<ESProductionLineAvailableInfo> self);  // what the film brings
void OnGem(ESProductionLineAvailableInfo& self);                   // skips the rest for its price, which falls
void RefreshGuide(ESProductionLineAvailableInfo& self);

}  // namespace ESProductionLineAvailableInfoSystem

// The next production line and its price, from the moment the one before it is built.
struct ESProductionLineUnlockInfo : WidgetOf<ProductionLine> {
    WidgetElement<ESFreeBtn> esFreeBtn{this, "ES_FreeBtn"};
    WidgetElement<ESCanNotUnlockBtn> esCanNotUnlockBtn{this, "ES_CanNotUnlockBtn"};
    WidgetElement<ESMoneyBtn> esMoneyBtn{this, "ES_MoneyBtn"};
    WidgetElement<ESMoneyGrayBtn> esMoneyGrayBtn{this, "ES_MoneyGrayBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

}  // namespace Corvane
