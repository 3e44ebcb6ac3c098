/*
 * Breaks marked-up text into lines and places its glyphs and pictures. The constructor of Composer
 * cuts the parsed parts into atoms, measured in canvas units; Compose then chooses the line ends,
 * places the atoms line by line and finally aligns the lines. Alignment has to come last because
 * it needs the width of the widest line. Atoms and glyphs refer to their style by its index in
 * layout_.styles.
 */
#include "host/text/text_layout.h"

#include <algorithm>
#include <utility>

#include "host/text/utf8.h"

namespace Host {

namespace {

constexpr float lineHeight = 1.25f;  // in parts of the font's size, like all below
constexpr float spriteHeight = 1.15f;
constexpr float spriteGap = 0.06f;

// Kana and full-width forms lie in these ranges too. Hangul syllables, from U+AC00, do not, so
// Korean breaks at its spaces.
bool IsIdeograph(char32_t c) {
    return (c >= 0x2E80 && c <= 0x9FFF) || (c >= 0xF900 && c <= 0xFAFF) || (c >= 0xFF00 && c <= 0xFF60) || c >= 0x20000;
}
bool IsOpening(char32_t c) {
    return std::u32string_view(U"（《「『【〈“‘([{").find(c) != std::u32string_view::npos;
}
bool IsClosing(char32_t c) {
    return std::u32string_view(U"）》」』】〉”’)]}、。，！？：；…・ーッャュョァィゥェォっゃゅょぁぃぅぇぉ,.!?:;%")
               .find(c) != std::u32string_view::npos;
}
bool IsThai(char32_t c) {
    return c >= 0x0E00 && c < 0x0E80;
}
bool StartsThaiSyllable(char32_t c) {
    return c >= 0x0E40 && c <= 0x0E44;
}

// Spaces belong to the word before them, so there is no break in front of a space. The marks
// listed for a space stay with the word before it, as in French "Prix : 5". Thai has no spaces
// between words; a vowel written ahead of its consonant surely starts a syllable.
bool MayBreakBetween(char32_t before, char32_t after) {
    if (before == ' ') return std::u32string_view(U" !?:;%»…").find(after) == std::u32string_view::npos;
    if (IsIdeograph(before) || IsIdeograph(after)) return !IsOpening(before) && !IsClosing(after) && after != ' ';
    return IsThai(before) && StartsThaiSyllable(after);
}

// Where a reader of Japanese would rather pause than within a word: not before the endings, which are in hiragana.
bool StartsPhrase(char32_t before, char32_t after) {
    if (IsIdeograph(after) && before > ' ' && before < 0x80) return false;  // a number and what it counts
    if (!IsIdeograph(before) || !IsIdeograph(after) || IsClosing(before)) return true;
    auto isHiragana = [](char32_t c) { return c >= 0x3040 && c < 0x30A0; };
    bool isPrefix = before == U'お' || before == U'ご';
    // In 猫が好き a phrase starts at 好, since kanji follows hiragana, but not at が or き: the phrases
    // are 猫が and 好き. The prefixes お and ご stay with the word that they introduce.
    return isHiragana(before) && !isHiragana(after) && !isPrefix;
}

// Never parted by a line's end.
struct Atom {
    std::vector<Typeface::Glyph> glyphs;
    std::string sprite;
    int style = 0;
    float width = 0, space = 0;  // `space` ends it and vanishes at the end of a line
    // Where startsPhrase or mustStartLine is set after the first atom, this is set too. Phrase
    // breaks are therefore a subset of the permitted ones, and Break meets forced breaks with
    // either flag.
    bool mayStartLine = true;
    bool startsPhrase = true;
    bool mustStartLine = false;
};

// Good for one Compose, which moves the layout out.
class Composer {
public:
    Composer(std::string_view text, const TextFrame& frame) : frame_(frame) {
        for (const StyledText& part : ParseMarkup(text, frame.style)) {
            // Goes first: the atoms made below take the last style's index.
            layout_.styles.push_back(part.style);
            if (part.sprite.empty()) {
                AddText(CodePoints(part.text));
            } else {
                AddSprite(part.sprite);
            }
        }
    }

