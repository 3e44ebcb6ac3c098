#pragma once

#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

#include "framework/core/log.h"
#include "framework/entity/awake.h"
#include "framework/entity/entity_map.h"
#include "framework/entity/entity_set.h"
#include "framework/entity/ref.h"
#include "framework/entity/type_info.h"

namespace Corvane {

struct EntityScene;

// The first argument of AddChild and AddComponent, for entities that come and go often: the object comes from the pool
// and returns there when it is disposed. It keeps the fields of its former life; reset them in Awake.
struct FromPool {};
inline constexpr FromPool fromPool;

// Every object of the game. An entity owns its children, found by their Id, and its components, one of each exact
// type. Disposing it disposes them. Types derived from it hold data only.
//
// A disposed entity stays readable until the frame ends, and longer while a Ref holds it.
struct Entity : Counted {
    std::int64_t Id = 0;  // saved; do not change it while the entity is a child

    EntitySet componentsDB;  // the saved ones among the components and the children
    EntitySet childrenDB;

    // Identity of this life of the entity in this run; 0 before it is attached and after it is disposed.
    std::int64_t InstanceId() const { return instanceId_; }
    bool IsDisposed() const { return instanceId_ == 0; }
    bool IsComponent() const { return isComponent_; }
    bool IsFromPool() const { return isFromPool_; }
    const TypeInfo& Type() const { return *type_; }

    // Makes a T, attaches it and runs its Awake function with the arguments.
    template <class T, class... Args>
    Ref<T> AddChild(Args&&... args);
    template <class T, class... Args>
    Ref<T> AddChildWithId(std::int64_t id, Args&&... args);
    template <class T, class... Args>
    Ref<T> AddComponent(Args&&... args);
    template <class T, class... Args>
    Ref<T> AddOrGetComponent(Args&&... args);
    template <class T, class... Args>
    Ref<T> AddChild(FromPool, Args&&... args);
    template <class T, class... Args>
    Ref<T> AddChildWithId(std::int64_t id, FromPool, Args&&... args);
    template <class T, class... Args>
    Ref<T> AddComponent(FromPool, Args&&... args);
    Ref<Entity> AddComponent(const TypeInfo& type, bool isFromPool = false);

    // Attach an entity that exists, from another parent or from a save; no Awake.
    Ref<Entity> AddChild(const Ref<Entity>& entity);
    Ref<Entity> AddComponent(const Ref<Entity>& component);

    template <class T>
    Ref<T> GetComponent() const;  // none if absent
    Ref<Entity> GetComponent(const TypeInfo& type) const;
    template <class T = Entity>
    Ref<T> GetChild(std::int64_t id) const;  // none if absent or no T
    template <class T = Entity>
    Ref<T> GetParent() const;  // none if there is none or it is no T
    Ref<EntityScene> DomainScene() const;

    // In the order of adding. Lists of their own, so the loop over them may add and dispose.
    template <class T = Entity>
    std::vector<Ref<T>> Children() const;
    std::vector<Ref<Entity>> Components() const;
    std::size_t ChildCount() const { return children_.Count(); }

    template <class T>
    void RemoveComponent();
    void RemoveComponent(const Entity& component);

    // Ends the life of the entity and of all below it. A second call does nothing.
    void Dispose();

protected:
    Entity() = default;
    ~Entity() override;

private:
    friend struct EntityScene;
    friend class Types;

    template <class T>
    static Ref<Entity> Make() {
        Ref<Entity> entity(new T);
        entity->type_ = &TypeOf<T>();
        return entity;
    }
    static Ref<Entity> Create(const TypeInfo& type, bool isFromPool = false);
    static std::int64_t GenerateId();
    static EntityMap::Key KeyOf(const TypeInfo& type) { return reinterpret_cast<EntityMap::Key>(&type); }

    template <class T, class... Args>
    static Ref<T> Awaken(const Ref<Entity>& made, Args&&... args);
    template <class T, class... Args>
    Ref<T> AddMadeChild(const Ref<Entity>& made, std::int64_t id, Args&&... args);
    Ref<Entity> CreateComponent(const TypeInfo& type, bool isFromPool = false);
    void FailIfHasComponent(const TypeInfo& type) const;

