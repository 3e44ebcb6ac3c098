/*
 * Payloads for what happens to producers, their upgrade ads and production lines. Each refers to
 * the entity it concerns through `data`, and one also carries an item. Those types are only
 * declared here, so code that looks inside one needs its definition as well.
 */
#pragma once

#include "framework/entity/ref.h"

namespace Corvane {

struct Item;
struct Producer;
struct ProducerUpgradeAdComponent;
struct ProductionLine;

struct ProducerAvailableTimerRunEvent {
    Ref<Producer> data;
};
struct ProducerFinishAvailableEvent {
    Ref<Producer> data;
};
// The handler in feature_context.cpp dereferences `data` without a check, so a publisher must set
// it.
struct ProducerLevelUpEvent {
    Ref<Producer> data;
};
// Handled like a risen level, so `data` must be set here too.
struct ProducerManualAvailableEvent {
    Ref<Producer> data;
};
struct ProducerProcessOnceEvent {  // a step of the work, of which a good takes several
    Ref<Producer> data;
};
struct ProducerProductionOnceEvent {
    Ref<Producer> data;
    Ref<Item> item;  // what the producer's current vehicle now carries
};
struct ProducerResetEvent {
    Ref<Producer> data;
};
struct ProducerStarEvent {
    Ref<Producer> data;
};
struct ProducerStartAvailableEvent {
    Ref<Producer> data;
};
struct ProducerStartProcessEvent {
    Ref<Producer> data;
};
struct ProducerUnlockEvent {
    Ref<Producer> data;
};
struct ProducerUpgradeAdComponentActivateEvent {
    Ref<ProducerUpgradeAdComponent> data;
};
struct ProductionLineAvailableFinishEvent {
    Ref<ProductionLine> data;
};
struct ProductionLineManuelAvailableEvent {
    Ref<ProductionLine> data;
};
struct ProductionLineUnlockEvent {
    Ref<ProductionLine> data;
};
struct UnlockFirstProducer {
    Ref<Producer> data;
};

}  // namespace Corvane
