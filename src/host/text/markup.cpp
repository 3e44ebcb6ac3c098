/*
 * Splits a string with inline tags into parts that each have one style, and reads hex colours.
 * Read walks the text from its front: a tag that ReadTag accepts changes the stack of styles or
 * adds a picture, and the rest passes through Append as plain text. The top of the stack is the
 * style of what comes next.
 */
#include "host/text/markup.h"

#include <charconv>

namespace Host {

namespace {

// Gives a number only if it takes up the whole text: "40" is read, "40px" is not. `how` is passed
// on to from_chars, such as base 16 for colours.
template <class Number>
std::optional<Number> ReadAll(std::string_view text, auto... how) {
    Number value{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value, how...);
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return value;
}

std::string_view Unquoted(std::string_view text) {
    bool isQuoted = text.size() > 1 && text.front() == text.back() && (text.front() == '"' || text.front() == '\'');
    return isQuoted ? text.substr(1, text.size() - 2) : text;
}

class MarkupReader {
public:
    explicit MarkupReader(const TextStyle& style) : styles_{style} {}

    std::vector<StyledText> Read(std::string_view text) {
        while (!text.empty()) {
            auto close = text[0] == '<' ? text.find('>') : std::string_view::npos;
            if (close != std::string_view::npos && ReadTag(text.substr(1, close - 1))) {
                text.remove_prefix(close + 1);
                continue;
            }
            // Searching from 1 steps over a '<' that was refused, so the loop moves on. An unknown
            // tag is kept as text up to the next '<', where a real one may begin.
            auto next = text.find('<', 1);
            Append(text.substr(0, next));
            text.remove_prefix(next == std::string_view::npos ? text.size() : next);
        }
        return std::move(parts_);
    }

private:
    void Append(std::string_view text) {
        // Text of a refused tag joins the part before it here. After a picture or a change of
        // style a new part begins.
        if (parts_.empty() || !parts_.back().sprite.empty() || parts_.back().style != styles_.back()) {
            parts_.push_back({.style = styles_.back()});
        }
        parts_.back().text += text;
    }

    bool ReadTag(std::string_view tag) {
        constexpr std::string_view spriteTag = "sprite name=";
        if (tag.starts_with(spriteTag)) {
            std::string name(Unquoted(tag.substr(spriteTag.size())));
            if (!name.empty()) parts_.push_back({.sprite = std::move(name), .style = styles_.back()});
            return true;
        }
        if (tag == "/b" || tag == "/i" || tag == "/color" || tag == "/size") {
            // An end closes the latest open style, whichever kind it names. The caller's style at
            // the bottom stays, so styles_.back() is valid even after a surplus end.
            if (styles_.size() > 1) styles_.pop_back();
            return true;
        }
        TextStyle style = styles_.back();
        if (tag == "b") {
            style.bold = true;
        } else if (tag == "i") {
            style.italic = true;
        } else if (tag.starts_with("color=")) {
            auto color = ParseColor(Unquoted(tag.substr(6)));
            if (!color) return false;
            style.color = color;
        } else if (tag.starts_with("size=")) {
            auto size = ReadAll<float>(Unquoted(tag.substr(5)));
            if (!size || *size <= 0) return false;
            style.size = *size;
        } else {
            return false;
        }
        styles_.push_back(style);
        return true;
    }

    std::vector<TextStyle> styles_;
    std::vector<StyledText> parts_;
};

}  // namespace

std::vector<StyledText> ParseMarkup(std::string_view text, const TextStyle& style) {
    return MarkupReader(style).Read(text);
}

std::optional<Color> ParseColor(std::string_view text) {
    if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return {};
    auto number = ReadAll<std::uint32_t>(text.substr(1), 16);
    if (!number) return {};
    // Six digits get full alpha: #FF8000 becomes 0xFF8000FF, which gives 1, 0.502, 0 and 1.
    std::uint32_t rgba = text.size() == 9 ? *number : *number << 8 | 255;
    auto part = [&](int shift) { return (rgba >> shift & 255) / 255.0f; };
    return Color{part(24), part(16), part(8), part(0)};
}

}  // namespace Host
