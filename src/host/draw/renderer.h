#pragma once

#include <vector>

#include "host/draw/mosaic.h"
#include "host/draw/painter.h"
#include "host/scene/components.h"
#include "host/scene/scene.h"

namespace Host {

// Draws the whole scene: the world as the main camera sees it, then the canvases. What looks as it did the last time is
// not drawn again.
class Renderer {
public:
    Renderer();

    const Surface& Draw();                          // as large as the screen
    const std::vector<PixelRect>& Changed() const;  // where the picture differs from that of the last time
    Surface DrawAnew() const;                       // all of the last picture, which must look the same

private:
    // Something to draw in the world, or a group of such.
    struct Item {
        int order = 0;
        int sequence = 0;  // place in the tree
        Visual kind = Visual::None;
        const Component* component = nullptr;
        int group = -1;
    };
    // Parts of one thing are moved to whole pixels together, so that they don't jitter against each other.
    struct Group {
        std::vector<Item> items;
        Vec2 shift;
    };
    struct Branch {
        PixelRect clip;
        Affine toPixels;
        float alpha = 1;
    };

    int NewGroup(Vec2 anchor);
    void Collect(Node node, int group);
    void DrawGroup(int group);
    void DrawCanvas(Node node, Branch branch);
    void DrawComponent(const Component& component, Visual kind, const Branch& branch);
    void DrawSprite(const SpriteRenderer& sprite, const Painter::Place& place);
    void DrawParticles(const ParticleSystem& particles, const Painter::Place& place);
    void DrawImage(const Image& image, const Branch& branch, const Painter::Place& place);

    Crew crew_;
    Painter painter_{crew_};
    StrokeList strokes_;
    Mosaic mosaic_;
    PixelRect bounds_;
    Affine worldToPixels_;
    std::vector<Group> groups_;  // kept between frames for their memory
    int groupCount_ = 0, itemCount_ = 0;
};

}  // namespace Host
