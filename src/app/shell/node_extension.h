#pragma once

#include <cmath>

#include "host/scene/node.h"

// For views whose nodes may be gone already: then these do nothing.
namespace Corvane {

inline void SetActive(Host::Node node, bool active) {
    if (node) node.SetActive(active);
}
template <class T>
void SetActive(const Host::Part<T>& part, bool active) {
    SetActive(part.GetNode(), active);
}

inline bool IsNan(const Host::Vec3& v) {
    return std::isnan(v.x) || std::isnan(v.y) || std::isnan(v.z);
}

}  // namespace Corvane
