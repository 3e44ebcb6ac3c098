/*
 * Keeps the flag that says whether a component's parent is unlocked, and the rules for setting it.
 * The forms build on each other: the plain one looks at the flag, the priced ones also at the
 * wallet, and those with a chain owner enter the parent in a dictionary of unlocked members. That
 * dictionary later answers whether a predecessor is unlocked. Unlock itself looks at no condition
 * row, so callers ask the last CanUnlock for that first.
 */
#include "model/kit/unlock.h"

#include "config/rows/gate.h"
#include "model/economy/numeric_helper.h"
#include "model/kit/config_id.h"
#include "model/seams.h"

namespace Corvane {

void Awake(WrapUnlockComponent& self, const DocUnlockCondition& condition) {
    WrapUnlockComponentSystem::CheckFree(self, condition);
}

namespace WrapUnlockComponentSystem {

namespace {

// The dictionary of unlocked members hangs on the owner's ConfigIdChildDictComponent, not on the
// owner itself. Both must be there, since the results are dereferenced.
Ref<ConfigIdUnlockChildDictComponent> UnlockedMembers(const Entity& chainOwner) {
    return chainOwner.GetComponent<ConfigIdChildDictComponent>()->GetComponent<ConfigIdUnlockChildDictComponent>();
}

}  // namespace

bool CanUnlock(const WrapUnlockComponent& self) {
    return !self.isUnlock;
}

bool CanUnlock(const WrapUnlockComponent& self, const CurrencyInfo& price) {
    return NumericHelper::CanCurrencyCost(price) && CanUnlock(self);
}

bool Unlock(WrapUnlockComponent& self) {
    if (!CanUnlock(self)) return false;
    self.isUnlock = true;
    return true;
}

bool Unlock(WrapUnlockComponent& self, const CurrencyInfo& price) {
    if (!CanUnlock(self, price)) return false;
    self.isUnlock = true;
    NumericHelper::CostCurrency(price);
    return true;
}

bool Unlock(WrapUnlockComponent& self, Entity& chainOwner) {
    if (!Unlock(self)) return false;
    // The parent joins the dictionary, not this component. A second call ends at the flag above
    // and adds nothing.
    ConfigIdUnlockChildDictComponentSystem::AddToDict(*UnlockedMembers(chainOwner), self.GetParent());
    return true;
}

bool Unlock(WrapUnlockComponent& self, Entity& chainOwner, const CurrencyInfo& price) {
    // The price has to be checked here because the inner Unlock knows only the flag. Its result
    // can be ignored: this check has already shown that the flag is clear.
    if (!CanUnlock(self, price)) return false;
    Unlock(self, chainOwner);
    NumericHelper::CostCurrency(price);
    return true;
}

void CheckFree(WrapUnlockComponent& self, const DocUnlockCondition& condition) {
    // This overwrites the flag in both directions, so a row that is not free also locks a
    // component that was unlocked before.
    self.isUnlock = condition.IsFree;
}

bool CheckPreIsUnlock(const WrapUnlockComponent&, const Entity& chainOwner, const DocUnlockCondition& condition) {
    // Ids below 1 mean that nothing has to come first: 0 passes at once, while 7 is looked up in
    // the dictionary.
    if (condition.PreUnlockId < 1) return true;
    return ConfigIdUnlockChildDictComponentSystem::IsPreUnlock(*UnlockedMembers(chainOwner), condition.PreUnlockId);
}

bool CheckCurrency(const WrapUnlockComponent&, const DocUnlockCondition& condition) {
    return NumericHelper::CanCurrencyCost(condition.Cost.Info());
}

bool CanUnlock(const WrapUnlockComponent& self, const Entity& chainOwner, const DocUnlockCondition& condition) {
    if (self.isUnlock || !CheckPreIsUnlock(self, chainOwner, condition)) return false;
    // If the ad value holds, the wallet is not asked at all.
    return condition.AdBool.GetValue(Seams().isRewardAdEnable()) || CheckCurrency(self, condition);
}

}  // namespace WrapUnlockComponentSystem

}  // namespace Corvane
