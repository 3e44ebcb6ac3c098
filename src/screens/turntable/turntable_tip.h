#pragma once

#include "shell/game_stats.h"
#include "ui/kit/tip_button.h"

namespace Corvane {

namespace TimerInvokeType {
constexpr int ESTurntableTipTimer = 1258;
}  // namespace TimerInvokeType

// Reminds of spins of the lucky wheel that are left today.
struct ESTurnTableTipBtn : TipButton {
    ESTurnTableTipBtn() : TipButton("E_TurnTableTipBtn", "UIGuideSpin", TimerInvokeType::ESTurntableTipTimer) {}
    bool CanStart() const override;
    bool IsKnown() const override { return HasDone(GameStatsType::HasClickTurntableBtn); }
};
void ESTurnTableTipBtnTimer(ESTurnTableTipBtn& self);

}  // namespace Corvane
