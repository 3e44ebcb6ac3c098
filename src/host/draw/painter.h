#pragma once

#include "host/draw/ready_pictures.h"
#include "host/text/text_layout.h"
#include "host/ui/widgets.h"

namespace Host {

// Draws pictures and labels that stand anywhere: moved, scaled, turned or mirrored.
class Painter {
public:
    explicit Painter(Crew& crew) : pictures_(crew) {}

    // Where things go: from their own units, y up, to pixels, y down.
    struct Place {
        StrokeList& strokes;
        PixelRect clip;
        Affine toPixels;
        float alpha = 1;
    };
    struct PictureStyle {
        Color color;
        bool tiled = false;
        float clock = 1;  // the part that is shown, clockwise from the top
    };
    // `unitsPerCanvasUnit` gives the borders and tiles of the picture their size.
    void Draw(const Place& place, const PictureRef& picture, Rect area, const PictureStyle& style,
              float unitsPerCanvasUnit = 1);
    void Draw(const Place& place, const Label& label, Rect area);

    struct FittedText {
        TextLayout layout;
        float shrink = 1;
        Vec2 middle;  // from that of the area, y down
    };
    static FittedText Fit(const Label& label, Vec2 area);
    static Vec2 Measure(const Label& label, float width);
    void EndFrame() {
        pictures_.MakeWanted();
        pictures_.EndFrame();
    }

private:
    struct DrawnLabel;
    void Render(DrawnLabel& drawn, const Label& label);

    ReadyPictures pictures_;
};

}  // namespace Host
