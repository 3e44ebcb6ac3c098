#pragma once

#include "model/world/world.h"
#include "shell/game_stats.h"
#include "ui/kit/buttons.h"
#include "ui/kit/main_button.h"

namespace Corvane {

// Goes on to the next world, or offers it while it is locked.
struct ESNextWorldBtn : MainButton {
    ESNextWorldBtn() : MainButton({.hasClicked = GameStatsType::HasClickNextWorldBtn, .button = "E_NextWorldButton"}) {}

private:
    bool IsOffered() const override;
    void OnTap() override;
};

struct ESPreWorldBtn : MainButton {
    ESPreWorldBtn() : MainButton({.button = "E_PreWorldButton"}) {}

private:
    bool IsOffered() const override;
    void OnTap() override;
};

struct UIWorldUnlock : WidgetOf<World> {
    GroupElement EG_UnlockUIRectTransform{this, "Panel/EG_UnlockUI"};  // its children are one for each world
    GroupElement EG_BGRectTransform{this, "Panel/Bg/EG_BG"};           // so are these
    WidgetElement<ESMoneyBtn> esMoneyBtn{this, "Panel/ES_MoneyBtn"};
    WidgetElement<ESMoneyGrayBtn> esMoneyGrayBtn{this, "Panel/ES_MoneyGrayBtn"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

}  // namespace Corvane
