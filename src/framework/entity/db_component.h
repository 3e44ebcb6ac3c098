#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

// The filed entities of one type, by Id. They need not be in the tree, and come back from a save outside it.
struct DBCollection : Entity {
    std::string typeName;  // with the namespace
    std::map<std::int64_t, Ref<Entity>> childDict;
    void Saved(SavedMembers& members) { members(*this, typeName, childDict); }
};
void Awake(DBCollection& self, const std::string& typeName);

namespace DBCollectionSystem {

void OnDeserialize(DBCollection& self);

void TryAdd(DBCollection& self, const Ref<Entity>& entity);     // unless one is filed under its Id already
Ref<Entity> TryGet(const DBCollection& self, std::int64_t id);  // none if absent

template <class T>
Ref<T> TryGet(const DBCollection& self, std::int64_t id) {
    return TryGet(self, id).As<T>();
}

}  // namespace DBCollectionSystem

// Files entities by type and Id, and is saved with the game. Its children are the collections.
struct DBComponent : Entity {
    static inline Link<DBComponent> Instance;

    std::map<std::string, std::int64_t> typeDict;          // the collections' ids by the names of their types
    std::map<std::int64_t, Link<DBCollection>> childDict;  // and the collections by their ids
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(DBComponent& self);

namespace DBComponentSystem {

void OnDeserialize(DBComponent& self);

// An entity already filed under its Id stays. A type that no save can hold is refused: it would stop every later save.
void Save(DBComponent& self, const Ref<Entity>& entity);
void Save(DBComponent& self, const std::vector<Ref<Entity>>& entities);

void AddToDict(DBComponent& self, const Ref<DBCollection>& child);  // throws KeyTaken

// None if absent.
Ref<DBCollection> GetCollection(const DBComponent& self, const std::string& typeName);
Ref<Entity> Query(const DBComponent& self, std::int64_t id, const std::string& typeName);

template <class T>
Ref<DBCollection> GetCollection(const DBComponent& self) {
    return GetCollection(self, TypeOf<T>().FullName());
}

template <class T>
Ref<T> Query(const DBComponent& self, std::int64_t id) {
    return Query(self, id, TypeOf<T>().FullName()).template As<T>();
}

}  // namespace DBComponentSystem

}  // namespace Corvane
