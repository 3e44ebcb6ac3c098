#include "host/draw/surface.h"

#include <algorithm>
#include <cmath>
#include <cstring>

namespace Host {

namespace {

// How much of each channel stays, 0 to 255.
struct Tint {
    std::uint32_t red, green, blue, alpha;

    explicit Tint(const Color& color) {
        auto part = [](float value) { return static_cast<std::uint32_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
        alpha = part(color.a);
        red = part(color.r * color.a);
        green = part(color.g * color.a);
        blue = part(color.b * color.a);
    }
    bool KeepsAll() const { return alpha == 255 && KeepsHue(); }
    bool KeepsHue() const { return red == alpha && green == alpha && blue == alpha; }

    Pixel operator()(Pixel pixel) const {
        auto scaled = [](std::uint32_t value, std::uint32_t k) {
            std::uint32_t x = value * k + 128;
            return (x + (x >> 8)) >> 8;
        };
        return scaled(pixel >> 24, alpha) << 24 | scaled(pixel >> 16 & 255, red) << 16 |
               scaled(pixel >> 8 & 255, green) << 8 | scaled(pixel & 255, blue);
    }
};

// Runs `blend(source pixel)` with the cheapest tint that does the job, so that the inner loops stay free of branches.
template <class Work>
void WithTint(const Tint& tint, Work&& work) {
    if (tint.KeepsAll()) {
        work([](Pixel pixel) { return pixel; });
    } else if (tint.KeepsHue()) {
        work([alpha = tint.alpha](Pixel pixel) { return Scale(pixel, alpha); });
    } else {
        work(tint);
    }
}

// Eight channels side by side; the compiler turns each line into one instruction.
using EightBytes = std::uint8_t __attribute__((vector_size(8)));
using EightShorts = std::uint16_t __attribute__((vector_size(16)));

inline EightShorts TwoPixels(const Pixel* first) {
    EightBytes bytes;
    std::memcpy(&bytes, first, sizeof bytes);
    return __builtin_convertvector(bytes, EightShorts);
}

// Between four neighbours; the parts run from 0 to 255.
inline Pixel Mix(const Pixel* upper, const Pixel* lower, std::uint16_t toRight, std::uint16_t toLower) {
    std::uint16_t toLeft = 256 - toRight, toUpper = 256 - toLower;
    EightShorts column = (TwoPixels(upper) * toUpper + TwoPixels(lower) * toLower) >> 8;
    column *= EightShorts{toLeft, toLeft, toLeft, toLeft, toRight, toRight, toRight, toRight};
    column = (column + __builtin_shufflevector(column, column, 4, 5, 6, 7, 0, 1, 2, 3)) >> 8;
    EightBytes bytes = __builtin_convertvector(column, EightBytes);
    Pixel pixel;
    std::memcpy(&pixel, &bytes, sizeof pixel);
    return pixel;
}

// The steps i of `start + i * step` that stay within [low, high), met with [from, to).
void KeepWithin(double start, double step, double low, double high, int& from, int& to) {
    if (step == 0) {
        if (start < low || start >= high) to = from;
        return;
    }
    double enter = (low - start) / step, leave = (high - start) / step;
    if (enter > leave) std::swap(enter, leave);
    from = static_cast<int>(std::max<double>(from, std::ceil(enter)));
    to = static_cast<int>(std::min<double>(to, std::ceil(leave)));
}

}  // namespace

PixelRect PixelRect::Meet(const PixelRect& other) const {
    int left = std::max(x, other.x), top = std::max(y, other.y);
    int right = std::min(x + width, other.x + other.width), bottom = std::min(y + height, other.y + other.height);
    return {left, top, std::max(0, right - left), std::max(0, bottom - top)};
}

Pixel ToPixel(Color color) {
    return Tint(color)(0xFFFFFFFF);
}

void Brush::Fill(PixelRect area) const {
    area = area.Meet(clip);
    Pixel color = ToPixel(tint);
    for (int y = area.y; y < area.y + area.height; ++y) {
        Pixel* row = target.Row(y) + area.x;
        if (color >> 24 == 255) {
            std::fill_n(row, area.width, color);
        } else {
            for (int i = 0; i < area.width; ++i) row[i] = Over(color, row[i]);
        }
    }
}

void Brush::Copy(const Surface& source, int x, int y) const {
    PixelRect area = PixelRect{x, y, source.width, source.height}.Meet(clip);
    if (area.IsEmpty()) return;
    Tint amount(tint);
    if (amount.alpha == 0) return;
    WithTint(amount, [&](auto tinted) {
        bool replaces = source.opaque && amount.alpha == 255;
        for (int row = area.y; row < area.y + area.height; ++row) {
            const Pixel* from = source.Row(row - y) + (area.x - x);
            Pixel* to = target.Row(row) + area.x;
            if (replaces) {
                for (int i = 0; i < area.width; ++i) to[i] = tinted(from[i]);
            } else {
                for (int i = 0; i < area.width; ++i) to[i] = Over(tinted(from[i]), to[i]);
            }
        }
    });
}

PixelRect BoundsOfTurned(const Surface& source, const Affine& toTarget) {
    float width = static_cast<float>(source.width), height = static_cast<float>(source.height);
    Vec2 corners[] = {toTarget.Apply({0, 0}), toTarget.Apply({width, 0}), toTarget.Apply({0, height}),
                      toTarget.Apply({width, height})};
    float left = corners[0].x, right = left, top = corners[0].y, bottom = top;
    for (Vec2 corner : corners) {
        left = std::min(left, corner.x);
        right = std::max(right, corner.x);
        top = std::min(top, corner.y);
        bottom = std::max(bottom, corner.y);
    }
    constexpr float farAway = 1 << 20;  // beyond any screen; keeps whole numbers in range
    auto whole = [=](float value) { return static_cast<int>(std::floor(std::clamp(value, -farAway, farAway))); };
    return {whole(left), whole(top), whole(right) - whole(left) + 1, whole(bottom) - whole(top) + 1};
}

void Brush::CopyTurned(const Surface& source, const Affine& toTarget) const {
    Affine back = toTarget.Inverse();
    if ((back.a == 0 && back.c == 0) || source.width < 2 || source.height < 2) return;
    const PixelRect bounds = BoundsOfTurned(source, toTarget), area = bounds.Meet(clip);
    Tint amount(tint);
    if (area.IsEmpty() || amount.alpha == 0) return;

    constexpr double one = std::int64_t{1} << 32;
    const double edge = source.opaque ? 0.498 : 0;
    const auto stepX = static_cast<std::int64_t>(back.a * one), stepY = static_cast<std::int64_t>(back.b * one);
    WithTint(amount, [&](auto tinted) {
        for (int y = area.y; y < area.y + area.height; ++y) {
            // Pixel centres; the half taken off again makes 0 the centre of the source's first pixel.
            Vec2 start = back.Apply({bounds.x + 0.5f, y + 0.5f}) - Vec2{0.5f, 0.5f};
            int from = area.x - bounds.x, to = from + area.width;
            KeepWithin(start.x, back.a, edge, source.width - 1.001 - edge, from, to);
            KeepWithin(start.y, back.b, edge, source.height - 1.001 - edge, from, to);
            std::int64_t u = static_cast<std::int64_t>(start.x * one) + stepX * from;
            std::int64_t v = static_cast<std::int64_t>(start.y * one) + stepY * from;
            Pixel* row = target.Row(y) + bounds.x;
            for (int i = from; i < to; ++i, u += stepX, v += stepY) {
                const Pixel* upper = source.Row(static_cast<int>(v >> 32)) + (u >> 32);
                const Pixel* lower = upper + source.width;
                if ((upper[0] | upper[1] | lower[0] | lower[1]) == 0) continue;
                Pixel pixel = Mix(upper, lower, u >> 24 & 255, v >> 24 & 255);
                pixel = tinted(pixel);
                row[i] = pixel >= 0xFF000000 ? pixel : Over(pixel, row[i]);
            }
        }
    });
}

Surface WithMargin(const Surface& source) {
    Surface result(source.width + 2, source.height + 2);
    result.opaque = source.opaque;
    for (int y = 0; y < source.height; ++y) std::copy_n(source.Row(y), source.width, result.Row(y + 1) + 1);
    if (!source.opaque) return result;
    for (int y = 1; y <= source.height; ++y) {
        Pixel* row = result.Row(y);
        row[0] = row[1];
        row[source.width + 1] = row[source.width];
    }
    std::copy_n(result.Row(1), result.width, result.Row(0));
    std::copy_n(result.Row(source.height), result.width, result.Row(source.height + 1));
    return result;
}

Surface Shrunk(const Surface& source, int width, int height) {
    Surface result(width, height);
    result.opaque = source.opaque;
    // First along the rows, then down the columns; each target pixel takes the part of the source that it covers.
    struct Span {
        int first, last;
        float firstPart, lastPart, sum;
    };
    auto spans = [](int from, int to) {
        std::vector<Span> result(to);
        float step = static_cast<float>(from) / to;
        for (int i = 0; i < to; ++i) {
            float start = i * step, end = std::min<float>(from, start + step);
            int first = static_cast<int>(start), last = std::min(from - 1, static_cast<int>(std::ceil(end)) - 1);
            result[i] = {first, last, first == last ? end - start : first + 1 - start, end - last, end - start};
        }
        return result;
    };
    auto average = [](const Span& span, auto&& pixelAt) {
        float channel[4] = {};
        for (int i = span.first; i <= span.last; ++i) {
            float part = i == span.first ? span.firstPart : i == span.last ? span.lastPart : 1;
            Pixel pixel = pixelAt(i);
            for (int c = 0; c < 4; ++c) channel[c] += (pixel >> (8 * c) & 255) * part;
        }
        Pixel pixel = 0;
        for (int c = 0; c < 4; ++c) pixel |= static_cast<Pixel>(channel[c] / span.sum + 0.5f) << (8 * c);
        return pixel;
    };

    Surface narrowed(width, source.height);
    auto columns = spans(source.width, width), rows = spans(source.height, height);
    for (int y = 0; y < source.height; ++y) {
        const Pixel* row = source.Row(y);
        for (int x = 0; x < width; ++x) {
            narrowed.Row(y)[x] = average(columns[x], [&](int i) { return row[i]; });
        }
    }
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            result.Row(y)[x] = average(rows[y], [&](int i) { return narrowed.Row(i)[x]; });
        }
    }
    return result;
}

}  // namespace Host
