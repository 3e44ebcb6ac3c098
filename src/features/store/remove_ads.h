#pragma once

#include <string>

#include "config/table.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct DocRemoveAdStoreItem;

// The end of all films, or of those that come by themselves.
struct RemoveAdStoreComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(RemoveAdStoreComponent& self);
void CheckBuy(RemoveAdStoreComponent& self, const std::string& productId);

struct RemoveAdStoreItem : Entity {
    int configId = 0;
    bool hasBuy = false;
    void Saved(SavedMembers& members) { members(*this, configId, hasBuy); }

    static const MapTable<DocRemoveAdStoreItem>& Rows();
    const DocRemoveAdStoreItem& DocData() const;
};
void Awake(RemoveAdStoreItem& self, int configId);

namespace RemoveAdStoreItemSystem {

void Buy(RemoveAdStoreItem& self);  // once

}  // namespace RemoveAdStoreItemSystem

}  // namespace Corvane
