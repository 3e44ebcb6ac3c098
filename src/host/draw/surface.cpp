/*
 * Mixes pixels in memory, mostly two at a time as eight 16-bit channels. Copy and CopyTurned cut
 * their work to the clip, turn the tint into whole-number factors and blend row by row. FindRuns
 * prepares a surface so that Copy can skip clear stretches and copy solid ones; it has to run
 * again after pixels change, since Copy relies on the runs it finds. CopyTurned works backwards,
 * from each target pixel to a point between four source pixels. WithMargin and Shrunk make new
 * surfaces, whose runs are still to be found.
 */
#include "host/draw/surface.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <cstring>

namespace Host {

namespace {

// The eight channels of two pixels side by side; the compiler turns each line into one instruction.
using EightBytes = std::uint8_t __attribute__((vector_size(8)));
using EightShorts = std::uint16_t __attribute__((vector_size(16)));

// On a little-endian machine lanes 0 to 3 are blue, green, red and alpha of the first pixel, and 4
// to 7 those of the second. Over and Tint count on this order.
inline EightShorts Load(const Pixel* two) {
    EightBytes bytes;
    std::memcpy(&bytes, two, sizeof bytes);
    // Each byte beside a zero. Converting them says the same, but costs g++ three times as much.
    return reinterpret_cast<EightShorts>(
        __builtin_shufflevector(bytes, EightBytes{}, 0, 8, 1, 9, 2, 10, 3, 11, 4, 12, 5, 13, 6, 14, 7, 15));
}
inline EightShorts LoadOne(const Pixel* one) {
    Pixel two[] = {*one, 0};
    return Load(two);
}
inline void Store(Pixel* two, EightShorts channels) {
    EightBytes bytes = __builtin_convertvector(channels, EightBytes);
    std::memcpy(two, &bytes, sizeof bytes);
}
inline void StoreOne(Pixel* one, EightShorts channels) {
    Pixel two[2];
    Store(two, channels);
    *one = two[0];
}

inline EightShorts Scale(EightShorts channels, EightShorts parts) {  // as the function for one pixel does
    // Divides by 255 with rounding but without a division: 200 * 128 + 128 is 25728, and (25728 +
    // 100) >> 8 gives 100. The largest sum, 65153 + 254, still fits 16 bits.
    EightShorts x = channels * parts + 128;
    return (x + (x >> 8)) >> 8;
}
// Lanes 3 and 7 hold the alphas. The sum stays within 255 as long as no colour of the top exceeds
// its alpha.
inline EightShorts Over(EightShorts top, EightShorts below) {
    return top + Scale(below, 255 - __builtin_shufflevector(top, top, 3, 3, 3, 3, 7, 7, 7, 7));
}

// How much of each channel stays.
struct Tint {
    std::uint16_t red, green, blue, alpha;  // 0 to 255
    EightShorts parts;

