/*
 * Draws a frame from the scene: first the background, then the world as the main camera sees it,
 * then the active canvases on top. World nodes are collected into groups, sorted and drawn, while
 * canvas nodes are drawn in the order of the tree. Both ways lead to DrawComponent, whose strokes
 * gather in strokes_. Once all of them are there, painter_ finishes its pictures, and only then
 * may mosaic_ draw. Small shifts to whole pixels travel along in the transforms.
 */
#include "host/draw/renderer.h"

#include <algorithm>
#include <cmath>
#include <tuple>

namespace Host {

namespace {

Affine ScreenToPixels(const PixelRect& bounds) {
    return {1, 0, 0, -1, 0, static_cast<float>(bounds.height)};
}

// What brings a point to the nearest whole pixel.
Vec2 ToWholePixel(Vec2 point) {
    return {std::round(point.x) - point.x, std::round(point.y) - point.y};
}

Affine Moved(Affine transform, Vec2 by) {
    transform.x0 += by.x;
    transform.y0 += by.y;
    return transform;
}

// Rounds the edges and not the size, so that neighbours share an edge: from 10.4 to 20.6 gives 10
// to 21, and what starts at 20.6 starts at 21. Two corners are enough only as long as the
// transform doesn't turn the rect.
PixelRect AreaOf(Rect rect, const Affine& toPixels) {
    Vec2 a = toPixels.Apply({rect.x, rect.y}), b = toPixels.Apply({rect.x + rect.width, rect.y + rect.height});
    auto whole = [](float value) { return static_cast<int>(std::lround(value)); };
    int left = whole(std::min(a.x, b.x)), top = whole(std::min(a.y, b.y));
    return {left, top, whole(std::max(a.x, b.x)) - left, whole(std::max(a.y, b.y)) - top};
}

bool IsDrawable(const PictureRef& picture) {
    return picture && picture->IsDrawable();
}

// What is left of the area around the hole: at most four pieces.
void CutOut(std::vector<PixelRect>& pieces, const PixelRect& hole) {
    std::vector<PixelRect> left;
    for (const PixelRect& piece : pieces) {
        PixelRect cut = piece.Meet(hole);
        if (cut.IsEmpty()) {
            left.push_back(piece);
            continue;
        }
        int right = cut.x + cut.width, bottom = cut.y + cut.height;
        // Above and below in the full width, left and right only beside the hole, so that no two
        // overlap. A hole of 20 by 20 at 40, 40 in a square of 100 leaves two pieces of 100 by 40
        // and two of 40 by 20.
        for (PixelRect rest : {PixelRect{piece.x, piece.y, piece.width, cut.y - piece.y},
                               PixelRect{piece.x, bottom, piece.width, piece.y + piece.height - bottom},
                               PixelRect{piece.x, cut.y, cut.x - piece.x, cut.height},
                               PixelRect{right, cut.y, piece.x + piece.width - right, cut.height}}) {
            if (!rest.IsEmpty()) left.push_back(rest);
        }
    }
    pieces = std::move(left);
}

bool IsPlainImage(Node node) {
    auto image = node.Get<Image>();
    return image && image->isPlain && !image->picture;
}

bool Cuts(const Unmask& cut, Node image) {
    // The climb ends at the first plain image, so an Unmask cuts that one and none further up.
    Node above = cut.GetNode().Parent();
    while (above && above != image && !IsPlainImage(above)) above = above.Parent();
    return above == image;
}

Rect Around(Vec2 center, Vec2 size) {
    return {center.x - size.x / 2, center.y - size.y / 2, size.x, size.y};
}

}  // namespace

Renderer::Renderer() {
    Label::SetMeasure(Painter::Measure);
}

const Surface& Renderer::Draw() {
    bounds_ = {0, 0, static_cast<int>(Screen::Size().x), static_cast<int>(Screen::Size().y)};
    groupCount_ = itemCount_ = 0;
    auto camera = Camera::Main();
    strokes_.Fill(bounds_, camera ? camera->background : Color{0, 0, 0, 1}, bounds_);
    Affine toPixels = ScreenToPixels(bounds_);
    Vec2 worldShift;
    if (camera) {
        worldToPixels_ = toPixels * camera->WorldToScreen();
        // Counted from the middle of the screen, so that what the camera is centred on fills it evenly.
        Vec2 middle{bounds_.width / 2.0f, bounds_.height / 2.0f};
        // With the origin at 960.4 on a screen 1920 wide this is -0.4. It has to be in
        // worldToPixels_ before NewGroup and Collect run, for the groups work out their own shifts
        // from that.
        worldShift = ToWholePixel(worldToPixels_.Apply({0, 0}) - middle);
        worldToPixels_ = Moved(worldToPixels_, worldShift);
        int world = NewGroup({0, 0});
        for (Node root : Scene::Roots()) Collect(root, world);
        DrawGroup(world);
    }
    for (const auto& canvas : Canvas::Active()) {
        Affine view = toPixels * canvas->WorldToScreen();
        // World canvases move along with the sprites, or the two would be apart by part of a
        // pixel.
        if (canvas->space == Canvas::Space::World) view = Moved(view, worldShift);
        DrawCanvas(canvas.GetNode(), {bounds_, view});
    }
    // Makes the pixels that the strokes so far only refer to, so it must come before mosaic_ draws
    // them.
    painter_.EndFrame();
    mosaic_.Draw(strokes_, bounds_.width, bounds_.height, crew_);
    return mosaic_.Picture();
}

const std::vector<PixelRect>& Renderer::Changed() const {
    return mosaic_.Changed();
}

Surface Renderer::DrawAnew() const {
    Surface picture(bounds_.width, bounds_.height);
    mosaic_.Strokes().DrawOn(picture);
    return picture;
}

int Renderer::NewGroup(Vec2 anchor) {
    if (groupCount_ == static_cast<int>(groups_.size())) groups_.emplace_back();
    Group& group = groups_[groupCount_];
    group.items.clear();
    // DrawGroup adds this to the transform, so that the parts of a group move to whole pixels
    // together and not each by itself.
    group.shift = ToWholePixel(worldToPixels_.Apply(anchor));
    return groupCount_++;
}

void Renderer::Collect(Node node, int group) {
    if (!node.IsActiveSelf()) return;
    for (const Component* component : node.Visuals()) {
        const Visual kind = component->Kind();
        Item item{.sequence = itemCount_++, .kind = kind, .component = component};
        // Leaves out the whole subtree, which DrawCanvas draws later.
        if (kind == Visual::Canvas) return;
        if (kind == Visual::Group) {
            item.order = static_cast<const SortingGroup&>(*component).order;
            // NewGroup comes before groups_ is indexed, as it may make groups_ grow. The group is
            // itself an item of the outer one; what follows in this node and below goes inside,
            // while siblings keep the outer group, for `group` is a copy.
            item.group = NewGroup(node.WorldPosition().Flat());
            groups_[group].items.push_back(item);
            group = item.group;
        } else if (kind == Visual::Sprite) {
            item.order = static_cast<const SpriteRenderer&>(*component).order;
            groups_[group].items.push_back(item);
        } else if (kind == Visual::Particles) {
            item.order = static_cast<const ParticleSystem&>(*component).order;
            groups_[group].items.push_back(item);
        }
    }
    for (Node child : node.Children()) Collect(child, group);
}

void Renderer::DrawGroup(int index) {
    auto& items = groups_[index].items;
    // Equal orders fall back on the order of the tree, which std::sort alone wouldn't keep: items
    // with the orders 0, 1, 0 are drawn first, third, second. A nested group takes one place here,
    // so its items don't mix with those outside.
    std::sort(items.begin(), items.end(), [](const Item& a, const Item& b) {
        return std::tie(a.order, a.sequence) < std::tie(b.order, b.sequence);
    });
    Branch branch{bounds_, Moved(worldToPixels_, groups_[index].shift)};
    for (const Item& item : items) {
        if (item.group >= 0) {
            DrawGroup(item.group);
        } else {
            DrawComponent(*item.component, item.kind, branch);
        }
    }
}

void Renderer::DrawCanvas(Node node, Branch branch) {
    if (!node.IsActiveSelf()) return;
    bool isScrolled = false;
    for (const Component* component : node.Visuals()) {
        const Visual kind = component->Kind();
        if (kind == Visual::CanvasGroup) {
            // `branch` is a copy, so alpha and clip reach this node's later components and its
            // children but not its siblings. Alphas multiply: 0.5 inside 0.5 leaves 0.25.
            branch.alpha *= static_cast<const CanvasGroup&>(*component).alpha;
        } else if (kind == Visual::Mask) {
            Rect rect = Need(node.Get<RectTransform>())->LocalRect();
            branch.clip = branch.clip.Meet(AreaOf(rect, branch.toPixels * node.ToWorld()));
            isScrolled = true;
        } else {
            DrawComponent(*component, kind, branch);
        }
        if (branch.alpha <= 0 || branch.clip.IsEmpty()) return;
    }
    for (Node child : node.Children()) {
        Branch below = branch;
        if (isScrolled) {
            // Each child of a mask is brought to whole pixels by itself, so that scrolled content
            // moves in whole steps; the clip stays where it was.
            Vec2 anchor = branch.toPixels.Apply(child.WorldPosition().Flat());
            below.toPixels = Moved(branch.toPixels, ToWholePixel(anchor));
        }
        DrawCanvas(child, below);
    }
}

void Renderer::DrawComponent(const Component& component, Visual kind, const Branch& branch) {
    Node node = component.GetNode();
    Painter::Place place{strokes_, branch.clip, branch.toPixels * node.ToWorld(), branch.alpha};
    if (kind == Visual::Sprite) DrawSprite(static_cast<const SpriteRenderer&>(component), place);
    if (kind == Visual::Particles) DrawParticles(static_cast<const ParticleSystem&>(component), place);
    if (kind == Visual::Image) DrawImage(static_cast<const Image&>(component), branch, place);
    if (kind == Visual::Label) {
        painter_.Draw(place, static_cast<const Label&>(component), Need(node.Get<RectTransform>())->LocalRect());
    }
}

void Renderer::DrawSprite(const SpriteRenderer& sprite, const Painter::Place& place) {
    if (!IsDrawable(sprite.picture)) return;
    constexpr float unit = 1 / kCanvasUnitsPerWorldUnit;
    // No size means the picture's own, which is in canvas units and so is converted to world
    // units.
    Vec2 size = sprite.size == Vec2{} ? sprite.picture->size * unit : sprite.size;
    if (size.x <= 0 || size.y <= 0) return;
    painter_.Draw(place, sprite.picture, Around({}, size), {.color = sprite.color, .tiled = sprite.tiled}, unit);
}

void Renderer::DrawParticles(const ParticleSystem& particles, const Painter::Place& place) {
    if (!IsDrawable(particles.picture) || !particles.IsPlaying()) return;
    const Vec2 shape = particles.picture->size;
    for (const auto& particle : particles.Now()) {
        Painter::Place there = place;
        float angle = particle.angle * kRadiansPerDegree, cosine = std::cos(angle), sine = std::sin(angle);
        there.toPixels = place.toPixels * Affine{cosine, sine, -sine, cosine, particle.position.x, particle.position.y};
        there.alpha *= particle.alpha;
        // The longer side gets the particle's size: a shape of 40 by 20 at a size of 10 becomes 10
        // by 5.
        Vec2 size = shape * (particle.size / std::max(shape.x, shape.y));
        painter_.Draw(there, particles.picture, Around({}, size), {.color = particles.color});
    }
}

void Renderer::DrawImage(const Image& image, const Branch& branch, const Painter::Place& place) {
    bool isPlain = !image.picture && image.isPlain;
    if (!isPlain && !IsDrawable(image.picture)) return;
    Rect area = Need(image.GetNode().Get<RectTransform>())->LocalRect();
    if (image.keepsShape && !isPlain) {
        Vec2 size = image.picture->size;
        area = Around(area.Center(), size * std::min(area.width / size.x, area.height / size.y));
    }
    Painter::PictureStyle style{.color = image.color, .tiled = image.tiled};
    float amount = std::clamp(image.fillAmount, 0.0f, 1.0f);
    Rect shown = area;
    using Fill = Image::Fill;
    if (image.fill == Fill::Clockwise) style.clock = amount;
    if (image.fill == Fill::Right || image.fill == Fill::Left) shown.width *= amount;
    if (image.fill == Fill::Up || image.fill == Fill::Down) shown.height *= amount;
    // Fill::Left grows from the right edge: a quarter of 200 is 50 wide and starts 150 further on.
    // Fill::Down likewise grows from the top, as y runs up here.
    if (image.fill == Fill::Left) shown.x += area.width - shown.width;
    if (image.fill == Fill::Down) shown.y += area.height - shown.height;
    Painter::Place there{place.strokes, place.clip, place.toPixels, place.alpha};
    // Only the clip shrinks while the picture keeps its full area, so that it is revealed and not
    // squeezed.
    if (shown != area) there.clip = branch.clip.Meet(AreaOf(shown, place.toPixels));
    if (there.clip.IsEmpty()) return;
    if (!isPlain) {
        painter_.Draw(there, image.picture, area, style);
    } else {
        Color color = image.color;
        color.a *= place.alpha;
        std::vector<PixelRect> pieces{there.clip};
        for (const auto& cut : Unmask::Active()) {
            if (!Cuts(*cut, image.GetNode())) continue;
            Rect hole = Need(cut.GetNode().Get<RectTransform>())->LocalRect();
            CutOut(pieces, AreaOf(hole, branch.toPixels * cut.GetNode().ToWorld()));
        }
        // The pieces serve as clips and don't overlap, so a see-through colour is nowhere laid on
        // twice.
        for (const PixelRect& piece : pieces) there.strokes.Fill(piece, color, AreaOf(area, place.toPixels));
    }
}

}  // namespace Host
