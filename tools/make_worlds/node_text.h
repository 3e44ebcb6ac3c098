#pragma once

#include <list>
#include <string>
#include <utility>
#include <vector>

#include "host/scene/math.h"

namespace WorldMaker {

// A node of a template as it is written.
class NodeText {
public:
    NodeText& Set(const std::string& entry, const std::string& value) {
        entries_.emplace_back(entry, value);
        return *this;
    }
    NodeText& At(Host::Vec2 place) { return Set("at", List(place)); }
    // A name, or names with slashes for a node further down of the template that is used.
    NodeText& Child(const std::string& name) { return children_.emplace_back(name, NodeText()).second; }
    int ChildCount() const { return static_cast<int>(children_.size()); }

    std::string Write(int depth = 0) const;

    static std::string List(Host::Vec2 point);

private:
    std::vector<std::pair<std::string, std::string>> entries_;
    std::list<std::pair<std::string, NodeText>> children_;
};

}  // namespace WorldMaker
