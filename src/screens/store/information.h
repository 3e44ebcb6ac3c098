/*
 * Declares the edge buttons, the group that lays them out and the two windows a tap can open.
 * Button and window hold the same SideBarInformation as their data, so what one changes in it the
 * other sees.
 */
#pragma once

#include "features/store/side_bar_information.h"
#include "model/events/ad_events.h"
#include "ui/framework/rows.h"
#include "ui/kit/buttons.h"
#include "ui/kit/texts.h"

namespace Corvane {

// A visitor at the edge of the screen. A tap opens what they have to give or to tell.
struct ESSideBarInformation : WidgetOf<SideBarInformation> {
    bool isCommon = false;  // of no world: no list knows it, and nothing but a tap sends it away
    ButtonElement E_ButtonButton{this, "E_Button"};
    // Lit when there is something to take without watching a film.
    GroupElement E_RedDotRectTransform{this, "E_Button/E_RedDot"};
    void RegisterUIEvent() override;
    void Refresh() override;
};

struct ESInformationGroup : Widget {
    // Refresh gives a prefab path for each visitor, so the rows needn't look alike.
    RowsElement<ESSideBarInformation> visitors{this, "", "Information_Money"};
    void Refresh() override;
    void Hear(OverlayCall call) override;
};
// Builds a button outside the rows above, so the visitor's isShow has no say over it. Does nothing
// if the main screen has no group.
void CommonSideBarInformationSpawnEventUIMainRefresh(EntityScene& scene,
                                                     const CommonSideBarInformationSpawnEvent& event);

struct UISideBarInformation : WidgetOf<SideBarInformation> {
    LabelElement E_TitleRichTextPanel{this, "Panel/Bg/E_Title"};
    ImageElement E_BigImageImage{this, "Panel/Mid/E_BigImage"};
    WidgetElement<ESMoneyText> esMoneyTextInformation{this, "Panel/Mid/ES_MoneyTextInformation"};
    LabelElement E_DescRichTextPanel{this, "Panel/Mid/E_Desc"};
    // Shown for engineers alone, whose reward lasts for a time instead of being a sum.
    WidgetElement<ESTimeImg> esTimeImg{this, "Panel/Mid/ES_TimeImg"};
    WidgetElement<ESAdBtn> esAdBtn{this, "Panel/Buttons/ES_AdBtn"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/Buttons/ES_GetBtn"};
    WidgetElement<ESNoThanksBtn> esNoThanksBtn{this, "Panel/ES_NoThanksBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
    // Sends the visitor away, whether or not they were claimed.
    void HideWindow() override;
};

namespace UISideBarInformationSystem {
void ShowAmounts(UISideBarInformation& self);  // money follows the income
}

// Has no amount and no film button, since there is nothing to pay out.
struct UISideBarInformationNews : WidgetOf<SideBarInformation> {
    LabelElement E_TitleRichTextPanel{this, "Panel/Bg/E_Title"};
    LabelElement E_DescRichTextPanel{this, "Panel/E_Desc"};
    ImageElement E_BigImageImage{this, "Panel/Photo/E_BigImage"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void HideWindow() override;
};

}  // namespace Corvane
