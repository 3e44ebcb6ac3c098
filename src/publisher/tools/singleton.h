#pragma once

#include "host/base/log.h"
#include "host/scene/scene.h"
#include "publisher/tools/log.h"

namespace Brasklo {

// The node that carries all parts of the layer which have none of their own. It outlives the scenes.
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

// One of a kind on a node of its own: the scene's, or one that is made and named T::NAME. Whether it outlives the scene
// is its own business. A second one destroys itself.
template <class T>
class SingletonNodeScript : public Host::Script {
public:
    static T& Instance() {
        static Host::Part<T> instance;
        if (!instance) instance = Host::Scene::Find<T>();
        if (!instance) instance = Host::Node::Make(T::NAME).template Add<T>();
        return *instance;
    }

    void OnCreated() final {
        if (&Instance() == this) return OnCreatedAlone();
        Host::Log(Host::LogLevel::Warning, std::string("has instance destory ") + T::NAME);
        GetNode().Destroy();
    }

protected:
    virtual void OnCreatedAlone() {}
};

}  // namespace Brasklo
