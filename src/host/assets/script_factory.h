#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "host/assets/properties.h"

namespace Host {

// The components that templates can name. The host knows its own; higher layers add theirs at start from one table:
//
//   ScriptFactory::Add<SpeedRoadZone>("speed_road", {Field("speed", &SpeedRoadZone::speed)});
//
// In a template `speed_road: {speed: 2}` then adds one. A plain value (`speed_road: 2`) means the first property.
class ScriptFactory {
public:
    struct Maker {
        std::string name;
        std::vector<Property> properties;
        std::function<Component&(Node)> add;
        bool isOnCanvas = false;  // needs a rectangle

        const Property* Find(std::string_view property) const;
    };

    template <class T>
    static void Add(std::string name, std::vector<Property> properties = {}, bool isOnCanvas = false) {
        Add({std::move(name), std::move(properties), [](Node node) -> Component& { return *node.Add<T>(); },
             isOnCanvas});
    }
    static void Add(Maker maker);  // a name again takes the place of the old one
    static const Maker* Find(std::string_view name);
};

}  // namespace Host
