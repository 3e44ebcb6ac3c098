/*
 * Keeps a picture up to date by drawing again only the areas where strokes came, went or changed
 * their order. Draw takes the new strokes, FindChanges compares their hashes with those of the
 * last frame, and ShareOut deals strokes and areas to rows of tiles. DrawRow then builds each area
 * from two layers: the stored ground of resting strokes and, over it, the strokes from the first
 * moving one on. Strokes, sightings and the indices in rows and tiles all follow the same order,
 * from back to front.
 */
#include "host/draw/mosaic.h"

#include <algorithm>
#include <utility>

namespace Host {

namespace {

constexpr int tileSize = 32;
constexpr int framesAtRest = 60;             // before a stroke counts as ground
constexpr int strokesToSkip = 200;           // in search of one that was there before
constexpr int pixelsWorthSharing = 250'000;  // waking other cores takes time and the battery as well

// Rounds up, so 33 pixels take 2 tiles; for a right or lower edge it gives the tile after the last
// one touched.
int TilesIn(int length) {
    return (length + tileSize - 1) / tileSize;
}

int Right(const PixelRect& area) {
    return area.x + area.width;
}

int Bottom(const PixelRect& area) {
    return area.y + area.height;
}

PixelRect Around(const PixelRect& a, const PixelRect& b) {
    int x = std::min(a.x, b.x), y = std::min(a.y, b.y);
    return {x, y, std::max(Right(a), Right(b)) - x, std::max(Bottom(a), Bottom(b)) - y};
}

void CopyArea(const Surface& from, Surface& to, const PixelRect& area) {
    for (int y = area.y; y < Bottom(area); ++y) {
        std::copy_n(from.Row(y) + area.x, area.width, to.Row(y) + area.x);
    }
}

}  // namespace

void Mosaic::Resize(int width, int height) {
    picture_ = ground_ = Surface(width, height);
    columns_ = TilesIn(width);
    rows_.assign(TilesIn(height), {});
    for (Row& row : rows_) row.tiles.resize(columns_);
    grounds_.assign(columns_ * rows_.size(), {});
    // Without sightings to compare with, the next FindChanges takes each stroke for new.
    sightings_.clear();
}

// Walks through the strokes of this frame and the last side by side. Those without a partner have come or gone, as have
// those that changed their order; all others look as they did.
void Mosaic::FindChanges(const StrokeList& before) {
    std::swap(sightings_, sightingsBefore_);
    sightings_.clear();
    changes_.clear();
    const auto begin = sightingsBefore_.begin(), end = sightingsBefore_.end();
    auto next = begin;
    // What is passed over has no partner in this frame, so the place where it was must be drawn
    // again.
    auto skipTo = [&](auto there) {
        for (; next != there; ++next) changes_.push_back(before.All()[next - begin].area);
    };
    for (const Stroke& stroke : strokes_.All()) {
        const std::uint64_t hash = stroke.Hash();
        // Bounds the cost of a new stroke. A partner further away is missed, which only means more
        // drawing: the stroke counts as new and its old self as gone. If A B C D becomes A C B D,
        // C skips B, B then finds no partner and is new, and D matches again.
        const auto last = next + std::min<std::ptrdiff_t>(strokesToSkip, end - next);
        const auto same = std::find_if(next, last, [hash](const Sighting& each) { return each.hash == hash; });
        const bool isNew = same == last;
        if (!isNew) skipTo(same);
        // The changes so far belong to strokes below this one, so those wholly under it can't be
        // seen. Its own area must be added after this, or it would be erased too.
        if (stroke.HidesAllBelow()) {
            std::erase_if(changes_, [&](const PixelRect& area) { return area.Meet(stroke.area) == area; });
        }
        if (isNew) changes_.push_back(stroke.area);
        sightings_.push_back({hash, isNew ? frame_ : next++->since});
    }
    skipTo(end);
}

// Gives each row of tiles its strokes and the areas to draw, of which no two touch.
void Mosaic::ShareOut() {
    for (Row& row : rows_) {
        row.strokes.clear();
        row.changes.clear();
    }
    for (int i = 0; i < static_cast<int>(strokes_.All().size()); ++i) {
        const PixelRect& area = strokes_.All()[i].area;
        // Strokes are added by rising index, which DrawStrokes relies on for its search and for
        // the order of painting. An area from y 40 to 90 goes to rows 1 and 2.
        for (int row = area.y / tileSize; row < TilesIn(Bottom(area)); ++row) rows_[row].strokes.push_back(i);
    }
    for (const PixelRect& area : changes_) {
        for (int row = area.y / tileSize; row < TilesIn(Bottom(area)); ++row) {
            rows_[row].changes.push_back(area.Meet({0, row * tileSize, picture_.width, tileSize}));
        }
    }
    changed_.clear();
    for (Row& row : rows_) {
        // Once sorted by x, an area can only touch the last one kept, so one pass will do: 0 to
        // 10, 10 to 20 and 30 to 40 become 0 to 20 and 30 to 40.
        std::ranges::sort(row.changes, {}, &PixelRect::x);
        std::size_t count = 0;
        for (const PixelRect& area : row.changes) {
            if (count > 0 && area.x <= Right(row.changes[count - 1])) {
                row.changes[count - 1] = Around(row.changes[count - 1], area);
            } else {
                row.changes[count++] = area;
            }
        }
        row.changes.resize(count);
        for (const PixelRect& area : row.changes) AddChanged(area);
    }
}

// Each area costs the window a call, so they are as wide as their tiles, and one below another of the same width makes
// that one higher.
void Mosaic::AddChanged(const PixelRect& area) {
    // An area from x 40 to 70 is widened to 32 to 96, or to the picture's edge if that comes
    // first. Joining works because ShareOut hands over the rows from top to bottom.
    const int left = area.x / tileSize * tileSize, right = std::min(TilesIn(Right(area)) * tileSize, picture_.width);
    auto above = std::ranges::find_if(changed_, [&](const PixelRect& each) {
        return each.x == left && Right(each) == right && Bottom(each) == area.y;
    });
    if (above == changed_.end()) {
        changed_.push_back({left, area.y, right - left, area.height});
    } else {
        above->height += area.height;
    }
}

bool Mosaic::IsResting(int stroke) const {
    return frame_ - sightings_[stroke].since >= framesAtRest;
}

// Goes from back to front and chains the hashes of resting strokes for each tile until one moves.
// Equal grounds then mean the same strokes in the same order.
void Mosaic::FindGrounds(Row& row, int fromColumn, int toColumn) const {
    std::fill(row.tiles.begin() + fromColumn, row.tiles.begin() + toColumn, Tile());
    const int top = static_cast<int>(&row - rows_.data()) * tileSize;
    const int bottom = std::min(top + tileSize, picture_.height);
    for (int index : row.strokes) {
        const Stroke& stroke = strokes_.All()[index];
        const PixelRect& area = stroke.area;
        if (area.x >= toColumn * tileSize || Right(area) <= fromColumn * tileSize) continue;
        const int from = std::max(fromColumn, area.x / tileSize), to = std::min(toColumn, TilesIn(Right(area)));
        const bool fillsRow = area.y <= top && Bottom(area) >= bottom && stroke.HidesAllBelow();
        const bool isResting = IsResting(index);
        for (int column = from; column < to; ++column) {
            Tile& tile = row.tiles[column];
            const int left = column * tileSize, right = std::min(left + tileSize, picture_.width);
            // A stroke that covers the whole tile starts it afresh: nothing below shows, not even
            // something that moves, so firstMoving is cleared as well.
            if (fillsRow && area.x <= left && Right(area) >= right) tile = {.first = index};
            if (tile.firstMoving != kNone) continue;
            if (isResting) {
                tile.ground = {(tile.ground.hash ^ sightings_[index].hash) * 0x9E3779B97F4A7C15u,
                               tile.ground.count + 1};
            } else {
                tile.firstMoving = index;
            }
        }
    }
}

// Draws the strokes from index from up to, but without, to; kNone as the end means through to the
// front.
void Mosaic::DrawStrokes(Surface& target, const Row& row, int from, int to, const PixelRect& area) const {
    for (auto each = std::ranges::lower_bound(row.strokes, from); each != row.strokes.end() && *each < to; ++each) {
        strokes_.All()[*each].DrawOn(target, area);
    }
}

// Touches only the tiles, grounds and pixel lines of its own row, so several rows can be drawn at
// the same time.
void Mosaic::DrawRow(int index) {
    Row& row = rows_[index];
    Ground* grounds = &grounds_[index * columns_];
    for (const PixelRect& change : row.changes) {
        const int end = TilesIn(Right(change));
        FindGrounds(row, change.x / tileSize, end);
        for (int column = change.x / tileSize, next = column; column < end; column = next) {
            const Tile& tile = row.tiles[column];
            const bool isReady = grounds[column] == tile.ground;
            int first = tile.first;
            // Joins neighbouring tiles that need the same work. The lowest first of them is taken,
            // as a stroke too many is hidden where a tile has its own covering stroke.
            while (next < end && row.tiles[next].firstMoving == tile.firstMoving &&
                   (grounds[next] == row.tiles[next].ground) == isReady) {
                first = std::min(first, row.tiles[next].first);
                grounds[next] = row.tiles[next].ground;
                ++next;
            }
            const PixelRect tiles =
                PixelRect{column * tileSize, index * tileSize, (next - column) * tileSize, tileSize}.Meet(
                    picture_.Bounds());
            const PixelRect area = tiles.Meet(change);
            // The ground is drawn for whole tiles, even if the change is smaller, because grounds
            // now vouches for the whole tile. The picture gets only the changed area.
            if (!isReady) DrawStrokes(ground_, row, first, tile.firstMoving, tiles);
            CopyArea(ground_, picture_, area);
            DrawStrokes(picture_, row, tile.firstMoving, kNone, area);
        }
    }
}

void Mosaic::Draw(StrokeList& strokes, int width, int height, Crew& crew) {
    // From here on the caller's list holds the strokes of the last frame, which FindChanges needs
    // until it is cleared and handed back.
    std::swap(strokes_, strokes);
    if (width != picture_.width || height != picture_.height) Resize(width, height);
    ++frame_;
    FindChanges(strokes);
    strokes.Clear();
    ShareOut();

    // Adds up the widened areas; 500 by 500 pixels are just enough to call in other cores.
    int pixels = 0;
    for (const PixelRect& area : changed_) pixels += area.width * area.height;
    crew.Do(static_cast<int>(rows_.size()), pixels >= pixelsWorthSharing, [this](int row) { DrawRow(row); });
}

}  // namespace Host
