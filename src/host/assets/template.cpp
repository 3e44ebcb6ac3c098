/*
 * Turns the text of a template into a tree of Pieces once, then makes any number of node trees
 * from it. Parse writes the arguments into the text and lets PieceReader check names and values,
 * leaving ready settings in each Piece. For each instance Maker walks that tree, adds nodes and
 * components and applies the settings, with those that name other nodes last. The free Instantiate
 * ties this to the kept assets, with a separate template for each set of arguments.
 */
#include "host/assets/template.h"

#include <algorithm>
#include <charconv>

#include "host/assets/template_text.h"

namespace Host {

namespace {

using Piece = Template::Piece;

// Points in parts of the rectangle: x goes from left to right, y from bottom to top.
const std::vector<std::pair<std::string, Vec2>> kAnchors{
    {"center", {0.5f, 0.5f}}, {"left", {0, 0.5f}},     {"right", {1, 0.5f}},
    {"top", {0.5f, 1}},       {"bottom", {0.5f, 0}},   {"top-left", {0, 1}},
    {"top-right", {1, 1}},    {"bottom-left", {0, 0}}, {"bottom-right", {1, 0}},
};

Vec2 ReadAnchor(const Yaml& text) {
    std::string known;
    for (const auto& [name, point] : kAnchors) {
        if (text.scalar == name) return point;
        known += (known.empty() ? "" : ", ") + name;
    }
    throw text.Expected("one of " + known);
}

// Elements of a canvas make all that holds them elements too, up to the canvas itself.
bool IsOnCanvas(const Yaml& text) {
    for (const auto& [key, value] : text.entries) {
        const auto* maker = ScriptFactory::Find(key);
        if (key == "size" || key == "anchor" || (maker && maker->isOnCanvas)) return true;
        // A child with a canvas of its own doesn't count, so a plain world node can hold a canvas
        // without becoming a rectangle.
        if (key.starts_with('/') && !value.Find("canvas") && IsOnCanvas(value)) return true;
    }
    return false;
}

// Gives the properties of the node itself, that is all that is neither a component nor a child.
class PieceReader {
public:
    explicit PieceReader(std::string name) { piece_.name = std::move(name); }

    // Moves its result out at the end, so a reader serves for one node only; children get readers
    // of their own.
    Piece Read(const Yaml& text, bool parentIsOnCanvas) {
        // Settled before the loop, because the children read there need it.
        piece_.place.isOnCanvas = parentIsOnCanvas || IsOnCanvas(text);
        for (const auto& [key, value] : text.entries) {
            // Components are looked up first, so one registered as "at" or "scale" would hide the
            // node's own property.
            if (const auto* maker = ScriptFactory::Find(key)) {
                piece_.components.push_back(ReadComponent(*maker, value));
            } else {
                ReadEntry(key, value);
            }
        }
        // Comes after the loop, since it builds on "at" and "pivot" wherever they stand in the
        // text.
        if (piece_.place.isOnCanvas) ReadRectangle(text);
        return std::move(piece_);
    }

private:
    static Piece::Made ReadComponent(const ScriptFactory::Maker& maker, const Yaml& text) {
        Piece::Made made{&maker, {}, {}};
        for (const auto& [name, value] : text.entries) {
            const Property* property = maker.Find(name);
            // Values are read here too, so a wrong name or value shows when the template is read,
            // before any node exists.
            if (!property) throw Failure(value.Place() + ": '" + maker.name + "' has no property '" + name + "'");
            (property->isLate ? made.lateSettings : made.settings).push_back(property->read(value));
        }
        return made;
    }

