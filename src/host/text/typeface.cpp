/*
 * Chooses fonts for text, shapes it with HarfBuzz and draws glyphs with FreeType into cached
 * coverage masks. Shape cuts the text into runs of one face and returns glyphs in parts of the
 * font's size; GetMask later draws such a glyph at a size in pixels. Both reach the font files
 * through Fonts::Get, which opens a face at its first use. A change of language closes the Han
 * faces and empties the cache, so that both are built anew.
 */
#include "host/text/typeface.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H
#include <hb.h>

#include <algorithm>
#include <cmath>
#include <unordered_map>

#include "host/base/log.h"

namespace Host {

namespace {

struct FontFile {
    const char* name;
    float pen;  // half the extra thickness of a stroke, in parts of the font's size
};
// Each script's regular face, then its bold one. No pen may close the gap between an i and its dot.
constexpr FontFile fontFiles[] = {
    {"/usr/share/fonts/truetype/noto/NotoSans-Regular.ttf", 0.022f},
    {"/usr/share/fonts/truetype/noto/NotoSans-Bold.ttf", 0.006f},
    {"/usr/share/fonts/truetype/noto/NotoSansThai-Regular.ttf", 0.016f},
    {"/usr/share/fonts/truetype/noto/NotoSansThai-Bold.ttf", 0.004f},
    {"/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc", 0.02f},
    {"/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc", 0.008f},
    {"/usr/share/fonts/truetype/noto/NotoSansSymbols2-Regular.ttf", 0.022f},
    {"/usr/share/fonts/truetype/noto/NotoSansSymbols2-Regular.ttf", 0.042f},
};
constexpr int faceCount = std::size(fontFiles);
// Positions of the CJK files in fontFiles; they have to move along with the table.
constexpr int hanFaces[] = {4, 5};

// A glyph is drawn at one of four quarter-pixel starts, which limits the masks per glyph.
constexpr int startsPerPixel = 4;
constexpr std::size_t masksToKeep = 20'000;

struct Face {
    FT_Face glyphs = nullptr;
    hb_font_t* shapes = nullptr;
    // Set even when opening fails, so a missing file is tried and logged once, not at each lookup.
    bool isOpened = false;
    float unitsPerEm = 1000;
};

// `index` picks a face within a collection file; for a file with a single face it is 0.
void Open(Face& face, FT_Library library, const char* file, int index) {
    face.isOpened = true;
    if (FT_New_Face(library, file, index, &face.glyphs) != 0) {
        Log(LogLevel::Error, std::string("font ") + file + " cannot be read; its texts stay empty");
        return;
    }
    hb_blob_t* blob = hb_blob_create_from_file(file);
    hb_face_t* shapes = hb_face_create(blob, index);
    face.shapes = hb_font_create(shapes);
    face.unitsPerEm = static_cast<float>(hb_face_get_upem(shapes));
    // The font keeps its face alive and the face its blob, so these calls only give up our own
    // references.
    hb_face_destroy(shapes);
    hb_blob_destroy(blob);
}

void Close(Face& face) {
    if (face.shapes) hb_font_destroy(face.shapes);
    if (face.glyphs) FT_Done_Face(face.glyphs);
    // Clearing isOpened lets Get open the file again, for Han faces with the style set by then.
    face = {};
}

}  // namespace

struct Typeface::Fonts {
    FT_Library library = nullptr;
    FT_Stroker stroker = nullptr;
    hb_buffer_t* buffer = hb_buffer_create();
    Face faces[faceCount];
    int hanStyle = 2;
    std::unordered_map<std::uint64_t, Mask> masks;

    Fonts() {
        FT_Init_FreeType(&library);
        FT_Stroker_New(library, &stroker);
    }
    ~Fonts() {
        // Faces and stroker go before the library: FT_Done_FreeType frees the faces it still has,
        // and closing them afterwards would free them twice.
        for (Face& face : faces) Close(face);
        hb_buffer_destroy(buffer);
        FT_Stroker_Done(stroker);
        FT_Done_FreeType(library);
    }

    Face& Get(int index) {
        Face& face = faces[index];
        bool isHan = std::ranges::find(hanFaces, index) != std::end(hanFaces);
        if (!face.isOpened) Open(face, library, fontFiles[index].name, isHan ? hanStyle : 0);
        return face;
    }

    int FaceOf(char32_t point, bool bold) {
        // Regular faces have even places in the table and bold ones odd, so a step of 2 keeps the
        // weight. The first face with the character wins; if there is none, the first face of that
        // weight shows its sign for a missing glyph.
        for (int i = bold; i < faceCount; i += 2) {
            hb_codepoint_t glyph = 0;
            Face& face = Get(i);
            if (face.shapes && hb_font_get_nominal_glyph(face.shapes, point, &glyph)) return i;
        }
        return bold;
    }

    void ShapeRun(std::u32string_view text, int index, std::vector<Glyph>& result) {
        Face& face = Get(index);
        if (!face.shapes) return;
        int length = static_cast<int>(text.size());
        hb_buffer_clear_contents(buffer);
        hb_buffer_add_utf32(buffer, reinterpret_cast<const std::uint32_t*>(text.data()), length, 0, length);
        // Takes script and direction from the characters of the run.
        hb_buffer_guess_segment_properties(buffer);
        hb_shape(face.shapes, buffer, nullptr, 0);
        unsigned count = 0;
        const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
        const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
        for (unsigned i = 0; i < count; ++i) {
            // HarfBuzz scales to the font's own units by default, so dividing by unitsPerEm gives
            // parts of the size.
            float advance = places[i].x_advance / face.unitsPerEm;
            // Marks with no advance, such as Thai vowels above a consonant, stay at 0, or the
            // letters after them would drift apart.
            if (advance > 0) advance += fontFiles[index].pen;  // room for the thicker strokes
            // After shaping, `codepoint` holds the glyph's index in the font, no longer a
            // character.
            result.push_back({index, infos[i].codepoint, places[i].x_offset / face.unitsPerEm,
                              places[i].y_offset / face.unitsPerEm, advance});
        }
    }

