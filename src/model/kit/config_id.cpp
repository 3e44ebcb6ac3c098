/*
 * Finds the members of a chain by row id and keeps a second dictionary of the unlocked ones.
 * Neighbours are found in two steps: the member gives the neighbour's id, and that id is looked up
 * in turn, so an id outside the dictionary gives none. The unlocked dictionary is a component of
 * the full one and remembers the id added last, from which the next member to unlock follows. It
 * does not watch for unlocks: AddToDict has to be called once a member is unlocked.
 */
#include "model/kit/config_id.h"

#include "model/kit/unlock.h"

namespace Corvane {

void Awake(ConfigIdComponent& self, int configId) {
    self.configId = configId;
}

void Awake(ConfigIdUnlockChildDictComponent& self) {
    auto members = self.GetParent<ConfigIdChildDictComponent>();
    // This takes in what the parent dictionary holds at this moment; later members have to be
    // passed to AddToDict.
    for (const Ref<Entity>& member : members->dict.All()) {
        ConfigIdUnlockChildDictComponentSystem::AddToDict(self, member);
    }
}

void Awake(ConfigIdChildDictNotSerializeComponent& self) {
    // The inner dictionary is a child of this component, while the members become children of the
    // `parent` given to AddToDict.
    self.configIdChildDictComponent = self.AddChild<ConfigIdChildDictComponent>();
}

namespace ConfigIdChildDictComponentSystem {

namespace {

// Neither the member nor its component is checked, so GetPre and the functions on `current` need
// an existing member.
const ConfigIdComponent& IdsOf(const Ref<Entity>& member) {
    return *member->GetComponent<ConfigIdComponent>();
}

}  // namespace

void OnDeserialize(ConfigIdChildDictComponent& self) {
    // The dictionary itself is not saved, only `firstConfigId`, so it is filled again from the
    // owner's children.
    for (const Ref<Entity>& child : self.GetParent()->Children()) AddToDict(self, child);
}

void AddToDict(ConfigIdChildDictComponent& self, const Ref<Entity>& child) {
    // OnDeserialize passes every child of the owner, so those without a row id are skipped here.
    if (auto ids = child->GetComponent<ConfigIdComponent>()) self.dict.Add(ids->configId, child);
}

void Remove(ConfigIdChildDictComponent& self, int configId) {
    // The reference is taken before the entry goes, because the member is still needed for
    // disposal.
    Ref<Entity> member = Get(self, configId);
    if (!member) return;
    self.dict.Remove(configId);
    member->Dispose();
}

Ref<Entity> Get(const ConfigIdChildDictComponent& self, int configId) {
    return self.dict.Get(configId);
}

Ref<Entity> GetFirst(const ConfigIdChildDictComponent& self) {
    return Get(self, self.firstConfigId);
}

Ref<Entity> GetPre(const ConfigIdChildDictComponent& self, int configId) {
    return Get(self, IdsOf(Get(self, configId)).preConfigId);
}

Ref<Entity> GetNext(const ConfigIdChildDictComponent& self, int configId) {
    Ref<Entity> member = Get(self, configId);
    // Unlike GetPre this accepts an unknown id. GetNextUnlockChild relies on that, as its latest
    // id is 0 until something is unlocked.
    return member ? Get(self, IdsOf(member).nextConfigId) : nullptr;
}

Ref<Entity> GetCurrentPre(const ConfigIdChildDictComponent& self) {
    return GetPre(self, IdsOf(self.current).configId);
}

Ref<Entity> GetCurrentNext(const ConfigIdChildDictComponent& self) {
    return GetNext(self, IdsOf(self.current).configId);
}

void SetPreAsCurrent(ConfigIdChildDictComponent& self) {
    // Stepping back from the first member leaves `current` empty, and another step would then
    // throw, so test it between steps.
    self.current = GetCurrentPre(self);
}

void SetNextAsCurrent(ConfigIdChildDictComponent& self) {
    self.current = GetCurrentNext(self);
}

}  // namespace ConfigIdChildDictComponentSystem

namespace ConfigIdChildDictNotSerializeComponentSystem {

void Remove(ConfigIdChildDictNotSerializeComponent& self, int configId) {
    ConfigIdChildDictComponentSystem::Remove(*self.configIdChildDictComponent, configId);
}

Ref<Entity> Get(const ConfigIdChildDictNotSerializeComponent& self, int configId) {
    return ConfigIdChildDictComponentSystem::Get(*self.configIdChildDictComponent, configId);
}

bool ContainsKey(const ConfigIdChildDictNotSerializeComponent& self, int configId) {
    return self.configIdChildDictComponent->dict.Contains(configId);
}

int GetValueCount(const ConfigIdChildDictNotSerializeComponent& self) {
    return self.configIdChildDictComponent->dict.Count();
}

}  // namespace ConfigIdChildDictNotSerializeComponentSystem

namespace ConfigIdUnlockChildDictComponentSystem {

namespace {

const ConfigIdChildDictComponent& AllMembers(const ConfigIdUnlockChildDictComponent& self) {
    return *self.GetParent<ConfigIdChildDictComponent>();
}

}  // namespace

void AddToDict(ConfigIdUnlockChildDictComponent& self, const Ref<Entity>& child) {
    // A locked child is passed over, but a child without a WrapUnlockComponent is not allowed.
    if (!child->GetComponent<WrapUnlockComponent>()->isUnlock) return;
    int configId = child->GetComponent<ConfigIdComponent>()->configId;
    self.dict.Add(configId, child);
    // The latest is the one added last, not the furthest along the chain: adding 3 and then 2
    // leaves 2.
    self.latestUnlockConfigId = configId;
}

Ref<Entity> GetChild(const ConfigIdUnlockChildDictComponent& self, int configId) {
    return self.dict.Get(configId);
}

Ref<Entity> GetLastUnlockChild(const ConfigIdUnlockChildDictComponent& self) {
    return GetChild(self, self.latestUnlockConfigId);
}

Ref<Entity> GetNextUnlockChild(const ConfigIdUnlockChildDictComponent& self) {
    // In a chain 1, 2, 3 with 1 and 2 added in that order, the latest is 2, whose `nextConfigId`
    // leads to 3.
    return ConfigIdChildDictComponentSystem::GetNext(AllMembers(self), self.latestUnlockConfigId);
}

bool IsPreUnlock(const ConfigIdUnlockChildDictComponent& self, int configId) {
    Ref<Entity> pre = ConfigIdChildDictComponentSystem::GetPre(AllMembers(self), configId);
    // A member without a predecessor in the dictionary counts as ready, which lets the first of a
    // chain be unlocked.
    return !pre || pre->GetComponent<WrapUnlockComponent>()->isUnlock;
}

bool IsAllUnlock(const ConfigIdUnlockChildDictComponent& self) {
    // Comparing counts is enough because the unlocked dictionary takes only unlocked members. Two
    // empty dictionaries give true.
    return self.dict.Count() == AllMembers(self).dict.Count();
}

}  // namespace ConfigIdUnlockChildDictComponentSystem

}  // namespace Corvane
