#pragma once

#include "ui/kit/buttons.h"
#include "ui/kit/texts.h"

namespace Corvane {

// A break with some money for it, and a film if there is one. It ends by itself.
struct UIRest : Widget {
    float duration = 0, countTime = 0;  // seconds
    bool isStart = false;

    WidgetElement<ESMoneyText> esMoneyText{this, "Panel/ES_MoneyText"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};
    ButtonElement E_OpenAdBtnButton{this, "Panel/E_OpenAdBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};

namespace UIRestSystem {
void ShowReward(UIRest& self);  // it follows the income
}

}  // namespace Corvane
