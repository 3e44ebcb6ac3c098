/*
 * Sells offers that switch off ads and hand out tickets and gems, each offer once. Fill makes a
 * child per table row, CheckBuy finds the child that belongs to the product, and Buy sets the
 * flags on the shared AdComponent before it adds currency and publishes.
 */
#include "features/store/remove_ads.h"

#include "config/rows/store.h"
#include "config/tables.h"
#include "features/store/ads.h"
#include "features/store/shelf.h"
#include "framework/events/publish.h"
#include "model/economy/numeric_helper.h"
#include "model/events/store_events.h"

namespace Corvane {

void Awake(RemoveAdStoreComponent& self) {
    Shelf::Fill<RemoveAdStoreItem>(self);
}

void CheckBuy(RemoveAdStoreComponent& self, const std::string& productId) {
    // A product id from another shelf finds nothing here and is passed over.
    if (auto item = Shelf::Find<RemoveAdStoreItem>(self, productId)) RemoveAdStoreItemSystem::Buy(*item);
}

const MapTable<DocRemoveAdStoreItem>& RemoveAdStoreItem::Rows() {
    return Config().TbRemoveAdStoreItem;
}

const DocRemoveAdStoreItem& RemoveAdStoreItem::DocData() const {
    return Rows().Get(configId);
}

void Awake(RemoveAdStoreItem& self, int configId) {
    self.configId = configId;
}

void RemoveAdStoreItemSystem::Buy(RemoveAdStoreItem& self) {
    // hasBuy is saved, so a purchase that is reported again, even after a restart, grants nothing
    // twice.
    if (self.hasBuy) return;
    self.hasBuy = true;
    const DocRemoveAdStoreItem& row = self.DocData();
    AdComponent& ads = *AdComponent::Instance;
    if (row.RemoveAll) {
        // RemoveAll covers both kinds of ad, whatever the row says in RemoveInterstitial.
        AdComponentSystem::SetRemoveReward(ads, true);
        AdComponentSystem::SetRemoveInterstitial(ads, true);
        NumericHelper::AdTicketToGem();  // there is nothing left to spend them on
    }
    if (row.RemoveInterstitial) AdComponentSystem::SetRemoveInterstitial(ads, true);
    NumericHelper::AddCurrency({.type = CurrencyType::AdTicket, .value = row.AdCount});
    NumericHelper::AddCurrency({.type = CurrencyType::Gem, .value = row.GemCount});
    Publish(self, RemoveAdStoreItemBuyEvent{self, row.GemCount, row.AdCount});
    Publish(self, InGameStoreChangeEvent{});
}

}  // namespace Corvane
