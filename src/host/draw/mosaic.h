#pragma once

#include <cstdint>
#include <vector>

#include "host/base/crew.h"
#include "host/draw/strokes.h"

namespace Host {

// A picture of tiles. Those whose strokes are the same as the last time stay as they are, the others are drawn by
// several cores.
class Mosaic {
public:
    void Draw(StrokeList& strokes, int width, int height, Crew& crew);  // takes the strokes, gives an empty list

    const Surface& Picture() const { return picture_; }
    const std::vector<PixelRect>& Changed() const { return changed_; }  // by the last Draw
    const StrokeList& Strokes() const { return strokes_; }

private:
    struct Tile {
        std::uint64_t hash = 0;  // of all strokes that can be seen on it
        int first = 0;           // of these
        friend bool operator==(const Tile& a, const Tile& b) { return a.hash == b.hash; }
    };
    struct Span {
        PixelRect area;
        int firstStroke;
    };
    struct Row {
        std::vector<int> strokes;
        std::vector<Span> changed;
    };

    void Resize(int width, int height);
    void Lay(int stroke);
    void FindChanges();
    void AddChanged(const PixelRect& area);
    void DrawRow(const Row& row);

    Surface picture_;
    StrokeList strokes_;  // kept to the next time, so that no new surface has the address of an old one
    int columns_ = 0;
    std::vector<Tile> tiles_, lastTiles_;
    std::vector<Row> rows_;
    std::vector<PixelRect> changed_;
};

}  // namespace Host
