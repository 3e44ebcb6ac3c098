/*
 * Describes items and their shared settings through schemas built on the first call and reused
 * after it.
 */
#include "config/rows/item.h"

#include "config/schema/describe.h"

namespace Corvane {

// SpriteList carries two marks: Asset concerns the paths in the list, and NotEmpty asks for at
// least one of them, so a first sprite can be expected.
const RowType& DocItem::Schema() {
    using Row = DocItem;
    static const RowType type = Describe<Row>(
        {
            {"Id", &Row::Id},
            {"TemplatePath", &Row::TemplatePath, NotRead()},
            {"ItemName", &Row::ItemName, Text()},
            {"ItemDesc", &Row::ItemDesc, NotRead()},
            {"SpriteList", &Row::SpriteList, Asset(), NotEmpty()},
        },
        "DocItem");
    return type;
}

const RowType& DocItemConfig::Schema() {
    using Row = DocItemConfig;
    static const RowType type = Describe<Row>(
        {
            {"WaterNeedLevelMul", &Row::WaterNeedLevelMul, NotRead()},
        },
        "DocItemConfig");
    return type;
}

}  // namespace Corvane
