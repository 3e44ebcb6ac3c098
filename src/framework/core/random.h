#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "host/base/failure.h"

namespace Corvane::RandomGenerator {

int RandInt32();                         // 0 to 2,147,483,646
int RandomNumber(int lower, int upper);  // upper excluded; lower when they are equal
bool RandomBool();
float RandFloat01();  // 1 excluded
float RandFloat(float min, float max, int count = 100000);

// Not an even shuffle: each element changes places with any of the whole list.
template <class T>
void BreakRank(std::vector<T>& list) {
    int count = static_cast<int>(list.size());
    if (count < 2) return;
    for (int i = 0; i < count; ++i) std::swap(list[i], list[RandomNumber(0, count)]);
}

template <class T>
const T& RandomArray(const std::vector<T>& list) {
    if (list.empty()) throw Host::IndexOutOfRange("random element of an empty list");
    return list[RandomNumber(0, static_cast<int>(list.size()))];
}

}  // namespace Corvane::RandomGenerator
