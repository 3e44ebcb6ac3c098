/*
 * Moves the fill of bar pictures, either at once or by a tween. The simple bars only touch their
 * images, while the level-up bar keeps its level, tween and cancel token in the entity, because
 * its refresh is a coroutine that lasts over several fills. A new refresh cancels the token of the
 * one before, and after each wait the coroutine checks its own token before it counts a level.
 */
#include "ui/kit/progress_bars.h"

#include <algorithm>

#include "framework/time/time_scale_component.h"

namespace Corvane {

namespace {

constexpr float kSeconds = 0.5f;

void JumpTo(Host::Part<Host::Image> image, float part) {
    // A tween still running would write over the value set here.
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
    // The second layer glides only upwards. At an equal or lower part it jumps, and `next` is not
    // used.
    if (part <= self.E_Progress2Image->fillAmount) return JumpTo(self.E_Progress2Image, part);

    Host::Tween rise = Host::FillTo(self.E_Progress2Image, part, kSeconds);
    if (next < 0) return;
    // The bar may be gone when the tween ends, so the callback holds a Link and checks it.
    rise.OnCompleted([bar = Link<ESProgressBarMul>(Ref(self)), next] {
        if (!bar || bar->IsDisposed()) return;
        bar->E_Progress1Image->fillAmount = bar->E_Progress2Image->fillAmount = 0;
        // `next` of this call is left at -1, so the bar starts again only once.
        SetFillAmount(*bar, next);
    });
}

void Awake(WidgetLevelUpProgressImage& self, Host::Part<Host::Image> image, int level, float progress) {
    self.image = image;
    self.currentLevel = self.targetLevel = level;
    self.progress = image->fillAmount = progress;
}

namespace WidgetLevelUpProgressImageSystem {

namespace {

// False once another refresh has taken over.
Host::Task<bool> DoRefresh(Ref<WidgetLevelUpProgressImage> self, float progress, Host::CancelToken token) {
    self->tweener.Kill();
    // Tween and wait both run on real time, so they end together whatever the game's time scale.
    self->tweener = Host::FillTo(self->image, progress, self->duration).UseRealTime();
    co_await WaitRealTime(self->duration, token);
    co_return !token.IsCancelled() && !self->IsDisposed();
}

}  // namespace

Host::Task<> RefreshProgress(Ref<WidgetLevelUpProgressImage> self, int targetLevel, float progress) {
    // Must come before the new token is made: the older refresh waits on its own copy and stops
    // there without counting a level.
    self->cancellationToken.Cancel();
    Host::CancelToken token = self->cancellationToken = Host::CancelToken::Make();
    self->targetLevel = targetLevel;
    self->progress = progress;
    // From level 3 to 5 with progress 0.4 the bar fills twice, calling the action at 4 and 5, then
    // fills to 0.4. Levels counted before a takeover stay counted, so the next refresh goes on
    // from there.
    while (self->currentLevel < targetLevel) {
        bool isFull = co_await DoRefresh(self, 1, token);
        if (!isFull) co_return;
        self->image->fillAmount = 0;
        ++self->currentLevel;
        if (self->oneLevelUpAction) self->oneLevelUpAction();
    }
    co_await DoRefresh(self, progress, token);
}

}  // namespace WidgetLevelUpProgressImageSystem

}  // namespace Corvane
