/*
 * Gives a picture of goods a new look for each edition by changing its colours, laying another
 * picture on top, or both. ReadAll takes the editions from the file in their order. Of sends the
 * text of the picture through Repaint, which measures how dark and how light its colours are and
 * then swaps each for a tone at the same relative place. The shapes are not touched, as only
 * colours written as # and six digits are replaced.
 */
#include "make_worlds/editions.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <regex>

#include "host/assets/properties.h"

namespace WorldMaker {

namespace {

const std::regex colorPattern("#[0-9A-Fa-f]{6}");
const std::string ink = "#2B2D42";  // shadows and tyres stay as they are

using Rgb = std::array<float, 3>;

Rgb Read(const std::string& color) {
    // The six digits become one number that is split into bytes: #2B2D42 gives 43, 45 and 66.
    int value = std::stoi(color.substr(1), nullptr, 16);
    return {static_cast<float>(value >> 16), static_cast<float>(value >> 8 & 255), static_cast<float>(value & 255)};
}

float LightOf(const std::string& color) {
    auto [r, g, b] = Read(color);
    return 0.3f * r + 0.59f * g + 0.11f * b;
}

// From the first tone at 0 to the last at 1.
std::string ToneAt(const std::vector<std::string>& tones, float place) {
    float step = place * static_cast<float>(tones.size() - 1);
    // At place 1 the step is the last index, which has no tone after it, so the pair is held one
    // lower. With three tones, place 0.75 gives step 1.5 and so the middle between the second and
    // the third. Fewer than two tones would make the subtraction wrap around.
    std::size_t below = std::min(static_cast<std::size_t>(step), tones.size() - 2);
    Rgb dark = Read(tones[below]), light = Read(tones[below + 1]);
    int mixed[3];
    for (int i = 0; i < 3; ++i) {
        mixed[i] = static_cast<int>(std::lround(std::lerp(dark[i], light[i], step - static_cast<float>(below))));
    }
    char text[8];
    std::snprintf(text, sizeof text, "#%02X%02X%02X", mixed[0], mixed[1], mixed[2]);
    return text;
}

std::string Repaint(const std::string& picture, const std::vector<std::string>& tones) {
    float darkest = 255, lightest = 0;
    for (std::sregex_iterator color(picture.begin(), picture.end(), colorPattern), end; color != end; ++color) {
        // Ink must not count as the darkest colour, or all others would move towards the light
        // end. The comparison is exact, so ink has to be spelled in capitals.
        if (color->str() == ink) continue;
        darkest = std::min(darkest, LightOf(color->str()));
        lightest = std::max(lightest, LightOf(color->str()));
    }
    std::string painted;
    auto last = picture.begin();
    for (std::sregex_iterator color(picture.begin(), picture.end(), colorPattern), end; color != end; ++color) {
        painted.append(last, (*color)[0].first);
        last = (*color)[0].second;
        // The lower bound of 1 avoids a division by zero when a picture has a single colour, which
        // then gets the darkest tone. The power lifts the middle: place 0.5 becomes about 0.62,
        // while 0 and 1 stay.
        float place = (LightOf(color->str()) - darkest) / std::max(lightest - darkest, 1.f);
        painted += color->str() == ink ? ink : ToneAt(tones, std::pow(place, 0.7f));  // rather bright
    }
    return painted.append(last, picture.end());
}

}  // namespace

std::vector<Edition> Edition::ReadAll(const std::filesystem::path& file) {
    std::vector<Edition> editions;
    for (const auto& [_, text] : Host::Yaml::Load(file, file.filename()).entries) {
        Edition& edition = editions.emplace_back();
        if (const auto* tones = text.Find("tones")) Host::ReadValue(*tones, edition.tones);
        if (const auto* over = text.Find("over")) edition.over = over->scalar;
        // ToneAt mixes two neighbours and cannot work with one tone. No tones at all are fine,
        // since Of then skips Repaint.
        if (edition.tones.size() == 1) throw text.Expected("two tones at least");
    }
    return editions;
}

std::string Edition::Of(const Svg& goods, const std::filesystem::path& pictures) const {
    std::string picture = tones.empty() ? goods.inside : Repaint(goods.inside, tones);
    // What is laid on top is added after repainting and so keeps its own colours. Later elements
    // of an SVG cover earlier ones.
    if (!over.empty()) picture += Svg::Read(pictures / (over + ".svg")).inside;
    return picture;
}

}  // namespace WorldMaker
