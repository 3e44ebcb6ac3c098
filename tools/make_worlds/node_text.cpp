/*
 * Writes a tree of nodes as indented text, two spaces for each level, with a node's entries before
 * its children.
 */
#include "make_worlds/node_text.h"

#include "make_worlds/svg.h"

namespace WorldMaker {

std::string NodeText::List(Host::Vec2 point) {
    return "[" + Number(point.x) + ", " + Number(point.y) + "]";
}

std::string NodeText::Write(int depth) const {
    std::string indent(depth * 2, ' '), text;
    for (const auto& [entry, value] : entries_) text += indent + entry + ": " + value + "\n";
    for (const auto& [name, child] : children_) {
        std::string below = child.Write(depth + 1);
        // A child without content gets {}, which YAML reads as an empty map instead of null.
        text += indent + "/" + name + ":" + (below.empty() ? " {}\n" : "\n" + below);
    }
    return text;
}

}  // namespace WorldMaker
