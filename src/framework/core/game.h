#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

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

private:
    friend class Game;
    virtual void Register() = 0;
};

template <class T>
class Singleton : public ISingleton {
public:
    ~Singleton() override {
        if (instance_ == this) instance_ = nullptr;
    }

    static T& Instance() {
        if (!instance_) throw Host::NoneUsed("no singleton: " + std::string(NameOf<T>()));
        return static_cast<T&>(*instance_);
    }

    std::string_view Name() const override { return NameOf<T>(); }

private:
    void Register() override {
        if (instance_) throw Host::KeyTaken("already exist singleton: " + std::string(Name()));
        instance_ = this;
    }

    static inline Singleton* instance_ = nullptr;
};

// Runs the singletons, every frame in the order of adding.
class Game {
public:
    template <class T, class... Args>
    static void AddSingleton(Args&&... args) {
        Add(std::make_unique<T>(std::forward<Args>(args)...));
    }

    static void Update();
    static void LateUpdate();
    // Disposes the singletons, the last added first. One that fails is gone, and the failure is passed on.
    static void Close();

private:
    static void Add(std::unique_ptr<ISingleton> singleton);
};

}  // namespace Corvane
