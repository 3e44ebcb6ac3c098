#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/config_id_map.h"

// Worlds, production lines and producers are rows that form chains. The owner of a chain has one child per row, and
// finds them by the dictionaries below; chain_owner.h puts these together.
namespace Corvane {

// Which row its parent shows, and that row's neighbours in the chain. An id that the chain does not hold is no
// neighbour.
struct ConfigIdComponent : Entity {
    int configId = 0;
    int preConfigId = 0;
    int nextConfigId = 0;
    void Saved(SavedMembers& members) { members(*this, configId, preConfigId, nextConfigId); }
};
void Awake(ConfigIdComponent& self, int configId);

// Finds the children of its parent by their row. Every one of them has a ConfigIdComponent.
struct ConfigIdChildDictComponent : Entity {
    int firstConfigId = 0;
    ConfigIdMap<Entity> dict;
    Link<Entity> current;
    void Saved(SavedMembers& members) { members(*this, firstConfigId); }
};

// The unlocked ones among the members of the dictionary that is its parent, in the order of unlocking.
struct ConfigIdUnlockChildDictComponent : Entity {
    int latestUnlockConfigId = 0;
    ConfigIdMap<Entity> dict;
};
void Awake(ConfigIdUnlockChildDictComponent& self);

// The same dictionary for owners that are not saved.
struct ConfigIdChildDictNotSerializeComponent : Entity {
    Link<ConfigIdChildDictComponent> configIdChildDictComponent;
};
void Awake(ConfigIdChildDictNotSerializeComponent& self);

namespace ConfigIdChildDictComponentSystem {

void OnDeserialize(ConfigIdChildDictComponent& self);

void AddToDict(ConfigIdChildDictComponent& self, const Ref<Entity>& child);
void Remove(ConfigIdChildDictComponent& self, int configId);  // disposes the member

// Each gives none where there is no such member.
Ref<Entity> Get(const ConfigIdChildDictComponent& self, int configId);
Ref<Entity> GetFirst(const ConfigIdChildDictComponent& self);
Ref<Entity> GetPre(const ConfigIdChildDictComponent& self, int configId);  // throws if `configId` is no member
Ref<Entity> GetNext(const ConfigIdChildDictComponent& self, int configId);
Ref<Entity> GetCurrentPre(const ConfigIdChildDictComponent& self);  // throw if there is no current member
Ref<Entity> GetCurrentNext(const ConfigIdChildDictComponent& self);
void SetPreAsCurrent(ConfigIdChildDictComponent& self);
void SetNextAsCurrent(ConfigIdChildDictComponent& self);

// Creates a member as a child of the owner.
template <class T>
Ref<T> AddToDict(ConfigIdChildDictComponent& self, Entity& parent, int configId) {
    Ref<T> child = parent.AddChild<T>(configId);
    if (!child->template GetComponent<ConfigIdComponent>()) child->template AddComponent<ConfigIdComponent>(configId);
    AddToDict(self, child);
    return child;
}

}  // namespace ConfigIdChildDictComponentSystem

namespace ConfigIdChildDictNotSerializeComponentSystem {

void Remove(ConfigIdChildDictNotSerializeComponent& self, int configId);
Ref<Entity> Get(const ConfigIdChildDictNotSerializeComponent& self, int configId);  // none if absent
bool ContainsKey(const ConfigIdChildDictNotSerializeComponent& self, int configId);
int GetValueCount(const ConfigIdChildDictNotSerializeComponent& self);

template <class T>
Ref<T> AddToDict(ConfigIdChildDictNotSerializeComponent& self, Entity& parent, int configId) {
    return ConfigIdChildDictComponentSystem::AddToDict<T>(*self.configIdChildDictComponent, parent, configId);
}

}  // namespace ConfigIdChildDictNotSerializeComponentSystem

namespace ConfigIdUnlockChildDictComponentSystem {

void AddToDict(ConfigIdUnlockChildDictComponent& self, const Ref<Entity>& child);  // only if it is unlocked

Ref<Entity> GetChild(const ConfigIdUnlockChildDictComponent& self, int configId);
Ref<Entity> GetLastUnlockChild(const ConfigIdUnlockChildDictComponent& self);
Ref<Entity> GetNextUnlockChild(const ConfigIdUnlockChildDictComponent& self);  // the one after it, locked or not
bool IsPreUnlock(const ConfigIdUnlockChildDictComponent& self, int configId);
bool IsAllUnlock(const ConfigIdUnlockChildDictComponent& self);

}  // namespace ConfigIdUnlockChildDictComponentSystem

}  // namespace Corvane
