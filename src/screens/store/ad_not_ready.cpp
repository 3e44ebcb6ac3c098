#include "screens/store/ad_not_ready.h"

#include "framework/time/time_scale_component.h"
#include "ui/framework/window.h"

namespace Corvane {

namespace {

Host::Task<> HideAfterReading() {
    co_await WaitRealTime(2);
    UIComponentSystem::HideWindow<UIAdNotReady>();
}

}  // namespace

void UIAdNotReady::Refresh() {
    HideAfterReading().Forget();
}

}  // namespace Corvane
