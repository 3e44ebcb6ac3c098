#pragma once

#include "features/flying_objects/flying_object_group.h"
#include "ui/framework/rows.h"
#include "ui/kit/films.h"
#include "ui/kit/main_button.h"
#include "ui/kit/texts.h"

namespace Corvane {

// Something that a helicopter brought, and how long it still works.
struct ESFlyingObjectCountDown : WidgetOf<FlyingObject> {
    ImageElement icon{this, "BG/BG2/E_Icon"};
    WidgetElement<ESTimeText> time{this, "BG/BG2/ES_TimeText"};

    void Refresh() override;
    void Update() override;
};

// Over a helipad: when the helicopter comes back, or what it waits for.
struct ESFlyingObjectGroup : WidgetOf<FlyingObjectGroup> {
    GroupElement reappear{this, "EG_Empty"};
    WidgetElement<ESTimeText> time{this, "EG_Empty/BG/ES_TimeText"};
    WidgetElement<ESAdBtn> skip{this, "EG_Empty/BG/ES_AdBtn"};
    GroupElement running{this, "EG_Timer"};
    RowsElement<ESFlyingObjectCountDown> actions{this, "EG_Timer/EG_Action"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};

// On a helicopter. While it waits a tap calls it down, and the player sees what it brings.
struct ESFlyingObjectGroupInfo : WidgetOf<FlyingObjectGroup> {
    ButtonElement button{this, "E_Btn"};
    GroupElement redDot{this, "E_Btn/EG_Reddot"};
    GuideElement guide{this, "EG_Guide"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// Shows the player where in this world a helicopter waits.
struct ESFlyObjectTipBtn : MainButton {
    ESFlyObjectTipBtn() : MainButton({.button = "E_FlyObjectTipBtn"}) {}

private:
    bool IsOffered() const override;
    bool HasRedDot() const override { return true; }
    void OnTap() override;
};

}  // namespace Corvane
