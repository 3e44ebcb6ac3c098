#pragma once

#include <string>

#include "config/table.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct DocAdTicketStoreItem;

// Tickets that take the place of a film.
struct AdTicketStoreComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(AdTicketStoreComponent& self);
void CheckBuy(AdTicketStoreComponent& self, const std::string& productId);

namespace AdTicketStoreComponentSystem {

void DailyTimesReset(AdTicketStoreComponent& self);

}  // namespace AdTicketStoreComponentSystem

struct AdTicketStoreItem : Entity {
    int configId = 0;
    int buyCount = 0;  // since the game began
    int dayBuyCount = 0;
    void Saved(SavedMembers& members) { members(*this, configId, buyCount, dayBuyCount); }

    static const MapTable<DocAdTicketStoreItem>& Rows();
    const DocAdTicketStoreItem& DocData() const;
};
void Awake(AdTicketStoreItem& self, int configId);

namespace AdTicketStoreItemSystem {

bool CanDiscount(const AdTicketStoreItem& self);  // the first purchase gives twice as many
int GetAdTicketCount(const AdTicketStoreItem& self);
int GetAdTicketCount(const AdTicketStoreItem& self, bool isDiscount);
bool IsDayMax(const AdTicketStoreItem& self);
void Buy(AdTicketStoreItem& self);

}  // namespace AdTicketStoreItemSystem

}  // namespace Corvane
