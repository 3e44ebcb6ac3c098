#include "framework/entity/db_component.h"

#include "framework/core/log.h"

namespace Corvane {

void Awake(DBCollection& self, const std::string& typeName) {
    self.typeName = typeName;
}

void Awake(DBComponent& self) {
    DBComponent::Instance = self;
}

namespace DBComponentSystem {

void OnDeserialize(DBComponent& self) {
    DBComponent::Instance = self;
}

void Save(DBComponent& self, const Ref<Entity>& entity) {
    if (!entity) return LogPrinter::Error("save entity is null");
    std::string typeName = entity->Type().FullName();
    if (entity->Type().saveTag == 0) return LogPrinter::Error("no save can hold a " + typeName);
    Ref<DBCollection> collection = GetCollection(self, typeName);
    if (!collection) collection = self.AddChild<DBCollection>(typeName);
    collection->childDict.try_emplace(entity->Id, entity);
}

void Save(DBComponent& self, const std::vector<Ref<Entity>>& entities) {
    for (const Ref<Entity>& entity : entities) {
        if (entity) Save(self, entity);
    }
}

Ref<DBCollection> GetCollection(const DBComponent& self, const std::string& typeName) {
    for (const Ref<DBCollection>& collection : self.Children<DBCollection>()) {
        if (collection->typeName == typeName) return collection;
    }
    return nullptr;
}

Ref<Entity> Query(const DBComponent& self, std::int64_t id, const std::string& typeName) {
    Ref<DBCollection> collection = GetCollection(self, typeName);
    if (!collection) return nullptr;
    auto found = collection->childDict.find(id);
    return found == collection->childDict.end() ? nullptr : found->second;
}

}  // namespace DBComponentSystem

}  // namespace Corvane
