#pragma once

#include "framework/events/publish.h"
#include "model/kit/available.h"
#include "model/kit/unlock.h"

namespace Corvane {

// Producers, production lines, cargo hubs and dispatch stations are unlocked, then built over time, then started by the
// player. Such a type names the timer and the events of its build:
//
//     struct CargoHub : Entity {
//         using Build = BuildSteps<TimerInvokeType::CargoHubAvailable, CargoHubStartAvailableEvent,
//                                  CargoHubFinishAvailableEvent>;
//
// and its system takes in the functions below; what a type does in its own way it declares itself:
//
//     namespace CargoHubSystem {
//     using namespace BuildSystem;
template <int TimerKind, class Started, class Finished>
struct BuildSteps {
    static constexpr int Timer = TimerKind;
    using StartEvent = Started;
    using FinishEvent = Finished;
};

namespace BuildSystem {

inline bool IsUnlock(const Entity& self) {
    return self.GetComponent<WrapUnlockComponent>()->isUnlock;
}
inline bool IsAvailable(const Entity& self) {
    return self.GetComponent<AvailableComponent>()->isAvailable;
}
inline bool IsManualAvailable(const Entity& self) {
    return self.GetComponent<ManualAvailableComponent>()->isManualAvailable;
}

template <class T>
void StartAvailable(T& self) {
    AvailableComponentSystem::StartAction(*self.template GetComponent<AvailableComponent>(), T::Build::Timer);
    Publish(self, typename T::Build::StartEvent{self});
}

// After loading.
template <class T>
void ContinueAvailable(T& self) {
    auto available = self.template GetComponent<AvailableComponent>();
    if (!AvailableComponentSystem::HasTimer(*available)) return;
    AvailableComponentSystem::ContinueAction(*available, T::Build::Timer);
    Publish(self, typename T::Build::StartEvent{self});
}

template <class T>
void FinishAvailable(T& self) {
    Publish(self, typename T::Build::FinishEvent{self});
}

// The player skips the rest of the build.
template <class T>
void OnAdAvailable(T& self) {
    AvailableComponentSystem::Available(*self.template GetComponent<AvailableComponent>());
    FinishAvailable(self);
}

// A tick of the build; true when it is over.
inline bool RunAvailable(Entity& self) {
    auto available = self.GetComponent<AvailableComponent>();
    AvailableComponentSystem::RefreshCurrencyCostByTime(*available);
    return AvailableComponentSystem::Run(*available);
}

}  // namespace BuildSystem

}  // namespace Corvane
