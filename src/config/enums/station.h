#pragma once

namespace Corvane {

struct EnumType;  // the names of an enumeration's values

enum class UnlcokType { Free = 1, Ad, Research, Currency };
const EnumType& TypeOf(UnlcokType);

}  // namespace Corvane
