/*
 * Stores numbers by key and derives final values from their parts. The setters go through Insert,
 * which stores a changed value and, for a part, hands over to UpdateFinalValue; that calls Insert
 * again with the result, and the event is published there.
 */
#include "framework/entity/numeric_component.h"

#include "framework/events/framework_events.h"
#include "framework/events/publish.h"

namespace Corvane::NumericComponentSystem {

namespace {

constexpr float scale = 10000;

void Insert(NumericComponent& self, int numericType, std::int64_t value, bool isPublished);

// Any digit after the final key leads to the same sum: 10013 / 10 gives 1001. With base 50000,
// addition 10000, percentage 100000 (10%), final addition 4000 and no final percentage: 60000 *
// 110 / 100 = 66000, then 70000, which GetAsFloat reads as 7.
void UpdateFinalValue(NumericComponent& self, int numericType, bool isPublished) {
    int final = numericType / 10;
    auto part = [&](int number) { return GetByKey(self, final * 10 + number); };
    auto addPercent = [](float value, std::int64_t percent) {
        return (static_cast<float>(percent) / scale + 100) * value / 100;
    };
    float value = addPercent(static_cast<float>(part(1) + part(2)), part(3));
    value = addPercent(value + static_cast<float>(part(4)), part(5));
    Insert(self, final, static_cast<std::int64_t>(value), isPublished);
}

void Insert(NumericComponent& self, int numericType, std::int64_t value, bool isPublished) {
    std::int64_t oldValue = GetByKey(self, numericType);
    // An equal value causes no event and no recalculation. An absent key reads as 0, so setting it
    // to 0 adds no entry.
    if (value == oldValue) return;
    self.numericDic[numericType] = value;
    if (numericType >= NumericType::Max) return UpdateFinalValue(self, numericType, isPublished);
    if (isPublished) Publish(self, NumericChange{self.GetParent(), numericType, oldValue, value});
}

}  // namespace

void Set(NumericComponent& self, int numericType, float value) {
    // The product is cut toward zero: 5.5 is stored as 55000, while the integer overloads store 5
    // as 5.
    Insert(self, numericType, static_cast<std::int64_t>(value * scale), true);
}

void Set(NumericComponent& self, int numericType, int value) {
    Insert(self, numericType, value, true);
}

void Set(NumericComponent& self, int numericType, std::int64_t value) {
    Insert(self, numericType, value, true);
}

void SetNoEvent(NumericComponent& self, int numericType, std::int64_t value) {
    Insert(self, numericType, value, false);
}

std::int64_t GetByKey(const NumericComponent& self, int key) {
    auto found = self.numericDic.find(key);
    return found == self.numericDic.end() ? 0 : found->second;
}

float GetAsFloat(const NumericComponent& self, int numericType) {
    return static_cast<float>(GetByKey(self, numericType)) / scale;
}

int GetAsInt(const NumericComponent& self, int numericType) {
    return static_cast<int>(GetByKey(self, numericType));
}

std::int64_t GetAsLong(const NumericComponent& self, int numericType) {
    return GetByKey(self, numericType);
}

}  // namespace Corvane::NumericComponentSystem
