/*
 * Sells ad tickets as items on a shelf, which is set up when the store component awakes. A
 * purchase comes in as a product id, is matched to an item and ends in Buy, which grants the
 * tickets and then tells the rest of the game. Two counters steer an item: buyCount decides
 * whether the amount is doubled, dayBuyCount whether the day's limit is reached.
 */
#include "features/store/ad_tickets.h"

#include "config/rows/store.h"
#include "config/tables.h"
#include "features/store/shelf.h"
#include "framework/events/publish.h"
#include "model/economy/numeric_helper.h"
#include "model/events/store_events.h"
#include "model/kit/amount.h"

namespace Corvane {

void Awake(AdTicketStoreComponent& self) {
    Shelf::Fill<AdTicketStoreItem>(self);
}

void CheckBuy(AdTicketStoreComponent& self, const std::string& productId) {
    if (auto item = Shelf::Find<AdTicketStoreItem>(self, productId)) AdTicketStoreItemSystem::Buy(*item);
}

void AdTicketStoreComponentSystem::DailyTimesReset(AdTicketStoreComponent& self) {
    // The total buyCount stays, or the doubled first purchase would come back every day.
    for (auto& item : self.Children<AdTicketStoreItem>()) item->dayBuyCount = 0;
}

const MapTable<DocAdTicketStoreItem>& AdTicketStoreItem::Rows() {
    return Config().TbAdTicketStoreItem;
}

const DocAdTicketStoreItem& AdTicketStoreItem::DocData() const {
    return Rows().Get(configId);
}

void Awake(AdTicketStoreItem& self, int configId) {
    self.configId = configId;
}

namespace AdTicketStoreItemSystem {

bool CanDiscount(const AdTicketStoreItem& self) {
    return self.buyCount == 0;
}

int GetAdTicketCount(const AdTicketStoreItem& self) {
    return GetAdTicketCount(self, CanDiscount(self));
}

int GetAdTicketCount(const AdTicketStoreItem& self, bool isDiscount) {
    // A row with 5 tickets gives 10 with the discount and 5 without.
    return TruncateToInt(self.DocData().AdTicketCount * (isDiscount ? 2.0 : 1.0));
}

bool IsDayMax(const AdTicketStoreItem& self) {
    return self.dayBuyCount >= self.DocData().DayTimes;
}

// What is paid for is granted, also beyond the day's limit.
void Buy(AdTicketStoreItem& self) {
    // Must be read before buyCount goes up: afterwards CanDiscount is false and the first purchase
    // would lose its doubling. The event below carries this count for the same reason.
    int count = GetAdTicketCount(self);
    NumericHelper::AddCurrency({.type = CurrencyType::AdTicket, .value = count});
    ++self.buyCount;
    ++self.dayBuyCount;
    Publish(self, AdTicketStoreItemBuyEvent{self, count});
    Publish(self, InGameStoreChangeEvent{});
}

}  // namespace AdTicketStoreItemSystem

}  // namespace Corvane
