#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "host/base/failure.h"

namespace Corvane::RandomGenerator {

// Each thread draws from a generator of its own, which begins at random. The game seeds its thread at the start, from
// the host's clock; a test may want a fixed sequence.
void Seed(std::uint32_t seed);

std::int32_t RandInt32();  // not negative, as each half of a longer one
std::uint32_t RandUInt32();
std::int64_t RandInt64();
std::uint64_t RandUInt64();
int RandomNumber(int lower, int upper);  // upper excluded; lower when they are equal
bool RandomBool();
float RandFloat01();                                        // 1 excluded
float RandFloat(float min, float max, int count = 100000);  // max excluded, in steps of 1 / count

// Not an even shuffle: each element changes places with any of the whole list.
template <class T>
void BreakRank(std::vector<T>& list) {
    int count = static_cast<int>(list.size());
    if (count < 2) return;
    for (int i = 0; i < count; ++i) std::swap(list[i], list[RandomNumber(0, count)]);
}

// An element of a vector or an array.
template <class List>
const auto& RandomArray(const List& list) {
    if (std::empty(list)) throw Host::IndexOutOfRange("a random element of an empty list");
    return std::data(list)[RandomNumber(0, static_cast<int>(std::size(list)))];
}

}  // namespace Corvane::RandomGenerator