    TextLayout Compose() {
        std::size_t start = 0;
        for (std::size_t end : BreakEvenly()) {
            EndLine(start, end);
            start = end;
        }
        AlignLines();
        return std::move(layout_);
    }

private:
    // The ends are running totals over the whole layout; a line's items begin where those of the
    // line before end.
    struct Line {
        std::size_t glyphsEnd, spritesEnd;
        float width;
    };

    float SizeOf(int style) const { return layout_.styles[style].size; }

    void AddSprite(const std::string& name) {
        Atom atom{.sprite = name, .style = static_cast<int>(layout_.styles.size()) - 1};
        float aspect = frame_.aspectOf ? frame_.aspectOf(name) : 0;
        // With size 48 and aspect 1 this is 48 * (1.15 + 0.12) = 60.96. Without a known aspect the
        // width stays 0, and EndLine places no picture.
        if (aspect > 0) atom.width = SizeOf(atom.style) * (aspect * spriteHeight + 2 * spriteGap);
        atom.mayStartLine = atom.startsPhrase = last_ != 0;
        atoms_.push_back(std::move(atom));
        // Standing in for an ideograph also keeps a following full stop or space beside the
        // picture.
        last_ = U'\u4E00';  // a line may go on below after a picture
    }

    // Each pass adds one word with its trailing spaces. "a b\n\nc" gives "a ", "b", an empty word
    // and "c", the last two with forced starts; the empty one gives the blank line its height.
    void AddText(std::u32string_view text) {
        for (std::size_t start = 0; start < text.size();) {
            bool startsLine = text[start] == '\n';
            if (startsLine) ++start;
            std::size_t end = start;
            while (end < text.size() && text[end] != '\n' &&
                   (end == start || !MayBreakBetween(text[end - 1], text[end]))) {
                ++end;
            }
            AddWord(text.substr(start, end - start), startsLine);
            start = end;
        }
    }

    void AddWord(std::u32string_view word, bool startsLine) {
        Atom atom{.style = static_cast<int>(layout_.styles.size()) - 1, .mustStartLine = startsLine};
        // last_ outlives the part of text it came from, so a word whose second half has another
        // style is not broken at the change.
        atom.mayStartLine = startsLine || last_ == 0 || word.empty() || MayBreakBetween(last_, word[0]);
        atom.startsPhrase = atom.mayStartLine && (startsLine || word.empty() || StartsPhrase(last_, word[0]));
        bool bold = layout_.styles.back().bold;
        float size = SizeOf(atom.style);
        // For a word of nothing but spaces, find_last_not_of gives npos, and adding 1 wraps to 0:
        // no letters, and the whole width goes to `space`.
        auto letters = word.substr(0, word.find_last_not_of(U' ') + 1);
        atom.glyphs = Typeface::Shared().Shape(letters, bold);
        for (const auto& glyph : atom.glyphs) atom.width += glyph.advance * size;
        for (const auto& space : Typeface::Shared().Shape(word.substr(letters.size()), bold)) {
            atom.space += space.advance * size;
        }
        if (!word.empty()) last_ = word.back();
        atoms_.push_back(std::move(atom));
    }

    // Where lines end. With a limit they are broken when full.
    std::vector<std::size_t> Break(float limit, bool Atom::*mayBreak = &Atom::mayStartLine) const {
        std::vector<std::size_t> ends;
        std::size_t start = 0;
        float width = 0;  // of the line so far, with its last space
        for (std::size_t i = 0; i < atoms_.size();) {
            // Atoms that may not be parted are measured and moved as one piece, from i up to next.
            std::size_t next = i + 1;
            while (next < atoms_.size() && !(atoms_[next].*mayBreak)) ++next;
            float word = WidthOf(i, next);
            // The piece's own last space does not count. With pieces of 40, spaces of 10 and a
            // limit of 100, the second ends at 90 and fits, the third would end at 140 and starts
            // a new line. A piece wider than the limit gets a line to itself, as `i > start`
            // prevents empty lines.
            bool isFull = limit > 0 && i > start && width + word > limit;
            if (i > start && (isFull || atoms_[i].mustStartLine)) {
                ends.push_back(i);
                start = i;
                width = 0;
            }
            width += word + atoms_[next - 1].space;
            i = next;
        }
        if (start < atoms_.size()) ends.push_back(atoms_.size());
        return ends;
    }

