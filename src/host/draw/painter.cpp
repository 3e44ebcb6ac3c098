/*
 * Turns pictures and labels, placed by a transformation, into strokes. Both kinds go through Pose,
 * which gives size, angle and mirroring in pixels and lets what lies outside the clip be dropped
 * early. Pictures are passed on with a Look that describes the wanted form. A label is laid out by
 * Fit and rendered into a surface of its own, which stays with the label and is copied until
 * something that shapes its pixels changes.
 */
#include "host/draw/painter.h"

#include <algorithm>
#include <cmath>

#include "host/assets/assets.h"
#include "host/text/text_layout.h"

namespace Host {

namespace {

constexpr float smallestText = 0.3f;  // to which a label shrinks to fit

// What a transformation makes of a rectangle: its middle, its size and how it is turned. Skewing is left out.
struct Pose {
    Vec2 center, across;
    float width, height;
    bool mirrored;

    Pose(const Affine& toPixels, Rect area) {
        across = toPixels.ApplyVector({area.width, 0});
        Vec2 up = toPixels.ApplyVector({0, area.height});
        center = toPixels.Apply(area.Center());
        width = across.Length();
        height = up.Length();
        // Upright, across is (1, 0) and up is (0, -1), which makes -1; flipped to the left, across
        // is (-1, 0) and the result is 1. Turning across round then gives a merely mirrored
        // picture the angle 0 instead of half a turn.
        mirrored = across.x * up.y - across.y * up.x > 0;  // y runs down on the screen
        if (mirrored) across = across * -1;
    }

    float Angle() const { return std::atan2(across.y, across.x); }  // clockwise on the screen, in radians

