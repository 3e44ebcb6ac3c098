#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "host/scene/math.h"

// Pictures in memory and the few ways to put one on another. The whole game is drawn with these, in the window and off
// screen alike: at the size of a phone's screen a copy of ready-made pixels costs less than a detour by the driver.
namespace Host {

using Pixel = std::uint32_t;  // 0xAARRGGBB; red, green and blue are multiplied with alpha already

struct PixelRect {
    int x = 0, y = 0, width = 0, height = 0;  // y runs down

    bool IsEmpty() const { return width <= 0 || height <= 0; }
    PixelRect Meet(const PixelRect& other) const;
    friend bool operator==(const PixelRect&, const PixelRect&) = default;
};

// Tells one thing from all others, also from those that had its address before. A copy is another thing.
struct Identity {
    std::uint64_t number = Next();

    Identity() = default;
    Identity(const Identity&) {}
    Identity& operator=(const Identity&) { return *this; }

private:
    static std::uint64_t Next();
};

// Pixels of a row of which none is clear, or none lets anything through.
struct PixelRun {
    int begin = 0, end = 0;
    bool isFull = false;
};

struct Surface {
    int width = 0, height = 0;
    Identity identity;
    bool opaque = false;  // no pixel lets anything through
    std::vector<Pixel> pixels;
    std::vector<PixelRun> runs;      // of all rows, if FindRuns was called after the last change
    std::vector<int> firstRunOfRow;  // and the end of the last
    PixelRect filled;                // around the runs

    Surface() = default;
    Surface(int width, int height, Pixel fill = 0)
        : width(width), height(height), pixels(static_cast<std::size_t>(width) * height, fill) {}

    Pixel* Row(int y) { return pixels.data() + static_cast<std::size_t>(y) * width; }
    const Pixel* Row(int y) const { return pixels.data() + static_cast<std::size_t>(y) * width; }
    PixelRect Bounds() const { return {0, 0, width, height}; }
    std::size_t Bytes() const { return pixels.size() * sizeof(Pixel); }
    void FindRuns();  // makes copying it several times as fast
    PixelRect Filled() const { return firstRunOfRow.empty() ? Bounds() : filled; }  // outside all is clear
};

Pixel ToPixel(Color color);

inline Pixel Scale(Pixel pixel, std::uint32_t part) {  // part: 0 to 255
    // Two of the four bytes at a time: x * part / 255, rounded.
    auto scaleTwo = [part](std::uint32_t two) {
        std::uint32_t x = two * part + 0x00800080;
        return ((x + (x >> 8 & 0x00FF00FF)) >> 8) & 0x00FF00FF;
    };
    return scaleTwo(pixel & 0x00FF00FF) | scaleTwo(pixel >> 8 & 0x00FF00FF) << 8;
}
inline Pixel Over(Pixel top, Pixel below) {
    return top + Scale(below, 255 - (top >> 24));
}

// Drawing onto `target`, never outside `clip`, which must lie within the target. Inside it every pixel comes out the
// same however much of the rest is clipped.
struct Brush {
    Surface& target;
    PixelRect clip;
    Color tint = {};

    void Fill(PixelRect area) const;
    void Copy(const Surface& source, int x, int y) const;
    // `toTarget` maps the pixels of the source. The outermost ones only serve to smooth the edges, see WithMargin.
    void CopyTurned(const Surface& source, const Affine& toTarget) const;
};

// Where CopyTurned leaves pixels, at most.
PixelRect BoundsOfTurned(const Surface& source, const Affine& toTarget);

// One pixel more on every side: clear, or like its neighbour if the surface is opaque, so that tiles meet without
// seams.
Surface WithMargin(const Surface& source);

// The same picture made smaller or left as it is, each way for itself. For doing once, not in every frame.
Surface Shrunk(const Surface& source, int width, int height);

}  // namespace Host
