/*
 * Sells the season's pass and its level packs for real money. Both handlers at the end receive the
 * same paid product id and compare it with their own products, so an id that fits none changes
 * nothing. The pass remembers its purchase in hasBuy and ignores a second one, while a pack keeps
 * no mark and raises the season's level on each payment. Prices and product ids are read from the
 * config through configId at each call.
 */
#include "features/battle_pass/battle_pass_purchase.h"

#include <algorithm>

#include "config/rows/season.h"
#include "config/rows/store.h"
#include "config/tables.h"
#include "features/battle_pass/battle_pass.h"

namespace Corvane {

namespace {

// Serves both kinds of offer, since their rows each hold an IapDataId into the same table. Price
// and product id thus come from one row and cannot drift apart.
template <class Offer>
const DocIAPData& ProductOf(const Offer& self) {
    return Config().TbIAPData.Get(self.DocData().IapDataId);
}

template <class Offer>
CurrencyInfo PriceOf(const Offer& self) {
    // Dollars go into doubleValue; coin and gem costs use value.
    return {.type = CurrencyType::Dollar, .doubleValue = ProductOf(self).Price};
}

}  // namespace

const DocBattlePassPurchase& BattlePassPurchase::DocData() const {
    return Config().TbBattlePassPurchase.Get(configId);
}

void Awake(BattlePassPurchase& self) {
    self.configId = Config().TbBattlePassConfig->BPPurchaseId;
}

namespace BattlePassPurchaseSystem {

CurrencyInfo GetCostValue(const BattlePassPurchase& self) {
    return PriceOf(self);
}

const std::string& GetProductId(const BattlePassPurchase& self) {
    return ProductOf(self).ProductId;
}

void CheckBuy(BattlePassPurchase& self, const std::string& productId) {
    if (GetProductId(self) == productId) Buy(self);
}

void Buy(BattlePassPurchase& self) {
    // A repeated payment message stops here, before the event. The flag is set before publishing,
    // so listeners already see the pass as bought.
    if (self.hasBuy) return;
    self.hasBuy = true;
    Publish(self, BattlePassPurchaseEvent{});
}

}  // namespace BattlePassPurchaseSystem

const DocLevelPurchaseItem& LevelPurchaseItem::DocData() const {
    return Config().TbLevelPurchaseItem.Get(configId);
}

void Awake(LevelPurchaseItem& self, int configId) {
    self.configId = configId;
}

namespace LevelPurchaseItemSystem {

CurrencyInfo GetCostValue(const LevelPurchaseItem& self) {
    return PriceOf(self);
}

const std::string& GetProductId(const LevelPurchaseItem& self) {
    return ProductOf(self).ProductId;
}

bool CanBuy(const LevelPurchaseItem& self) {
    auto& season = BattlePassHelper::GetComponent(*self.DomainScene());
    // The whole pack must fit: with 4 levels left a pack of 5 is refused, with 5 left it is
    // offered.
    return BattlePassComponentSystem::GetRemainLevel(season) >= self.DocData().Level;
}

void Buy(LevelPurchaseItem& self) {
    // CanBuy is not asked again, because the money has already been taken. The levels are added
    // before the event goes out.
    BattlePassComponentSystem::PurchaseLevelUp(BattlePassHelper::GetComponent(*self.DomainScene()),
                                               self.DocData().Level);
    Publish(self, BattlePassLevelPurchaseEvent{});
}

}  // namespace LevelPurchaseItemSystem

namespace LevelPurchaseComponentSystem {

void Complete(LevelPurchaseComponent& self) {
    CompleteRows(self, self.childDict, Config().TbLevelPurchaseItem.DataList());
}

bool CanBuy(const LevelPurchaseComponent& self) {
    return std::ranges::any_of(self.childDict,
                               [](const auto& offer) { return LevelPurchaseItemSystem::CanBuy(*offer); });
}

void CheckBuy(LevelPurchaseComponent& self, const std::string& productId) {
    // The loop does not stop at a match, so packs that share a product id are all granted.
    for (auto& offer : self.childDict.All()) {
        if (LevelPurchaseItemSystem::GetProductId(*offer) == productId) LevelPurchaseItemSystem::Buy(*offer);
    }
}

}  // namespace LevelPurchaseComponentSystem

void Awake(LevelPurchaseComponent& self) {
    LevelPurchaseComponentSystem::Complete(self);
}

void IAPPurchaseSuccessEventBattlePassPurchase(EntityScene& scene, const IAPPurchaseSuccessEvent& event) {
    // The season must already own its BattlePassPurchase, as the result is used without a check.
    // The same holds for the level packs below.
    auto pass = BattlePassHelper::GetComponent(scene).GetComponent<BattlePassPurchase>();
    BattlePassPurchaseSystem::CheckBuy(*pass, event.id);
}

void IAPPurchaseSuccessEventBattlePassLevelPurchase(EntityScene& scene, const IAPPurchaseSuccessEvent& event) {
    auto offers = BattlePassHelper::GetComponent(scene).GetComponent<LevelPurchaseComponent>();
    LevelPurchaseComponentSystem::CheckBuy(*offers, event.id);
}

}  // namespace Corvane
