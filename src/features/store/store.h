#pragma once

#include "framework/entity/scene.h"
#include "framework/serialize/saved_members.h"
#include "model/events/app_events.h"
#include "model/events/store_events.h"
#include "model/kit/feature.h"

namespace Corvane {

// The store. Everything that it sells is a component of it.
struct InGameStoreComponent : Entity {
    using ActivateEvent = InGameStoreFeatureActivateEvent;

    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(InGameStoreComponent& self);

namespace InGameStoreComponentSystem {

using FeatureSystem::IsActivate;

void Complete(InGameStoreComponent& self);
void Activate(InGameStoreComponent& self, int producerId, int producerLevel);

void DailyTimesReset(InGameStoreComponent& self);
void ContinueActionTimer(InGameStoreComponent& self);  // once the game is entered

}  // namespace InGameStoreComponentSystem

namespace InGameStoreHelper {

Ref<InGameStoreComponent> GetComponent(const Entity& anything);
bool IsOpen(const Entity& anything);

// A part of the store, such as its GemStoreComponent.
template <class Part>
Ref<Part> Get(const Entity& anything) {
    return GetComponent(anything)->GetComponent<Part>();
}

}  // namespace InGameStoreHelper

void DailyMidnightCycleEventInGameStoreReset(EntityScene& scene, const DailyMidnightCycleEvent& event);

// Hands out what the player has bought, if it belongs to that part of the store:
//
//     events.On<IAPPurchaseSuccessEvent, grants<GemStoreComponent>>();
//
// The part has a function CheckBuy(GemStoreComponent&, const std::string& productId).
template <class Part>
struct Grant {
    void operator()(EntityScene& scene, const IAPPurchaseSuccessEvent& event) const {
        CheckBuy(*InGameStoreHelper::Get<Part>(scene), event.id);
    }
    static std::string Name(std::string_view event) { return std::string(event).append(NameOf<Part>()); }
};
template <class Part>
inline constexpr Grant<Part> grants;

}  // namespace Corvane