    bool IsOutside(const PixelRect& clip) const {
        // Half of width plus height is never less than half the diagonal, so the test holds at any
        // angle: 30 by 40 reaches 36, while its corners are 25 away.
        float reach = (width + height) / 2 + 1;
        return center.x + reach < clip.x || center.x - reach > clip.x + clip.width || center.y + reach < clip.y ||
               center.y - reach > clip.y + clip.height;
    }
};

// Rounds up, but forgives a small excess from float arithmetic: 100.01 stays 100, 100.5 becomes
// 101.
int WholePixels(float length) {
    return static_cast<int>(std::ceil(length - 0.02f));
}

// "T_Gem" in a text stands for what the key table gives for it.
PictureRef InlinePicture(const std::string& name) {
    // A name that the key table lacks is taken as the path itself. What can't be loaded or drawn
    // gives null, and AspectOf then 0.
    auto key = Assets::Keys().find(name);
    PictureRef picture = Assets::Load<Picture>(key == Assets::Keys().end() ? name : key->second);
    return picture && picture->IsDrawable() ? picture : nullptr;
}

float AspectOf(const std::string& inlinePicture) {
    PictureRef picture = InlinePicture(inlinePicture);
    return picture ? picture->size.x / picture->size.y : 0;
}

// 0 at the left or the top, 1 at the other end.
float Along(Label::Align align) {
    return align == Label::Align::Left ? 0 : align == Label::Align::Right ? 1 : 0.5f;
}
float Along(Label::Upright upright) {
    return upright == Label::Upright::Top ? 0 : upright == Label::Upright::Bottom ? 1 : 0.5f;
}

// A label that doesn't wrap gets width 0, whatever the width of its area.
TextFrame FrameOf(const Label& label, float width) {
    return {.style = {.size = label.size, .bold = label.bold},
            .width = label.wraps ? width : 0,
            .align = Along(label.align),
            .aspectOf = AspectOf};
}

void Stamp(Surface& target, const Typeface::Mask& mask, int x, int y, Color color) {
    Pixel ink = ToPixel(color);
    // Both loops are cut to the part of the mask that lies on the target; at x = -3 the first
    // three columns are left out.
    for (int row = std::max(0, -y); row < std::min(mask.height, target.height - y); ++row) {
        const std::uint8_t* coverage = &mask.coverage[static_cast<std::size_t>(row) * mask.width];
        Pixel* to = target.Row(y + row) + x;
        for (int i = std::max(0, -x); i < std::min(mask.width, target.width - x); ++i) {
            if (coverage[i]) to[i] = Over(Scale(ink, coverage[i]), to[i]);
        }
    }
}

}  // namespace

void Painter::Draw(const Place& place, const PictureRef& picture, Rect area, const PictureStyle& style,
                   float unitsPerCanvasUnit) {
    Pose pose(place.toPixels, area);
    if (pose.IsOutside(place.clip)) return;
    Color tint = style.color;
    tint.a *= place.alpha;
    if (tint.a <= 0) return;

    constexpr float turn = 2 * static_cast<float>(M_PI);
    // Angles run from minus half a turn to half a turn, so steps can be negative. Adding a full
    // turn before the remainder brings them into range: a quarter turn back becomes three
    // quarters.
    int steps = static_cast<int>(std::lround(pose.Angle() / turn * Look::fullTurn));
    Look look{.width = WholePixels(pose.width),
              .height = WholePixels(pose.height),
              .turn = (steps + Look::fullTurn) % Look::fullTurn,
              .mirrored = pose.mirrored,
              .clock = static_cast<int>(std::lround(std::clamp(style.clock, 0.0f, 1.0f) * Look::fullClock))};
    if (style.tiled || picture->IsSliced()) {
        look.tiled = style.tiled;
        // Pixels for one unit of the area, times the caller's factor: 200 units shown on 100
        // pixels give 0.5.
        look.scale = pose.width / area.width * unitsPerCanvasUnit;
        // What has borders along one way only is made for one height; at another one all of it grows.
        if (!style.tiled && picture->top + picture->bottom == 0) look.scale = pose.height / picture->size.y;
        if (!style.tiled && picture->left + picture->right == 0) look.scale = pose.width / picture->size.x;
    }
    pictures_.Draw({place.strokes, place.clip, tint, pose.center}, picture, look);
}

// The size without any shrinking, even if the label may shrink to fit.
Vec2 Painter::Measure(const Label& label, float width) {
    TextFrame frame = FrameOf(label, width);
    return LayOutText(label.Text(), frame).size;
}

Painter::FittedText Painter::Fit(const Label& label, Vec2 area) {
    TextFrame frame = FrameOf(label, area.x);
    FittedText fitted{LayOutText(label.Text(), frame)};
    auto isTooLarge = [&] {
        Vec2 size = fitted.layout.size * fitted.shrink;
        return size.x > area.x || size.y > area.y;
    };
    // Lines that don't wrap keep their shape, so the factor follows at once: 200 by 25 in an area
    // of 100 by 20 gives the smaller of 0.5 and 0.8, though not less than smallestText.
    if (label.shrinksToFit && !label.wraps && isTooLarge()) {
        Vec2 size = fitted.layout.size;
        fitted.shrink = std::max(smallestText, std::min(area.x / size.x, area.y / size.y));
    }
    // Smaller text breaks into other lines, so each step lays it out anew, in a frame that is
    // wider by as much as the text will shrink. The last step may end a little below smallestText,
    // after 17 steps at about 0.29.
    while (label.shrinksToFit && label.wraps && isTooLarge() && fitted.shrink > smallestText) {
        fitted.shrink *= 0.93f;
        frame.width = area.x / fitted.shrink;
        fitted.layout = LayOutText(label.Text(), frame);
    }
    Vec2 room = area - fitted.layout.size * fitted.shrink;
    // How far the text's middle is from that of the area, in the area's units. With 40 to spare,
    // left gives -20, centred 0 and right 20.
    fitted.middle = {room.x * (Along(label.align) - 0.5f), room.y * (Along(label.upright) - 0.5f)};
    return fitted;
}

// A label as pixels, and what it was made from.
struct Painter::DrawnLabel : Graphic::Drawn {
    // Whatever the rendered pixels depend on, compared as a whole to tell if they still hold; a
    // further setting that changes the pixels has to be added here. The colour's alpha is fixed at
    // 1 because it goes into the tint when copying, so a fading label isn't rendered again.
    struct Source {
        std::string text;
        Vec2 area;
        float scale = 0;  // pixels of one canvas unit
        float size = 0, outlineWidth = 0;
        Color color, outline;
        Label::Align align = {};
        Label::Upright upright = {};
        bool bold = false, wraps = false, shrinks = false;
        int typeface = 0;
        friend bool operator==(const Source&, const Source&) = default;

        Source() = default;
        Source(const Label& label, Vec2 area, float scale)
            : text(label.Text()),
              area(area),
              scale(scale),
              size(label.size),
              outlineWidth(label.outlineWidth),
              color{label.color.r, label.color.g, label.color.b, 1},
              outline(label.outline),
              align(label.align),
              upright(label.upright),
              bold(label.bold),
              wraps(label.wraps),
              shrinks(label.shrinksToFit),
              typeface(Typeface::Shared().Version()) {}

