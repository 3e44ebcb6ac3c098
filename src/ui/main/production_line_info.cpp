/*
 * Shows a production line while it is being built and one that can be unlocked next. For a line
 * under construction, Refresh picks the buttons and Update runs the time and the bar. A film goes
 * through ReduceTime, which takes over both until its animation is done and keeps Update out with
 * inAd. Coroutines hold references to widget and line across their waits, so the line gets its
 * result even if the widget is gone by then.
 */
#include "ui/main/production_line_info.h"

#include <algorithm>

#include "config/rows/ad.h"
#include "config/rows/world.h"
#include "framework/time/time_scale_component.h"
#include "host/scene/tween.h"
#include "model/kit/available.h"
#include "ui/kit/button_group.h"

namespace Corvane {

namespace {

constexpr double millisecondsInSecond = 1000;

// Takes both the component and its timer for granted, so ask only for a line that has them.
WrapRepeatedRestTimer& TimerOf(const ProductionLine& line) {
    return *line.GetComponent<AvailableComponent>()->actionTimer;
}

void ShowTime(ESProductionLineAvailableInfo& self, std::int64_t milliseconds) {
    SetText(self.esTimeText, ETimeFormatType::Five, static_cast<double>(milliseconds) / millisecondsInSecond);
}

void OnAd(ESProductionLineAvailableInfo& self) {
    // While an earlier film is still being worked off, another tap is ignored.
    if (self.inAd) return;
    PlayUpgradeSound();
    ShowRewarded(&DocAdEventConfig::ProductionLineAvailableAdSkipReward, nullptr,
                 [widget = Ref<ESProductionLineAvailableInfo>(self)] {
                     ESProductionLineAvailableInfoSystem::ReduceTime(widget).Forget();
                 });
}

Host::Task<> OnGet(ESProductionLineAvailableInfo& widget) {
    Ref<ESProductionLineAvailableInfo> self = widget;
    // Taken before the wait: the widget may show another line afterwards, but the tap was meant
    // for this one.
    Ref<ProductionLine> line = self->data;
    constexpr float seconds = 0.3f;
    Host::Node node = self->uiTransform;
    Host::Tween shrink = Host::Tween::Start(node, seconds, [node](float part) {
        node.SetLocalScale({1 - part, 1 - part});
    });
    co_await WaitGameTime(seconds);
    // Stops the tween before the scale is set back to 1 below, or a late step could shrink the
    // node again.
    shrink.Kill();
    // The line is opened even if the widget has been disposed of, so leaving in those 0.3 seconds
    // loses nothing.
    if (!line->IsDisposed()) ProductionLineSystem::ManualAvailable(*line);
    if (self->IsDisposed()) co_return;
    self->Refresh();
    node.SetLocalScale({1, 1});  // for the next line
}

void OnUnlock(ESProductionLineUnlockInfo& self) {
    Ref<ProductionLineComponent> lines = self.data->GetParent<ProductionLineComponent>();
    // When the unlock fails there is no sound and no redraw.
    if (!ProductionLineComponentSystem::UnlockChild(*lines, self.data->ConfigId())) return;
    PlayUpgradeSound();
    self.Refresh();
}

}  // namespace

void ESProductionLineAvailableInfo::RegisterUIEvent() {
    OnClick(esAdSkipBtn, *this, OnAd);
    OnClick(esGemBtn, *this, ESProductionLineAvailableInfoSystem::OnGem);
    OnClick(esGetBtn, *this, OnGet);
}

void ESProductionLineAvailableInfo::Refresh() {
    using namespace ProductionLineSystem;
    // Shown from the unlock until the player has opened the line by hand. In between it is either
    // building, with time and ways to skip, or built, with the get button.
    bool isShown = data && IsUnlock(*data) && !IsManualAvailable(*data);
    SetActive(*this, isShown);
    if (!isShown) return;
    const AvailableComponent& build = *data->GetComponent<AvailableComponent>();
    bool isBuilding = AvailableComponentSystem::HasTimer(build);
    SetActive(E_AvailableLayoutRectTransform, isBuilding);
    SetActive(esAdSkipBtn, HasFilms());
    esAdSkipBtn->text->SetText(
        "-" + TimeFormat::Translate(ETimeFormatType::Five, data->DocData().AdReduceTime / millisecondsInSecond));
    SetActive(esGetBtn, !isBuilding);
    // Remembered so that Update can tell when the price on the button is out of date.
    skipPrice = build.currencyInfo.value;
    ShowPrice(esGemBtn, esGemGrayBtn, AvailableHelper::CanAvailableByCurrency(build), skipPrice);
}

void ESProductionLineAvailableInfo::Update() {
    // During the film's animation the bar and the time belong to ReduceTime; setting them here
    // would fight with its tween.
    if (!data || inAd) return;
    const WrapRepeatedRestTimer& timer = TimerOf(*data);
    if (!timer.hasTimer) return;
    // The buttons are redrawn only when the price has changed, not in each frame.
    if (data->GetComponent<AvailableComponent>()->currencyInfo.value != skipPrice) Refresh();
    ShowTime(*this, timer.restTime);
    SetFillAmount(esProgressBarBuilding, 1 - WrapRepeatedRestTimerSystem::GetProgress(timer));
}

namespace ESProductionLineAvailableInfoSystem {

Host::Task<> ReduceTime(Ref<ESProductionLineAvailableInfo> self) {
    Ref<ProductionLine> line = self->data;
    const DocProductionLine& row = line->DocData();
    Ref<WrapRepeatedRestTimer> timer = TimerOf(*line);
    if (!timer->hasTimer) co_return;
    self->inAd = true;
    // The film takes off a fixed time but never goes below 0: with 60000 left and 90000 to take,
    // it gives 0 and the line will be finished.
    std::int64_t left = std::max<std::int64_t>(timer->restTime - row.AdReduceTime, 0);
    // The wait is no longer than the time that was left, for a timer that was almost over.
    float seconds = std::min(row.ReduceInTime, static_cast<float>(timer->restTime / millisecondsInSecond));
    // At once: the player may leave while the bar fills. What would be over meanwhile waits for it.
    timer->restTime = std::max(left, static_cast<std::int64_t>((seconds + 1) * 1000));
    SetActive(self->esTimeText, left > 0);
    ShowTime(*self, left);
    // The part built by the new time: 25000 left of 100000 gives 0.75.
    float built = 1 - static_cast<float>(left) / static_cast<float>(timer->duration);
    Host::FillTo(self->esProgressBarBuilding->E_ProgressImage, built, row.ReduceInTime);
    co_await WaitGameTime(seconds);
    // Gems may have finished the line during the wait, so the timer is asked again. With time left
    // over, nothing more is due here.
    if (!line->IsDisposed() && timer->hasTimer && left == 0) ProductionLineSystem::OnAdAvailable(*line);
    if (self->IsDisposed()) co_return;
    // Gives the bar and the time back to Update, then redraws the buttons for the new state.
    self->inAd = false;
    SetActive(self->esTimeText, true);
    self->Refresh();
}

void OnGem(ESProductionLineAvailableInfo& self) {
    PlayUpgradeSound();
    ProductionLineSystem::OnGemAvailable(*self.data);
    self.Refresh();
}

void RefreshGuide(ESProductionLineAvailableInfo& self) {
    constexpr int lineOfTheGuide = 2;
    self.E_GuideImage.ShowFinger(self.data->ConfigId() == lineOfTheGuide);
}

}  // namespace ESProductionLineAvailableInfoSystem

void ESProductionLineUnlockInfo::RegisterUIEvent() {
    OnClick(esFreeBtn, *this, OnUnlock);
    OnClick(esMoneyBtn, *this, OnUnlock);
}

void ESProductionLineUnlockInfo::Refresh() {
    using namespace ProductionLineSystem;
    Ref<ProductionLineComponent> lines = data->GetParent<ProductionLineComponent>();
    auto chain = ProductionLineComponentSystem::GetChildDict(*lines);
    auto previous = ConfigIdChildDictComponentSystem::GetPre(*chain, data->ConfigId()).As<ProductionLine>();
    // Only the next line in the chain is offered: it is locked and the one before it is available.
    // The first line has none before it and so stays hidden here.
    SetActive(*this, !IsUnlock(*data) && previous && IsAvailable(*previous));
    // Price and buttons depend on the previous line, which is read below.
    if (!previous) return;
    double price = GetUnlockCost(*data).doubleValue;
    SetActive(esCanNotUnlockBtn, !IsUnlock(*previous));
    if (price > 0) UIButtonGroupHelper::SetMoneyBtnActive(esMoneyBtn, esMoneyGrayBtn, CanUnlock(*data), price);
}

}  // namespace Corvane
