#include "ui/kit/progress_bars.h"

#include <algorithm>

#include "host/scene/tween.h"

namespace Corvane {

namespace {

constexpr float kSeconds = 0.5f;

void JumpTo(Host::Part<Host::Image> image, float part) {
    Host::Tween::KillAll(image);
    image->fillAmount = part;
}

}  // namespace

void SetFillAmount(ESProgressBar& self, float part) {
    if (self.uiTransform) self.E_ProgressImage->fillAmount = std::clamp(part, 0.f, 1.f);
}

void SetFillAmountAnim(ESProgressBar& self, float part, bool onlyAddAnim) {
    if (onlyAddAnim && part <= self.E_ProgressImage->fillAmount) {
        JumpTo(self.E_ProgressImage, part);
    } else {
        Host::FillTo(self.E_ProgressImage, part, kSeconds).SetEase(Host::Ease::Linear);
    }
}

void SetFillAmount(ESProgressBarMul& self, float part, float next) {
    part = std::clamp(part, 0.f, 1.f);
    self.E_Progress1Image->fillAmount = part;
    if (part <= self.E_Progress2Image->fillAmount) return JumpTo(self.E_Progress2Image, part);

    Host::Tween rise = Host::FillTo(self.E_Progress2Image, part, kSeconds);
    if (next < 0) return;
    rise.OnCompleted([bar = Link<ESProgressBarMul>(Ref(self)), next] {
        if (!bar || bar->IsDisposed()) return;
        bar->E_Progress1Image->fillAmount = bar->E_Progress2Image->fillAmount = 0;
        SetFillAmount(*bar, next);
    });
}

}  // namespace Corvane
