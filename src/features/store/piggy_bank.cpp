/*
 * Counts stars up to a maximum set in the config and values the bank from the income at the moment
 * of asking. AddStar and ClearStar change the one saved count and publish the change, while the
 * other calls read that count, the config and Formulas.
 */
#include "features/store/piggy_bank.h"

#include "config/rows/offer.h"
#include "config/tables.h"
#include "framework/entity/scene.h"
#include "framework/events/publish.h"
#include "model/economy/formulas.h"
#include "model/world/world.h"

namespace Corvane {

void Awake(PiggyBankComponent& self) {
    PiggyBankComponentSystem::Complete(self);
}

namespace PiggyBankComponentSystem {

void Complete(PiggyBankComponent& self) {
    self.AddOrGetComponent<WrapFeatureComponent>(Config().TbPiggyBankConfig->PiggyBankFeatureId);
}

void AddStar(PiggyBankComponent& self, Host::Node from) {
    // Stars that come before the feature is on, or once the bank is full, are dropped without an
    // event.
    if (!IsActivate(self) || IsMaxStar(self)) return;
    ++self.nowStarCount;
    Publish(self, PiggyBankAddStar{self, from});
}

void ClearStar(PiggyBankComponent& self) {
    self.nowStarCount = 0;
    Publish(self, PiggyBankClearStar{self});
}

int GetMaxStarCount(const PiggyBankComponent&) {
    return Config().TbPiggyBankConfig->PiggyBankNeedStarCount;
}

bool IsMaxStar(const PiggyBankComponent& self) {
    return self.nowStarCount >= GetMaxStarCount(self);
}

float GetFillAmount(const PiggyBankComponent& self) {
    // Also keeps a maximum of 0 from reaching the division. With 3 stars of 12 the result is 0.25.
    if (IsMaxStar(self)) return 1;
    return static_cast<float>(self.nowStarCount) / static_cast<float>(GetMaxStarCount(self));
}

double GetValue(const PiggyBankComponent&) {
    return Formulas::GetTotalIncomeInSecond() * Config().TbPiggyBankConfig->Value;
}

double GetAdValue(const PiggyBankComponent& self) {
    return GetValue(self) * Config().TbPiggyBankConfig->RewardValue;
}

}  // namespace PiggyBankComponentSystem

}  // namespace Corvane
