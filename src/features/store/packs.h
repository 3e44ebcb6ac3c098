#pragma once

#include <string>

#include "config/table.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

// What can be bought once.
namespace Corvane {

struct DocOtherPack;
struct DocSpecialPack;

// A chest with several rewards.
struct OtherPackComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(OtherPackComponent& self);
void CheckBuy(OtherPackComponent& self, const std::string& productId);

struct OtherPackItem : Entity {
    int configId = 0;
    bool hasBuy = false;
    void Saved(SavedMembers& members) { members(*this, configId, hasBuy); }

    static const MapTable<DocOtherPack>& Rows();
    const DocOtherPack& DocData() const;
};
void Awake(OtherPackItem& self, int configId);

namespace OtherPackItemSystem {

void Buy(OtherPackItem& self);

}  // namespace OtherPackItemSystem

// Something that changes the game for good. Others ask whether it was bought.
struct SpecialPack : Entity {
    int configId = 0;
    bool hasBuy = false;
    void Saved(SavedMembers& members) { members(*this, configId, hasBuy); }

    const DocSpecialPack& DocData() const;
};

// The equipment of the boss raises the income twice as much.
struct DoubleRevenueComponent : SpecialPack {};
void Awake(DoubleRevenueComponent& self);
void CheckBuy(DoubleRevenueComponent& self, const std::string& productId);
namespace DoubleRevenueComponentSystem {
void Buy(DoubleRevenueComponent& self);
}

// Helicopters bring the best that they can carry.
struct HelicopterComponent : SpecialPack {};
void Awake(HelicopterComponent& self);
void CheckBuy(HelicopterComponent& self, const std::string& productId);
namespace HelicopterComponentSystem {
void Buy(HelicopterComponent& self);
}

}  // namespace Corvane
