#pragma once

#include "ui/framework/widget.h"

// Parts are from 0 to 1.
namespace Corvane {

struct ESProgressBar : Widget {
    ImageElement E_ProgressImage{this, "E_ProgressBg/E_Progress"};
    ImageElement E_ProgressMaxImage{this, "E_ProgressBg/E_ProgressMax"};  // lies over a full bar
};
void SetFillAmount(ESProgressBar& self, float part);
// In half a second; a bar that may only rise falls at once.
void SetFillAmountAnim(ESProgressBar& self, float part, bool onlyAddAnim);

// One layer jumps, the other follows softly.
struct ESProgressBarMul : Widget {
    ImageElement E_Progress1Image{this, "E_ProgressBarBg/E_Progress1"};
    ImageElement E_Progress2Image{this, "E_ProgressBarBg/E_Progress2"};
};
// Once it has risen to `part` it starts again from 0 to `next`, unless that is negative.
void SetFillAmount(ESProgressBarMul& self, float part, float next = -1);

}  // namespace Corvane
