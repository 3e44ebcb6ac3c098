#pragma once

#include <functional>

#include "host/base/task.h"
#include "host/scene/tween.h"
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

// Fills a picture once for each level gained, then to what the last one has of its own.
struct WidgetLevelUpProgressImage : Entity {
    Host::Part<Host::Image> image;
    int currentLevel = 0, targetLevel = 0;
    float progress = 0;      // within the target level
    float duration = 0.45f;  // of a whole bar, in seconds
    Host::CancelToken cancellationToken;
    std::function<void()> oneLevelUpAction;  // may be none
    Host::Tween tweener;
};
void Awake(WidgetLevelUpProgressImage& self, Host::Part<Host::Image> image, int level, float progress);

namespace WidgetLevelUpProgressImageSystem {

// Takes over from one that still fills.
Host::Task<> RefreshProgress(Ref<WidgetLevelUpProgressImage> self, int targetLevel, float progress);

}  // namespace WidgetLevelUpProgressImageSystem

}  // namespace Corvane