    explicit Tint(const Color& color) {
        auto part = [](float value) { return static_cast<std::uint16_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
        alpha = part(color.a);
        red = part(color.r * color.a);
        green = part(color.g * color.a);
        blue = part(color.b * color.a);
        parts = EightShorts{blue, green, red, alpha, blue, green, red, alpha};
    }
    bool KeepsAll() const { return (alpha & red & green & blue) == 255; }
    EightShorts operator()(EightShorts channels) const { return Scale(channels, parts); }
};

// So that the inner loops of what has its own colours do nothing about it.
template <class Work>
void WithTint(const Tint& tint, Work&& work) {
    if (tint.KeepsAll()) {
        work([](EightShorts channels) { return channels; });
    } else {
        work(tint);
    }
}

template <class Tinted>
void BlendOver(Pixel* to, const Pixel* from, int count, const Tinted& tinted) {
    int i = 0;
    for (; i + 1 < count; i += 2) Store(to + i, Over(tinted(Load(from + i)), Load(to + i)));
    if (i < count) StoreOne(to + i, Over(tinted(LoadOne(from + i)), LoadOne(to + i)));
}

// The weights add up to 256, so even 255 * 256 = 65280 fits a channel, and two equal inputs come
// out unchanged.
inline EightShorts MixDown(EightShorts upper, EightShorts lower, std::uint16_t toLower) {
    return (upper * static_cast<std::uint16_t>(256 - toLower) + lower * toLower) >> 8;
}

// Two neighbours of a row, and how far between them a pixel lies: 0 to 255.
struct Between {
    EightShorts leftAndRight;
    std::uint16_t toRight;
};

// Puts mixed pixels over those that are there; `next` gives one after the other.
template <class Next, class Tinted>
void BlendRow(Pixel* to, int count, const Tinted& tinted, Next&& next) {
    for (; count > 0; count -= 2, to += 2) {
        // For an odd last pixel `a` fills the second place, since one more call of `next` would
        // step past the source points that were checked.
        const Between a = next(), b = count > 1 ? next() : a;
        EightShorts left = __builtin_shufflevector(a.leftAndRight, b.leftAndRight, 0, 1, 2, 3, 8, 9, 10, 11);
        EightShorts right = __builtin_shufflevector(a.leftAndRight, b.leftAndRight, 4, 5, 6, 7, 12, 13, 14, 15);
        std::uint16_t toA = a.toRight, toB = b.toRight;
        EightShorts toRight{toA, toA, toA, toA, toB, toB, toB, toB};
        // Differences below 0 wrap around, and back in the sum.
        EightShorts pixels = tinted(((left << 8) + (right - left) * toRight) >> 8);
        count > 1 ? Store(to, Over(pixels, Load(to))) : StoreOne(to, Over(pixels, LoadOne(to)));
    }
}

// A whole row between two, for what is scaled but not turned.
const Pixel* MixRows(const Pixel* upper, const Pixel* lower, int count, std::uint16_t toLower) {
    // One buffer per thread, which only grows. The next call on the same thread overwrites the
    // result, so each row must be blended before another is mixed.
    thread_local std::vector<Pixel> mixed;
    if (static_cast<int>(mixed.size()) < count) mixed.resize(count);
    int i = 0;
    for (; i + 1 < count; i += 2) Store(&mixed[i], MixDown(Load(upper + i), Load(lower + i), toLower));
    if (i < count) StoreOne(&mixed[i], MixDown(LoadOne(upper + i), LoadOne(lower + i), toLower));
    return mixed.data();
}

// The steps i of `start + i * step` that stay within [low, high), met with [from, to).
void KeepWithin(double start, double step, double low, double high, int& from, int& to) {
    if (step == 0) {
        if (start < low || start >= high) to = from;
        return;
    }
    // With start -1.5, step 0.5 and bounds 0 and 10 these are 3 and 23: step 3 lands on 0 and is
    // kept, step 23 lands on 10 and is left out. A negative step meets the high bound first, hence
    // the swap.
    double enter = (low - start) / step, leave = (high - start) / step;
    if (enter > leave) std::swap(enter, leave);
    from = static_cast<int>(std::max<double>(from, std::ceil(enter)));
    to = static_cast<int>(std::min<double>(to, std::ceil(leave)));
}

}  // namespace

std::uint64_t Identity::Next() {
    static std::atomic<std::uint64_t> last = 0;  // surfaces are made by several cores
    // The first number is 1, which leaves 0 to Stroke::Hash for strokes without a source.
    return ++last;
}

PixelRect PixelRect::Meet(const PixelRect& other) const {
    int left = std::max(x, other.x), top = std::max(y, other.y);
    int right = std::min(x + width, other.x + other.width), bottom = std::min(y + height, other.y + other.height);
    return {left, top, std::max(0, right - left), std::max(0, bottom - top)};
}

Pixel ToPixel(Color color) {
    Tint tint(color);
    return Pixel{tint.alpha} << 24 | tint.red << 16 | tint.green << 8 | tint.blue;
}

void Brush::Fill(PixelRect area) const {
    area = area.Meet(clip);
    const Pixel color = ToPixel(tint);
    for (int y = area.y; y < area.y + area.height; ++y) {
        Pixel* row = target.Row(y) + area.x;
        if (color >> 24 == 255) {
            std::fill_n(row, area.width, color);
        } else {
            for (int i = 0; i < area.width; ++i) row[i] = Over(color, row[i]);
        }
    }
}

// Splits each row into stretches of one kind and stores those that aren't clear. Blending leaves
// clear and solid pixels exact, so short stretches can join a mixed run without changing the
// picture. A mixed run may therefore contain clear pixels.
void Surface::FindRuns() {
    constexpr int shortest = 4;  // a few pixels that could be left out or copied cost less when they are mixed
    enum Kind { Clear, Mixed, Full };
    auto kindOf = [](Pixel pixel) { return pixel == 0 ? Clear : pixel >> 24 == 255 ? Full : Mixed; };
    runs.clear();
    // Gets one entry more than there are rows: rows with 2, 0 and 1 runs give 0, 2, 2, 3, and row
    // y owns the runs from entry y up to entry y + 1.
    firstRunOfRow.assign(1, 0);
    int left = width, right = 0, top = height, bottom = 0;
    for (int y = 0; y < height; ++y) {
        const Pixel* row = Row(y);
        bool isOpen = false;  // the last run goes on with mixed pixels
        for (int begin = 0, end = 0; begin < width; begin = end) {
            Kind kind = kindOf(row[begin]);
            while (end < width && kindOf(row[end]) == kind) ++end;
            // A short solid stretch becomes mixed, a short clear one only if it continues an open
            // run. Two mixed, two clear and two mixed pixels thus make a single run of six.
            if (kind != Mixed && end - begin < shortest) kind = isOpen || kind == Full ? Mixed : Clear;
            if (kind == Mixed && isOpen) {
                runs.back().end = end;
            } else if (kind != Clear) {
                runs.push_back({begin, end, kind == Full});
            }
            isOpen = kind == Mixed;
        }
        if (static_cast<int>(runs.size()) > firstRunOfRow.back()) {
            left = std::min(left, runs[firstRunOfRow.back()].begin);
            right = std::max(right, runs.back().end);
            top = std::min(top, y);
            bottom = y + 1;
        }
        firstRunOfRow.push_back(static_cast<int>(runs.size()));
    }
    filled = {left, top, std::max(0, right - left), std::max(0, bottom - top)};
}

void Brush::Copy(const Surface& source, int x, int y) const {
    const PixelRect area = PixelRect{x, y, source.width, source.height}.Meet(clip);
    const Tint amount(tint);
    if (area.IsEmpty() || amount.alpha == 0) return;
    const bool keepsAll = amount.KeepsAll();
    const int left = area.x - x, right = left + area.width;
    WithTint(amount, [&](const auto& tinted) {
        for (int row = area.y; row < area.y + area.height; ++row) {
            const Pixel* from = source.Row(row - y);
            Pixel* to = target.Row(row) + x;
            if (source.opaque && keepsAll) {
                std::copy(from + left, from + right, to + left);
                continue;
            }
            if (source.firstRunOfRow.empty()) {
                BlendOver(to + left, from + left, area.width, tinted);
                continue;
            }
            const PixelRun* last = source.runs.data() + source.firstRunOfRow[row - y + 1];
            for (const PixelRun* run = source.runs.data() + source.firstRunOfRow[row - y]; run != last; ++run) {
                const int begin = std::max(run->begin, left), end = std::min(run->end, right);
                if (run->begin >= right) break;
                if (begin >= end) continue;
                if (run->isFull && keepsAll) {
                    std::copy(from + begin, from + end, to + begin);
                } else {
                    BlendOver(to + begin, from + begin, end - begin, tinted);
                }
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
    // Clamped before the cast, as a float too large for an int has no defined result. The 1 added
    // below takes in the pixel of the far corner: 2.3 to 7.0 gives columns 2 to 7, a width of 6.
    auto whole = [=](float value) { return static_cast<int>(std::floor(std::clamp(value, -farAway, farAway))); };
    return {whole(left), whole(top), whole(right) - whole(left) + 1, whole(bottom) - whole(top) + 1};
}

void Brush::CopyTurned(const Surface& source, const Affine& toTarget) const {
    Affine back = toTarget.Inverse();
    // Each sample needs a right and a lower neighbour, so a source with a single column or row
    // can't be drawn.
    if ((back.a == 0 && back.c == 0) || source.width < 2 || source.height < 2) return;
    const PixelRect bounds = BoundsOfTurned(source, toTarget), area = bounds.Meet(clip);
    Tint amount(tint);
    if (area.IsEmpty() || amount.alpha == 0) return;

    // Source points are kept with 32 bits after the point. The upper half is the pixel, the next
    // eight bits the way to its neighbour: 2.75 gives 2 and 192.
    constexpr double one = std::int64_t{1} << 32;
    // An opaque source is cut off about halfway between its outermost pixels and the next ones, so
    // that a margin doesn't widen it. Another one is read right up to the centres of the outermost
    // pixels and fades out there if they are clear.
    const double edge = source.opaque ? 0.498 : 0;
    const auto stepX = static_cast<std::int64_t>(back.a * one), stepY = static_cast<std::int64_t>(back.b * one);
    WithTint(amount, [&](const auto& tinted) {
        for (int y = area.y; y < area.y + area.height; ++y) {
            // Pixel centres; the half taken off again makes 0 the centre of the source's first pixel.
            Vec2 start = back.Apply({bounds.x + 0.5f, y + 0.5f}) - Vec2{0.5f, 0.5f};
            // Steps count from the unclipped left edge, so that a pixel gets the same source point
            // whatever the clip is.
            int from = area.x - bounds.x, to = from + area.width;
            // Staying under width - 1 leaves room for the right neighbour: with width 10 and no
            // edge, x stays below 8.999 and column 9 is the last one read. The rows work alike.
            KeepWithin(start.x, back.a, edge, source.width - 1.001 - edge, from, to);
            KeepWithin(start.y, back.b, edge, source.height - 1.001 - edge, from, to);
            if (from >= to) continue;
            std::int64_t u = static_cast<std::int64_t>(start.x * one) + stepX * from;
            std::int64_t v = static_cast<std::int64_t>(start.y * one) + stepY * from;
            Pixel* row = target.Row(y) + bounds.x + from;
            if (stepY != 0) {
                BlendRow(row, to - from, tinted, [&] {
                    const Pixel* upper = source.Row(static_cast<int>(v >> 32)) + (u >> 32);
                    Between pixel{MixDown(Load(upper), Load(upper + source.width), v >> 24 & 255),
                                  static_cast<std::uint16_t>(u >> 24 & 255)};
                    u += stepX;
                    v += stepY;
                    return pixel;
                });
                continue;
            }
            // v stays the same along the row here, so the two source rows are mixed just once. A
            // mirrored source has a negative step, hence min and max. From 2.5 to 6.25 the columns
            // 2 to 7 are needed, the last as a right neighbour.
            const std::int64_t end = u + stepX * (to - from - 1);
            const auto left = std::min(u, end) >> 32, right = (std::max(u, end) >> 32) + 1;
            const Pixel* upper = source.Row(static_cast<int>(v >> 32)) + left;
            const Pixel* mixed =
                MixRows(upper, upper + source.width, static_cast<int>(right - left) + 1, v >> 24 & 255);
            // The mixed row starts at column `left`, so 2.5 becomes 0.5.
            u -= left << 32;
            BlendRow(row, to - from, tinted, [&] {
                Between pixel{Load(mixed + (u >> 32)), static_cast<std::uint16_t>(u >> 24 & 255)};
                u += stepX;
                return pixel;
            });
        }
    });
}

Surface WithMargin(const Surface& source) {
    // The picture now starts at 1, 1, which `toTarget` has to allow for. New pixels are clear, and
    // that is already the margin of a surface that isn't opaque.
    Surface result(source.width + 2, source.height + 2);
    result.opaque = source.opaque;
    for (int y = 0; y < source.height; ++y) std::copy_n(source.Row(y), source.width, result.Row(y + 1) + 1);
    if (!source.opaque) return result;
    for (int y = 1; y <= source.height; ++y) {
        Pixel* row = result.Row(y);
        row[0] = row[1];
        row[source.width + 1] = row[source.width];
    }
    // Done after the sides, so that whole rows are copied with their ends and the corners are
    // filled too.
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
            // From 5 pixels to 2 the step is 2.5: the first span takes pixels 0 and 1 whole and
            // half of 2, the second the other half of 2 and all of 3 and 4. A span within one
            // pixel has its whole length as `firstPart`.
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
        // Channels that are multiplied with alpha can be averaged one by one: a clear pixel lowers
        // alpha and colour together and lends no colour of its own.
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
