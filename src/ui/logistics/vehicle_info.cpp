/*
 * Counts down the time of a rush load and shows it on the vehicle, next to the bonus for a perfect
 * load. Update takes the passed time off the vehicle's curTime, draws the rest and calls EndRush
 * at 0. The calls StartRush and AddTime both set colorTime to the time left, which turns the bar
 * green again.
 */
#include "ui/logistics/vehicle_info.h"

#include <algorithm>

#include "framework/time/time_scale_component.h"
#include "model/world/item.h"
#include "shell/formats.h"
#include "shell/game_stats.h"
#include "ui/framework/window.h"
#include "ui/logistics/rush.h"
#include "view/seams.h"

namespace Corvane {

namespace {

constexpr Host::Color greenColor{199 / 255.f, 1, 69 / 255.f}, redColor{1, 118 / 255.f, 69 / 255.f};

void ShowTime(ESVehicleInfo& self) {
    const Vehicle& vehicle = *self.data;
    // The fill is measured against totalTime, the colour against colorTime. With 10 seconds left,
    // a total of 40 and a colorTime of 20, the bar is a quarter full and halfway from green to
    // red. A total of 0 gives an empty bar and a colorTime of 0 plain red, without a division by
    // 0.
    float part = vehicle.totalTime > 0 ? std::clamp(vehicle.curTime / vehicle.totalTime, 0.f, 1.f) : 0;
    float passed = self.colorTime > 0 ? std::clamp(1 - vehicle.curTime / self.colorTime, 0.f, 1.f) : 1;
    SetFillAmount(self.esProgressBar, part);
    self.esProgressBar->E_ProgressImage->color = Host::Lerp(greenColor, redColor, passed);
    SetText(self.esTimeText, ETimeFormatType::Five, vehicle.curTime);
}

void EndRush(ESVehicleInfo& self) {
    // Fetched before StopRush, so that the item can be unmarked whatever the vehicle holds
    // afterwards.
    Ref<Item> item = self.data->item;
    VehicleSystem::StopRush(*self.data);
    if (item && !item->IsDisposed()) ItemSystem::SetRush(*item, false);
    if (!self.IsDisposed()) self.Refresh();
}

// Also when the player has got more time.
void StartRush(ESVehicleInfo& self) {
    self.colorTime = self.data->curTime;
    self.Refresh();
}

void OnRush(ESVehicleInfo& self) {
    if (!self.data->isStartRush) return;
    // Set before Refresh, which would otherwise show the finger again.
    SetDone(GameStatsType::HasClickRushBtn);
    self.Refresh();
    UIComponentSystem::ShowWindow<UIRush>(self.data);
}

}  // namespace

void ESVehicleInfo::RegisterUIEvent() {
    OnClick(esRushBtn, *this, OnRush);
}

void ESVehicleInfo::Refresh() {
    const Ref<Item>& item = data->item;
    SetActive(*this, static_cast<bool>(item));
    if (!item) return;
    // The item's mark alone isn't enough: the clock runs only once the vehicle has started its
    // rush.
    bool isRush = item->isRush && data->isStartRush;
    SetActive(EG_PerfectRectTransform, item->isPerfect);
    SetActive(EG_RushRectTransform, isRush);
    if (item->isPerfect) {
        E_ExtraMoneyRichTextPanel->SetText("+" + NumberUnitConversion::ToUnit(ItemSystem::GetPerfectExtraPrice(*item)));
    }
    EG_GuideRectTransform.ShowFinger(item->isRush && !HasDone(GameStatsType::HasClickRushBtn));
}

void ESVehicleInfo::Update() {
    if (!data || !data->isStartRush) return;
    data->curTime -= TimeScaleComponentSystem::GetDeltaTime(*TimeScaleComponent::Instance);
    ShowTime(*this);
    if (data->curTime <= 0) EndRush(*this);
}

void ESVehicleInfo::Hear(OverlayCall call) {
    if (call == OverlayCall::StartRush || call == OverlayCall::AddTime) StartRush(*this);
    Widget::Hear(call);
}

}  // namespace Corvane