    void ReadEntry(const std::string& key, const Yaml& value) {
        auto& place = piece_.place;
        if (key.starts_with('/')) {
            piece_.children.push_back(PieceReader(key.substr(1)).Read(value, place.isOnCanvas));
        } else if (key == "active") {
            ReadValue(value, piece_.isActive);
        } else if (key == "layer") {
            piece_.layer = LayerNumber(value.scalar);
        } else if (key == "at") {
            ReadValue(value, place.position);
        } else if (key == "angle") {
            ReadValue(value, place.angle);
        } else if (key == "scale") {
            ReadValue(value, place.scale);
        } else if (key == "flipped") {
            ReadValue(value, place.isFlipped);
        } else if (key == "pivot") {
            ReadValue(value, place.pivot);
        } else if (key == "grow") {
            ReadValue(value, place.grow);
        } else if (key == "free") {
            // These two are left to ReadRectangle. Either one puts the node on the canvas, so it
            // is sure to run.
            ReadValue(value, place.ignoresLayout);
        } else if (key != "size" && key != "anchor") {
            throw Failure(value.Place() + ": no component or property of a node is called '" + key +
                          "'; names of children start with '/'");
        }
    }

    // `at` goes from the anchor to the same point of the element.
    void ReadRectangle(const Yaml& text) {
        auto& place = piece_.place;
        Vec2 anchor{0.5f, 0.5f};
        if (const Yaml* name = text.Find("anchor")) anchor = ReadAnchor(*name);
        place.anchorMin = place.anchorMax = anchor;
        // The settings are closures by now, so whether the content fits is asked of the text
        // itself.
        if (!text.Find("pivot") && FitsContent(text)) place.pivot = anchor;
        const Yaml* size = text.Find("size");
        Vec2 own = size ? Vec2{} : PictureSize(text);
        if (size && size->kind == Yaml::Kind::List && size->entries.size() == 2) {
            ReadLength(size->entries[0].value, &Vec2::x);
            ReadLength(size->entries[1].value, &Vec2::y);
        } else if (size) {
            ReadLength(*size, &Vec2::x);
            // One value serves both axes, so "size: fill" covers the parent entirely.
            ReadLength(*size, &Vec2::y);
        } else if (own == Vec2{}) {
            place.anchorMin = {0, 0};
            place.anchorMax = {1, 1};
        } else {
            place.sizeDelta = own;
        }
        // Positions are those of the pivot, so the way from anchor point to pivot is added. With
        // anchor top-left (0, 1), pivot (0.5, 0.5) and size 100 by 40 that is (0.5 * 100, -0.5 *
        // 40) = (50, -20).
        Vec2 offset = (place.pivot - anchor) * place.sizeDelta;
        place.position = place.position + Vec3(offset);
    }

    // A number, or "fill" for the parent's length, also "fill-40" for what is left of it.
    void ReadLength(const Yaml& text, float Vec2::*axis) {
        auto& place = piece_.place;
        Yaml length = text;
        if (length.scalar.starts_with("fill")) {
            place.anchorMin.*axis = 0;
            place.anchorMax.*axis = 1;
            // "fill-40" keeps its sign and gives a sizeDelta of -40. "fill+40" loses the plus as
            // well, because from_chars doesn't accept one. The cut is made on a copy, leaving the
            // original for the complaint.
            length.scalar.erase(0, length.scalar.starts_with("fill+") ? 5 : 4);
            if (length.scalar.empty()) return;
        }
        const char* end = length.scalar.data() + length.scalar.size();
        auto [stop, error] = std::from_chars(length.scalar.data(), end, place.sizeDelta.*axis);
        if (error != std::errc() || stop != end) throw text.Expected("[width, height], each a number, fill or fill-40");
    }

    // What changes its size with the content grows away from its anchor.
    static bool FitsContent(const Yaml& text) {
        return std::any_of(text.entries.begin(), text.entries.end(), [](const auto& entry) {
            const Yaml* fits = ScriptFactory::Find(entry.name) ? entry.value.Find("fits") : nullptr;
            return fits && fits->scalar == "true";
        });
    }

    static Vec2 PictureSize(const Yaml& text) {
        const Yaml* image = text.Find("image");
        const Yaml* path = image ? image->Find("picture") : nullptr;
        auto picture = path ? Assets::Load<Picture>("pictures/" + path->scalar) : nullptr;
        return picture ? picture->size : Vec2{};
    }

