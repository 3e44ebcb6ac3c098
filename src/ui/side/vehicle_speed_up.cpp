#include "ui/side/vehicle_speed_up.h"

#include <cmath>

#include "config/tables.h"
#include "framework/time/time_scale_component.h"
#include "model/seams.h"
#include "ui/seams.h"

namespace Corvane {

namespace ESVehicleSpeedUpBtnSystem {

namespace {

constexpr float restAngle = 115, fullAngle = -115;  // of the needle, in degrees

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

Host::Task<> BreatheLater(Ref<ESVehicleSpeedUpBtn> self, Host::CancelToken token) {
    constexpr float pause = 15;
    co_await WaitGameTime(pause, token);
    if (token.IsCancelled() || self->IsDisposed()) co_return;
    self->animator->Loop("呼吸效果");
}

void ShowLight(ESVehicleSpeedUpBtn& self) {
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

void Refresh(ESVehicleSpeedUpBtn& self) {
    SpeedUpOffer offer = SeamsOfUi().speedUpOffer();
    SetActive(self.EG_TimerRectTransform, !offer.hasBuy);
    SetActive(self.EG_BuyRectTransform, offer.hasBuy);
    SetActive(self, offer.hasBuy || offer.restTime > 0 || SeamsOfUi().isGuideAt(GuideType::FollowCar));
    RefreshGuide(self);
}

void ShowWindow(ESVehicleSpeedUpBtn& self) {
    self.hold->pointDownAction.Add([&self] { SpeedUp(self); });
    self.hold->pointUpAction.Add([&self] { StopSpeedUp(self); });
    self.E_AccelerateFlameImage.GetNode().SetLocalAngle(restAngle);
    Refresh(self);
}

void Update(ESVehicleSpeedUpBtn& self) {
    constexpr std::int64_t millisecondsInSecond = 1000;
    std::int64_t rest = SeamsOfUi().speedUpOffer().restTime;
    if (rest > 0) SetText(self.esTimeText, ETimeFormatType::Five, static_cast<double>(rest / millisecondsInSecond));
}

}  // namespace

}  // namespace ESVehicleSpeedUpBtnSystem

void SetActive(ESVehicleSpeedUpBtn& self, bool active) {
    using namespace ESVehicleSpeedUpBtnSystem;
    if (active) {
        ShowLight(self);
    } else {
        SeamsOfUi().setSpeedUp(false);
        StopBreathing(self);
        self.rotateTweener.Kill();
        self.E_AccelerateFlameImage.GetNode().SetLocalAngle(restAngle);
    }
    SetActive(self.uiTransform, active);
}

namespace ESVehicleSpeedUpPurchaseTipBtnSystem {

namespace {

void Refresh(ESVehicleSpeedUpPurchaseTipBtn& self) {
    SpeedUpOffer offer = SeamsOfUi().speedUpOffer();
    SetActive(self, SeamsOfUi().isStoreActive() && offer.hasOnceAction && !offer.hasBuy && offer.restTime <= 0);
}

void OnBtn(ESVehicleSpeedUpPurchaseTipBtn&) {
    UIComponentSystem::ShowWindow("UIVehicleSpeedUpPurchase");
}

void RegisterUIEvent(ESVehicleSpeedUpPurchaseTipBtn& self) {
    OnClick(self.E_BtnButton, self, OnBtn);
}

}  // namespace

}  // namespace ESVehicleSpeedUpPurchaseTipBtnSystem

namespace UIGetVehicleSpeedUpSystem {

namespace {

void OnGet(UIGetVehicleSpeedUp& self) {
    if (!SeamsOfUi().startFreeSpeedUp()) return;
    Seams().checkGuide(GuideType::GetSpeedUp);
    UIWindowSystem::Close(self);
}

void RegisterUIEvent(UIGetVehicleSpeedUp& self) {
    OnClick(self.esGetBtn, self, OnGet);
}

}  // namespace

}  // namespace UIGetVehicleSpeedUpSystem

void ListSpeedUpWindow(WindowTable& windows) {
    windows.Add<UIGetVehicleSpeedUp>(UIWindowType::Normal).Register<UIGetVehicleSpeedUpSystem::RegisterUIEvent>();
}

void ListSpeedUpButtons(OverlayTable& overlays) {
    overlays.Add<ESVehicleSpeedUpBtn>()
        .Show<ESVehicleSpeedUpBtnSystem::ShowWindow>()
        .Update<ESVehicleSpeedUpBtnSystem::Update>()
        .On<OverlayCall::Refresh, ESVehicleSpeedUpBtnSystem::Refresh>();
    overlays.Add<ESVehicleSpeedUpPurchaseTipBtn>()
        .Register<ESVehicleSpeedUpPurchaseTipBtnSystem::RegisterUIEvent>()
        .Show<ESVehicleSpeedUpPurchaseTipBtnSystem::Refresh>()
        .On<OverlayCall::Refresh, ESVehicleSpeedUpPurchaseTipBtnSystem::Refresh>();
}

}  // namespace Corvane