        bool DiffersOnlyInScale(const Source& other) const {
            Source same = other;
            same.scale = scale;
            return *this == same;
        }
    };
    Source source;
    float lastScale = 0;  // asked for in the last frame
    SurfaceRef surface;
    Vec2 center;  // of the surface, from the middle of the area, in pixels with y down
};

void Painter::Render(DrawnLabel& drawn, const Label& label) {
    const auto& source = drawn.source;
    const auto [layout, shrink, middle] = Fit(label, source.area);
    // The shrinking applies to the letters only; the outline keeps its width.
    float scale = source.scale * shrink, outline = source.outline.a > 0 ? source.outlineWidth * source.scale : 0;
    Vec2 size = layout.size * scale;
    // At a size of 30, a scale of 1 and an outline of 3 this makes 12 + 3 + 2 = 17 pixels on each
    // side.
    float margin = std::ceil(source.size * scale * 0.4f + outline) + 2;  // marks above letters, slanted ends
    auto surface = std::make_shared<Surface>(static_cast<int>(std::ceil(size.x + 2 * margin)),
                                             static_cast<int>(std::ceil(size.y + 2 * margin)));
    auto stamp = [&](float outlineWidth, const Color* color) {
        for (const auto& placed : layout.glyphs) {
            const TextStyle& style = layout.styles[placed.style];
            Vec2 pen{placed.pen.x * scale + margin, placed.pen.y * scale + margin};
            // The fraction of pen.x goes into the mask and the whole part into its place, so
            // letters keep their spacing: 12.3 takes a mask made for 0.3 and puts it at 12.
            // Vertically the pen is rounded to whole pixels.
            const auto& mask = Typeface::Shared().GetMask(placed.glyph, {.size = style.size * scale,
                                                                         .italic = style.italic,
                                                                         .outline = outlineWidth,
                                                                         .x = pen.x - std::floor(pen.x)});
            Stamp(*surface, mask, static_cast<int>(std::floor(pen.x)) + mask.left,
                  static_cast<int>(std::lround(pen.y)) - mask.top, color ? *color : style.color.value_or(source.color));
        }
    };
    // The outlines of all letters come first, or one would cover the letter before it.
    if (outline > 0) stamp(outline, &source.outline);
    stamp(0, nullptr);
    StrokeList sprites;
    for (const auto& sprite : layout.sprites) {
        // The layout counts y downwards but areas count it upwards, so the centre is negated below
        // and the negative scale here turns it back.
        Place place{sprites, surface->Bounds(), {scale, 0, 0, -scale, margin, margin}};
        Rect area{sprite.center.x - sprite.size.x / 2, -sprite.center.y - sprite.size.y / 2, sprite.size.x,
                  sprite.size.y};
        Draw(place, InlinePicture(sprite.name), area, {});
    }
    if (!layout.sprites.empty()) pictures_.MakeWanted();
    sprites.DrawOn(*surface);
    surface->FindRuns();
    drawn.surface = std::move(surface);
    // Fit has already allowed for the shrinking, so only the scale of the area applies.
    drawn.center = middle * source.scale;
}

void Painter::Draw(const Place& place, const Label& label, Rect area) {
    float alpha = label.color.a * place.alpha;
    Pose pose(place.toPixels, area);
    if (label.Text().empty() || alpha <= 0 || pose.IsOutside(place.clip) || area.width <= 0) return;

    float scale = pose.width / area.width;
    if (!label.drawn) label.drawn = std::make_unique<DrawnLabel>();
    auto& drawn = static_cast<DrawnLabel&>(*label.drawn);
    DrawnLabel::Source source(label, area.Size(), scale);
    // A new DrawnLabel has an empty text, which the check above rules out for the label, so the
    // first call always renders.
    bool isReady = source == drawn.source;
    // While it grows or shrinks, in a tween or a pinch, the last rendering will do.
    float ratio = scale / drawn.source.scale;
    // Holds only while the scale differs from that of the last frame. Going from 1 to 1.2, the old
    // surface is stretched on the way; once 1.2 is asked for twice, the label is rendered sharply.
    bool isNear =
        !isReady && scale != drawn.lastScale && ratio > 0.7f && ratio < 1.4f && source.DiffersOnlyInScale(drawn.source);
    drawn.lastScale = scale;
    if (!isReady && !isNear) {
        // Render takes its scale and colours from drawn.source, so this must be set first.
        drawn.source = std::move(source);
        Render(drawn, label);
        ratio = 1;
    }

    const Color tint{1, 1, 1, alpha};
    const Surface& surface = *drawn.surface;
    const float angle = pose.Angle();
    // Upright and at its own size, the surface is copied to whole pixels, which keeps letters
    // crisp.
    if (angle == 0 && !pose.mirrored && !isNear) {
        Vec2 corner = pose.center + drawn.center - Vec2{surface.width / 2.0f, surface.height / 2.0f};
        return place.strokes.Copy(place.clip, tint, drawn.surface, static_cast<int>(std::lround(corner.x)),
                                  static_cast<int>(std::lround(corner.y)));
    }
    // Never mirrored: a character may look to the left, but what is written stays readable.
    float cosine = std::cos(angle) * ratio, sine = std::sin(angle) * ratio;
    Affine turn{cosine, sine, -sine, cosine, pose.center.x, pose.center.y};
    // The surface is turned about the middle of the area, but its strokes start at its top left
    // corner, so that corner is turned first and then becomes the origin. Stretched by 1.2, a
    // centred surface of 100 by 40 starts 60 to the left and 24 above.
    Vec2 corner = turn.Apply(drawn.center - Vec2{surface.width / 2.0f, surface.height / 2.0f});
    turn.x0 = corner.x;
    turn.y0 = corner.y;
    place.strokes.CopyTurned(place.clip, tint, drawn.surface, turn);
}

}  // namespace Host
