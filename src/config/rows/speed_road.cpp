/*
 * Builds the field description of DocSpeedRoad on the first call of Schema() and hands out the
 * same object afterwards.
 */
#include "config/rows/speed_road.h"

#include "config/schema/describe.h"

namespace Corvane {

const RowType& DocSpeedRoad::Schema() {
    using Row = DocSpeedRoad;
    // PreId and NextId link rows of the same table; the first row has PreId 0 and the last has
    // NextId 0.
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"PreId", &Row::PreId, RowOrNone("TbSpeedRoad")},
            {"NextId", &Row::NextId, RowOrNone("TbSpeedRoad")},
            {"IsAdUnlock", &Row::IsAdUnlock},
            {"UnlockCost", &Row::UnlockCost, AtLeast(0)},
            {"UnlockCostUnit", &Row::UnlockCostUnit},
            {"UnlockLevel", &Row::UnlockLevel, AtLeast(0)},
            {"TemplateIndex", &Row::TemplateIndex, AtLeast(0)},
        },
        "DocSpeedRoad");
    return type;
}

}  // namespace Corvane
