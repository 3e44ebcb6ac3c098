#pragma once

#include "features/flying_objects/flying_object.h"
#include "features/flying_objects/flying_object_group.h"
#include "ui/framework/overlay.h"
#include "ui/framework/rows.h"
#include "ui/kit/buttons.h"
#include "ui/kit/main_button.h"
#include "ui/kit/texts.h"

namespace Corvane {

// A bonus that holds the helicopter back as long as it runs.
struct ESFlyingObjectCountDown : WidgetOf<FlyingObject> {
    ImageElement E_IconImage{this, "BG/BG2/E_Icon"};
    WidgetElement<ESTimeText> esTimeText{this, "BG/BG2/ES_TimeText"};
    void Refresh() override;
    void Update() override;
};

// On an empty helipad: when the next helicopter comes, or what it is waiting for.
struct ESFlyingObjectGroup : WidgetOf<FlyingObjectGroup> {
    GroupElement EG_EmptyRectTransform{this, "EG_Empty"};
    WidgetElement<ESTimeText> esTimeText{this, "EG_Empty/BG/ES_TimeText"};
    WidgetElement<ESAdBtn> esAdBtn{this, "EG_Empty/BG/ES_AdBtn"};
    GroupElement EG_TimerRectTransform{this, "EG_Timer"};
    RowsElement<ESFlyingObjectCountDown> items{this, "EG_Timer/EG_Action"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};

// On the helicopter: a tap brings it down and opens what it has.
struct ESFlyingObjectGroupInfo : WidgetOf<FlyingObjectGroup> {
    ButtonElement E_BtnButton{this, "E_Btn"};
    GroupElement EG_ReddotRectTransform{this, "E_Btn/EG_Reddot"};
    GuideElement EG_GuideRectTransform{this, "EG_Guide"};
    void RegisterUIEvent() override;
    void Refresh() override;
};

// In the main window: leads to a helicopter that is waiting.
struct ESFlyObjectTipBtn : MainButton {
    ESFlyObjectTipBtn() : MainButton({.button = "E_FlyObjectTipBtn"}) {}

private:
    bool IsOffered() const override;
    bool HasRedDot() const override { return true; }
    void OnTap() override;
};

}  // namespace Corvane
