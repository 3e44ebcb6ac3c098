#include "model/kit/unlock.h"

#include "model/economy/numeric_helper.h"
#include "model/kit/config_id.h"

namespace Corvane {

namespace WrapUnlockComponentSystem {

namespace {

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
    ConfigIdUnlockChildDictComponentSystem::AddToDict(*UnlockedMembers(chainOwner), self.GetParent());
    return true;
}

bool Unlock(WrapUnlockComponent& self, Entity& chainOwner, const CurrencyInfo& price) {
    if (!CanUnlock(self, price)) return false;
    Unlock(self, chainOwner);
    NumericHelper::CostCurrency(price);
    return true;
}

}  // namespace WrapUnlockComponentSystem

}  // namespace Corvane
