#include "config/rows/gate.h"

#include "config/schema/describe.h"

namespace Corvane {

const RowType& DocAvailable::Schema() {
    using Row = DocAvailable;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"CostTime", &Row::CostTime, AtLeast(0)},
            {"CostType", &Row::CostType, NotRead()},
            {"Cost", &Row::Cost, NotRead()},
            {"CostReduce", &Row::CostReduce, NotRead()},
        },
        "DocAvailable");
    return type;
}

const RowType& DocFeature::Schema() {
    using Row = DocFeature;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"ActiveId", &Row::ActiveId, RowOf("TbProducer")},
            {"ActiveValue", &Row::ActiveValue, AtLeast(1)},
        },
        "DocFeature");
    return type;
}

}  // namespace Corvane
