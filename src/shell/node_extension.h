#pragma once

#include <cmath>
#include <string_view>
#include <vector>

#include "host/scene/node.h"
#include "host/ui/rect_transform.h"

// For views whose nodes may be gone already: then these do nothing.
namespace Corvane {

inline void SetActive(Host::Node node, bool active) {
    if (node) node.SetActive(active);
}
template <class T>
void SetActive(const Host::Part<T>& part, bool active) {
    SetActive(part.GetNode(), active);
}

// A short swing that draws the eye.
void DoPunch(Host::Node node);
template <class T>
void DoPunch(const Host::Part<T>& part) {
    DoPunch(part.GetNode());
}

inline bool IsNan(const Host::Vec3& v) {
    return std::isnan(v.x) || std::isnan(v.y) || std::isnan(v.z);
}

Host::Node FindWithName(const std::vector<Host::Node>& nodes, std::string_view name);  // none if absent
void SortBySiblingIndex(std::vector<Host::Node>& nodes);                               // what is gone comes first

void Stretch(const Host::Part<Host::RectTransform>& rect);  // over all of its parent
void ResetLocal(Host::Node node);                           // to its parent's place, upright
// Goes a part of the way, as great as `speed` times the seconds.
void Follow(Host::Node node, Host::Node target, float speed, float seconds);
void Clear(Host::Node node);  // ends its children

}  // namespace Corvane
