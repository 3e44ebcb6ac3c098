#pragma once

#include <deque>
#include <memory>
#include <unordered_map>

#include "framework/core/game.h"
#include "framework/entity/ref.h"

namespace Corvane {

struct Entity;
struct TypeInfo;

// Idle objects for reuse, by their exact type; who waits longest goes first. Nothing is reset: whoever gives an object
// back has cleared it.
class ObjectPool : public Singleton<ObjectPool> {
public:
    template <class T>
    std::unique_ptr<T> Fetch() {
        Idle idle = Take(&mark<T>);
        return idle ? std::unique_ptr<T>(static_cast<T*>(idle.release())) : std::make_unique<T>();
    }
    template <class T>
    void Recycle(std::unique_ptr<T> object) {
        static_assert(!std::is_polymorphic_v<T>, "the pool would know it by the type of the pointer");
        Put(&mark<T>, Idle(Need(object).release(), [](void* idle) { delete static_cast<T*>(idle); }));
    }

    // The same for entities, which dispose into the pool what was made with `fromPool`.
    Ref<Entity> Fetch(const TypeInfo& type);
    void Recycle(const Ref<Entity>& entity);

private:
    using Idle = std::unique_ptr<void, void (*)(void*)>;
    template <class T>
    static constexpr char mark = 0;  // its address stands for the type

    template <class T>
    static std::unique_ptr<T>& Need(std::unique_ptr<T>& object) {
        if (!object) throw Host::NoneUsed("none recycled: " + std::string(NameOf<T>()));
        return object;
    }
    Idle Take(const void* type);
    void Put(const void* type, Idle idle);  // drops it when many of its type are idle already

    std::unordered_map<const void*, std::deque<Idle>> pool_;
};

}  // namespace Corvane
