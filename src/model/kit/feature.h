#pragma once

#include <string>
#include <utility>

#include "framework/core/log.h"
#include "framework/events/publish.h"
#include "model/kit/config_chain.h"
#include "model/kit/config_id.h"
#include "model/kit/config_id_map.h"
#include "model/kit/feature_gate.h"

// What the features of the game have in common; README.md shows a whole one. A feature makes itself complete by the
// same functions when it is created and when it comes from a save, so an old save gets what the game has gained since.
namespace Corvane {

// The only child of that type.
template <class T, class... Args>
Ref<T> AddOrGetChild(Entity& owner, Args&&... args) {
    for (auto& child : owner.Children<T>()) return child;
    return owner.AddChild<T>(std::forward<Args>(args)...);
}

// One child for each of the rows, filed in their order. Children without a row, from an older table, end.
template <class Child>
void CompleteRows(Entity& owner, ConfigIdMap<Child>& dict, const auto& rows) {
    ConfigIdMap<Child> saved;
    for (const auto& child : owner.Children<Child>()) saved.TryAdd(child->configId, child);
    dict = {};
    for (const auto& row : rows) {
        int id = RowOf(row).Id;
        Ref<Child> child = saved.Get(id);
        dict.Add(id, child ? child : owner.AddChild<Child>(id));
    }
    for (const auto& child : owner.Children<Child>()) {
        if (dict.Get(child->configId) == child) continue;
        LogPrinter::Warning(child->Type().FullName() + " " + std::to_string(child->configId) + " has no row any more");
        child->Dispose();
    }
}

// The same for a component whose dictionary of children stands in the save.
template <class Child>
void CompleteFiledRows(Entity& owner, ConfigIdMap<Child>& dict, const auto& rows) {
    CompleteRows(owner, dict, rows);
    auto filed = owner.AddOrGetComponent<ConfigIdChildDictComponent>();
    filed->dict = {};
    for (const auto& child : dict) ConfigIdChildDictComponentSystem::AddToDict(*filed, child);
}

// The gate of a feature is its component, or the child that its field `featureComponent` links to.
namespace FeatureSystem {

template <class Feature>
WrapFeatureComponent& GateOf(const Feature& self) {
    if constexpr (requires { self.featureComponent; }) {
        return *self.featureComponent;
    } else {
        return *self.template GetComponent<WrapFeatureComponent>();
    }
}

template <class Feature>
bool IsActivate(const Feature& self) {
    return GateOf(self).active;
}

// Tells that the feature is on by the event it names: `using ActivateEvent = ...`.
template <class Feature>
void PublishActivate(Feature& self) {
    using Event = typename Feature::ActivateEvent;
    if constexpr (requires { Event{self}; }) {
        Publish(self, Event{self});
    } else {
        Publish(self, Event{});
    }
}

// A producer has come to that level. True on the one call that switches the feature on.
template <class Feature>
bool Activate(Feature& self, int producerId, int producerLevel) {
    if (!WrapFeatureComponentSystem::Activate(GateOf(self), producerId, producerLevel)) return false;
    PublishActivate(self);
    return true;
}

}  // namespace FeatureSystem

}  // namespace Corvane
