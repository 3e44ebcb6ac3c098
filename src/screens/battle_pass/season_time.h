#pragma once

#include "features/battle_pass/battle_pass.h"
#include "shell/rich_text.h"

namespace Corvane {

// "3d 4h 5m left", or that it is over
inline void ShowRestTime(Host::Part<Host::Label> label, const BattlePassComponent& season) {
    if (!season.isActivityStart) return RichTextHelper::SetTextL10N(label, "ui/season/over");
    int minutes = static_cast<int>(season.restTime / 60'000);
    RichTextHelper::SetTextL10N(label, "通行证界面/持续时间", {minutes / 1440, minutes / 60 % 24, minutes % 60});
}

}  // namespace Corvane
