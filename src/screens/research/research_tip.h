#pragma once

#include "features/research/research.h"
#include "ui/kit/tip_button.h"

namespace Corvane {

namespace TimerInvokeType {
constexpr int ESResearchTipTimer = 1259;
}  // namespace TimerInvokeType

// Reminds of research that can go on.
struct ESResearchTipBtn : TipButton {
    ESResearchTipBtn() : TipButton("E_ResearchTipBtn", "UIGuideResearch", TimerInvokeType::ESResearchTipTimer) {}
    bool CanStart() const override;
};
void ESResearchTipBtnTimer(ESResearchTipBtn& self);

}  // namespace Corvane
