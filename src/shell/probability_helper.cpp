/*
 * Draws an entry at random in proportion to its weight; bare weights are paired with their
 * positions and go through the same draw.
 */
#include "shell/probability_helper.h"

#include <cstdint>
#include <limits>
#include <vector>

#include "framework/core/random.h"

namespace Corvane::ProbabilityHelper {

int GetWeightedRandom(std::span<const int> weights) {
    std::vector<std::pair<int, int>> weightedPositions;
    for (int weight : weights) weightedPositions.emplace_back(static_cast<int>(weightedPositions.size()), weight);
    return GetWeightedRandom(weightedPositions);
}

int GetWeightedRandom(std::span<const std::pair<int, int>> weightedIds) {
    // Summed in 64 bits, so that a total too great for an int is caught below instead of
    // overflowing.
    std::int64_t total = 0;
    for (const auto& [id, weight] : weightedIds) {
        if (weight < 0) throw Host::ArgumentOutOfRange("a weight below 0");
        total += weight;
    }
    if (total > std::numeric_limits<int>::max()) throw Host::ArgumentOutOfRange("weights too great to draw by");
    int draw = RandomGenerator::RandomNumber(0, static_cast<int>(total));
    // With weights 2, 0 and 3, a draw of 3 passes the first and becomes 1, passes the second, and
    // lands on the third. A weight of 0 is never chosen, as the draw isn't below 0.
    for (const auto& [id, weight] : weightedIds) {
        if (draw < weight) return id;
        draw -= weight;
    }
    return -1;
}

}  // namespace Corvane::ProbabilityHelper
