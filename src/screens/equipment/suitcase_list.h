#pragma once

#include "features/equipment/suitcase.h"
#include "ui/framework/rows.h"
#include "ui/kit/buttons.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// One suitcase of the store. It has buttons for every way to open one, and shows those that it needs.
struct ESSuitcaseItem : WidgetOf<Suitcase> {
    GroupElement EG_NormalRectTransform{this, "Panel/EG_Normal"};
    WidgetElement<ESGemBtn> esGemBtn{this, "Panel/EG_Normal/ES_GemBtn"};
    WidgetElement<ESGemGrayBtn> esGemGrayBtn{this, "Panel/EG_Normal/ES_GemGrayBtn"};
    WidgetElement<ESGetBtn> esGetRewardBtn{this, "Panel/EG_Normal/ES_GetRewardBtn"};

    GroupElement EG_AdRectTransform{this, "Panel/EG_Ad"};
    WidgetElement<ESAdCountBtn> esAdCountBtn{this, "Panel/EG_Ad/ES_AdCountBtn"};
    WidgetElement<ESAdCountBtn> esAdCountGrayBtn{this, "Panel/EG_Ad/ES_AdCountGrayBtn"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/EG_Ad/ES_GetBtn"};
    WidgetElement<ESGrayGetBtn> esGrayGetBtn{this, "Panel/EG_Ad/ES_GrayGetBtn"};
    LabelElement E_LevelText{this, "Panel/EG_Ad/LevelInfo/E_Level"};
    LabelElement E_ExpText{this, "Panel/EG_Ad/LevelInfo/E_Exp"};
    WidgetElement<ESProgressBar> esProgressBar{this, "Panel/EG_Ad/ES_ProgressBar"};

    LabelElement E_TitleText{this, "Panel/Title/E_Title"};
    ImageElement E_IconImage{this, "Panel/E_Icon"};
    GuideElement EG_GuideRectTransform{this, "Panel/EG_Guide"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// The suitcases of the store.
struct ESSuitcaseList : Widget {
    RowsElement<ESSuitcaseItem> items{this, "EG_Content"};

    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
};

}  // namespace Corvane
