/*
 * Turns single yaml values into the C++ values that component properties need. The property tables
 * call these overloads while a template is being read, so a wrong value throws then, with its
 * place in the file, and not when an instance is made. FindMeant is the exception: it needs a
 * standing tree and so runs for each instance.
 */
#include "host/assets/properties.h"

#include <charconv>

#include "host/assets/assets.h"
#include "host/assets/styles.h"
#include "host/base/log.h"
#include "host/text/markup.h"

namespace Host {

namespace {

template <class Number>
void ReadNumber(const Yaml& text, Number& value, std::string_view expected) {
    const char* end = text.scalar.data() + text.scalar.size();
    auto [stop, error] = std::from_chars(text.scalar.data(), end, value);
    // The whole text must be used up: for an int, "12px" and "1.5" both stop early and are
    // refused, as are an empty text and a number out of range. The value may already be
    // overwritten when this throws.
    if (text.kind != Yaml::Kind::Scalar || error != std::errc() || stop != end) throw text.Expected(expected);
}

// One number stands for all of them.
template <std::size_t most>
std::array<float, most> ReadNumbers(const Yaml& text, std::size_t least, std::string_view expected) {
    // Starts at zero, so a list shorter than most leaves the rest 0: [1, 2] read as a Vec3 gives z
    // = 0.
    std::array<float, most> numbers{};
    if (text.kind == Yaml::Kind::Scalar) {
        ReadNumber(text, numbers[0], expected);
        numbers.fill(numbers[0]);
        return numbers;
    }
    if (text.kind != Yaml::Kind::List || text.entries.size() < least || text.entries.size() > most) {
        throw text.Expected(expected);
    }
    for (std::size_t i = 0; i < text.entries.size(); ++i) ReadNumber(text.entries[i].value, numbers[i], "a number");
    return numbers;
}

}  // namespace

void ReadValue(const Yaml& text, bool& value) {
    if (text.scalar != "true" && text.scalar != "false") throw text.Expected("true or false");
    value = text.scalar == "true";
}

void ReadValue(const Yaml& text, int& value) {
    ReadNumber(text, value, "a whole number");
}

void ReadValue(const Yaml& text, float& value) {
    ReadNumber(text, value, "a number");
}

void ReadValue(const Yaml& text, std::string& value) {
    if (text.kind != Yaml::Kind::Scalar && !text.IsNone()) throw text.Expected("a text");
    value = text.scalar;
}

void ReadValue(const Yaml& text, Vec2& value) {
    auto [x, y] = ReadNumbers<2>(text, 2, "[x, y] or one number for both");
    value = {x, y};
}

void ReadValue(const Yaml& text, Vec3& value) {
    // ReadNumbers would spread a single number over x, y and z, so anything but a list is refused
    // first.
    if (text.kind != Yaml::Kind::List) throw text.Expected("[x, y] or [x, y, z]");
    auto [x, y, z] = ReadNumbers<3>(text, 2, "[x, y] or [x, y, z]");
    value = {x, y, z};
}

void ReadValue(const Yaml& text, Rect& value) {
    if (text.kind != Yaml::Kind::List) throw text.Expected("[left, bottom, width, height]");
    auto [x, y, width, height] = ReadNumbers<4>(text, 4, "[left, bottom, width, height]");
    value = {x, y, width, height};
}

void ReadValue(const Yaml& text, Color& value) {
    auto color = text.scalar.starts_with('#') ? ParseColor(text.scalar) : Styles::FindColor(text.scalar);
    if (!color) throw text.Expected("a colour of styles.yaml or one like \"#F7C548\" or \"#F7C54880\"");
    value = *color;
}

void ReadValue(const Yaml& text, PictureRef& value) {
    std::string path;
    ReadValue(text, path);
    if (path.empty()) return;
    value = Assets::Load<Picture>("pictures/" + path);
    // Unlike an unknown colour, a missing picture doesn't throw: the value stays null and the rest
    // of the template is still read.
    if (!value) Log(LogLevel::Error, text.Place() + ": there is no pictures/" + path + ".svg");
}

void ReadValue(const Yaml& text, ParticleSystem::Range& value) {
    auto [from, to] = ReadNumbers<2>(text, 2, "[from, to] or one number");
    value = {from, to};
}

Node FindMeant(Node from, const std::string& path, const Yaml& text) {
    // Starts at the node itself and widens by one parent at a time, so of two nodes with the same
    // path the one in the nearest branch wins.
    for (Node around = from; around; around = around.Parent()) {
        if (Node found = around.FindDeep(path)) return found;
    }
    throw text.Expected("the path of a node near " + from.Path());
}

}  // namespace Host
