/*
 * Drives the gauge that speeds up the vehicles while it is held. Pressing sets the speed-up and
 * swings the needle over; letting go takes both back and starts the pause after which the gauge
 * breathes. The tokens end waits that have been overtaken, and Activate clears all this when the
 * gauge is hidden. The state of the offer itself lives in the VehicleSpeedUpComponent of the
 * store.
 */
#include "screens/store/vehicle_speed_up_btn.h"

#include <cmath>

#include "config/rows/vehicle.h"
#include "config/tables.h"
#include "features/guide/guide.h"
#include "features/store/store.h"
#include "features/store/vehicle_speed_up.h"
#include "framework/time/time_scale_component.h"
#include "screens/store/boosts.h"
#include "shell/game_stats.h"

namespace Corvane {

namespace {

using namespace VehicleSpeedUpComponentSystem;

VehicleSpeedUpComponent& OfferOf(const Widget& self) {
    return *InGameStoreHelper::Get<VehicleSpeedUpComponent>(self);
}

constexpr float restAngle = 115, fullAngle = -115;  // of the needle, in degrees

void RotateTo(ESVehicleSpeedUpBtn& self, float angle, float secondsOfFullSwing) {
    Host::Node needle = self.E_AccelerateFlameImage.GetNode();
    // Keeps the needle's speed the same wherever it starts. The full swing is 230 degrees, so from
    // 0 to -115 the part is 115 / 230 = 0.5, and the turn takes half the time.
    float part = std::abs(angle - needle.LocalAngle()) / (restAngle - fullAngle);
    // A quick press and release would otherwise leave two tweens pulling at the needle.
    self.rotateTweener.Kill();
    self.rotateTweener = Host::SpinTo(needle, angle, secondsOfFullSwing * part);
}

void StopBreathing(ESVehicleSpeedUpBtn& self) {
    self.token.Cancel();
    self.animator->Play("默认");
}

Host::Task<> BreatheLater(Ref<ESVehicleSpeedUpBtn> self, Host::CancelToken token) {
    constexpr float pause = 15;
    co_await WaitGameTime(pause, token);
    // The gauge may have been touched or destroyed during the pause, so both are asked before the
    // animator is used.
    if (token.IsCancelled() || self->IsDisposed()) co_return;
    self->animator->Loop("呼吸效果");
}

void ShowLight(ESVehicleSpeedUpBtn& self) {
    StopBreathing(self);
    // StopBreathing has cancelled the old token, so each pause needs a fresh one.
    self.token = Host::CancelToken::Make();
    BreatheLater(Ref<ESVehicleSpeedUpBtn>(self), self.token).Forget();
}

void RefreshGuide(ESVehicleSpeedUpBtn& self) {
    self.EG_GuideRectTransform.ShowFinger(!HasDone(GameStatsType::HasClickcVehicleSpeedUpBtn));
}

void SpeedUp(ESVehicleSpeedUpBtn& self) {
    SetDone(GameStatsType::HasClickcVehicleSpeedUpBtn);
    RefreshGuide(self);
    SetSpeedUp(OfferOf(self), true);
    RotateTo(self, fullAngle, Config().TbVehicleConfig->PointerStartDuration);
    // Also cancels a pause that is still running, so the gauge can't start breathing under the
    // finger.
    StopBreathing(self);
}

void StopSpeedUp(ESVehicleSpeedUpBtn& self) {
    SetSpeedUp(OfferOf(self), false);
    RotateTo(self, restAngle, Config().TbVehicleConfig->PointerEndDuration);
    ShowLight(self);
}

// For who only taps it.
Host::Task<> ShowHint(Ref<ESVehicleSpeedUpBtn> self) {
    self->hintToken.Cancel();
    // The local copy stays with this call. A second tap cancels it and puts a new token in
    // hintToken, so the first call leaves the hint to the second, which shows it for its own 3
    // seconds.
    Host::CancelToken token = self->hintToken = Host::CancelToken::Make();
    SetActive(self->EG_HintRectTransform, true);
    constexpr float seconds = 3;
    co_await WaitRealTime(seconds, token);
    if (!token.IsCancelled() && !self->IsDisposed()) SetActive(self->EG_HintRectTransform, false);
}

}  // namespace

void ESVehicleSpeedUpBtn::RegisterUIEvent() {
    hold->pointDownAction.Add([this] { SpeedUp(*this); });
    hold->pointUpAction.Add([this] {
        StopSpeedUp(*this);
        if (!hold->WasLongPress()) ShowHint(Ref<ESVehicleSpeedUpBtn>(*this)).Forget();
    });
    E_AccelerateFlameImage.GetNode().SetLocalAngle(restAngle);
}

void ESVehicleSpeedUpBtn::Refresh() {
    const VehicleSpeedUpComponent& offer = OfferOf(*this);
    SetActive(EG_TimerRectTransform, !offer.hasBuy);
    SetActive(EG_BuyRectTransform, offer.hasBuy);
    // The guide's FollowCar step keeps the gauge visible after a period, even when the offer alone
    // would hide it.
    SetActive(*this, CanShowSpeedUpBtn(offer) ||
                         (offer.hasOnceAction && GuideHelper::IsAt(*DomainScene(), GuideType::FollowCar)));
    RefreshGuide(*this);
}

void ESVehicleSpeedUpBtn::Update() {
    const VehicleSpeedUpComponent& offer = OfferOf(*this);
    if (HasTimer(offer)) SetText(esTimeText, ETimeFormatType::Five, static_cast<double>(GetActionRemainTime(offer)));
}

void ESVehicleSpeedUpBtn::Activate(bool isActive) {
    if (isActive) {
        ShowLight(*this);
    } else {
        // Hiding can cut a press short, so the speed-up is ended here without waiting for the
        // release.
        SetSpeedUp(OfferOf(*this), false);
        StopBreathing(*this);
        rotateTweener.Kill();
        // Set at once, since nobody would see it swing back.
        E_AccelerateFlameImage.GetNode().SetLocalAngle(restAngle);
    }
    Widget::Activate(isActive);
}

void ESVehicleSpeedUpBtnSystem::Invite(ESVehicleSpeedUpBtn& self) {
    // Drops the pause, as the breathing starts right away here.
    StopBreathing(self);
    self.animator->Loop("呼吸效果");
    self.EG_GuideRectTransform.ShowFinger(true);
}

bool ESVehicleSpeedUpPurchaseTipBtn::IsOffered() const {
    const VehicleSpeedUpComponent& offer = OfferOf(*this);
    // The offer appears after a free period has been had and while none is running, and gives way
    // while the offers are folded.
    return InGameStoreHelper::IsOpen(*this) && offer.hasOnceAction && !offer.hasBuy && !HasTimer(offer) &&
           !ESOffersBtn::AreFolded(*this);
}

}  // namespace Corvane
