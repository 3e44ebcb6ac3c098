#pragma once

#include <string>
#include <vector>

#include "features/store/iap_data.h"
#include "framework/entity/entity.h"

// A shelf of the store holds an offer for every row of a table. It is filled when a game begins: rows that are added
// later are not offered there, and an offer that has lost its row is no longer for sale.
//
//     struct GemStoreItem : Entity {
//         int configId = 0;
//         static const MapTable<DocGemStoreItem>& Rows();
//         ...
//     };
//     void Awake(GemStoreItem& self, int configId);
namespace Corvane::Shelf {

template <class Offer>
void Fill(Entity& self) {
    for (const auto& row : Offer::Rows().DataList()) self.AddChild<Offer>(row.Id);
}

template <class Offer>
std::vector<Ref<Offer>> Offers(const Entity& self) {
    std::vector<Ref<Offer>> offers = self.Children<Offer>();
    std::erase_if(offers, [](const Ref<Offer>& offer) { return !Offer::Rows().GetOrDefault(offer->configId); });
    return offers;
}

// None when that product is none of them.
template <class Offer>
Ref<Offer> Find(const Entity& self, const std::string& productId) {
    for (auto& offer : Offers<Offer>(self)) {
        if (IAPDataHelper::IsProduct(offer->DocData().IapDataId, productId)) return offer;
    }
    return nullptr;
}

}  // namespace Corvane::Shelf
