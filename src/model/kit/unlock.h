#pragma once

#include "config/currency.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

// Whether its parent has been bought.
struct WrapUnlockComponent : Entity {
    bool isUnlock = false;
    void Saved(SavedMembers& members) { members(*this, isUnlock); }
};

// `chainOwner` holds the dictionary that the unlocked member then joins, see config_id.h. The forms with a price take
// it from the wallet. False: nothing happened.
namespace WrapUnlockComponentSystem {

bool CanUnlock(const WrapUnlockComponent& self);
bool CanUnlock(const WrapUnlockComponent& self, const CurrencyInfo& price);

bool Unlock(WrapUnlockComponent& self);
bool Unlock(WrapUnlockComponent& self, const CurrencyInfo& price);
bool Unlock(WrapUnlockComponent& self, Entity& chainOwner);
bool Unlock(WrapUnlockComponent& self, Entity& chainOwner, const CurrencyInfo& price);

}  // namespace WrapUnlockComponentSystem

}  // namespace Corvane
