/*
 * Holds the table from the names used in templates to Makers, each of which can add one component
 * to a node and knows the properties it accepts. The table is filled with the host's own
 * components when it is first asked for, and later Add calls extend or replace entries. Template
 * reading finds a Maker by name, then a Property by name, and turns the yaml into settings; making
 * an instance calls add and applies them. The names here are thus the file format: renaming one
 * breaks the templates that use it.
 */
#include "host/assets/script_factory.h"

#include <map>

#include "host/audio/audio_source.h"
#include "host/audio/music.h"
#include "host/clips/skeleton.h"
#include "host/scene/components.h"
#include "host/scene/tween.h"

namespace Host {

namespace {

constexpr bool kOnCanvas = true;

using Makers = std::map<std::string, ScriptFactory::Maker, std::less<>>;

// Takes first by value, so the shared lists passed in stay unchanged. Order counts: Maker::Find
// returns the first match, so if both lists had the same name, the one in first would win.
std::vector<Property> Joined(std::vector<Property> first, const std::vector<Property>& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

// Shared by row, column and grid, which are one component type with different kinds. The name
// "fits" is also looked up directly in template.cpp to choose a default pivot, so it can't be
// renamed here alone.
std::vector<Property> GroupProperties() {
    using Align = LayoutGroup::Align;
    std::vector<std::pair<std::string, Align>> places{
        {"start", Align::Start}, {"center", Align::Center}, {"end", Align::End}};
    return {
        Field("spacing", &LayoutGroup::spacing),
        Field("left", &LayoutGroup::left),
        Field("right", &LayoutGroup::right),
        Field("top", &LayoutGroup::top),
        Field("bottom", &LayoutGroup::bottom),
        Choice("along", &LayoutGroup::along, places),
        Choice("across", &LayoutGroup::across, places),
        Field("fills", &LayoutGroup::fillsAcross),
        Field("fits", &LayoutGroup::fitsContent),
    };
}

// The kind is a template argument, so each instance of this function fits the plain add slot of a
// Maker. It is set before any setting from the template is applied.
template <LayoutGroup::Kind kind>
Component& AddGroup(Node node) {
    auto group = node.Add<LayoutGroup>();
    group->kind = kind;
    return *group;
}

// Field picks its overload by the member's type. A Node or Part member becomes a late property
// that is set once the whole tree stands; other members are read at once and set as soon as the
// component is added. Changing a member's type can therefore change when it is set.
void AddWorldMakers() {
    std::vector<Property> sprite{
        Field("picture", &SpriteRenderer::picture), Field("color", &SpriteRenderer::color),
        Field("order", &SpriteRenderer::order),     Field("size", &SpriteRenderer::size),
        Field("tiled", &SpriteRenderer::tiled),
    };
    std::vector<Property> camera{
        Field("height", &Camera::orthographicSize),
        Field("main", &Camera::isMain),
        Field("background", &Camera::background),
    };
    std::vector<Property> trigger{
        Field("size", &Trigger::size),
        Field("center", &Trigger::center),
        Field("zone", &Trigger::isZone),
    };
    std::vector<Property> particles{
        Field("picture", &ParticleSystem::picture),     Field("color", &ParticleSystem::color),
        Field("order", &ParticleSystem::order),         Field("count", &ParticleSystem::count),
        Field("duration", &ParticleSystem::duration),   Field("spread", &ParticleSystem::spread),
        Field("loops", &ParticleSystem::loops),         Field("plays", &ParticleSystem::playsWhenActivated),
        Field("life", &ParticleSystem::life),           Field("speed", &ParticleSystem::speed),
        Field("size", &ParticleSystem::size),           Field("direction", &ParticleSystem::direction),
        Field("spin", &ParticleSystem::spin),           Field("gravity", &ParticleSystem::gravity),
        Field("attractor", &ParticleSystem::attractor),
    };
    // The words "in", "out" and "in-out" stand for the quadratic eases, while "circle" and "back"
    // exist in their out form only. A word not listed makes Choice throw with the list of known
    // ones. All of this is set while the root is still inactive, so playsWhenActivated has its
    // final value before activation.
    std::vector<Property> tween{
        Choice("kind", &TweenAnimation::kind,
               {{"move", TweenAnimation::Kind::Move},
                {"scale", TweenAnimation::Kind::Scale},
                {"turn", TweenAnimation::Kind::Turn},
                {"fade", TweenAnimation::Kind::Fade}}),
        Field("to", &TweenAnimation::to),
        Field("duration", &TweenAnimation::duration),
        Field("delay", &TweenAnimation::delay),
        Choice("ease", &TweenAnimation::ease,
               {{"linear", Ease::Linear},
                {"in", Ease::InQuad},
                {"out", Ease::OutQuad},
                {"in-out", Ease::InOutQuad},
                {"circle", Ease::OutCirc},
                {"back", Ease::OutBack}}),
        Field("returns", &TweenAnimation::returns),
        Field("plays", &TweenAnimation::playsWhenActivated),
    };
    ScriptFactory::Add<TweenAnimation>("tween", tween);
    ScriptFactory::Add<SpriteRenderer>("sprite", sprite);
    ScriptFactory::Add<SortingGroup>("sorting", {Field("order", &SortingGroup::order)});
    ScriptFactory::Add<Camera>("camera", camera);
    ScriptFactory::Add<Trigger>("trigger", trigger);
    ScriptFactory::Add<Body>("body", {Field("mass", &Body::mass), Field("drag", &Body::drag)});
    ScriptFactory::Add<ParticleSystem>("particles", particles);
}

void AddGraphicMakers() {
    // The two setters keep isPlain in step whichever comes first in the template. With a picture
    // that loads, picture then color gives false, then !picture = false; color then picture gives
    // true, then false. A color alone leaves it true.
    auto setPicture = [](Image& image, const PictureRef& picture) {
        image.picture = picture;
        image.isPlain = false;
    };
    auto setColor = [](Image& image, const Color& color) {
        image.color = color;
        image.isPlain = !image.picture;
    };
    // Field takes member pointers only, so the two lambdas go through ValueProperty, with the
    // types spelled out because they can't be deduced from a lambda. Template reading also looks
    // up "image" and "picture" by these names to size a node after its picture.
    std::vector<Property> image{
        Detail::ValueProperty<Image, PictureRef>("picture", setPicture),
        Detail::ValueProperty<Image, Color>("color", setColor),
        Choice("fill", &Image::fill,
               {{"none", Image::Fill::None},
                {"right", Image::Fill::Right},
                {"left", Image::Fill::Left},
                {"up", Image::Fill::Up},
                {"down", Image::Fill::Down},
                {"clockwise", Image::Fill::Clockwise}}),
        Field("amount", &Image::fillAmount),
        Field("touchable", &Image::touchable),
        Field("keeps_shape", &Image::keepsShape),
        Field("tiled", &Image::tiled),
    };
    std::vector<Property> label{
        Field("text", &Label::SetText),
        Field("size", &Label::size),
        Field("color", &Label::color),
        Choice("align", &Label::align,
               {{"left", Label::Align::Left}, {"center", Label::Align::Center}, {"right", Label::Align::Right}}),
        Choice("upright", &Label::upright,
               {{"top", Label::Upright::Top}, {"middle", Label::Upright::Middle}, {"bottom", Label::Upright::Bottom}}),
        Field("bold", &Label::bold),
        Field("wraps", &Label::wraps),
        Field("shrinks", &Label::shrinksToFit),
        Field("fits", &Label::fitsContent),
        Field("outline", &Label::outline),
        Field("outline_width", &Label::outlineWidth),
    };
    // kOnCanvas makes any node with this component, and the nodes that hold it, a rectangle
    // instead of a plain place in the world.
    ScriptFactory::Add<Image>("image", image, kOnCanvas);
    ScriptFactory::Add<Label>("label", label, kOnCanvas);
}

void AddCanvasMakers() {
    std::vector<Property> canvas{
        Choice("space", &Canvas::space, {{"screen", Canvas::Space::Screen}, {"world", Canvas::Space::World}}),
        Field("camera", &Canvas::worldCamera),
        Field("order", &Canvas::order),
    };
    std::vector<Property> group{
        Field("alpha", &CanvasGroup::alpha),
        Field("interactable", &CanvasGroup::interactable),
        Field("touchable", &CanvasGroup::blocksTouches),
    };
    // These properties cast the component to Selectable, so one list serves both Button and
    // Toggle.
    std::vector<Property> selectable{
        Field("interactable", &Selectable::interactable),
        Field("target", &Selectable::target),
    };
    std::vector<Property> scroll{
        Field("content", &ScrollView::content),
        Field("horizontal", &ScrollView::horizontal),
        Field("vertical", &ScrollView::vertical),
    };
    // The name "canvas" is also looked up in template.cpp, where it ends the spread of the
    // rectangle to the parents.
    ScriptFactory::Add<Canvas>("canvas", canvas, kOnCanvas);
    ScriptFactory::Add<CanvasGroup>("group", group, kOnCanvas);
    // With no properties, an entry written below the name is refused when the template is read.
    ScriptFactory::Add<RectMask>("mask", {}, kOnCanvas);
    ScriptFactory::Add<Unmask>("unmask", {}, kOnCanvas);
    ScriptFactory::Add<UnmaskFilter>("unmask_filter", {Field("target", &UnmaskFilter::target)}, kOnCanvas);
    ScriptFactory::Add<Button>("button", Joined(selectable, {Field("shrinks", &Button::shrinksWhenPressed)}),
                               kOnCanvas);
    // "on" goes first so that a plain value, as in "toggle: true", means it. SetOn runs with the
    // early settings, before those that name other nodes.
    ScriptFactory::Add<Toggle>(
        "toggle", Joined({Field("on", &Toggle::SetOn), Field("mark", &Toggle::mark)}, selectable), kOnCanvas);
    ScriptFactory::Add<ScrollView>("scroll", scroll, kOnCanvas);
    ScriptFactory::Add({"row", GroupProperties(), AddGroup<LayoutGroup::Kind::Row>, kOnCanvas});
    ScriptFactory::Add({"column", GroupProperties(), AddGroup<LayoutGroup::Kind::Column>, kOnCanvas});
    ScriptFactory::Add({"grid", Joined({Field("cell", &LayoutGroup::cellSize)}, GroupProperties()),
                        AddGroup<LayoutGroup::Kind::Grid>, kOnCanvas});
}

// None of these asks for a rectangle, yet they can still sit on a canvas node: the flag then comes
// from the node's other entries, its parent or its children.
void AddClipAndSoundMakers() {
    ScriptFactory::Add<AudioSource>("audio",
                                    {Field("sound", &AudioSource::sound), Field("volume", &AudioSource::volume),
                                     Field("loops", &AudioSource::loops)});
    ScriptFactory::Add<Music>("music", {Field("tunes", &Music::tunes)});
    ScriptFactory::Add<Skeleton>(
        "skeleton",
        {Field("clips", &Skeleton::clips), Field("loops", &Skeleton::loopsByDefault), Field("lead", &Skeleton::lead)});
    ScriptFactory::Add<Animator>("animator", {Field("clips", &Animator::clips)});
    ScriptFactory::Add<TimelinePlayer>("timeline", {Field("clips", &TimelinePlayer::clips)});
}

// The table is built on first use, so Add works even from static initialisers of other sources.
// The host's names always go in first, which lets a later Add replace them.
Makers& AllMakers() {
    static Makers makers;
    static bool isFilled = false;
    if (!isFilled) {
        // Set before filling, because the functions below call Add, which comes back here;
        // otherwise the calls would never end.
        isFilled = true;
        AddWorldMakers();
        AddGraphicMakers();
        AddCanvasMakers();
        AddClipAndSoundMakers();
    }
    return makers;
}

}  // namespace

void ScriptFactory::Add(Maker maker) {
    // The key is copied from maker.name before the maker is moved into the map. Replacing assigns
    // in place, so a template read earlier then calls the new add with its old settings, whose
    // casts throw if the type differs. Replace names before reading templates that use them.
    AllMakers().insert_or_assign(maker.name, std::move(maker));
}

const ScriptFactory::Maker* ScriptFactory::Find(std::string_view name) {
    auto found = AllMakers().find(name);
    // The address stays valid while other makers are added, as std::map doesn't move its elements;
    // pieces of templates rely on that.
    return found == AllMakers().end() ? nullptr : &found->second;
}

const Property* ScriptFactory::Maker::Find(std::string_view property) const {
    for (const auto& each : properties) {
        if (each.name == property) return &each;
    }
    return nullptr;
}

}  // namespace Host
