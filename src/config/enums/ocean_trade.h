#pragma once

namespace Corvane {

struct EnumType;  // the names of an enumeration's values

enum class ColorType { Red = 1, Blue, Green, Yellow, Purple, White };
const EnumType& TypeOf(ColorType);

}  // namespace Corvane
