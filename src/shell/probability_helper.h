#pragma once

#include <span>
#include <utility>

namespace Corvane::ProbabilityHelper {

// The position of an entry, as likely as its weight is great; -1 when all weights are 0.
int GetWeightedRandom(std::span<const int> weights);

// The same for pairs of an id and its weight; gives the id.
int GetWeightedRandom(std::span<const std::pair<int, int>> weightedIds);

}  // namespace Corvane::ProbabilityHelper
