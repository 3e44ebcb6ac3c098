#pragma once

#include "features/collection/illustrated.h"
#include "ui/framework/window.h"
#include "ui/kit/buttons.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// Lies on a page of the collection and pays for it.
struct ESIllustratedInfo : WidgetOf<Illustrated> {
    WidgetElement<ESGetBtn> esGetBtn{this, "ES_GetBtn"};
    GuideElement EG_GuideRectTransform{this, "EG_Guide"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// Lies over the scene of the collection and shows how near the next gems are.
struct UIIllustrated : WidgetOf<IllustratedComponent> {
    WidgetElement<ESCloseBtn> esCloseBtn{this, "UIFit/Panel/EG_Bottom/ES_CloseBtn"};
    WidgetElement<ESProgressBar> esProgressBar{this, "UIFit/Panel/EG_Bottom/ES_ProgressBar"};
    ImageElement E_IconImage{this, "UIFit/Panel/EG_Bottom/E_Icon"};
    LabelElement E_ProgressCountRichTextPanel{this, "UIFit/Panel/EG_Bottom/E_Icon/E_ProgressCount"};
    LabelElement E_RewardCountRichTextPanel{this, "UIFit/Panel/EG_Bottom/E_RewardCount"};
    ImageElement E_SteelImageImage{this, "UIFit/Panel/EG_Bottom/E_SteelImage"};

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
    void HideWindow() override;
};

void IllustratedGetGemRewardEventUIIllustratedFlyCurrency(EntityScene& scene,
                                                          const IllustratedGetGemRewardEvent& event);
void IllustratedGetRewardEventUIIllustratedRefresh(EntityScene& scene, const IllustratedGetRewardEvent& event);

}  // namespace Corvane
