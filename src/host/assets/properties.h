#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "host/assets/yaml.h"
#include "host/scene/visuals.h"

// How templates write the fields of components: one table of properties per component reads and checks them.
namespace Host {

// A property of a template, read once and then set on every instance.
using Setting = std::function<void(Component&)>;

struct Property {
    std::string name;
    std::function<Setting(const Yaml&)> read;
    // Names another node: set when the whole tree stands.
    bool isLate = false;
};

void ReadValue(const Yaml& text, bool& value);
void ReadValue(const Yaml& text, int& value);
void ReadValue(const Yaml& text, float& value);
void ReadValue(const Yaml& text, std::string& value);
void ReadValue(const Yaml& text, Vec2& value);                   // [x, y], or one number for both
void ReadValue(const Yaml& text, Vec3& value);                   // [x, y] or [x, y, z]
void ReadValue(const Yaml& text, Rect& value);                   // [left, bottom, width, height]
void ReadValue(const Yaml& text, Color& value);                  // "#RRGGBB" or "#RRGGBBAA"
void ReadValue(const Yaml& text, PictureRef& value);             // path below pictures/; logged if there is none
void ReadValue(const Yaml& text, ParticleSystem::Range& value);  // [from, to], or one number
template <class T>
void ReadValue(const Yaml& text, std::vector<T>& value) {
    if (text.kind != Yaml::Kind::List) throw text.Expected("a list");
    for (const auto& [_, entry] : text.entries) ReadValue(entry, value.emplace_back());
}

// The node that a template means: below `from` at any depth, else in the nearest branch around it.
Node FindMeant(Node from, const std::string& path, const Yaml& text);

namespace Detail {

template <class T, class Value>
Property ValueProperty(std::string name, std::function<void(T&, const Value&)> set) {
    return {std::move(name), [set](const Yaml& text) -> Setting {
                Value value{};
                ReadValue(text, value);
                return [set, value](Component& component) { set(dynamic_cast<T&>(component), value); };
            }};
}

template <class T>
Property NodeProperty(std::string name, std::function<void(T&, Node)> set) {
    auto read = [set](const Yaml& text) -> Setting {
        std::string path;
        ReadValue(text, path);
        return
            [=](Component& component) { set(dynamic_cast<T&>(component), FindMeant(component.GetNode(), path, text)); };
    };
    return {std::move(name), read, true};
}

}  // namespace Detail

// A plain field: Field("color", &Image::color).
template <class T, class Value>
Property Field(std::string name, Value T::*field) {
    return Detail::ValueProperty<T, Value>(std::move(name),
                                           [=](T& owner, const Value& value) { owner.*field = value; });
}

// Through a setter: Field("text", &Label::SetText).
template <class T, class Value>
Property Field(std::string name, void (T::*set)(Value)) {
    using Plain = std::remove_cvref_t<Value>;
    return Detail::ValueProperty<T, Plain>(std::move(name), [=](T& owner, const Plain& value) { (owner.*set)(value); });
}

// Another node of the template, by its path.
template <class T>
Property Field(std::string name, Node T::*field) {
    return Detail::NodeProperty<T>(std::move(name), [=](T& owner, Node node) { owner.*field = node; });
}

// A component of another node of the template.
template <class T, class Other>
Property Field(std::string name, Part<Other> T::*field) {
    return Detail::NodeProperty<T>(std::move(name), [=](T& owner, Node node) {
        owner.*field = node.Get<Other>();
        if (!(owner.*field)) throw NoneUsed(node.Path() + " lacks the component that was meant");
    });
}

// One of several words: Choice("fill", &Image::fill, {{"none", Image::Fill::None}, ...}).
template <class T, class Value>
Property Choice(std::string name, Value T::*field, std::vector<std::pair<std::string, Value>> words) {
    return {std::move(name), [=](const Yaml& text) -> Setting {
                std::string known;
                for (const auto& [word, value] : words) {
                    if (text.scalar == word) {
                        return [=](Component& component) { dynamic_cast<T&>(component).*field = value; };
                    }
                    known += (known.empty() ? "" : ", ") + word;
                }
                throw text.Expected("one of " + known);
            }};
}

}  // namespace Host
