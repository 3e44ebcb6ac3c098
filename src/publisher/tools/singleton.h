#pragma once

#include "host/scene/scene.h"

namespace Brasklo {

// The node that carries all parts of the layer. It outlives the scenes.
Host::Node LayerNode();

// One of a kind, made when it is first asked for; a script of the layer's node.
template <class T>
class Singleton : public Host::Script {
public:
    static T& Instance() {
        static Host::Part<T> instance;
        if (!instance) instance = LayerNode().GetOrAdd<T>();
        return *instance;
    }
};

}  // namespace Brasklo
