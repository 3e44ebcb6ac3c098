/*
 * Shows the build of a producer and its start button, with a guide finger for the first start. The
 * bar is set when the widget is shown or hears SetFillAmount, and slides on when it hears
 * PlayAvailableTimerRunProgressAnim. Update renews the text alone.
 */
#include "ui/main/producer_manual_available_info.h"

#include "config/rows/ad.h"
#include "model/world/world.h"
#include "shell/game_stats.h"
#include "view/seams.h"

namespace Corvane {

namespace {

// The finger shows the start button once in every world.
GameStatsType StartFlagOf(const Producer& producer) {
    return FlagOfWorld(*ProducerSystem::GetWorld(producer),
                       {GameStatsType::HasClickProducerManulBtn, GameStatsType::HasClickProducerManulWorld2Btn,
                        GameStatsType::HasClickProducerManulWorld3Btn});
}

void RefreshGuide(ESProducerManualAvailableInfo& self) {
    const Producer& producer = *self.data;
    // The finger waits for a producer that is ready but not yet started by hand.
    bool isWaiting = ProducerSystem::IsAvailable(producer) && !ProducerSystem::IsManualAvailable(producer);
    self.EG_GuideRectTransform.ShowFinger(isWaiting && !HasDone(StartFlagOf(producer)));
}

void OnManual(ESProducerManualAvailableInfo& self) {
    ProducerSystem::ManualAvailable(*self.data);
    // Comes before RefreshGuide, which reads this flag to hide the finger.
    SetDone(StartFlagOf(*self.data));
    RefreshGuide(self);
}

void ShowRest(ESProducerManualAvailableInfo& self) {
    SetFillAmount(self.esProgressBar, BuildInfoSystem::GetRestPart(*self.data));
}

void PlayAvailableTimerRunProgressAnim(ESProducerManualAvailableInfo& self) {
    constexpr std::int64_t tick = 1000;  // ms
    const auto& timer = *self.data->GetComponent<AvailableComponent>()->actionTimer;
    if (!timer.hasTimer) return;
    // Aims at the place the bar should have reached one tick later: with 5000 ms left of 10000 it
    // moves to 0.4. Both numbers become floats first, as whole numbers would divide to 0.
    float next = static_cast<float>(timer.restTime - tick) / static_cast<float>(timer.duration);
    // Ends the last slide, or two of them would pull at the same fill.
    self.tween.Kill();
    self.tween = Host::FillTo(self.esProgressBar->E_ProgressImage.Part(), next, 1).SetEase(Host::Ease::Linear);
}

}  // namespace

void ESProducerManualAvailableInfo::RegisterUIEvent() {
    OnAd(skip, *this, {.placement = &DocAdEventConfig::ProducerAvailableAdSkipReward, .reward = [](Producer& producer) {
                           ProducerSystem::OnAdAvailable(producer);
                       }});
    OnClick(esManualBtn, *this, OnManual);
}

void ESProducerManualAvailableInfo::ShowWindow(const Ref<Entity>& producer) {
    // The base class has to get the producer first, because ShowRest reads it from data.
    WidgetOf::ShowWindow(producer);
    if (data) ShowRest(*this);
}

void ESProducerManualAvailableInfo::Refresh() {
    constexpr std::int64_t shortBuild = 30000;  // ms, not worth an advertisement
    RefreshGuide(*this);
    const auto& timer = *data->GetComponent<AvailableComponent>()->actionTimer;
    // The whole length of the build decides, not the rest. One of 60000 ms passes true even in its
    // last seconds, one of exactly 30000 passes false.
    BuildInfoSystem::ShowBuild(*this, *data, timer.duration > shortBuild);
}

void ESProducerManualAvailableInfo::Update() {
    if (data) BuildInfoSystem::RefreshTimeText(*this, *data);
}

void ESProducerManualAvailableInfo::Hear(OverlayCall call) {
    if (call == OverlayCall::SetFillAmount) ShowRest(*this);
    if (call == OverlayCall::PlayAvailableTimerRunProgressAnim) PlayAvailableTimerRunProgressAnim(*this);
    // The base class hears every call, also those handled above.
    Widget::Hear(call);
}

}  // namespace Corvane
