#pragma once

#include "model/kit/level.h"
#include "model/production/producer.h"
#include "model/world/production_line.h"
#include "model/world/world.h"

namespace Corvane {

// Unlocks and starts a producer and its line without paying.
inline Producer& StartProducer(Producer& producer) {
    auto line = ProducerSystem::GetProductionLine(producer);
    ProductionLineSystem::DoUnlock(*line, *ProducerSystem::GetLines(producer));
    ProductionLineSystem::ManualAvailable(*line);
    ProducerSystem::DoUnlock(producer, *producer.GetParent<ProducerComponent>());
    ProducerSystem::ManualAvailable(producer);
    return producer;
}

inline void RebuildProducer(Producer& producer) {
    producer.GetComponent<WrapLevelComponent>()->level = producer.GetComponent<WrapLevelComponent>()->maxLevel;
    ProducerSystem::DoReset(producer);
}

// The lines that can be begun now are built and opened at once.
inline void OpenLines(World& world) {
    WorldSystem::UnlockAllProductionLine(world);
    for (auto& line : ProductionLineComponentSystem::UnlockedOf(*world.GetComponent<ProductionLineComponent>())) {
        if (!ProductionLineSystem::IsAvailable(*line)) ProductionLineSystem::OnAdAvailable(*line);
        ProductionLineSystem::ManualAvailable(*line);
    }
}

}  // namespace Corvane
