#include "host/draw/mosaic.h"

#include <algorithm>
#include <span>
#include <utility>

namespace Host {

namespace {

constexpr int tileSize = 16;
constexpr int framesAtRest = 60;  // before a stroke counts as ground
constexpr std::size_t placesForSightings = 1 << 13, placesEach = 4;
constexpr int pixelsWorthSharing = 250'000;  // waking other cores takes time and the battery as well

int TilesIn(int length) {
    return (length + tileSize - 1) / tileSize;
}

void CopyArea(const Surface& from, Surface& to, const PixelRect& area) {
    for (int y = area.y; y < area.y + area.height; ++y) {
        std::copy_n(from.Row(y) + area.x, area.width, to.Row(y) + area.x);
    }
}

}  // namespace

void Mosaic::Resize(int width, int height) {
    picture_ = ground_ = Surface(width, height);
    columns_ = TilesIn(width);
    rows_.resize(TilesIn(height));
    shown_.assign(columns_ * rows_.size(), {});
    grounds_ = shown_;
    sightings_.assign(placesForSightings, {});
}

// Each stroke has a few places to be remembered at and takes that of the one not seen for longest. Who is pushed out
// counts as moving, which costs time but no pixel.
bool Mosaic::IsResting(std::uint64_t strokeHash) {
    auto places =
        std::span(sightings_).subspan(strokeHash % (placesForSightings / placesEach) * placesEach, placesEach);
    auto sighting = std::ranges::find(places, strokeHash, &Sighting::hash);
    if (sighting == places.end()) sighting = std::ranges::min_element(places, {}, &Sighting::last);
    if (sighting->hash != strokeHash || sighting->last < frame_ - 1) *sighting = {.hash = strokeHash, .since = frame_};
    sighting->last = frame_;
    return frame_ - sighting->since >= framesAtRest;
}

void Mosaic::Lay(int index) {
    const Stroke& stroke = strokes_.All()[index];
    const PixelRect& area = stroke.area;
    const std::uint64_t hash = stroke.Hash();
    const bool hides = stroke.HidesAllBelow(), isResting = IsResting(hash);
    const int right = area.x + area.width, bottom = area.y + area.height;
    auto isFilled = [](int tile, int from, int to, int all) {
        return from <= tile * tileSize && std::min((tile + 1) * tileSize, all) <= to;
    };
    for (int row = area.y / tileSize; row < TilesIn(bottom); ++row) {
        rows_[row].strokes.push_back(index);
        const bool isRowFilled = hides && isFilled(row, area.y, bottom, picture_.height);
        for (int column = area.x / tileSize; column < TilesIn(right); ++column) {
            Tile& tile = tiles_[row * columns_ + column];
            if (isRowFilled && isFilled(column, area.x, right, picture_.width)) tile = {.first = index};
            tile.all = {(tile.all.hash ^ hash) * 0x9E3779B97F4A7C15u, tile.all.count + 1};
            if (!isResting) tile.firstMoving = std::min(tile.firstMoving, index);
            if (tile.firstMoving == kNone) tile.resting = tile.all;
        }
    }
}

// Each area costs the window a call, so one below another of the same width makes that one higher.
void Mosaic::AddChanged(const PixelRect& area) {
    auto above = std::ranges::find_if(changed_, [&](const PixelRect& each) {
        return each.x == area.x && each.width == area.width && each.y + each.height == area.y;
    });
    if (above == changed_.end()) {
        changed_.push_back(area);
    } else {
        above->height += area.height;
    }
}

void Mosaic::FindChanges() {
    changed_.clear();
    for (int row = 0; row < static_cast<int>(rows_.size()); ++row) {
        auto& spans = rows_[row].changed;
        spans.clear();
        PixelRect together;
        for (int column = 0; column < columns_; ++column) {
            const int index = row * columns_ + column;
            const Tile& tile = tiles_[index];
            if (std::exchange(shown_[index], tile.all) == tile.all) continue;
            const bool isGroundReady = std::exchange(grounds_[index], tile.resting) == tile.resting;
            PixelRect area = PixelRect{column * tileSize, row * tileSize, tileSize, tileSize}.Meet(picture_.Bounds());
            if (!together.IsEmpty() && together.x + together.width == area.x) {
                together.width += area.width;
            } else {
                if (!together.IsEmpty()) AddChanged(together);
                together = area;
            }
            Span* before = spans.empty() ? nullptr : &spans.back();
            if (before && before->area.x + before->area.width == area.x && before->firstMoving == tile.firstMoving &&
                before->isGroundReady == isGroundReady) {
                before->area.width += area.width;
                before->first = std::min(before->first, tile.first);
            } else {
                spans.push_back({area, tile.first, tile.firstMoving, isGroundReady});
            }
        }
        if (!together.IsEmpty()) AddChanged(together);
    }
}

void Mosaic::DrawStrokes(const Row& row, int from, int to, const PixelRect& area) {
    for (auto each = std::ranges::lower_bound(row.strokes, from); each != row.strokes.end() && *each < to; ++each) {
        strokes_.All()[*each].DrawOn(picture_, area);
    }
}

void Mosaic::DrawRow(const Row& row) {
    for (const Span& span : row.changed) {
        if (span.isGroundReady) {
            CopyArea(ground_, picture_, span.area);
        } else {
            DrawStrokes(row, span.first, span.firstMoving, span.area);
            CopyArea(picture_, ground_, span.area);
        }
        DrawStrokes(row, span.firstMoving, kNone, span.area);
    }
}

void Mosaic::Draw(StrokeList& strokes, int width, int height, Crew& crew) {
    std::swap(strokes_, strokes);
    if (width != picture_.width || height != picture_.height) Resize(width, height);
    ++frame_;
    tiles_.assign(shown_.size(), {});
    for (Row& row : rows_) row.strokes.clear();
    for (int i = 0; i < static_cast<int>(strokes_.All().size()); ++i) Lay(i);
    FindChanges();
    strokes.Clear();

    int pixels = 0;
    for (const PixelRect& area : changed_) pixels += area.width * area.height;
    crew.Do(static_cast<int>(rows_.size()), pixels >= pixelsWorthSharing, [this](int row) { DrawRow(rows_[row]); });
}

}  // namespace Host
