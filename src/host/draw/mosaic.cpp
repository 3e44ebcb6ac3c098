#include "host/draw/mosaic.h"

#include <algorithm>
#include <utility>

namespace Host {

namespace {

constexpr int tileSize = 16;
constexpr int pixelsWorthSharing = 250'000;  // waking other cores takes time and the battery as well

int TilesIn(int length) {
    return (length + tileSize - 1) / tileSize;
}

}  // namespace

void Mosaic::Resize(int width, int height) {
    picture_ = Surface(width, height);
    columns_ = TilesIn(width);
    rows_.resize(TilesIn(height));
    lastTiles_.assign(columns_ * rows_.size(), {});
}

void Mosaic::Lay(int index) {
    const Stroke& stroke = strokes_.All()[index];
    const PixelRect& area = stroke.area;
    const std::uint64_t hash = stroke.Hash();
    const bool hides = stroke.HidesAllBelow();
    const int right = area.x + area.width, bottom = area.y + area.height;
    auto isFilled = [](int tile, int from, int to, int all) {
        return from <= tile * tileSize && std::min((tile + 1) * tileSize, all) <= to;
    };
    for (int row = area.y / tileSize; row < TilesIn(bottom); ++row) {
        rows_[row].strokes.push_back(index);
        const bool isRowFilled = hides && isFilled(row, area.y, bottom, picture_.height);
        for (int column = area.x / tileSize; column < TilesIn(right); ++column) {
            Tile& tile = tiles_[row * columns_ + column];
            if (isRowFilled && isFilled(column, area.x, right, picture_.width)) {
                tile = {hash, index};
            } else {
                tile.hash = (tile.hash ^ hash) * 0x9E3779B97F4A7C15u;
            }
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
        for (int column = 0; column < columns_; ++column) {
            const Tile& tile = tiles_[row * columns_ + column];
            if (tile == lastTiles_[row * columns_ + column]) continue;
            PixelRect area = PixelRect{column * tileSize, row * tileSize, tileSize, tileSize}.Meet(picture_.Bounds());
            if (!spans.empty() && spans.back().area.x + spans.back().area.width == area.x) {
                spans.back().area.width += area.width;
                spans.back().firstStroke = std::min(spans.back().firstStroke, tile.first);
            } else {
                spans.push_back({area, tile.first});
            }
        }
        for (const Span& span : spans) AddChanged(span.area);
    }
}

void Mosaic::DrawRow(const Row& row) {
    for (const Span& span : row.changed) {
        auto first = std::ranges::lower_bound(row.strokes, span.firstStroke);
        for (; first != row.strokes.end(); ++first) strokes_.All()[*first].DrawOn(picture_, span.area);
    }
}

void Mosaic::Draw(StrokeList& strokes, int width, int height, Crew& crew) {
    std::swap(strokes_, strokes);
    if (width != picture_.width || height != picture_.height) Resize(width, height);
    tiles_.assign(lastTiles_.size(), {.hash = 1});
    for (Row& row : rows_) row.strokes.clear();
    for (int i = 0; i < static_cast<int>(strokes_.All().size()); ++i) Lay(i);
    FindChanges();
    std::swap(tiles_, lastTiles_);
    strokes.Clear();

    int pixels = 0;
    for (const PixelRect& area : changed_) pixels += area.width * area.height;
    crew.Do(static_cast<int>(rows_.size()), pixels >= pixelsWorthSharing, [this](int row) { DrawRow(rows_[row]); });
}

}  // namespace Host
