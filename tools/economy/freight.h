#pragma once

#include <vector>

#include "model/production/producer.h"

namespace Corvane {

struct World;

// What really reaches the hubs of a world, where the game's own figure is what its workshops could make.
struct Freight {
    struct Line {
        Ref<Producer> producer;
        double loads = 0;  // per second
        double price = 0;  // of one
    };
    std::vector<Line> lines;
    double loads = 0;
    double income = 0;
    double capacity = 0;  // loads per second that the hubs can take

    explicit Freight(const World& world);

    // With this workshop as it is now, and all others as they were.
    double IncomeWith(const Producer& changed) const;
};

}  // namespace Corvane
