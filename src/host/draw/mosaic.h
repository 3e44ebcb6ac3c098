#pragma once

#include <cstdint>
#include <vector>

#include "host/base/crew.h"
#include "host/draw/strokes.h"

namespace Host {

// A picture that is drawn again only where its strokes differ from those of the last time, by several cores if that is
// much. What has lain still below something that moves is kept beside the picture, in tiles, so that a cart on its way
// doesn't cause the meadow, the road and the houses under it to be drawn again.
class Mosaic {
public:
    void Draw(StrokeList& strokes, int width, int height, Crew& crew);  // takes the strokes, gives an empty list

    const Surface& Picture() const { return picture_; }
    const std::vector<PixelRect>& Changed() const { return changed_; }  // by the last Draw
    const StrokeList& Strokes() const { return strokes_; }

private:
    struct Sighting {
        std::uint64_t hash = 0;  // of a stroke
        int since = 0;           // the frame from which on it has been there
    };
    // The strokes of a tile that rest, from the back up to the first that doesn't.
    struct Ground {
        std::uint64_t hash = 0;
        int count = 0;
        friend bool operator==(const Ground&, const Ground&) = default;
    };
    struct Tile {
        Ground ground;
        int first = 0;  // stroke that can be seen
        int firstMoving = kNone;
    };
    struct Row {
        std::vector<int> strokes;
        std::vector<PixelRect> changes;
        std::vector<Tile> tiles;
    };
    static constexpr int kNone = 1 << 30;

    void Resize(int width, int height);
    void FindChanges(const StrokeList& before);
    void ShareOut();
    void AddChanged(const PixelRect& area);
    bool IsResting(int stroke) const;
    void DrawRow(int row);
    void FindGrounds(Row& row, int fromColumn, int toColumn) const;
    void DrawStrokes(Surface& target, const Row& row, int from, int to, const PixelRect& area) const;

    Surface picture_;
    Surface ground_;  // the resting strokes of each tile, as they were when something last moved over them
    StrokeList strokes_;
    std::vector<Sighting> sightings_, sightingsBefore_;  // of each stroke
    std::vector<PixelRect> changes_;                     // of single strokes
    int columns_ = 0, frame_ = 0;
    std::vector<Ground> grounds_;  // what the ground shows of each tile
    std::vector<Row> rows_;
    std::vector<PixelRect> changed_;
};

}  // namespace Host
