#include "host/audio/limiter.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>
#include <vector>

using namespace Host;
using namespace testing;

namespace {

constexpr int rate = 44100, late = 176;

// A second of a tone on two sides, three times as loud as it may be from a third to two thirds.
std::vector<float> Swell() {
    std::vector<float> samples;
    for (int i = 0; i < rate; ++i) {
        float loudness = i > rate / 3 && i < rate * 2 / 3 ? 3 : 0.5f;
        samples.push_back(loudness * std::sin(i * 0.05f));
        samples.push_back(-samples.back() / 2);
    }
    return samples;
}

TEST(Limiter, TurnsDownOnlyWhatIsTooLoud) {
    const std::vector<float> given = Swell();
    std::vector<float> heard = given;
    Limiter limiter(2, rate);
    for (std::size_t at = 0; at < heard.size(); at += 2048) {
        limiter.Process(std::span(heard).subspan(at, std::min<std::size_t>(2048, heard.size() - at)));
    }
    EXPECT_THAT(heard, Each(AllOf(Ge(-Limiter::kCeiling - 1e-4f), Le(Limiter::kCeiling + 1e-4f))));
    auto loudest = [&](int from, int to) { return *std::max_element(heard.begin() + 2 * from, heard.begin() + 2 * to); };
    EXPECT_GT(loudest(rate / 2, rate * 2 / 3), 0.8f);
    for (int i = late; i < rate / 3; ++i) ASSERT_NEAR(heard[2 * i], given[2 * (i - late)], 1e-4f);
    EXPECT_GT(loudest(rate - rate / 10, rate), 0.35f);  // has nearly recovered
    for (int i = 0; i < rate; ++i) ASSERT_NEAR(heard[2 * i + 1], -heard[2 * i] / 2, 1e-5f);  // nothing wanders
}

}  // namespace
