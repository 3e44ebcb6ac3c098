#pragma once

#include "shell/game_stats.h"
#include "ui/kit/main_button.h"

namespace Corvane {

// Buttons that show the player something in the world that can be bought now. A tap moves the camera there.

struct ESNewProductionLineUnlockInfo : MainButton {
    ESNewProductionLineUnlockInfo()
        : MainButton({.hasClicked = GameStatsType::HasClickUnlockProductionLineBtn,
                      .button = "E_NewProductionLineUnlockInfoButton"}) {}

    void Refresh() override;

private:
    bool IsOffered() const override;
    bool HasRedDot() const override { return true; }
    void OnTap() override;
    bool isOnItsWay_ = false;  // the camera, after a tap
};

struct ESSpeedRoadTipBtn : MainButton {
    ESSpeedRoadTipBtn() : MainButton({.button = "E_Btn"}) {}

private:
    bool IsOffered() const override;
    bool HasRedDot() const override { return true; }
    void OnTap() override;
};

}  // namespace Corvane
