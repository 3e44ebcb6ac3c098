/*
 * Puts the store price of a product on a button and, on a tap, plays the sound, starts the
 * purchase and then calls what follows, if given.
 */
#include "ui/kit/products.h"

#include "features/store/iap_data.h"
#include "publisher/purchases/purchase_service.h"

namespace Corvane {

void SellsProduct(ESRealCurrencyBtn& self, int iapDataId, std::function<void()> then) {
    SetText(self, IAPDataHelper::GetPrice(iapDataId));
    OnClick(self, self, [iapDataId, then](ESRealCurrencyBtn&) {
        PlayUpgradeSound();
        Brasklo::PurchaseService::Purchase(IAPDataHelper::GetProductId(iapDataId));
        if (then) then();
    });
}

}  // namespace Corvane
