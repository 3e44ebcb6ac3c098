#pragma once

#include "shell/game_stats.h"
#include "ui/kit/main_button.h"

namespace Corvane {

// Opens the lucky wheel as long as there are spins left today.
struct ESSlewingBtn : MainButton {
    ESSlewingBtn()
        : MainButton({.window = "UILuckyTurntable",
                      .hasClicked = GameStatsType::HasClickTurntableBtn,
                      .button = "E_SlewingButton"}) {}

private:
    bool IsOffered() const override;
    bool HasRedDot() const override;
};

}  // namespace Corvane
