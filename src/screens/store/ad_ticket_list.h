#pragma once

#include "features/store/ad_tickets.h"
#include "screens/store/count_card.h"
#include "ui/framework/rows.h"

namespace Corvane {

// The store's page of tickets, each of which stands in for a film.
struct ESAdTicketItemDollar : WidgetOf<AdTicketStoreItem, CountCard> {
    void Refresh() override;
};

struct ESAdTicketList : Widget {
    RowsElement<ESAdTicketItemDollar> cards{this, "EG_Content", "ES_AdTicketItemDollar"};

    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
};

}  // namespace Corvane