    bool Fits(const std::vector<std::size_t>& ends) const {
        // exchange hands over the line's start and stores its end as the start of the next.
        std::size_t start = 0;
        return std::ranges::all_of(
            ends, [&](std::size_t end) { return WidthOf(std::exchange(start, end), end) <= frame_.width; });
    }

    // As few lines as there must be, but about as long as each other: no word is left alone in the last one. Phrases
    // stay whole if that takes no further line.
    std::vector<std::size_t> BreakEvenly() const {
        constexpr float precision = 1.0f / 64;
        std::vector<std::size_t> ends = Break(frame_.width);
        if (frame_.width <= 0 || ends.size() < 2) return ends;
        std::vector<std::size_t> phrases = Break(frame_.width, &Atom::startsPhrase);
        bool keepsPhrases = phrases.size() == ends.size() && Fits(phrases);
        if (keepsPhrases) ends = std::move(phrases);

        // Halves the range between a width that needs more lines and one that does not, until it
        // is within 1/64 of the frame: six steps, for example 640 down to 10. `ends` holds the
        // breaks found for `width`.
        float tooNarrow = 0, width = frame_.width;
        while (width - tooNarrow > frame_.width * precision) {
            float middle = (tooNarrow + width) / 2;
            // Has to use the same kind of break as `ends`, or the line counts could not be
            // compared.
            auto narrower = Break(middle, keepsPhrases ? &Atom::startsPhrase : &Atom::mayStartLine);
            if (narrower.size() > ends.size()) {
                tooNarrow = middle;
            } else {
                width = middle;
                ends = std::move(narrower);
            }
        }
        return ends;
    }

    float WidthOf(std::size_t from, std::size_t to) const {  // without the last space
        float width = 0;
        for (std::size_t i = from; i < to; ++i) width += atoms_[i].width + (i + 1 < to ? atoms_[i].space : 0);
        return width;
    }

    void EndLine(std::size_t from, std::size_t to) {
        float size = 0;
        for (std::size_t i = from; i < to; ++i) size = std::max(size, SizeOf(atoms_[i].style));
        // The largest font in the line sets its height, and its capitals are centred. At size 48
        // the line is 60 high, the middle is 30 down and the baseline 30 + 17.14 = 47.14. Smaller
        // text shares that baseline.
        float middle = layout_.size.y + size * lineHeight / 2;
        float baseline = middle + size * Typeface::capHeight / 2;
        float x = 0;
        for (std::size_t i = from; i < to; ++i) {
            const Atom& atom = atoms_[i];
            float font = SizeOf(atom.style), pen = x;
            for (const auto& glyph : atom.glyphs) {
                // Glyph offsets run up and the canvas runs down, hence the minus.
                layout_.glyphs.push_back({glyph, {pen + glyph.x * font, baseline - glyph.y * font}, atom.style});
                pen += glyph.advance * font;
            }
            if (!atom.sprite.empty() && atom.width > 0) {
                Vec2 area{atom.width - 2 * spriteGap * font, spriteHeight * font};
                layout_.sprites.push_back({atom.sprite, {x + atom.width / 2, middle}, area});
            }
            x += atom.width + atom.space;
        }
        float width = WidthOf(from, to);
        lines_.push_back({layout_.glyphs.size(), layout_.sprites.size(), width});
        layout_.size.x = std::max(layout_.size.x, width);
        layout_.size.y += size * lineHeight;
    }

    void AlignLines() {
        std::size_t glyph = 0, sprite = 0;
        for (const Line& line : lines_) {
            // Lines are aligned within the widest one, not within the frame: with widths of 300
            // and 200 and align 0.5, the shorter moves right by 50.
            float shift = (layout_.size.x - line.width) * frame_.align;
            for (; glyph < line.glyphsEnd; ++glyph) layout_.glyphs[glyph].pen.x += shift;
            for (; sprite < line.spritesEnd; ++sprite) layout_.sprites[sprite].center.x += shift;
        }
    }

    // Only a reference: the frame has to outlive the Composer.
    const TextFrame& frame_;
    TextLayout layout_;
    std::vector<Atom> atoms_;
    std::vector<Line> lines_;
    char32_t last_ = 0;
};

}  // namespace

TextLayout LayOutText(std::string_view text, const TextFrame& frame) {
    return Composer(text, frame).Compose();
}

}  // namespace Host
