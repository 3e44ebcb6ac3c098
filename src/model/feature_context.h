#pragma once

#include <vector>

#include "model/events/producer_events.h"
#include "model/production/producer.h"
#include "model/world/world.h"

// The single place where features switch on: whenever a producer has risen a level or was started, each feature
// compares it with its row.
namespace Corvane {

// The component that hangs below `entity` at the end of that path of component types.
template <class First, class... Rest>
auto ComponentAt(const Entity& entity) {
    auto component = entity.GetComponent<First>();
    if constexpr (sizeof...(Rest) == 0) {
        return component;
    } else {
        return ComponentAt<Rest...>(*component);
    }
}

// Steps of the game's entry: the function takes the component at the end of the path.
template <auto Function, class... Path>
void RunInScene(EntityScene& scene) {
    Function(*ComponentAt<Path...>(scene));
}
template <auto Function, class... Path>
void RunInEveryWorld(EntityScene& scene) {
    for (auto& world : WorldComponentSystem::AllOf(*WorldHelper::GetComponent(scene))) {
        Function(*ComponentAt<Path...>(*world));
    }
}

namespace FeatureContext {

using Offer = void (*)(Producer& producer, int producerId, int producerLevel);

// In the order in which the features are asked. The economy's own stand here from the beginning; who knows all features
// puts the whole list in their place.
std::vector<Offer>& Offers();

void FeatureActivateByProducer(Producer& producer);

// The entries of the list: `Activate` takes the component at the end of the path.
template <auto Activate, class... Path>
void InScene(Producer& producer, int producerId, int producerLevel) {
    Activate(*ComponentAt<Path...>(*producer.DomainScene()), producerId, producerLevel);
}
template <auto Activate, class... Path>
void InItsWorld(Producer& producer, int producerId, int producerLevel) {
    Activate(*ComponentAt<Path...>(*ProducerSystem::GetWorld(producer)), producerId, producerLevel);
}
// Without a path it takes the world itself.
template <auto Activate, class... Path>
void InEveryWorld(Producer& producer, int producerId, int producerLevel) {
    for (auto& world : WorldComponentSystem::AllOf(*WorldHelper::GetComponent(*producer.DomainScene()))) {
        if constexpr (sizeof...(Path) == 0) {
            Activate(*world, producerId, producerLevel);
        } else {
            Activate(*ComponentAt<Path...>(*world), producerId, producerLevel);
        }
    }
}

}  // namespace FeatureContext

void ProducerLevelUpEventFeatureActivate(EntityScene& scene, const ProducerLevelUpEvent& event);
void ProducerManualAvailableEventFeatureActivate(EntityScene& scene, const ProducerManualAvailableEvent& event);

}  // namespace Corvane
