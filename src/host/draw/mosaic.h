#pragma once

#include <cstdint>
#include <vector>

#include "host/base/crew.h"
#include "host/draw/strokes.h"

namespace Host {

// A picture of tiles. Those whose strokes are the same as the last time stay as they are, the others are drawn by
// several cores. What has lain still below something that moves is kept beside the picture, so that a cart on its way
// doesn't cause the meadow, the road and the houses under it to be drawn again.
class Mosaic {
public:
    void Draw(StrokeList& strokes, int width, int height, Crew& crew);  // takes the strokes, gives an empty list

    const Surface& Picture() const { return picture_; }
    const std::vector<PixelRect>& Changed() const { return changed_; }  // by the last Draw
    const StrokeList& Strokes() const { return strokes_; }

private:
    // The strokes that can be seen on a tile, from the back, up to one of them.
    struct Layers {
        std::uint64_t hash = 0;
        int count = 0;
        friend bool operator==(const Layers&, const Layers&) = default;
    };
    struct Tile {
        Layers all, resting;
        int first = 0;            // stroke of these
        int firstMoving = kNone;  // the first stroke that doesn't rest
    };
    struct Span {
        PixelRect area;
        int first, firstMoving;
        bool isGroundReady;
    };
    struct Row {
        std::vector<int> strokes;
        std::vector<Span> changed;
    };
    struct Sighting {
        std::uint64_t hash = 0;
        int since = 0, last = 0;  // frames
    };
    static constexpr int kNone = 1 << 30;

    void Resize(int width, int height);
    void Lay(int stroke);
    bool IsResting(std::uint64_t strokeHash);
    void FindChanges();
    void AddChanged(const PixelRect& area);
    void DrawRow(const Row& row);
    void DrawStrokes(const Row& row, int from, int to, const PixelRect& area);

    Surface picture_;
    Surface ground_;  // the resting strokes of each tile, as they were when something last moved over them
    StrokeList strokes_;
    int columns_ = 0, frame_ = 0;
    std::vector<Tile> tiles_;
    std::vector<Layers> shown_, grounds_;  // of each tile: what the picture shows, and what the ground does
    std::vector<Sighting> sightings_;
    std::vector<Row> rows_;
    std::vector<PixelRect> changed_;
};

}  // namespace Host
