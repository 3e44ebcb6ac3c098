#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "framework/core/type_name.h"
#include "framework/entity/ref.h"

namespace Corvane {

struct Entity;
class SavedMembers;

// What runs at one moment in the life of a type's entities, in the order of the list.
class Hooks {
public:
    using Hook = void (*)(Entity& entity);

    void Add(Hook hook) { hooks_.push_back(hook); }
    void Clear() { hooks_.clear(); }
    explicit operator bool() const { return !hooks_.empty(); }
    void Run(Entity& entity) const;  // a failure of one is logged, and the next runs

private:
    std::vector<Hook> hooks_;
};

// What the framework knows of one entity type. Filled by the tables of entity types (see Types) and of saved types.
struct TypeInfo {
    std::string_view name;  // without the namespace

    Ref<Entity> (*make)() = nullptr;
    bool isListed = false;
    Hooks awake;  // those without arguments
    Hooks update;
    Hooks lateUpdate;
    Hooks load;
    Hooks deserialize;
    Hooks destroy;
    std::vector<void (*)(Entity& entity, Entity& component)> getComponent;

    // Set for a type with a function DocData, the state of a row of the game's tables. Throws KeyMissing without the
    // row.
    void (*checkRow)(const Entity&) = nullptr;

    bool isSaved = false;       // its entities enter the saved sets of their parent
    std::uint16_t saveTag = 0;  // 0: cannot stand in a save
    std::uint8_t savedMemberCount = 0;
    void (*saved)(Entity&, SavedMembers&) = nullptr;  // goes over the members, see serialize/saved_members.h

    std::string FullName() const { return "Corvane." + std::string(name); }
};

template <class T>
TypeInfo& TypeOf();

}  // namespace Corvane
