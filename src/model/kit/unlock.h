#pragma once

#include "config/currency.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct DocUnlockCondition;

// Whether its parent has been bought.
struct WrapUnlockComponent : Entity {
    bool isUnlock = false;
    void Saved(SavedMembers& members) { members(*this, isUnlock); }
};
inline void Awake(WrapUnlockComponent&) {}
void Awake(WrapUnlockComponent& self, const DocUnlockCondition& condition);

// `chainOwner` holds the dictionary that the unlocked member then joins, see config_id.h. The forms with a price take
// it from the wallet. False: nothing happened.
namespace WrapUnlockComponentSystem {

bool CanUnlock(const WrapUnlockComponent& self);
bool CanUnlock(const WrapUnlockComponent& self, const CurrencyInfo& price);

bool Unlock(WrapUnlockComponent& self);
bool Unlock(WrapUnlockComponent& self, const CurrencyInfo& price);
bool Unlock(WrapUnlockComponent& self, Entity& chainOwner);
bool Unlock(WrapUnlockComponent& self, Entity& chainOwner, const CurrencyInfo& price);

// What a row can ask for before something may be unlocked.
void CheckFree(WrapUnlockComponent& self, const DocUnlockCondition& condition);
bool CheckPreIsUnlock(const WrapUnlockComponent& self, const Entity& chainOwner, const DocUnlockCondition& condition);
bool CheckCurrency(const WrapUnlockComponent& self, const DocUnlockCondition& condition);
bool CanUnlock(const WrapUnlockComponent& self, const Entity& chainOwner, const DocUnlockCondition& condition);

}  // namespace WrapUnlockComponentSystem

}  // namespace Corvane
