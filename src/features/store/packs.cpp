/*
 * Handles goods that are marked as bought for good: packs on a shelf, the double revenue and the
 * helicopter. CheckBuy compares the product id with the item's own row and calls Buy, which sets
 * hasBuy and publishes an event. Only the packs hand out rewards here; the other two just set
 * their flag and announce it.
 */
#include "features/store/packs.h"

#include "config/rows/store.h"
#include "config/tables.h"
#include "features/store/shelf.h"
#include "framework/events/publish.h"
#include "model/economy/reward.h"
#include "model/events/store_events.h"

namespace Corvane {

void Awake(OtherPackComponent& self) {
    Shelf::Fill<OtherPackItem>(self);
}

void CheckBuy(OtherPackComponent& self, const std::string& productId) {
    if (auto item = Shelf::Find<OtherPackItem>(self, productId)) OtherPackItemSystem::Buy(*item);
}

const MapTable<DocOtherPack>& OtherPackItem::Rows() {
    return Config().TbOtherPack;
}

const DocOtherPack& OtherPackItem::DocData() const {
    return Rows().Get(configId);
}

void Awake(OtherPackItem& self, int configId) {
    self.configId = configId;
}

void OtherPackItemSystem::Buy(OtherPackItem& self) {
    // A pack pays out once. The flag is set before the rewards are given, so a call that comes in
    // meanwhile stops here too.
    if (self.hasBuy) return;
    self.hasBuy = true;
    RewardHelper::GetRewards(*self.DomainScene(), self.DocData().Rewards);
    Publish(self, OtherPackItemBuyEvent{self});
}

const DocSpecialPack& SpecialPack::DocData() const {
    // Read anew by configId at each call, so that must be set first.
    return Config().TbSpecialPack.Get(configId);
}

void Awake(DoubleRevenueComponent& self) {
    self.configId = Config().TbInGameStoreConfig->DoubleRevenueId;
}

void CheckBuy(DoubleRevenueComponent& self, const std::string& productId) {
    if (IAPDataHelper::IsProduct(self.DocData().IapDataId, productId)) DoubleRevenueComponentSystem::Buy(self);
}

void DoubleRevenueComponentSystem::Buy(DoubleRevenueComponent& self) {
    // There is no early return as for the packs: a repeated purchase leaves the flag as it is and
    // sends the event again.
    self.hasBuy = true;
    Publish(self, DoubleRevenueBuyEvent{});
}

void Awake(HelicopterComponent& self) {
    self.configId = Config().TbInGameStoreConfig->HelicopterId;
}

void CheckBuy(HelicopterComponent& self, const std::string& productId) {
    // Compared with a single row, as there is one helicopter and no shelf to search.
    if (IAPDataHelper::IsProduct(self.DocData().IapDataId, productId)) HelicopterComponentSystem::Buy(self);
}

void HelicopterComponentSystem::Buy(HelicopterComponent& self) {
    self.hasBuy = true;
    Publish(self, HelicopterBuyEvent{});
}

}  // namespace Corvane
