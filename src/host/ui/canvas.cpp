/*
 * Keeps the lists of active canvases and cuts, and converts places between the world, a canvas and
 * the screen. Conversions for an element use the canvas that GetInParents finds for it and go
 * through that canvas's WorldToScreen. Canvases enter their list sorted from back to front when
 * activated and leave it when deactivated.
 */
#include "host/ui/canvas.h"

#include <algorithm>
#include <tuple>

namespace Host {

namespace {

std::vector<Part<Canvas>> active;
std::vector<Part<Unmask>> activeCuts;

bool IsBehind(const Part<Canvas>& a, const Part<Canvas>& b) {
    // false sorts before true, so a world canvas of order 9 is still behind a screen canvas of
    // order 0.
    auto place = [](const Canvas& canvas) { return std::tuple(canvas.space == Canvas::Space::Screen, canvas.order); };
    return place(*a) < place(*b);
}

Affine WorldToScreenOf(Node element) {
    auto canvas = element.GetInParents<Canvas>();
    if (!canvas) throw NoneUsed(element.Path() + " is on no canvas");
    return canvas->WorldToScreen();
}

float PixelsPerCanvasUnit() {
    Vec2 screen = Screen::Size();
    // The smaller ratio lets the whole design fit: ratios of 2 and 4 give 2.
    return std::min(screen.x / kDesignSize.x, screen.y / kDesignSize.y);
}

}  // namespace

const std::vector<Part<Canvas>>& Canvas::Active() {
    return active;
}

Part<Camera> Canvas::Eye() const {
    // A screen canvas may have no camera; a world canvas falls back to the main one.
    return worldCamera || space == Space::Screen ? worldCamera : Camera::Main();
}

Affine Canvas::WorldToScreen() const {
    if (auto eye = Eye()) return eye->WorldToScreen();
    if (space == Space::World) return {0, 0, 0, 0, 0, 0};  // nobody sees it
    float scale = PixelsPerCanvasUnit() * kCanvasUnitsPerWorldUnit;
    // Without a camera, the canvas's own position lands in the middle of the screen.
    Vec2 middle = Screen::Size() * 0.5f - GetNode().WorldPosition().Flat() * scale;
    return {scale, 0, 0, scale, middle.x, middle.y};
}

void Canvas::FitToScreen() {
    if (space != Space::Screen) return;
    // In canvas units, so one side equals the design's and the other is at least as long.
    Vec2 size = Screen::Size() * (1 / PixelsPerCanvasUnit());
    GetNode().GetOrAdd<RectTransform>()->SetSizeDelta(size);
    if (!worldCamera) return;
    // orthographicSize is half the visible height, in world units.
    worldCamera->orthographicSize = size.y / 2 / kCanvasUnitsPerWorldUnit;
    GetNode().SetWorldPosition(worldCamera.GetNode().WorldPosition());
}

void Canvas::OnCreated() {
    GetNode().SetLocalScale(GetNode().LocalScale() * (1 / kCanvasUnitsPerWorldUnit));
}

void Canvas::OnActivated() {
    FitToScreen();
    Part<Canvas> self(*this);
    // upper_bound puts a canvas after active ones of equal order. The list is sorted only here, so
    // a later change of order takes effect at the next activation.
    active.insert(std::upper_bound(active.begin(), active.end(), self, IsBehind), self);
}

void Canvas::OnDeactivated() {
    std::erase(active, Part<Canvas>(*this));
}

Vec3 ScreenToCanvas(Node element, Vec2 screen) {
    // The inverse leads back to world coordinates, not to the element's own.
    return Vec3(WorldToScreenOf(element).Inverse().Apply(screen));
}

Vec2 CanvasToScreen(Node element, Vec2 place) {
    return WorldToScreenOf(element).Apply(place);
}

Vec3 WorldToCanvas(Node element, Vec3 world, const Camera& worldCamera) {
    return ScreenToCanvas(element, worldCamera.WorldToScreen(world));
}

const std::vector<Part<Unmask>>& Unmask::Active() {
    return activeCuts;
}

void Unmask::OnActivated() {
    activeCuts.emplace_back(*this);
}

void Unmask::OnDeactivated() {
    // Also drops entries that have become empty.
    std::erase_if(activeCuts, [this](const Part<Unmask>& cut) { return !cut || cut.Get() == this; });
}

}  // namespace Host
