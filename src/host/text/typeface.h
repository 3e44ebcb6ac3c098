#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Host {

// Glyphs of all the scripts that the game speaks. A fine round pen along the outlines of the installed fonts gives every
// script the same soft look.
class Typeface {
public:
    static Typeface& Shared();

    // Chinese characters look different in Japan, Korea and Taiwan: "ja", "ko", "zh-TW"; anything else is the mainland.
    void SetLanguage(std::string_view code);
    int Version() const { return version_; }  // grows when the look of texts changes

    struct Glyph {
        int face = 0;
        std::uint32_t id = 0;
        float x = 0, y = 0, advance = 0;  // in parts of the font's size; y runs up
    };
    // The glyphs of a text without breaks, in the order and shape that its script asks for.
    std::vector<Glyph> Shape(std::u32string_view text, bool bold);

    struct Mask {
        int left = 0, top = 0;  // from the pen to the upper left pixel; top runs up
        int width = 0, height = 0;
        std::vector<std::uint8_t> coverage;
    };
    struct Pen {
        float size = 0;  // in pixels
        bool italic = false;
        float outline = 0;  // pixels more on every side
        float x = 0;        // the part of a pixel that the glyph starts at
    };
    const Mask& GetMask(const Glyph& glyph, const Pen& pen);

    // The height of capital letters: what is centred when text is centred.
    static constexpr float capHeight = 0.714f;

private:
    Typeface();
    ~Typeface();
    struct Fonts;
    Fonts& fonts_;
    int version_ = 0;
};

}  // namespace Host
