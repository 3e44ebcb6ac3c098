#include "ui/kit/unlock_panel.h"

#include <algorithm>

#include "framework/time/time_scale_component.h"
#include "host/clips/clip_player.h"
#include "host/input/input.h"
#include "view/camera/camera_helper.h"
#include "view/common/touched.h"
#include "view/seams.h"

namespace Corvane {

namespace UnlockPanelSystem {

namespace {

Host::Task<> Play(Ref<UnlockPanel> self, const char* look, bool isOpen) {
    constexpr float seconds = 0.3f;
    self->uiAnimPlay = true;
    self->uiTransform.Get<Host::Animator>()->Play(look);
    co_await WaitGameTime(seconds);
    if (self->IsDisposed()) co_return;
    self->unlockUIShow = isOpen;
    self->uiAnimPlay = false;
}

// At the edge of the screen or below the counters the camera moves until the prices can be read.
void BringIntoSight(UnlockPanel& self) {
    constexpr float panel = 5.2f;      // world units from the button to the panel's top
    constexpr float counters = 0.84f;  // of half the height seen, where they begin
    Host::Vec3 button = self.E_BtnButton.GetNode().WorldPosition();
    Host::Vec3 place = Host::Camera::Main()->GetNode().WorldPosition();
    place.x = button.x;
    place.y = std::max(place.y, button.y + panel - counters * CameraHelper::GetCurSize());
    CameraHelper::MovePosition(place);
}

// When a finger was lifted, unless it was on the panel itself or on a window.
void HideUI(UnlockPanel& self) {
    bool canHide = self.unlockUIShow && !self.uiAnimPlay && !Host::Input::ActiveFingers().empty();
    if (canHide && !IsWindowTouched() && !IsTouched(self.uiTransform)) HideAnim(Ref<UnlockPanel>(self)).Forget();
}

}  // namespace

void ShowOffer(UnlockPanel& self, double price, bool canUnlock, bool hasAd) {
    bool isFree = price <= 0;
    ShowPrice(self.esMoneyBtn, self.esMoneyGrayBtn, canUnlock, price);
    if (isFree) {
        SetActive(self.esMoneyBtn, false);
        SetActive(self.esMoneyGrayBtn, false);
    }
    SetActive(self.esGetBtn, isFree);
    SetActive(self.esAdBtn, hasAd);
    SetActive(self.EG_Reddot1RectTransform, canUnlock);
    SetActive(self.EG_Reddot2RectTransform, canUnlock);
}

Host::Task<> ShowAnim(Ref<UnlockPanel> self) {
    self->Refresh();
    BringIntoSight(*self);
    return Play(self, "Show", true);
}

Host::Task<> HideAnim(Ref<UnlockPanel> self) {
    return Play(self, "Hide", false);
}

Host::Task<> Toggle(Ref<UnlockPanel> self) {
    return self->unlockUIShow ? HideAnim(self) : ShowAnim(self);
}

}  // namespace UnlockPanelSystem

void UnlockPanel::Hear(OverlayCall call) {
    if (call == OverlayCall::HideUI) UnlockPanelSystem::HideUI(*this);
    Widget::Hear(call);
}

}  // namespace Corvane
