/*
 * Changes a pile of pieces at random for 3000 frames and checks a Mosaic, which keeps its picture
 * from frame to frame, against the same strokes drawn on an empty surface. A second picture is
 * brought up to date only in the areas reported as changed, so a change that is not reported shows
 * up as a difference. The seed is fixed, so a failing frame can be reached again.
 */
#include "host/draw/mosaic.h"

#include <gtest/gtest.h>

#include <random>

namespace Host {

namespace {

struct Piece {
    Vec2 place;
    int source;  // none if below 0
    Color tint;
};

// A round thing with clear corners.
SurfaceRef Ball(int size, bool isOpaque, Pixel color) {
    auto ball = std::make_shared<Surface>(size, size, isOpaque ? color : 0);
    ball->opaque = isOpaque;
    for (int y = 0; y < size && !isOpaque; ++y) {
        for (int x = 0; x < size; ++x) {
            // Twice the distance, so that the middle of an even size stays a whole number. For
            // size 50 the colour is full below 25, half from there to 49 and clear beyond.
            int fromMiddle = std::abs(2 * x - size) + std::abs(2 * y - size);
            // Halves all four bytes at once; the mask removes the bit that each one pushes into
            // its neighbour. 0xff0000ff becomes 0x7f00007f.
            if (fromMiddle < size) ball->Row(y)[x] = fromMiddle < size / 2 ? color : color >> 1 & 0x7f7f7f7f;
        }
    }
    ball->FindRuns();
    return ball;
}

}  // namespace

TEST(MosaicTest, ShowsWhatDrawingAllAnewWouldAndTellsWhere) {
    constexpr int width = 150, height = 90;
    std::mt19937 random(7);
    auto pick = [&](int below) { return static_cast<int>(random() % below); };
    const std::vector<SurfaceRef> sources{Ball(21, false, 0xff0000ff), Ball(50, false, 0xff00ff00),
                                          Ball(37, true, 0xffff0000), Ball(3, true, 0xff808080)};
    auto newPiece = [&] {
        // Two pieces in three are opaque, the others let 0.4 through. Places begin at -20, so that
        // some pieces hang over the edges, and source runs from -1 to 3.
        Color tint{pick(2) * 1.0f, 1, 1, pick(3) ? 1 : 0.4f};
        return Piece{{pick(width) - 20.0f, pick(height) - 20.0f}, pick(5) - 1, tint};
    };
    std::vector<Piece> pieces(12);
    for (Piece& piece : pieces) piece = newPiece();
    Mosaic mosaic;
    Crew crew;
    StrokeList strokes;
    Surface before(width, height);
    for (int frame = 0; frame < 3000; ++frame) {
        // Long pauses let some come to rest.
        if (frame % 200 < 100) {
            int one = pick(static_cast<int>(pieces.size()));
            switch (pick(6)) {
                case 0:
                    std::swap(pieces[one], pieces[pick(static_cast<int>(pieces.size()))]);
                    break;
                case 1:
                    // Keeps at least four pieces, so back and pick have something to work on.
                    if (pieces.size() > 4) pieces.erase(pieces.begin() + one);
                    break;
                case 2:
                    // May put an equal piece directly below the old one, so two strokes can be
                    // alike.
                    pieces.insert(pieces.begin() + one, pick(2) ? newPiece() : pieces[one]);
                    break;
                default:
                    pieces[one].place.x += 1;
            }
        } else {
            // Half a step changes the whole pixel only in every second frame: 10.5 is still drawn
            // at 10. The other pieces stand still meanwhile.
            pieces.back().place.x += 0.5f;
        }
        const PixelRect all{0, 0, width, height};
        // An opaque ground under everything, so nothing of the last frame may shine through.
        strokes.Fill(all, {0, 0, 0, 1}, all);
        for (const auto& [place, source, tint] : pieces) {
            int x = static_cast<int>(place.x), y = static_cast<int>(place.y);
            if (source < 0) {
                strokes.Fill(all, tint, {x, y, 40, 25});
            } else {
                strokes.Copy(all, tint, sources[source], x, y);
            }
        }
        mosaic.Draw(strokes, width, height, crew);
        Surface anew(width, height);
        mosaic.Strokes().DrawOn(anew);
        ASSERT_EQ(mosaic.Picture().pixels, anew.pixels) << "frame " << frame;
        for (const PixelRect& area : mosaic.Changed()) {
            for (int y = area.y; y < area.y + area.height; ++y) {
                // before still holds the last frame; what differs outside the reported areas stays
                // old and fails the comparison below.
                std::copy_n(anew.Row(y) + area.x, area.width, before.Row(y) + area.x);
            }
        }
        ASSERT_EQ(before.pixels, anew.pixels) << "frame " << frame;
    }
}

}  // namespace Host
