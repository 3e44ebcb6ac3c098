#include "ui/main/producer_manual_available_info.h"

#include "model/production/producer.h"
#include "model/world/world.h"

namespace Corvane::ESProducerManualAvailableInfoSystem {

namespace {

// The finger shows the start button once in every world.
GameStatsType StartFlagOf(const Producer& producer) {
    return FlagOfWorld(*ProducerSystem::GetWorld(producer),
                       {GameStatsType::HasClickProducerManulBtn, GameStatsType::HasClickProducerManulWorld2Btn,
                        GameStatsType::HasClickProducerManulWorld3Btn});
}

void RefreshGuide(ESProducerManualAvailableInfo& self) {
    const Producer& producer = *self.data;
    bool isWaiting = ProducerSystem::IsAvailable(producer) && !ProducerSystem::IsManualAvailable(producer);
    self.EG_GuideRectTransform.ShowFinger(isWaiting && !HasDone(StartFlagOf(producer)));
}

void SkipBuild(ESProducerManualAvailableInfo& self) {
    ProducerSystem::OnAdAvailable(*self.data);
}

void OnManual(ESProducerManualAvailableInfo& self) {
    ProducerSystem::ManualAvailable(*self.data);
    SetDone(StartFlagOf(*self.data));
    RefreshGuide(self);
}

}  // namespace

void RegisterUIEvent(ESProducerManualAvailableInfo& self) {
    OnAd(self.esAdSkipBtn, self, &DocAdEventConfig::ProducerAvailableAdSkipReward, nullptr, SkipBuild);
    OnClick(self.esSkipBtn, self, SkipBuild);
    OnClick(self.esManualBtn, self, OnManual);
}

void ShowWindow(ESProducerManualAvailableInfo& self, Ref<Producer> producer) {
    if (!producer) return;
    self.data = producer;
    SetFillAmount(self);
    Refresh(self);
}

void Refresh(ESProducerManualAvailableInfo& self) {
    constexpr std::int64_t shortBuild = 30000;  // ms, not worth an advertisement
    RefreshGuide(self);
    const auto& timer = *self.data->GetComponent<AvailableComponent>()->actionTimer;
    BuildInfoSystem::Refresh(self, *self.data, timer.duration > shortBuild);
}

void Update(ESProducerManualAvailableInfo& self) {
    if (self.data) BuildInfoSystem::RefreshTimeText(self, *self.data);
}

void SetFillAmount(ESProducerManualAvailableInfo& self) {
    Corvane::SetFillAmount(self.esProgressBar, BuildInfoSystem::GetRestPart(*self.data));
}

void PlayAvailableTimerRunProgressAnim(ESProducerManualAvailableInfo& self) {
    constexpr std::int64_t tick = 1000;  // ms
    const auto& timer = *self.data->GetComponent<AvailableComponent>()->actionTimer;
    if (!timer.hasTimer) return;
    float next = static_cast<float>(timer.restTime - tick) / static_cast<float>(timer.duration);
    self.tween.Kill();
    self.tween = Host::FillTo(self.esProgressBar->E_ProgressImage.Part(), next, 1).SetEase(Host::Ease::Linear);
}

}  // namespace Corvane::ESProducerManualAvailableInfoSystem
