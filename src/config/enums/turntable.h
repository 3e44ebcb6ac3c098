#pragma once

namespace Corvane {

struct EnumType;  // the names of an enumeration's values

enum class TurntableRewardType { None = 0, Money, Diamond, Prop, Redouble };
const EnumType& TypeOf(TurntableRewardType);

}  // namespace Corvane
