/*
 * Sample entities for the save tests and the fuzzer, together covering numbers, enums, text,
 * vectors, maps, sets and nested entities. Each type names its saved members in Saved, and the
 * order there is the order in the bytes, so moving one changes the saved form. ListTypes must run
 * before saves are read, since it ties the types to their tags.
 */
#pragma once

#include <map>

#include "framework/systems/types.h"

// A few of the types that a save holds, with their members.
namespace Corvane::SaveTest {

enum class Color : int { None, Red, Blue };

struct Save : Entity {
    int index = 0;
    EntitySet entities;
    void Saved(SavedMembers& members) { members(*this, index, entities); }
};

struct ItemCount : Entity {
    int configId = 0;
    double price = 0;
    int count = 1;
    Color color = Color::None;
    void Saved(SavedMembers& members) { members(*this, configId, price, count, color); }
};

struct RoleComponent : Entity {
    std::int64_t lastLoginTime = 0;
    // Puts the member behind the id, where the plain call would put the first member ahead of the
    // child set.
    void Saved(SavedMembers& members) { members.AfterEntity(*this, lastLoginTime); }
};

struct CargoHub : Entity {
    int configId = 0;
    void Saved(SavedMembers& members) { members(*this, configId); }
};

struct FlyingObjectGroup : Entity {
    int configId = 0;
    std::vector<int> flyingObjectTypes;
    void Saved(SavedMembers& members) { members(*this, configId, flyingObjectTypes); }
};

struct GameStatsComponent : Entity {
    std::map<int, bool> boolDict;
    void Saved(SavedMembers& members) { members(*this, boolDict); }
};

struct DBCollection : Entity {
    std::string typeName;
    // The values may be of different listed types, so each is saved with its tag.
    std::map<std::int64_t, Ref<Entity>> childDict;
    void Saved(SavedMembers& members) { members(*this, typeName, childDict); }
};

struct WrapFeatureComponent : Entity {
    int configId = 0;
    bool active = false;
    void Saved(SavedMembers& members) { members(*this, configId, active); }
};

struct TurntableComponent : Entity {
    bool hasUnlock = false;
    Ref<WrapFeatureComponent> wrapFeatureComponent;
    int dailyTimes = 0;
    void Saved(SavedMembers& members) { members(*this, hasUnlock, wrapFeatureComponent, dailyTimes); }
};

// The numbers are written into saves and must be unique. Changing one makes data with the old tag
// unreadable or gives it to another type.
inline void ListTypes(Types& types) {
    types.Add<Save>(1);
    types.Add<ItemCount>(6024);
    types.Add<RoleComponent>(2001);
    types.Add<CargoHub>(6041);
    types.Add<FlyingObjectGroup>(7004);
    types.Add<GameStatsComponent>(9001);
    types.Add<DBCollection>(10003);
    types.Add<WrapFeatureComponent>(1006);
    types.Add<TurntableComponent>(3008);
}

// An entity outside any tree.
template <class T>
Ref<T> Make(std::int64_t id = 0) {
    // Nothing attaches the entity to a scene, so its id is just what the caller passes, 0 by
    // default.
    Ref<T> made = TypeOf<T>().make().template As<T>();
    made->Id = id;
    return made;
}

}  // namespace Corvane::SaveTest
