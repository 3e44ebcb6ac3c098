#pragma once

#include <memory>
#include <vector>

#include "host/draw/surface.h"

namespace Host {

using SurfaceRef = std::shared_ptr<const Surface>;

// One thing that is put on a picture: an area of colour, or a copy of a surface.
struct Stroke {
    PixelRect area;         // what it may touch
    SurfaceRef source;      // none: the area is filled with the tint
    Affine toTarget;        // of the source's pixels
    bool isTurned = false;  // or scaled; else only moved by whole pixels
    Color tint;

    void DrawOn(Surface& target, const PixelRect& clip) const;
    bool HidesAllBelow() const;
    std::uint64_t Hash() const;  // the same only for strokes that leave the same pixels
};

// The strokes of a picture, from the back to the front. What can't be seen is left out.
class StrokeList {
public:
    void Fill(const PixelRect& clip, const Color& color, const PixelRect& area);
    void Copy(const PixelRect& clip, const Color& tint, SurfaceRef source, int x, int y);
    // See Brush::CopyTurned.
    void CopyTurned(const PixelRect& clip, const Color& tint, SurfaceRef source, const Affine& toTarget);

    void DrawOn(Surface& target) const;
    const std::vector<Stroke>& All() const { return strokes_; }
    void Clear() { strokes_.clear(); }

private:
    void Add(Stroke stroke);

    std::vector<Stroke> strokes_;
};

}  // namespace Host
