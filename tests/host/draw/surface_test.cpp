/*
 * Checks how a Brush puts pixels on a Surface, whether tinted, clipped, turned or scaled, and how
 * a picture shrinks to its averages. The tests build small surfaces in memory, draw on them and
 * compare exact pixel values. Where the result is hard to write down, a plainer way supplies it:
 * Scale and Over for single pixels, or the same picture drawn before its runs are known. Pixels
 * are 0xAARRGGBB with the colour already multiplied by alpha.
 */
#include "host/draw/surface.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Host;

TEST(Surface, BlendsTintedPixelsWithinTheClip) {
    Surface target(4, 1, 0xFF000000);
    Surface source(4, 1, 0x80808080);  // white, half clear
    // The clip is left, top, width and height, so only pixels 1 and 2 change. The tint takes the
    // green out of 0x80808080, and 0x80800080 over opaque black gives 0xFF800080.
    Brush{target, {1, 0, 2, 1}, {1, 0, 1, 1}}.Copy(source, 0, 0);
    EXPECT_EQ(target.pixels, (std::vector<Pixel>{0xFF000000, 0xFF800080, 0xFF800080, 0xFF000000}));
    Brush{target, target.Bounds(), {0, 0, 1, 0.5f}}.Fill({3, 0, 9, 9});
    EXPECT_EQ(target.pixels[3], 0xFF000080);
}

TEST(Surface, CopiesEveryPairOfPixelsAsOneByOne) {
    const Pixel kinds[] = {0, 0xFF102030, 0x80402010}, below = 0xFF8090A0;
    for (float alpha : {1.0f, 0.5f}) {
        for (int pair = 0; pair < 9; ++pair) {
            Surface source(3, 1), target(3, 1, below);
            // Pair 5 gives opaque, half clear, opaque, as 5 / 3 is 1 and 5 % 3 is 2. The third
            // pixel makes the width odd, so one is left over after a pair.
            source.pixels = {kinds[pair / 3], kinds[pair % 3], kinds[pair / 3]};
            Brush{target, target.Bounds(), {1, 1, 1, alpha}}.Copy(source, 0, 0);
            for (int i = 0; i < 3; ++i) {
                Pixel top = Scale(source.pixels[i], alpha == 1 ? 255 : 128);
                EXPECT_EQ(target.pixels[i], Over(top, below)) << pair << " " << i << " at " << alpha;
            }
        }
    }
}

// Runs of empty and full pixels of all lengths, cut by the clip at every place.
TEST(Surface, KnownRunsLeaveTheSamePixels) {
    const Pixel kinds[] = {0, 0xFF102030, 0x80402010};
    Surface plain(40, 3);
    // Lengths go from 1 to 7 and start again without regard to the rows, so runs also cross row
    // ends.
    for (std::uint32_t i = 0, length = 1, kind = 0; i < plain.pixels.size(); i += length, length = length % 7 + 1) {
        kind = (kind + length) % 3;
        std::fill_n(&plain.pixels[i], std::min<std::size_t>(length, plain.pixels.size() - i), kinds[kind]);
    }
    Surface known = plain;
    known.FindRuns();
    EXPECT_FALSE(known.runs.empty());
    for (float alpha : {1.0f, 0.5f}) {
        for (int left = 0; left < plain.width; ++left) {
            Surface expected(40, 4, 0xFF8090A0), target = expected;
            // Near the right edge the clip narrows: at left 30 it is 10 wide.
            const PixelRect clip{left, 1, std::min(16, 40 - left), 3};
            Brush{expected, clip, {1, 1, 1, alpha}}.Copy(plain, -2, 1);
            Brush{target, clip, {1, 1, 1, alpha}}.Copy(known, -2, 1);
            ASSERT_EQ(target.pixels, expected.pixels) << left << " at " << alpha;
        }
    }
}

TEST(Surface, TurnsAboutAnyPoint) {
    Surface source(3, 2, 0xFFFF0000);
    source.Row(0)[0] = 0xFF00FF00;
    Surface framed = WithMargin(source), target(4, 5);
    // A quarter turn clockwise: up becomes right.
    Brush{target, target.Bounds()}.CopyTurned(framed, {0, 1, -1, 0, 4, 0});
    // The matrix takes (x, y) to (4 - y, x). The margin shifts the green pixel to (1, 1), and its
    // centre (1.5, 1.5) lands at (2.5, 1.5): row 1, column 2.
    EXPECT_EQ(target.Row(1)[2], 0xFF00FF00);
    EXPECT_EQ(target.Row(3)[1], 0xFFFF0000);
    EXPECT_EQ(target.Row(4)[1], 0u);
}

TEST(Surface, OpaqueTilesMeetWithoutASeamWhenScaled) {
    Surface tile(10, 10, 0xFF336699);
    tile.opaque = true;
    Surface framed = WithMargin(tile), target(33, 1);
    for (int i = 0; i < 2; ++i) {
        // The tiles meet at 16.5, so each covers half of pixel 16; blending two halves over a
        // clear target would leave it three quarters opaque. Taking one scale off left puts the
        // margin outside the tile's place.
        float scale = 1.65f, left = i * 10 * scale;
        Brush{target, target.Bounds()}.CopyTurned(framed, {scale, 0, 0, scale, left - scale, -5});
    }
    for (Pixel pixel : target.pixels) EXPECT_EQ(pixel, 0xFF336699);
}

TEST(Surface, FarAwayAndSqueezedPicturesDrawNothing) {
    Surface source(8, 8, 0xFFFFFFFF), target(8, 8);
    Brush brush{target, target.Bounds()};
    brush.Copy(source, -2'000'000, 5);
    brush.CopyTurned(source, {1, 0, 0, 1, 1e30f, 0});
    // No width is left, so this matrix has no inverse to find source pixels with.
    brush.CopyTurned(source, {0, 0, 0, 1, 0, 0});
    EXPECT_EQ(target.pixels, std::vector<Pixel>(64, 0));
}

TEST(Surface, ShrinksToTheAverage) {
    Surface source(4, 2, 0xFF000000);
    for (int y = 0; y < 2; ++y) source.Row(y)[0] = 0xFFFFFFFF;
    Surface small = Shrunk(source, 2, 1);
    EXPECT_EQ(small.pixels, (std::vector<Pixel>{0xFF808080, 0xFF000000}));
}
