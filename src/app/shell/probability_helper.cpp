/*
 * Picks an id at random in proportion to its weight; for bare weights the position in the list
 * serves as the id.
 */
#include "app/shell/probability_helper.h"

#include <vector>

#include "framework/core/random.h"

namespace Corvane::ProbabilityHelper {

int GetWeightedRandom(std::span<const int> weights) {
    std::vector<std::pair<int, int>> weightedPositions;
    for (int weight : weights) weightedPositions.emplace_back(static_cast<int>(weightedPositions.size()), weight);
    return GetWeightedRandom(weightedPositions);
}

int GetWeightedRandom(std::span<const std::pair<int, int>> weightedIds) {
    int total = 0;
    for (const auto& [id, weight] : weightedIds) total += weight;
    int draw = RandomGenerator::RandomNumber(0, total);
    // With weights 2, 3 and 5 a draw of 4 passes the first, leaving 2, and falls on the second. An
    // entry of weight 0 is passed over, and an empty list gives -1.
    for (const auto& [id, weight] : weightedIds) {
        if (draw < weight) return id;
        draw -= weight;
    }
    return -1;
}

}  // namespace Corvane::ProbabilityHelper
