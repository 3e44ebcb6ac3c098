#pragma once

#include "framework/entity/entity.h"
#include "framework/entity/scene.h"
#include "framework/serialize/saved_members.h"
#include "model/events/app_events.h"
#include "model/kit/counters.h"
#include "model/kit/feature_gate.h"
#include "model/kit/timers.h"

// When films come by themselves. A countdown brings a break now and then; who refuses offers again and again meets a
// film that is due a little sooner.
namespace Corvane {

namespace TimerInvokeType {
constexpr int AdInterstitialLoopSpawn = 1001;
constexpr int AdInterstitialLoopSpeedUp = 1002;
}  // namespace TimerInvokeType

// Makes the countdown faster once nobody has touched the screen for a while.
struct AdInterstitialLoopIdleSpeedUpComponent : Entity {
    Link<WrapRepeatedRestTimer> idleTimer;
};
void Awake(AdInterstitialLoopIdleSpeedUpComponent& self);
void AdInterstitialLoopIdleSpeedUpComponentTimer(AdInterstitialLoopIdleSpeedUpComponent& self);

namespace AdInterstitialLoopIdleSpeedUpComponentSystem {

void Start(AdInterstitialLoopIdleSpeedUpComponent& self);
void Finish(AdInterstitialLoopIdleSpeedUpComponent& self);    // nobody has touched the screen
void OnAction(AdInterstitialLoopIdleSpeedUpComponent& self);  // somebody has

}  // namespace AdInterstitialLoopIdleSpeedUpComponentSystem

// The countdown to the next break.
struct AdInterstitialLoopComponent : Entity {
    std::int64_t dt = 0;  // ms that a second takes off it
    Link<WrapRepeatedRestTimer> spawnTimer;
};
void Awake(AdInterstitialLoopComponent& self);
void AdInterstitialSpawnTimer(AdInterstitialLoopComponent& self);

namespace AdInterstitialLoopComponentSystem {

bool CanStart(const AdInterstitialLoopComponent& self);
void Start(AdInterstitialLoopComponent& self);
void Stop(AdInterstitialLoopComponent& self);
void ReStart(AdInterstitialLoopComponent& self);      // from the full time
void FinishSpawn(AdInterstitialLoopComponent& self);  // a break is due
bool IsDue(const AdInterstitialLoopComponent& self);  // it has run out, and there was no film since
bool AddUICount(AdInterstitialLoopComponent& self);   // a film has ended: true when it is time to offer their end

}  // namespace AdInterstitialLoopComponentSystem

struct AdInterstitialCounterComponent : Entity {};
void Awake(AdInterstitialCounterComponent& self);

struct AdInterstitialComponent : Entity {
    bool hasShowUIRemoveAd = false;  // the end of the films has been offered once
    Link<AdInterstitialCounterComponent> noThanksAdInterCounterComponent;
    void Saved(SavedMembers& members) { members(*this, hasShowUIRemoveAd); }
};
void Awake(AdInterstitialComponent& self);

namespace AdInterstitialComponentSystem {

void Complete(AdInterstitialComponent& self);
void Activate(AdInterstitialComponent& self, int producerId, int producerLevel);
void Show(AdInterstitialComponent& self);  // asks for a break
void SetHasShowUIRemoveAd(AdInterstitialComponent& self, bool hasShow);
AdInterstitialLoopComponent& GetAdInterstitialLoop(const AdInterstitialComponent& self);

}  // namespace AdInterstitialComponentSystem

namespace AdInterstitialCounterComponentSystem {

void Add(AdInterstitialCounterComponent& self);   // enough of them bring a film
void Show(AdInterstitialCounterComponent& self);  // that film, if one is due
void Reset(AdInterstitialCounterComponent& self);

}  // namespace AdInterstitialCounterComponentSystem

// Whether a film may come by itself now, for whatever reason: the countdown to the next break keeps them apart, from
// each other and from those that the player has chosen.
bool IsFilmDue();

// The player has refused an offer.
void CountNoThanks();

void TouchFingerDownEventAdInterstitialRefresh(EntityScene& scene, const TouchFingerDownEvent& event);

}  // namespace Corvane
