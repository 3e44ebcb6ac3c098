#pragma once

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

}  // namespace Corvane
