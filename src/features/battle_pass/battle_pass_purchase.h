#pragma once

#include <string>

#include "config/currency.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/events/store_events.h"
#include "model/kit/feature.h"

// What the season sells for real money.
namespace Corvane {

struct DocBattlePassPurchase;
struct DocLevelPurchaseItem;

// The pass: with it every level reached gives its second reward too.
struct BattlePassPurchase : Entity {
    int configId = 0;
    bool hasBuy = false;
    void Saved(SavedMembers& members) { members(*this, configId, hasBuy); }

    const DocBattlePassPurchase& DocData() const;
};
void Awake(BattlePassPurchase& self);

// Some levels at once. It can be bought again and again.
struct LevelPurchaseItem : Entity {
    int configId = 0;
    void Saved(SavedMembers& members) { members(*this, configId); }

    const DocLevelPurchaseItem& DocData() const;
};
void Awake(LevelPurchaseItem& self, int configId);

struct LevelPurchaseComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }

    ConfigIdMap<LevelPurchaseItem> childDict;
};
void Awake(LevelPurchaseComponent& self);

namespace BattlePassPurchaseSystem {

CurrencyInfo GetCostValue(const BattlePassPurchase& self);
const std::string& GetProductId(const BattlePassPurchase& self);
void CheckBuy(BattlePassPurchase& self, const std::string& productId);  // a product has been paid; it may be this one
void Buy(BattlePassPurchase& self);

}  // namespace BattlePassPurchaseSystem

namespace LevelPurchaseItemSystem {

CurrencyInfo GetCostValue(const LevelPurchaseItem& self);
const std::string& GetProductId(const LevelPurchaseItem& self);
bool CanBuy(const LevelPurchaseItem& self);  // as many levels are left
void Buy(LevelPurchaseItem& self);           // it has been paid; levels beyond the last are lost

}  // namespace LevelPurchaseItemSystem

namespace LevelPurchaseComponentSystem {

void Complete(LevelPurchaseComponent& self);
bool CanBuy(const LevelPurchaseComponent& self);  // one of them
void CheckBuy(LevelPurchaseComponent& self, const std::string& productId);

}  // namespace LevelPurchaseComponentSystem

void IAPPurchaseSuccessEventBattlePassPurchase(EntityScene& scene, const IAPPurchaseSuccessEvent& event);
void IAPPurchaseSuccessEventBattlePassLevelPurchase(EntityScene& scene, const IAPPurchaseSuccessEvent& event);

}  // namespace Corvane
