#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "host/text/markup.h"
#include "host/text/typeface.h"

namespace Host {

// A text with markup, broken into lines and measured, in canvas units. y runs down from the top of the first line.
struct TextLayout {
    struct PlacedGlyph {
        Typeface::Glyph glyph;
        Vec2 pen;  // on the baseline
        int style;
    };
    struct PlacedSprite {
        std::string name;
        Vec2 center, size;
    };
    Vec2 size;
    std::vector<TextStyle> styles;
    std::vector<PlacedGlyph> glyphs;
    std::vector<PlacedSprite> sprites;
};

struct TextFrame {
    TextStyle style;
    float width = 0;                                           // where lines wrap; 0: nowhere
    float align = 0.5f;                                        // 0 left, 1 right
    std::function<float(const std::string& sprite)> aspectOf;  // width by height of an inline picture
};

TextLayout LayOutText(std::string_view text, const TextFrame& frame);

}  // namespace Host
