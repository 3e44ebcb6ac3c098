#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>

#include "framework/core/type_name.h"
#include "host/base/failure.h"

namespace Corvane {

// A service of the whole program, owned by Game.
class ISingleton {
public:
    virtual ~ISingleton() = default;
    virtual std::string_view Name() const = 0;

    virtual void Awake() {}       // when it can be reached
    virtual void Update() {}      // every frame
    virtual void LateUpdate() {}  // after every frame
    virtual void Dispose() {}     // at the end, while those added before it still work

    // For whoever hears it from the device; Game has no walk for these.
    virtual void Focus(bool /*hasFocus*/) {}
    virtual void Pause(bool /*pauseStatus*/) {}

    virtual void Register() = 0;  // from now on its class finds it
    virtual void Destroy() = 0;   // ends it, once; Game passes it over from then on
    virtual bool IsDisposed() const = 0;
};

template <class T>
class Singleton : public ISingleton {
public:
    ~Singleton() override { Forget(); }

    static bool Exists() { return instance_ != nullptr; }
    static T& Instance() {
        if (!instance_) throw Host::NoneUsed("no singleton: " + std::string(NameOf<T>()));
        return static_cast<T&>(*instance_);
    }

    std::string_view Name() const override { return NameOf<T>(); }

    void Register() override {
        if (instance_) throw Host::KeyTaken("singleton register twice! " + std::string(Name()));
        instance_ = this;
    }
    void Destroy() override {
        if (std::exchange(isDisposed_, true)) return;
        Dispose();
        Forget();
    }
    bool IsDisposed() const override { return isDisposed_; }

private:
    void Forget() {
        if (instance_ == this) instance_ = nullptr;
    }

    static inline Singleton* instance_ = nullptr;
    bool isDisposed_ = false;
};

// Runs the singletons, every frame in the order of adding.
class Game {
public:
    static void AddSingleton(std::unique_ptr<ISingleton> singleton);  // throws KeyTaken for a second one of its class
    template <class T, class... Args>
    static T& AddSingleton(Args&&... args) {
        auto singleton = std::make_unique<T>(std::forward<Args>(args)...);
        T& added = *singleton;
        AddSingleton(std::move(singleton));
        return added;
    }

    static void Update();
    static void LateUpdate();
    // Destroys the singletons, the last added first. One that fails is gone, and the failure is passed on.
    static void Close();
};

}  // namespace Corvane
