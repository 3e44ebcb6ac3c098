#pragma once

#include <utility>
#include <vector>

#include "model/kit/config_chain.h"
#include "model/kit/config_id.h"

namespace Corvane {

// The worlds of the game, the production lines of a world and the producers of a line are found and unlocked alike.
// Such an owner names the type of its members (`using Member = World;`), and its system takes in these functions.
// Each gives none where there is no such member.
namespace ChainOwnerSystem {

inline Ref<ConfigIdChildDictComponent> GetChildDict(const Entity& self) {
    return self.GetComponent<ConfigIdChildDictComponent>();
}
inline Ref<ConfigIdUnlockChildDictComponent> GetUnlockChildDict(const Entity& self) {
    return GetChildDict(self)->GetComponent<ConfigIdUnlockChildDictComponent>();
}

template <class Owner>
using MemberRef = Ref<typename Owner::Member>;

template <class Row>
void NoteNeighbours(Entity& member, const Row& row) {
    auto ids = member.GetComponent<ConfigIdComponent>();
    ids->preConfigId = row.PreId;
    ids->nextConfigId = row.NextId;
}

template <class Owner>
MemberRef<Owner> AddMember(Owner& self, int configId) {
    return ConfigIdChildDictComponentSystem::AddToDict<typename Owner::Member>(*GetChildDict(self), self, configId);
}

// A member for each of the rows, when the owner is created and when it comes from a save.
template <class Owner>
void CompleteChain(Owner& self, int firstConfigId, const auto& rows) {
    auto dict = self.template AddOrGetComponent<ConfigIdChildDictComponent>();
    dict->firstConfigId = firstConfigId;
    ConfigIdMap<Entity> saved = std::exchange(dict->dict, {});
    auto unlocked = dict->template AddOrGetComponent<ConfigIdUnlockChildDictComponent>();
    for (const auto& element : rows) {
        const auto& row = RowOf(element);
        if (Ref<Entity> member = saved.Get(row.Id)) {
            NoteNeighbours(*member, row);
            ConfigIdChildDictComponentSystem::AddToDict(*dict, member);
            ConfigIdUnlockChildDictComponentSystem::AddToDict(*unlocked, member);
        } else {
            AddMember(self, row.Id);
        }
    }
}

template <class Owner>
MemberRef<Owner> GetChild(const Owner& self, int configId) {
    return GetChildDict(self)->dict.Get(configId).template As<typename Owner::Member>();
}
template <class Owner>
MemberRef<Owner> GetFirstChild(const Owner& self) {
    return GetChild(self, GetChildDict(self)->firstConfigId);
}
template <class Owner>
MemberRef<Owner> GetLastUnlockChild(const Owner& self) {
    return GetChild(self, GetUnlockChildDict(self)->latestUnlockConfigId);
}
template <class Owner>
MemberRef<Owner> GetNextUnlockChild(const Owner& self) {
    return ConfigIdUnlockChildDictComponentSystem::GetNextUnlockChild(*GetUnlockChildDict(self))
        .template As<typename Owner::Member>();
}

template <class Owner>
std::vector<MemberRef<Owner>> ToMembers(const ConfigIdMap<Entity>& dict) {
    std::vector<MemberRef<Owner>> members;
    for (const auto& member : dict) members.push_back(member.template As<typename Owner::Member>());
    return members;
}
template <class Owner>
std::vector<MemberRef<Owner>> AllOf(const Owner& self) {
    return ToMembers<Owner>(GetChildDict(self)->dict);
}
template <class Owner>
std::vector<MemberRef<Owner>> UnlockedOf(const Owner& self) {  // in the order of unlocking
    return ToMembers<Owner>(GetUnlockChildDict(self)->dict);
}

}  // namespace ChainOwnerSystem

}  // namespace Corvane
