#pragma once

#include <utility>
#include <vector>

#include "config/enums/ocean_trade.h"

namespace Corvane {

// How many of each colour, in the order in which the colours first came.
class ColorCounts {
public:
    int Get(ColorType color) const {  // 0 for a colour that has not come
        for (const auto& [each, count] : counts_) {
            if (each == color) return count;
        }
        return 0;
    }
    void Add(ColorType color, int count) {
        for (auto& entry : counts_) {
            if (entry.first == color) {
                entry.second += count;
                return;
            }
        }
        counts_.emplace_back(color, count);
    }
    void Clear() { counts_.clear(); }
    int Count() const { return static_cast<int>(counts_.size()); }
    auto begin() const { return counts_.begin(); }
    auto end() const { return counts_.end(); }

private:
    std::vector<std::pair<ColorType, int>> counts_;
};

}  // namespace Corvane