    Mask Draw(const Typeface::Glyph& glyph, float size, bool italic, float thickness, float start) {
        Mask mask;
        Face& face = Get(glyph.face);
        if (!face.glyphs) return mask;
        // FreeType counts in 1/64 pixel, and at 72 dpi a point is a pixel: size 24.25 becomes
        // 1552.
        FT_Set_Char_Size(face.glyphs, 0, std::lround(size * 64), 72, 72);
        // The stroker needs outlines, so bitmaps embedded in the font are refused.
        if (FT_Load_Glyph(face.glyphs, glyph.id, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return mask;
        FT_Glyph drawn = nullptr;
        if (FT_Get_Glyph(face.glyphs->glyph, &drawn) != 0) return mask;
        if (thickness > 0) {
            FT_Stroker_Set(stroker, std::lround(thickness * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND,
                           0);
            // Puts the outer border in place of the glyph and frees the old one. Filled, it is the
            // letter grown by `thickness` on each side.
            FT_Glyph_StrokeBorder(&drawn, stroker, false, true);
        }
        // In 16.16 fixed point 0x3000 is 0.1875: a point 16 pixels above the baseline moves 3 to
        // the right.
        FT_Matrix slant{0x10000, italic ? 0x3000 : 0, 0, 0x10000};
        FT_Vector offset{std::lround(start * 64), 0};
        FT_Glyph_Transform(drawn, &slant, &offset);
        // On success the bitmap replaces the outline, which is freed; on failure `drawn` is still
        // the outline. FT_Done_Glyph below fits both cases.
        if (FT_Glyph_To_Bitmap(&drawn, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
            auto* bitmap = reinterpret_cast<FT_BitmapGlyph>(drawn);
            mask.left = bitmap->left;
            mask.top = bitmap->top;
            mask.width = static_cast<int>(bitmap->bitmap.width);
            mask.height = static_cast<int>(bitmap->bitmap.rows);
            for (int y = 0; y < mask.height; ++y) {
                // Rows may be padded, so steps go by pitch, while the mask is packed at `width`
                // bytes a row.
                const std::uint8_t* row = bitmap->bitmap.buffer + y * bitmap->bitmap.pitch;
                mask.coverage.insert(mask.coverage.end(), row, row + mask.width);
            }
        }
        FT_Done_Glyph(drawn);
        return mask;
    }
};

Typeface::Typeface() : fonts_(*new Fonts) {}
Typeface::~Typeface() {
    delete &fonts_;
}

Typeface& Typeface::Shared() {
    static Typeface shared;
    return shared;
}

void Typeface::SetLanguage(std::string_view code) {
    // The order of the styles within the CJK collection: Japanese, Korean, mainland, Taiwan.
    int style = code == "ja" ? 0 : code == "ko" ? 1 : code == "zh-TW" ? 3 : 2;
    if (style == fonts_.hanStyle) return;
    fonts_.hanStyle = style;
    for (int face : hanFaces) Close(fonts_.faces[face]);
    // The keys do not contain the Han style, so old masks would be found for the new faces.
    fonts_.masks.clear();
    ++version_;
}

std::vector<Typeface::Glyph> Typeface::Shape(std::u32string_view text, bool bold) {
    std::vector<Glyph> result;
    // "HP剣" gives two runs, "HP" and "剣", each shaped by its own face.
    for (std::size_t start = 0, end = 0; start < text.size(); start = end) {
        int face = fonts_.FaceOf(text[start], bold);
        while (end < text.size() && fonts_.FaceOf(text[end], bold) == face) ++end;
        fonts_.ShapeRun(text.substr(start, end - start), face, result);
    }
    return result;
}

// The reference lasts until the cache is emptied, by SetLanguage or by a later call here that
// finds it too full. Adding other masks does not move it.
const Typeface::Mask& Typeface::GetMask(const Glyph& glyph, const Pen& pen) {
    auto size = static_cast<std::uint64_t>(std::lround(pen.size * 4));
    auto outline = static_cast<std::uint64_t>(std::lround(pen.outline * 8));
    auto start = static_cast<std::uint64_t>(pen.x * startsPerPixel) % startsPerPixel;
    // Bits from the lowest: 16 for the glyph, 4 for the face, 16 for the size in quarter pixels,
    // 14 for the outline in eighths, 4 for the start, then italic. A value too large for its field
    // would run into the next. Size 24.1 is stored as 96 and drawn at 24; x 0.6 is stored as 2 and
    // drawn at 0.5.
    std::uint64_t key = glyph.id | std::uint64_t(glyph.face) << 16 | size << 20 | outline << 36 | start << 50 |
                        std::uint64_t(pen.italic) << 54;
    if (fonts_.masks.size() > masksToKeep) fonts_.masks.clear();
    auto [found, isNew] = fonts_.masks.try_emplace(key);
    // A glyph that cannot be drawn keeps its empty mask and is not tried again.
    if (isNew) {
        float thickness = pen.size * fontFiles[glyph.face].pen + pen.outline;
        found->second = fonts_.Draw(glyph, size / 4.0f, pen.italic, thickness, float(start) / startsPerPixel);
    }
    return found->second;
}

}  // namespace Host