    Piece piece_;
};

class Maker {
public:
    Node Make(const Piece& piece, Node parent) {
        Node root = Node::Make(piece.name, parent);
        root.SetActive(false);  // until all of it stands
        try {
            Fill(piece, root);
            // Only now do all nodes exist, so a path may lead to one that comes later in the
            // template. The pointers in late_ lead into the piece, which must outlive this call.
            for (const auto& [component, setting] : late_) (*setting)(*component);
        } catch (...) {
            // A late setting can still throw when its node isn't found; the half-made tree is then
            // removed before the exception goes on.
            root.Destroy();
            throw;
        }
        root.SetActive(piece.isActive);
        return root;
    }

private:
    void Fill(const Piece& piece, Node node) {
        // A negative number means that the template names no layer.
        if (piece.layer >= 0) node.SetLayer(piece.layer);
        Locate(piece.place, node);
        for (const auto& made : piece.components) {
            Component& component = made.maker->add(node);
            for (const auto& setting : made.settings) setting(component);
            for (const auto& setting : made.lateSettings) late_.emplace_back(&component, &setting);
        }
        for (const auto& each : piece.children) {
            Node child = Node::Make(each.name, node);
            Fill(each, child);
            // Set after the child is filled; it has no effect on the scene until the root is
            // activated.
            child.SetActive(each.isActive);
        }
    }

    static void Locate(const Template::Place& place, Node node) {
        node.SetLocalAngle(place.angle);
        node.SetLocalScale(place.scale);
        node.SetFlipped(place.isFlipped);
        if (!place.isOnCanvas) return node.SetLocalPosition(place.position);
        auto rect = node.Add<RectTransform>();
        rect->SetAnchors(place.anchorMin, place.anchorMax);
        rect->SetPivot(place.pivot);
        rect->SetSizeDelta(place.sizeDelta);
        rect->SetAnchoredPosition(place.position.Flat());
        rect->SetGrow(place.grow);
        rect->SetIgnoresLayout(place.ignoresLayout);
    }

    std::vector<std::pair<Component*, const Setting*>> late_;
};

}  // namespace

std::shared_ptr<Template> Template::Read(const std::filesystem::path&, const std::string& path) {
    // The text is kept under the path with ".yaml", apart from the template itself. Under one key
    // the second type asked for would come back as null.
    return Parse(Assets::Load<TemplateText>(path + ".yaml")->text, path);
}

std::shared_ptr<Template> Template::Parse(const Yaml& text, const std::string& path, const Arguments& with) {
    YamlArguments arguments;
    // Arguments take the file and line of the template, so complaints about their values point
    // there.
    for (const auto& [name, value] : with) arguments[name] = {Yaml::Kind::Scalar, value, {}, text.file, text.line};
    auto made = std::make_shared<Template>();
    made->path = path;
    made->root_ = PieceReader(made->Name()).Read(WriteOut(text, arguments), false);
    return made;
}

Node Template::Instantiate(Node parent) const {
    // A new Maker each time, because late_ is never cleared.
    return Maker().Make(root_, parent);
}

Node Instantiate(std::string_view path, Node parent, const Template::Arguments& with) {
    std::string place = "templates/" + std::string(path), kept = place;
    // The arguments become part of the key: text=Hi for "button" gives "templates/button?text=Hi".
    // Each new value thus adds another kept template until it is unloaded.
    for (const auto& [name, value] : with) kept += "?" + name + "=" + value;
    auto found = Assets::Load<Template>(kept);
    auto text = found || with.empty() ? nullptr : Assets::Load<TemplateText>(place + ".yaml");
    if (text) {
        auto made = Template::Parse(text->text, place, with);
        // Parse has set the plain path; left so, Keep would put this variant in the place of the
        // template without arguments.
        made->path = kept;
        Assets::Keep(made);
        found = made;
    }
    if (!found) throw KeyMissing("there is no template " + place);
    return found->Instantiate(parent);
}

}  // namespace Host
