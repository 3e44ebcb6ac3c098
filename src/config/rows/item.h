/*
 * Declares the item rows, which own their strings and lists and start out with a zero Id and empty
 * text.
 */
#pragma once

#include <string>
#include <vector>

#include "config/row.h"

namespace Corvane {

struct DocItem : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::string TemplatePath;
    std::string ItemName;
    std::string ItemDesc;
    std::vector<std::string> SpriteList;
};

struct DocItemConfig : ConfigRow {
    static const RowType& Schema();

    std::vector<int> WaterNeedLevelMul;
};

}  // namespace Corvane
