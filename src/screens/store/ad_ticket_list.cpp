/*
 * Fills the store's ticket page and its cards. ShowWindow hands the current offers to the rows;
 * Refresh hides the whole page while there are no films to replace, and the cards show doubled
 * counts and the day's limit.
 */
#include "screens/store/ad_ticket_list.h"

#include "config/rows/store.h"
#include "features/store/shelf.h"
#include "features/store/store.h"
#include "ui/kit/films.h"

namespace Corvane {

void ESAdTicketItemDollar::Refresh() {
    const DocAdTicketStoreItem& row = data->DocData();
    ShowCount(row.AdTicketCount, AdTicketStoreItemSystem::CanDiscount(*data));
    ShowProduct(row.IapDataId);
    SetActive(EG_SoldOutRectTransform, AdTicketStoreItemSystem::IsDayMax(*data));
}

void ESAdTicketList::ShowWindow(const Ref<Entity>&) {
    cards.Show(Shelf::Offers<AdTicketStoreItem>(*InGameStoreHelper::Get<AdTicketStoreComponent>(*this)));
}

void ESAdTicketList::Refresh() {
    SetActive(*this, HasFilms());
    cards.Refresh();
}

}  // namespace Corvane
