#pragma once

namespace Corvane {

struct EnumType;  // the names of an enumeration's values

enum class LanguageType {
    ChineseSimplified = 0,
    English,
    ChineseTraditional,
    German,
    Spanish,
    French,
    Indonesian,
    Italian,
    Japanese,
    Korean,
    Portuguese,
    Russian,
    Thai,
    Turkish,
    Vietnamese
};
const EnumType& TypeOf(LanguageType);

}  // namespace Corvane
