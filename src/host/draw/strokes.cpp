/*
 * Records drawing commands as strokes and plays them back onto a surface through a Brush.
 * StrokeList cuts each one to its clip when it is added and drops it if no area or alpha remains,
 * so that what follows only handles strokes that can show. Hiding and hash let a stroke be judged
 * without drawing it.
 */
#include "host/draw/strokes.h"

#include <bit>

namespace Host {

void Stroke::DrawOn(Surface& target, const PixelRect& clip) const {
    Brush brush{target, clip.Meet(area), tint};
    if (brush.clip.IsEmpty()) return;
    if (!source) {
        brush.Fill(area);
    } else if (isTurned) {
        brush.CopyTurned(*source, toTarget);
    } else {
        brush.Copy(*source, static_cast<int>(toTarget.x0), static_cast<int>(toTarget.y0));
    }
}

bool Stroke::HidesAllBelow() const {
    // A turned stroke's area is just a box around it, which it needn't fill, so it never counts as
    // hiding. The tint has to round to full alpha.
    return !isTurned && (!source || source->opaque) && ToPixel(tint) >> 24 == 255;
}

std::uint64_t Stroke::Hash() const {
    std::uint64_t hash = (source ? source->identity.number * 2 : 0) + isTurned;
    auto mix = [&hash](std::uint32_t first, std::uint32_t second) {
        hash = (hash ^ (std::uint64_t{first} << 32 | second)) * 0x9E3779B97F4A7C15u;
        hash ^= hash >> 29;
    };
    auto mixFloats = [&](float first, float second) {
        mix(std::bit_cast<std::uint32_t>(first), std::bit_cast<std::uint32_t>(second));
    };
    mix(area.x, area.y);
    mix(area.width, area.height);
    mixFloats(toTarget.x0, toTarget.y0);
    if (isTurned) {
        mixFloats(toTarget.a, toTarget.b);
        mixFloats(toTarget.c, toTarget.d);
    }
    // Hashed as the rounded pixel, so that tints which draw alike hash alike.
    mix(ToPixel(tint), 0);
    return hash;
}

void StrokeList::Add(Stroke stroke) {
    if (!stroke.area.IsEmpty() && stroke.tint.a > 0) strokes_.push_back(std::move(stroke));
}

void StrokeList::Fill(const PixelRect& clip, const Color& color, const PixelRect& area) {
    Add({.area = area.Meet(clip), .tint = color});
}

void StrokeList::Copy(const PixelRect& clip, const Color& tint, SurfaceRef source, int x, int y) {
    const PixelRect filled = source->Filled();
    // Only the filled part counts, but `toTarget` keeps the source's own corner: with x 10 and
    // filled.x 3 the area starts at 13, while the copy is still placed at 10.
    PixelRect area = PixelRect{x + filled.x, y + filled.y, filled.width, filled.height}.Meet(clip);
    Affine moved{1, 0, 0, 1, static_cast<float>(x), static_cast<float>(y)};
    Add({.area = area, .source = std::move(source), .toTarget = moved, .tint = tint});
}

void StrokeList::CopyTurned(const PixelRect& clip, const Color& tint, SurfaceRef source, const Affine& toTarget) {
    PixelRect area = BoundsOfTurned(*source, toTarget).Meet(clip);
    Add({.area = area, .source = std::move(source), .toTarget = toTarget, .isTurned = true, .tint = tint});
}

void StrokeList::DrawOn(Surface& target) const {
    for (const Stroke& stroke : strokes_) stroke.DrawOn(target, target.Bounds());
}

}  // namespace Host
