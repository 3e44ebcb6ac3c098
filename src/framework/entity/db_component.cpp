#include "framework/entity/db_component.h"

#include "framework/core/log.h"

namespace Corvane {

void Awake(DBCollection& self, const std::string& typeName) {
    self.typeName = typeName;
}

void Awake(DBComponent& self) {
    DBComponent::Instance = self;
}

namespace DBCollectionSystem {

void OnDeserialize(DBCollection& self) {
    for (const Ref<Entity>& child : self.Children()) TryAdd(self, child);
}

void TryAdd(DBCollection& self, const Ref<Entity>& entity) {
    self.childDict.try_emplace(entity->Id, entity);
}

Ref<Entity> TryGet(const DBCollection& self, std::int64_t id) {
    auto found = self.childDict.find(id);
    return found == self.childDict.end() ? nullptr : found->second;
}

}  // namespace DBCollectionSystem

namespace DBComponentSystem {

void OnDeserialize(DBComponent& self) {
    DBComponent::Instance = self;
    for (const Ref<DBCollection>& collection : self.Children<DBCollection>()) AddToDict(self, collection);
}

void Save(DBComponent& self, const Ref<Entity>& entity) {
    if (!entity) return LogPrinter::Error("save entity is null");
    std::string typeName = entity->Type().FullName();
    if (entity->Type().saveTag == 0) return LogPrinter::Error("no save can hold a " + typeName);
    Ref<DBCollection> collection = GetCollection(self, typeName);
    if (!collection) {
        collection = self.AddChild<DBCollection>(typeName);
        AddToDict(self, collection);
    }
    DBCollectionSystem::TryAdd(*collection, entity);
}

void Save(DBComponent& self, const std::vector<Ref<Entity>>& entities) {
    for (const Ref<Entity>& entity : entities) {
        if (entity) Save(self, entity);
    }
}

Ref<DBCollection> GetCollection(const DBComponent& self, const std::string& typeName) {
    auto id = self.typeDict.find(typeName);
    if (id == self.typeDict.end()) return nullptr;
    auto found = self.childDict.find(id->second);
    return found == self.childDict.end() ? nullptr : Ref<DBCollection>(found->second);
}

void AddToDict(DBComponent& self, const Ref<DBCollection>& child) {
    if (!self.typeDict.emplace(child->typeName, child->Id).second) {
        throw Host::KeyTaken("two collections of " + child->typeName);
    }
    self.childDict[child->Id] = child;
}

Ref<Entity> Query(const DBComponent& self, std::int64_t id, const std::string& typeName) {
    Ref<DBCollection> collection = GetCollection(self, typeName);
    return collection ? DBCollectionSystem::TryGet(*collection, id) : nullptr;
}

}  // namespace DBComponentSystem

}  // namespace Corvane
