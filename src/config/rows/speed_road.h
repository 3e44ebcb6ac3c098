/*
 * Holds one speed road row as plain values, with its neighbours in the chain given by id.
 */
#pragma once

#include "config/row.h"

namespace Corvane {

struct DocSpeedRoad : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PreId{};
    int NextId{};
    bool IsAdUnlock{};
    int UnlockCost{};
    int UnlockCostUnit{};  // power of ten
    int UnlockLevel{};
    int TemplateIndex{};
};

}  // namespace Corvane
