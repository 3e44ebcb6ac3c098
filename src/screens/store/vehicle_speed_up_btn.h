#pragma once

#include "host/base/task.h"
#include "host/clips/clip_player.h"
#include "host/scene/tween.h"
#include "ui/framework/ui_button.h"
#include "ui/kit/main_button.h"
#include "ui/kit/texts.h"

namespace Corvane {

// A gauge. While the player holds it the vehicles of the world drive faster; after a while without a touch it breathes.
struct ESVehicleSpeedUpBtn : Widget {
    Host::Tween rotateTweener;  // of the needle
    Host::CancelToken token;    // of the pause before it breathes
    Host::CancelToken hintToken;

    PartElement<UIButton> hold{this, "E_Btn"};
    PartElement<Host::Animator> animator{this, "E_Btn"};
    ImageElement E_AccelerateFlameImage{this, "E_Btn/E_AccelerateFlame"};
    GroupElement EG_TimerRectTransform{this, "E_Btn/EG_Timer"};
    WidgetElement<ESTimeText> esTimeText{this, "E_Btn/EG_Timer/ES_TimeText"};
    GroupElement EG_BuyRectTransform{this, "E_Btn/EG_Buy"};
    GroupElement EG_HintRectTransform{this, "E_Btn/EG_Hint"};  // that it wants to be held
    GuideElement EG_GuideRectTransform{this, "E_Btn/EG_Guide"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
    void Activate(bool isActive) override;  // nobody speeds up by a hidden one
};

namespace ESVehicleSpeedUpBtnSystem {

void Invite(ESVehicleSpeedUpBtn& self);  // to try what was just bought

}  // namespace ESVehicleSpeedUpBtnSystem

// Offers to buy what was free for a while.
struct ESVehicleSpeedUpPurchaseTipBtn : MainButton {
    ESVehicleSpeedUpPurchaseTipBtn() : MainButton({.window = "UIVehicleSpeedUpPurchase", .button = "E_Btn"}) {}

private:
    bool IsOffered() const override;
};

}  // namespace Corvane
