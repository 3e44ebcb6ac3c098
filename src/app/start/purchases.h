#pragma once

#include <vector>

#include "framework/entity/scene.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

// Purchases whose goods are in this save although the shop doesn't know yet. There is one only for that moment: should
// the program end in it, the next start knows what not to grant again.
struct PurchaseReceipts : Entity {
    std::vector<int> transactions;
    void Saved(SavedMembers& members) { members(*this, transactions); }
};

// Opens the shop, which may deliver what an earlier run of the game paid for.
void StartPurchases();

}  // namespace Corvane
