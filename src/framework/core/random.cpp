#include "framework/core/random.h"

#include <limits>
#include <random>
#include <string>

namespace Corvane::RandomGenerator {

namespace {

std::mt19937& Engine() {
    thread_local std::mt19937 engine{std::random_device{}()};
    return engine;
}

std::int64_t Draw(std::int64_t lower, std::int64_t upper) {
    if (lower > upper) {
        throw Host::ArgumentOutOfRange("random number from " + std::to_string(lower) + " to " + std::to_string(upper));
    }
    if (lower == upper) return lower;
    return std::uniform_int_distribution<std::int64_t>(lower, upper - 1)(Engine());
}

}  // namespace

void Seed(std::uint32_t seed) {
    Engine().seed(seed);
}

std::int32_t RandInt32() {
    return RandomNumber(0, std::numeric_limits<std::int32_t>::max());
}

std::uint32_t RandUInt32() {
    return static_cast<std::uint32_t>(RandInt32());
}

std::int64_t RandInt64() {
    return static_cast<std::int64_t>(RandUInt64());
}

std::uint64_t RandUInt64() {
    std::uint64_t upper = RandUInt32();
    return upper << 32 | RandUInt32();
}

int RandomNumber(int lower, int upper) {
    return static_cast<int>(Draw(lower, upper));
}

bool RandomBool() {
    return Draw(0, 2) == 0;
}

float RandFloat01() {
    return static_cast<float>(static_cast<double>(Draw(0, 1'000'000)) / 1'000'000);
}

float RandFloat(float min, float max, int count) {
    auto steps = static_cast<float>(count);
    auto lower = static_cast<std::int64_t>(steps * min);
    auto upper = static_cast<std::int64_t>(steps * max);
    return static_cast<float>(Draw(lower, upper)) / steps;
}

}  // namespace Corvane::RandomGenerator
