#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "framework/core/type_name.h"
#include "host/base/failure.h"

namespace Corvane {

// A service of the whole program. `Game` owns it; its steps run only if it overrides them.
class ISingleton {
public:
    virtual ~ISingleton() = default;
    virtual void Awake() {}
    virtual void Update() {}
    virtual void LateUpdate() {}
    virtual void Dispose() {}

private:
    friend class Game;
    virtual void Register() = 0;
    virtual void Unregister() = 0;
};

template <class T>
class Singleton : public ISingleton {
public:
    static bool Exists() { return instance_ != nullptr; }
    static T& Instance() {
        if (!instance_) throw Host::NoneUsed("no singleton: " + std::string(NameOf<T>()));
        return *instance_;
    }

private:
    void Register() override {
        if (instance_) throw Host::KeyTaken("already exist singleton: " + std::string(NameOf<T>()));
        instance_ = static_cast<T*>(this);
    }
    void Unregister() override { instance_ = nullptr; }

    static inline T* instance_ = nullptr;
};

// The singletons in the order of adding, which is the order in which they run every frame.
class Game {
public:
    template <class T, class... Args>
    static T& AddSingleton(Args&&... args) {
        auto singleton = std::make_unique<T>(std::forward<Args>(args)...);
        T& added = *singleton;
        Add(std::move(singleton));
        return added;
    }

    static void Update();
    static void LateUpdate();
    // Disposes the singletons in reverse order.
    static void Close();

private:
    static void Add(std::unique_ptr<ISingleton> singleton);
};

}  // namespace Corvane
