/*
 * Switches the panel of something being built between its timer and its start button, and reads
 * the time left from the building's action timer.
 */
#include "ui/kit/build_info.h"

#include "model/kit/available.h"

namespace Corvane::BuildInfoSystem {

namespace {

const WrapRepeatedRestTimer& TimerOf(const Entity& building) {
    return *building.GetComponent<AvailableComponent>()->actionTimer;
}

}  // namespace

// While it is being built the timer group shows; once built, the start button; once manually
// available, nothing of the panel.
void ShowBuild(BuildInfo& self, const Entity& building, bool canSkip) {
    bool isBuilt = FeatureGroup::IsAvailable(building);
    SetActive(self, !FeatureGroup::IsManualAvailable(building));
    SetActive(self.EG_AvailableRectTransform, !isBuilt);
    SetActive(self.EG_ManualRectTransform, isBuilt);
    ShowOffer(self.skip, canSkip);
}

void RefreshTimeText(BuildInfo& self, const Entity& building) {
    const WrapRepeatedRestTimer& timer = TimerOf(building);
    if (!timer.hasTimer) return;
    constexpr double millisecondsInSecond = 1000;
    // The timer counts milliseconds: 90500 becomes 90.5 seconds.
    SetText(self.esTimeText, ETimeFormatType::Five, static_cast<double>(timer.restTime) / millisecondsInSecond);
}

float GetRestPart(const Entity& building) {
    const WrapRepeatedRestTimer& timer = TimerOf(building);
    return timer.hasTimer ? WrapRepeatedRestTimerSystem::GetProgress(timer) : 1;
}

}  // namespace Corvane::BuildInfoSystem
