#include "screens/store/ad_not_ready.h"

#include "framework/time/time_scale_component.h"
#include "ui/framework/window.h"

namespace Corvane {

namespace {

// Who asks again meanwhile has the whole time anew.
Host::Task<> HideAfterReading(Ref<UIAdNotReady> self) {
    int shown = ++self->timesShown;
    co_await WaitRealTime(2);
    if (!self->IsDisposed() && self->timesShown == shown) UIComponentSystem::HideWindow<UIAdNotReady>();
}

}  // namespace

void UIAdNotReady::Refresh() {
    HideAfterReading(Ref<UIAdNotReady>(*this)).Forget();
}

}  // namespace Corvane
