#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/scene/math.h"

namespace Host {

struct TextStyle {
    float size = 48;
    bool bold = false;
    bool italic = false;
    std::optional<Color> color;  // none: the label's
    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

struct StyledText {
    std::string text;    // empty for an inline picture
    std::string sprite;  // its name
    TextStyle style;
};

// Understands <sprite name=X>, <color=#RRGGBB> or #RRGGBBAA, <size=40>, <b>, <i> and their ends. Anything else in
// angle brackets stays as it is: translators write what they like.
std::vector<StyledText> ParseMarkup(std::string_view text, const TextStyle& style);

// "#RRGGBB" or "#RRGGBBAA"
std::optional<Color> ParseColor(std::string_view text);

}  // namespace Host
