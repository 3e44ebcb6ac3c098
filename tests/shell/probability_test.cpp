/*
 * Tests the weighted draw by its frequencies and by the inputs that leave nothing to draw from.
 */
#include <gtest/gtest.h>

#include <limits>
#include <map>

#include "shell/probability_helper.h"
#include "framework/core/random.h"

namespace Corvane {

TEST(Probability, DrawsByWeight) {
    using ProbabilityHelper::GetWeightedRandom;
    // A fixed seed gives the same draws on each run. Weights 1 and 3 of 4 make 1000 and 3000 of
    // 4000 draws expected, and 120 is more than four standard deviations.
    RandomGenerator::Seed(1);
    std::map<int, int> drawn;
    for (int i = 0; i < 4000; ++i) ++drawn[GetWeightedRandom(std::vector<int>{1, 0, 3})];
    EXPECT_NEAR(drawn[0], 1000, 120);
    EXPECT_EQ(drawn[1], 0);
    EXPECT_NEAR(drawn[2], 3000, 120);
    // With pairs the first number is returned and the second is its weight.
    EXPECT_EQ(GetWeightedRandom(std::vector<std::pair<int, int>>{{7, 5}}), 7);
    EXPECT_EQ(GetWeightedRandom(std::vector<int>{0, 0}), -1);
    EXPECT_EQ(GetWeightedRandom(std::vector<int>{}), -1);
    EXPECT_THROW(GetWeightedRandom(std::vector<int>{5, -1}), Host::ArgumentOutOfRange);
    int most = std::numeric_limits<int>::max();
    // Each weight is valid alone, but their sum doesn't fit into an int.
    EXPECT_THROW(GetWeightedRandom(std::vector<int>{most, most}), Host::ArgumentOutOfRange);
}

}  // namespace Corvane