    void AttachTo(Entity& parent, bool asComponent);
    void FailIfCannotAttachTo(const Entity& parent, bool asComponent) const;
    void LeaveParent();
    void AdoptSaved();
    bool HasRow() const;
    void SetDomain(Entity& domain);
    void Register();
    void DisposeAll(bool components);

    EntityMap& MapOf(bool components) { return components ? components_ : children_; }
    EntitySet& SavedSetOf(bool components) { return components ? componentsDB : childrenDB; }

    const TypeInfo* type_ = nullptr;
    std::int64_t instanceId_ = 0;
    Entity* parent_ = nullptr;
    Entity* domain_ = nullptr;
    EntityMap components_;  // by type
    EntityMap children_;    // by Id
    bool isComponent_ = false;
    bool isCreated_ = false;  // made in this run, or its Deserialize hook has run
    bool isNew_ = false;      // made in this run
    bool isFromPool_ = false;
};

template <class T>
TypeInfo& TypeOf() {
    static TypeInfo info{.name = NameOf<T>()};
    return info;
}

template <class T, class... Args>
Ref<T> Entity::Awaken(const Ref<Entity>& made, Args&&... args) {
    Ref<T> entity(static_cast<T&>(*made));
    LogPrinter::Guarded(NameOf<T>(), [&] { Detail::CallAwake(*entity, std::forward<Args>(args)...); });
    return entity;
}

template <class T, class... Args>
Ref<T> Entity::AddChild(Args&&... args) {
    return AddChildWithId<T>(GenerateId(), std::forward<Args>(args)...);
}

template <class T, class... Args>
Ref<T> Entity::AddChildWithId(std::int64_t id, Args&&... args) {
    return AddMadeChild<T>(Create(TypeOf<T>()), id, std::forward<Args>(args)...);
}
template <class T, class... Args>
Ref<T> Entity::AddChild(FromPool, Args&&... args) {
    return AddMadeChild<T>(Create(TypeOf<T>(), true), GenerateId(), std::forward<Args>(args)...);
}
template <class T, class... Args>
Ref<T> Entity::AddChildWithId(std::int64_t id, FromPool, Args&&... args) {
    return AddMadeChild<T>(Create(TypeOf<T>(), true), id, std::forward<Args>(args)...);
}

template <class T, class... Args>
Ref<T> Entity::AddMadeChild(const Ref<Entity>& made, std::int64_t id, Args&&... args) {
    made->Id = id;
    AddChild(made);
    return Awaken<T>(made, std::forward<Args>(args)...);
}

template <class T, class... Args>
Ref<T> Entity::AddComponent(Args&&... args) {
    return Awaken<T>(CreateComponent(TypeOf<T>()), std::forward<Args>(args)...);
}
template <class T, class... Args>
Ref<T> Entity::AddComponent(FromPool, Args&&... args) {
    return Awaken<T>(CreateComponent(TypeOf<T>(), true), std::forward<Args>(args)...);
}

template <class T, class... Args>
Ref<T> Entity::AddOrGetComponent(Args&&... args) {
    if (Ref<T> found = GetComponent<T>()) return found;
    return AddComponent<T>(std::forward<Args>(args)...);
}

template <class T>
Ref<T> Entity::GetComponent() const {
    return Ref<T>(static_cast<T*>(components_.Find(KeyOf(TypeOf<T>()))));
}

template <class T>
Ref<T> Entity::GetChild(std::int64_t id) const {
    return Ref<T>(dynamic_cast<T*>(children_.Find(id)));
}

template <class T>
Ref<T> Entity::GetParent() const {
    return Ref<T>(dynamic_cast<T*>(parent_));
}

template <class T>
std::vector<Ref<T>> Entity::Children() const {
    std::vector<Ref<Entity>> all = children_.All();
    if constexpr (std::same_as<T, Entity>) {
        return all;
    } else {
        std::vector<Ref<T>> found;
        for (const Ref<Entity>& child : all) {
            if (Ref<T> match = child.As<T>()) found.push_back(std::move(match));
        }
        return found;
    }
}

template <class T>
void Entity::RemoveComponent() {
    if (Ref<T> component = GetComponent<T>()) RemoveComponent(*component);
}

}  // namespace Corvane
