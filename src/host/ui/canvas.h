#pragma once

#include <vector>

#include "host/scene/visuals.h"
#include "host/ui/rect_transform.h"

namespace Host {

constexpr Vec2 kDesignSize{1242, 2688};

// The root of canvas elements. 100 canvas units make one world unit.
// A screen canvas fills the picture: at least the design size, larger along one side on screens of another shape. Its
// camera, if any, follows it in size, so that its elements have world positions that the camera maps to the screen.
// A world canvas stands in the world like a sprite, above all sprites, and is touched through its camera.
class Canvas : public Script {
public:
    Visual Kind() const override { return Visual::Canvas; }

    enum class Space { Screen, World };
    Space space = Space::Screen;
    Part<Camera> worldCamera;  // none in a world canvas: the main camera
    int order = 0;             // later ones in front, all screen canvases above the world's

    Part<Camera> Eye() const;
    Affine WorldToScreen() const;

    static const std::vector<Part<Canvas>>& Active();  // from the back to the front

    void FitToScreen();

    void OnCreated() override;
    void OnActivated() override;
    void OnDeactivated() override;
};

// Opacity and touch of a whole branch.
class CanvasGroup : public Component {
public:
    Visual Kind() const override { return Visual::CanvasGroup; }

    float alpha = 1;
    bool interactable = true;
    bool blocksTouches = true;
};

// Shows and feels only what of its branch lies inside its rectangle.
class RectMask : public Component {
public:
    Visual Kind() const override { return Visual::Mask; }
};

// Cuts its rectangle out of the nearest plain image above, such as the shade over a screen.
class Unmask : public Script {
public:
    static const std::vector<Part<Unmask>>& Active();

    void OnActivated() override;
    void OnDeactivated() override;
};

// Its image lets touches through, but only where the target cuts.
class UnmaskFilter : public Component {
public:
    Part<Unmask> target;  // none: nowhere
};

// The point of a canvas element's plane under a point of the screen.
Vec3 ScreenToCanvas(Node element, Vec2 screen);
Vec2 CanvasToScreen(Node element, Vec2 place);  // back
// Where on the canvas of `element` something of the world seems to be.
Vec3 WorldToCanvas(Node element, Vec3 world, const Camera& worldCamera);

}  // namespace Host
