#include "ui/logistics/vehicle_info.h"

#include <algorithm>

#include "app/shell/formats.h"
#include "framework/time/time_scale_component.h"
#include "model/world/item.h"
#include "model/world/vehicle.h"
#include "ui/framework/window.h"
#include "ui/logistics/rush.h"

namespace Corvane {

namespace ESVehicleInfoSystem {

namespace {

constexpr Host::Color greenColor{199 / 255.f, 1, 69 / 255.f}, redColor{1, 118 / 255.f, 69 / 255.f};

void Refresh(ESVehicleInfo& self) {
    const Ref<Item>& item = self.data->item;
    SetActive(self, static_cast<bool>(item));
    if (!item) return;
    bool isRush = item->isRush && self.data->isStartRush;
    SetActive(self.EG_PerfectRectTransform, item->isPerfect);
    SetActive(self.EG_RushRectTransform, isRush);
    if (item->isPerfect) {
        self.E_ExtraMoneyRichTextPanel->SetText("+" +
                                                NumberUnitConversion::ToUnit(ItemSystem::GetPerfectExtraPrice(*item)));
    }
    self.EG_GuideRectTransform.ShowFinger(item->isRush && !HasDone(GameStatsType::HasClickRushBtn));
}

void ShowTime(ESVehicleInfo& self) {
    const Vehicle& vehicle = *self.data;
    float part = vehicle.totalTime > 0 ? std::clamp(vehicle.curTime / vehicle.totalTime, 0.f, 1.f) : 0;
    float passed = self.colorTime > 0 ? std::clamp(1 - vehicle.curTime / self.colorTime, 0.f, 1.f) : 1;
    SetFillAmount(self.esProgressBar, part);
    self.esProgressBar->E_ProgressImage->color = Host::Lerp(greenColor, redColor, passed);
    SetText(self.esTimeText, ETimeFormatType::Five, vehicle.curTime);
}

void EndRush(ESVehicleInfo& self) {
    Ref<Item> item = self.data->item;
    VehicleSystem::StopRush(*self.data);
    if (item && !item->IsDisposed()) ItemSystem::SetRush(*item, false);
    if (!self.IsDisposed()) Refresh(self);
}

void Update(ESVehicleInfo& self) {
    if (!self.data || !self.data->isStartRush) return;
    self.data->curTime -= TimeScaleComponentSystem::GetDeltaTime(*TimeScaleComponent::Instance);
    ShowTime(self);
    if (self.data->curTime <= 0) EndRush(self);
}

// Also when the player has got more time.
void StartRush(ESVehicleInfo& self) {
    self.colorTime = self.data->curTime;
    Refresh(self);
}

void OnRush(ESVehicleInfo& self) {
    if (!self.data->isStartRush) return;
    SetDone(GameStatsType::HasClickRushBtn);
    Refresh(self);
    UIComponentSystem::ShowWindow<UIRush>(self.data);
}

void RegisterUIEvent(ESVehicleInfo& self) {
    OnClick(self.esRushBtn, self, OnRush);
}

void ShowWindow(ESVehicleInfo& self, Ref<Vehicle> vehicle) {
    self.data = vehicle;
    Refresh(self);
}

}  // namespace

}  // namespace ESVehicleInfoSystem

void ListVehicleInfoOverlay(OverlayTable& overlays) {
    using namespace ESVehicleInfoSystem;
    overlays.Add<ESVehicleInfo>()
        .Register<RegisterUIEvent>()
        .Show<ESVehicleInfoSystem::ShowWindow>()
        .Update<Update>()
        .On<OverlayCall::Refresh, ESVehicleInfoSystem::Refresh>()
        .On<OverlayCall::StartRush, StartRush>()
        .On<OverlayCall::AddTime, StartRush>();
}

}  // namespace Corvane
