/*
 * Runs a speed-up for as long as the button is held and turns a needle to match. A press switches
 * the speed-up on and sends the needle to its full angle; a release undoes both and starts a wait,
 * after which the button loops an animation. Both handlers share the running tween and the cancel
 * token of that wait with activation, so a new swing or wait has to end the one before it.
 */
#include "ui/side/vehicle_speed_up.h"

#include <cmath>

#include "config/tables.h"
#include "features/guide/guide.h"
#include "framework/time/time_scale_component.h"
#include "model/seams.h"
#include "ui/framework/window.h"
#include "ui/seams.h"

namespace Corvane {

namespace {

constexpr float restAngle = 115, fullAngle = -115;  // of the needle, in degrees

// The time is a share of the full swing, so the needle keeps its average speed wherever it is
// caught: from 0 to -115 is 115 of 230 degrees and takes half the time. The old tween is killed
// first, else two would turn one node.
void RotateTo(ESVehicleSpeedUpBtn& self, float angle, float secondsOfFullSwing) {
    Host::Node needle = self.E_AccelerateFlameImage.GetNode();
    float part = std::abs(angle - needle.LocalAngle()) / (restAngle - fullAngle);
    self.rotateTweener.Kill();
    self.rotateTweener = Host::SpinTo(needle, angle, secondsOfFullSwing * part);
}

void StopBreathing(ESVehicleSpeedUpBtn& self) {
    self.token.Cancel();
    self.animator->Play("默认");
}

// Gets the token of its own wait as a copy, because a later ShowLight puts a new one into self.
Host::Task<> BreatheLater(Ref<ESVehicleSpeedUpBtn> self, Host::CancelToken token) {
    constexpr float pause = 15;
    co_await WaitGameTime(pause, token);
    if (token.IsCancelled() || self->IsDisposed()) co_return;
    self->animator->Loop("呼吸效果");
}

void ShowLight(ESVehicleSpeedUpBtn& self) {
    // Has to come before the new token is made; afterwards the former wait could no longer be
    // cancelled through self.
    StopBreathing(self);
    self.token = Host::CancelToken::Make();
    BreatheLater(Ref<ESVehicleSpeedUpBtn>(self), self.token).Forget();
}

void RefreshGuide(ESVehicleSpeedUpBtn& self) {
    self.EG_GuideRectTransform.ShowFinger(!HasDone(GameStatsType::HasClickcVehicleSpeedUpBtn));
}

void SpeedUp(ESVehicleSpeedUpBtn& self) {
    SetDone(GameStatsType::HasClickcVehicleSpeedUpBtn);
    RefreshGuide(self);
    SeamsOfUi().setSpeedUp(true);
    RotateTo(self, fullAngle, Config().TbVehicleConfig->PointerStartDuration);
    StopBreathing(self);
}

void StopSpeedUp(ESVehicleSpeedUpBtn& self) {
    SeamsOfUi().setSpeedUp(false);
    RotateTo(self, restAngle, Config().TbVehicleConfig->PointerEndDuration);
    ShowLight(self);
}

// One that runs already only gets longer; the player must get out of here all the same.
void OnGet(UIGetVehicleSpeedUp& self) {
    SeamsOfUi().startFreeSpeedUp();
    GuideHelper::CheckGuide(*self.DomainScene(), GuideType::GetSpeedUp);
    UIWindowSystem::Close(self);
}

}  // namespace

void ESVehicleSpeedUpBtn::RegisterUIEvent() {
    hold->pointDownAction.Add([this] { SpeedUp(*this); });
    hold->pointUpAction.Add([this] { StopSpeedUp(*this); });
    E_AccelerateFlameImage.GetNode().SetLocalAngle(restAngle);
}

void ESVehicleSpeedUpBtn::Refresh() {
    SpeedUpOffer offer = SeamsOfUi().speedUpOffer();
    SetActive(EG_TimerRectTransform, !offer.hasBuy);
    SetActive(EG_BuyRectTransform, offer.hasBuy);
    SetActive(*this, offer.hasBuy || offer.restTime > 0 || GuideHelper::IsAt(*DomainScene(), GuideType::FollowCar));
    RefreshGuide(*this);
}

void ESVehicleSpeedUpBtn::Update() {
    constexpr std::int64_t millisecondsInSecond = 1000;
    std::int64_t rest = SeamsOfUi().speedUpOffer().restTime;
    // The division drops the fraction, so 1999 milliseconds count as 1 second. At zero or below
    // the text stays as it was.
    if (rest > 0) SetText(esTimeText, ETimeFormatType::Five, static_cast<double>(rest / millisecondsInSecond));
}

void ESVehicleSpeedUpBtn::Activate(bool isActive) {
    if (isActive) {
        ShowLight(*this);
    } else {
        // Ends a speed-up that is still held when the button goes away, without counting on a
        // release. The needle jumps back at once, after its tween is killed so that it cannot turn
        // it again.
        SeamsOfUi().setSpeedUp(false);
        StopBreathing(*this);
        rotateTweener.Kill();
        E_AccelerateFlameImage.GetNode().SetLocalAngle(restAngle);
    }
    Widget::Activate(isActive);
}

bool ESVehicleSpeedUpPurchaseTipBtn::IsOffered() const {
    SpeedUpOffer offer = SeamsOfUi().speedUpOffer();
    return SeamsOfUi().isStoreActive() && offer.hasOnceAction && !offer.hasBuy && offer.restTime <= 0;
}

void UIGetVehicleSpeedUp::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnGet);
}

}  // namespace Corvane
