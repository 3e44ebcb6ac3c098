#include "ui/kit/build_info.h"

#include "model/kit/available.h"
#include "model/seams.h"

namespace Corvane::BuildInfoSystem {

namespace {

const WrapRepeatedRestTimer& TimerOf(const Entity& building) {
    return *building.GetComponent<AvailableComponent>()->actionTimer;
}

}  // namespace

void Refresh(BuildInfo& self, const Entity& building, bool canSkip) {
    bool isBuilt = FeatureGroup::IsAvailable(building);
    bool hasAds = Seams().isRewardAdEnable();
    SetActive(self, !FeatureGroup::IsManualAvailable(building));
    SetActive(self.EG_AvailableRectTransform, !isBuilt);
    SetActive(self.EG_ManualRectTransform, isBuilt);
    SetActive(self.esAdSkipBtn, canSkip && hasAds);
    SetActive(self.esSkipBtn, canSkip && !hasAds);
}

void RefreshTimeText(BuildInfo& self, const Entity& building) {
    const WrapRepeatedRestTimer& timer = TimerOf(building);
    if (!timer.hasTimer) return;
    constexpr double millisecondsInSecond = 1000;
    SetText(self.esTimeText, ETimeFormatType::Five, static_cast<double>(timer.restTime) / millisecondsInSecond);
}

float GetRestPart(const Entity& building) {
    const WrapRepeatedRestTimer& timer = TimerOf(building);
    return timer.hasTimer ? WrapRepeatedRestTimerSystem::GetProgress(timer) : 1;
}

}  // namespace Corvane::BuildInfoSystem
