#pragma once

#include <cstdint>
#include <unordered_map>

#include "framework/entity/entity.h"

namespace Corvane {

// A value F below Max is computed from its parts under F * 10 + 1 to 5: base, addition, percentage, final addition
// and final percentage. Fractions are stored times 10000.
namespace NumericType {
inline constexpr int Max = 10000;
inline constexpr int MoveSpeed = 1001;
inline constexpr int MoveSpeedBase = MoveSpeed * 10 + 1;
inline constexpr int MoveSpeedAdd = MoveSpeed * 10 + 2;
inline constexpr int MoveSpeedPct = MoveSpeed * 10 + 3;
inline constexpr int MoveSpeedFinalAdd = MoveSpeed * 10 + 4;
inline constexpr int MoveSpeedFinalPct = MoveSpeed * 10 + 5;
inline constexpr int Money = 2001;
inline constexpr int MoneyAdd = Money * 10 + 2;
}  // namespace NumericType

// The numeric attributes of its parent. A change publishes NumericChange.
struct NumericComponent : Entity {
    std::unordered_map<int, std::int64_t> numericDic;
};

namespace NumericComponentSystem {

void Set(NumericComponent& self, int numericType, float value);
void Set(NumericComponent& self, int numericType, int value);
void Set(NumericComponent& self, int numericType, std::int64_t value);
void SetNoEvent(NumericComponent& self, int numericType, std::int64_t value);

std::int64_t GetByKey(const NumericComponent& self, int key);  // 0 if absent
float GetAsFloat(const NumericComponent& self, int numericType);
int GetAsInt(const NumericComponent& self, int numericType);
std::int64_t GetAsLong(const NumericComponent& self, int numericType);

}  // namespace NumericComponentSystem

}  // namespace Corvane
