/*
 * Declares the collection's button, its window and two boxes that can claim a page. One box lies
 * on a page in the scene, the other sits in the window and follows whichever page ShowPage is
 * given. The two free functions answer the reward events, and act only while the window is on
 * show.
 */
#pragma once

#include "features/collection/illustrated.h"
#include "shell/game_stats.h"
#include "ui/framework/window.h"
#include "ui/kit/buttons.h"
#include "ui/kit/main_button.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// Lies on a page of the collection and pays for it.
struct ESIllustratedInfo : WidgetOf<Illustrated> {
    // Shows only while the reward can be claimed; its place is also where the flying picture
    // starts.
    WidgetElement<ESGetBtn> esGetBtn{this, "ES_GetBtn"};
    GuideElement EG_GuideRectTransform{this, "EG_Guide"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// In the main window.
struct ESIllustratedBtn : MainButton {
    ESIllustratedBtn() : MainButton({.window = "UIIllustrated"}) {}

private:
    // Looked up anew on each call, so the button follows the current world.
    IllustratedComponent& Album() const;
    bool IsOffered() const override;
    bool HasRedDot() const override;
    bool IsKnown() const override { return HasDone(GameStatsType::HasIllustratedGetReward); }
    bool NeedsFinger() const override { return HasRedDot(); }
    // Switches the world to the collection before the tap goes on to MainButton.
    void OnTap() override;
};

// What there is to say of a page, and its claim.
struct ESIllustratedUnlockInfo : WidgetOf<Illustrated> {
    ImageElement E_IconImage{this, "Slot/E_Icon"};
    LabelElement E_TitleRichTextPanel{this, "E_Title"};
    LabelElement E_EditionRichTextPanel{this, "E_Edition"};
    // The page's own text once it is unlocked, and before that what it takes to get there.
    LabelElement E_DescRichTextPanel{this, "E_Desc"};
    WidgetElement<ESGetBtn> esUnlockBtn{this, "ES_UnlockBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// Lies over the scene of the collection and shows how near the next gems are.
struct UIIllustrated : WidgetOf<IllustratedComponent> {
    WidgetElement<ESIllustratedUnlockInfo> esIllustratedUnlockInfo{this, "UIFit/Panel/ES_IllustratedUnlockInfo"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "UIFit/Panel/EG_Bottom/ES_CloseBtn"};
    WidgetElement<ESProgressBar> esProgressBar{this, "UIFit/Panel/EG_Bottom/ES_ProgressBar"};
    ImageElement E_IconImage{this, "UIFit/Panel/EG_Bottom/E_Icon"};
    LabelElement E_ProgressCountRichTextPanel{this, "UIFit/Panel/EG_Bottom/E_Icon/E_ProgressCount"};
    LabelElement E_RewardCountRichTextPanel{this, "UIFit/Panel/EG_Bottom/E_RewardCount"};
    // The gems fly off from here when the gem reward is paid.
    ImageElement E_SteelImageImage{this, "UIFit/Panel/EG_Bottom/E_SteelImage"};

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
    void HideWindow() override;
};

namespace UIIllustratedSystem {

void ShowPage(UIIllustrated& self, const Ref<Illustrated>& page);  // none: nothing to say

}  // namespace UIIllustratedSystem

void IllustratedGetGemRewardEventUIIllustratedFlyCurrency(EntityScene& scene,
                                                          const IllustratedGetGemRewardEvent& event);
// Moves the progress after the flight and shows the next claimable page, or the claimed one if
// none is left.
void IllustratedGetRewardEventUIIllustratedRefresh(EntityScene& scene, const IllustratedGetRewardEvent& event);

}  // namespace Corvane
