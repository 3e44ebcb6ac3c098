/*
 * Tests the way from marked-up text to placed glyphs: splitting into styled parts, decoding UTF-8,
 * and breaking lines for several scripts. Most expectations are relative, measuring the same text
 * once without a width and once with one, so they don't depend on the exact measures of a font.
 */
#include "host/text/text_layout.h"

#include <gtest/gtest.h>

#include <map>

#include "host/text/utf8.h"

using namespace Host;

TEST(Markup, ReadsTagsAndLeavesTheRest) {
    // Six parts come out: a, bold b, bold red c, the plain text with its lone < and the unknown
    // <x> kept as written, the sprite, and the rest with its spaces.
    auto parts = ParseMarkup("a<b>b<color=#FF000080>c</color></b> 1<2 <x><sprite name=T_Gem> 5 ", {.size = 10});
    ASSERT_EQ(parts.size(), 6u);
    EXPECT_EQ(parts[0].text, "a");
    EXPECT_TRUE(parts[1].style.bold);
    EXPECT_EQ(parts[2].text, "c");
    EXPECT_EQ(parts[2].style.color->r, 1);
    // Hex 80 is 128 of 255, about 0.502.
    EXPECT_NEAR(parts[2].style.color->a, 0.5f, 0.01f);
    EXPECT_EQ(parts[3].text, " 1<2 <x>");
    EXPECT_FALSE(parts[3].style.bold);
    EXPECT_EQ(parts[4].sprite, "T_Gem");
    EXPECT_EQ(parts[5].text, " 5 ");
    // Tags that are cut off, unopened or have a bad value may come out in whatever form, but must
    // not throw.
    for (auto broken : {"<", "<sprite name=", "</b>", "<color=red>", "<size=-1>", "<size=>", "<sprite name=>"}) {
        EXPECT_NO_THROW(ParseMarkup(broken, {}));
    }
}

TEST(Utf8, CountsAndReplacesWhatIsBroken) {
    EXPECT_EQ(CodePoints("a天😀"), U"a天😀");
    // The emoji lies beyond 16 bits and takes two units: 1 + 1 + 2.
    EXPECT_EQ(Utf16Length("a天😀"), 4);
    EXPECT_EQ(CodePoints("\xE5\xA4!\xFF").back(), 0xFFFDu);
    // Both bytes belong to one unfinished character, so a single replacement stands for them.
    EXPECT_EQ(CodePoints("\xE5\xA4"), U"\xFFFD");
}

TEST(TextLayout, WrapsEveryScriptWithinItsWidth) {
    const char* texts[] = {
        "Sell more apples and bread to the whole valley",
        "出售更多的苹果和面包，让整个山谷都满意。",
        "リンゴとパンをもっと売って、谷のみんなを喜ばせよう。",
        "ขายแอปเปิ้ลและขนมปังให้มากขึ้น เพื่อคนทั้งหุบเขา",
    };
    for (auto text : texts) {
        TextLayout free = LayOutText(text, {.style = {.size = 50}});
        // Text 2.5 times as wide as its room can't fit in two lines, hence at least three heights
        // below.
        TextLayout wrapped = LayOutText(text, {.style = {.size = 50}, .width = free.size.x / 2.5f});
        EXPECT_LE(wrapped.size.x, free.size.x / 2.5f) << text;
        EXPECT_GE(wrapped.size.y, free.size.y * 3) << text;
        // An empty layout would pass the checks of size; this one rules it out.
        EXPECT_GT(free.glyphs.size(), 10u);
    }
}

TEST(TextLayout, LinesAndPicturesTakeTheirRoom) {
    // An aspect of 0 marks a picture as unknown, and it then takes no room.
    TextFrame frame{.style = {.size = 100},
                    .aspectOf = [](const std::string& name) { return name == "T_Gem" ? 1 : 0; }};
    float plain = LayOutText("5", frame).size.x;
    EXPECT_GT(LayOutText("<sprite name=T_Gem>5", frame).size.x, plain + 100);
    EXPECT_EQ(LayOutText("<sprite name=Unknown>5", frame).size.x, plain);
    EXPECT_EQ(LayOutText("a\n\nb", frame).size.y, 3 * LayOutText("a", frame).size.y);
    EXPECT_EQ(LayOutText("", frame).size, Vec2{});
}

TEST(TextLayout, NoWordIsLeftAloneInTheLastLine) {
    // Gives the furthest pen position of each line, first line first, since the map sorts by
    // pen.y. A width of 0 leaves the text unbroken.
    auto widths = [](const char* text, float width) {
        TextLayout layout = LayOutText(text, {.style = {.size = 50}, .width = width, .align = 0});
        std::map<float, float> lines;  // by their height
        for (const auto& glyph : layout.glyphs) lines[glyph.pen.y] = std::max(lines[glyph.pen.y], glyph.pen.x);
        std::vector<float> found;
        for (auto [_, end] : lines) found.push_back(end);
        return found;
    };
    for (auto text : {"All vehicles drive twice as fast for a while", "しばらくの間、全車両の速さが2倍になります。"}) {
        float free = widths(text, 0).at(0);
        // Only a little is missing for one line, so filling the first line to the brim would push
        // just the last word down. The second has to get more than a third instead.
        auto lines = widths(text, free * 0.95f);
        ASSERT_EQ(lines.size(), 2u) << text;
        EXPECT_GT(lines[1], free * 0.35f) << text;
    }
    float japanese = widths("これは新しい箱です。", 0).at(0);
    auto lines = widths("これは新しい箱です。", japanese * 0.8f);
    EXPECT_EQ(lines.size(), 2u);
    // The break belongs after the sixth character, so that 箱です。 moves down together.
    EXPECT_NEAR(lines[0], widths("これは新しい", 0).at(0), 1) << "words stay whole";
}
