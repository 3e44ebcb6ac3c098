/*
 * Handles SVG pictures as plain text and cuts pieces out of them. Svg::Read keeps what stands
 * between the outer tags, PartsOf splits that into top-level elements, and WriteCut has SDL_image
 * draw such a piece to find its visible box, then writes it as a picture of that size. Tags and
 * attributes are found by string search, so attributes need double quotes and tags must balance.
 */
#include "make_worlds/svg.h"

#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <sstream>

#include "host/base/failure.h"

namespace WorldMaker {

namespace {

// The search goes on behind the inserted text, since that may contain `old` again, as it does in
// KeepNamesApart; otherwise the loop would never end.
void ReplaceAll(std::string& text, const std::string& old, const std::string& next) {
    for (std::size_t at = text.find(old); at != text.npos; at = text.find(old, at + next.size())) {
        text.replace(at, old.size(), next);
    }
}

// The leading space keeps "width" from matching within "stroke-width". A missing attribute counts
// as 0.
float Attribute(const std::string& tag, const std::string& name) {
    std::size_t at = tag.find(" " + name + "=\"");
    return at == tag.npos ? 0 : std::stof(tag.substr(at + name.size() + 3));
}

std::string Whole(Vec2 size, const std::string& inside) {
    std::string width = Number(size.x), height = Number(size.y);
    return "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"" + width + "\" height=\"" + height +
           "\" viewBox=\"0 0 " + width + " " + height + "\">\n" + inside + "\n</svg>\n";
}

// What is not empty.
SDL_Rect SeenOf(const std::string& svg, const std::string& name) {
    SDL_RWops* text = SDL_RWFromConstMem(svg.data(), static_cast<int>(svg.size()));
    SDL_Surface* loaded = IMG_LoadTyped_RW(text, 1, "SVG");
    SDL_Surface* picture = loaded ? SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_ARGB8888, 0) : nullptr;
    SDL_FreeSurface(loaded);
    if (!picture) throw Host::Failure(name + " cannot be drawn: " + SDL_GetError());
    // Starts as an inside-out box, so that the first visible pixel sets all four sides. Right and
    // bottom are exclusive: a lone pixel at x = 3 gives 3 and 4, a width of 1.
    int left = picture->w, top = picture->h, right = 0, bottom = 0;
    for (int y = 0; y < picture->h; ++y) {
        // The pitch counts bytes and may include padding, so rows are stepped in bytes before the
        // cast to pixels.
        const auto* row =
            reinterpret_cast<const Uint32*>(static_cast<const char*>(picture->pixels) + y * picture->pitch);
        for (int x = 0; x < picture->w; ++x) {
            // The top byte of ARGB8888 is the alpha.
            if (row[x] >> 24 == 0) continue;
            left = std::min(left, x);
            right = std::max(right, x + 1);
            top = std::min(top, y);
            bottom = std::max(bottom, y + 1);
        }
    }
    SDL_FreeSurface(picture);
    if (right == 0) throw Host::Failure(name + " is empty");
    return {left, top, right - left, bottom - top};
}

}  // namespace

std::string Number(float value) {
    std::ostringstream text;
    text << std::round(value * 100) / 100;
    return text.str();
}

Svg Svg::Read(const std::filesystem::path& file) {
    std::ifstream stream(file);
    std::string text(std::istreambuf_iterator<char>(stream), {});
    std::size_t head = text.find("<svg"), start = text.find('>', head), end = text.rfind("</svg>");
    if (head == text.npos || end == text.npos) throw Host::InputOutputFailure("no picture " + file.string());
    std::string tag = text.substr(head, start - head);
    return {file.stem(), text.substr(start + 1, end - start - 1), {Attribute(tag, "width"), Attribute(tag, "height")}};
}

std::string Svg::At(Vec2 upperLeft) const {
    return "<g transform=\"translate(" + Number(upperLeft.x) + " " + Number(upperLeft.y) + ")\">" + inside + "</g>\n";
}

void Svg::KeepNamesApart() {
    ReplaceAll(inside, "id=\"", "id=\"" + name + "_");
    ReplaceAll(inside, "url(#", "url(#" + name + "_");
}

void WriteSvg(const std::filesystem::path& file, Vec2 size, const std::string& inside) {
    std::filesystem::create_directories(file.parent_path());
    std::ofstream stream(file);
    stream << Whole(size, inside);
    // A file that could not be opened also ends here, because the stream is then already in a
    // failed state.
    if (!stream.flush()) throw Host::InputOutputFailure("cannot write " + file.string());
}

std::vector<SvgPart> PartsOf(const Svg& svg) {
    std::vector<SvgPart> parts;
    int depth = 0;
    std::size_t start = 0;
    for (std::size_t at = svg.inside.find('<'); at != svg.inside.npos; at = svg.inside.find('<', at + 1)) {
        std::size_t end = svg.inside.find('>', at);
        bool closes = svg.inside[at + 1] == '/', isWhole = svg.inside[end - 1] == '/';
        if (depth == 0) start = at;
        // An element is complete when the depth is back at 0: "<g><path/></g>" goes 1, 1, 0 and
        // gives one part, while a lone "<rect/>" stays at 0 and is a part at once.
        depth += closes ? -1 : isWhole ? 0 : 1;
        if (depth > 0) continue;
        std::string text = svg.inside.substr(start, end + 1 - start), id;
        // Looks only in the outermost tag, so that an id further inside doesn't name the part.
        std::size_t name = text.substr(0, text.find('>')).find(" id=\"");
        if (name != text.npos) id = text.substr(name + 5, text.find('"', name + 5) - name - 5);
        parts.push_back({id, text});
    }
    return parts;
}

Vec2 WriteCut(const std::filesystem::path& file, const Svg& whole, const std::string& part) {
    // Drawn on the whole canvas, so the pixels found are canvas units too. A box at (100, 50) of
    // 40 by 20 is moved by (-100, -50), and (120, 60) is returned.
    SDL_Rect seen = SeenOf(Whole(whole.size, part), file.string());
    Vec2 corner{static_cast<float>(seen.x), static_cast<float>(seen.y)};
    Vec2 size{static_cast<float>(seen.w), static_cast<float>(seen.h)};
    WriteSvg(file, size, Svg{"", part, size}.At(corner * -1));
    return corner + size * 0.5f;
}

}  // namespace WorldMaker
