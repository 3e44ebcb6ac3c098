#include "ui/kit/products.h"

#include "features/store/iap_data.h"
#include "publisher/purchases/purchase_service.h"

namespace Corvane {

void SellsProduct(ESRealCurrencyBtn& self, int iapDataId) {
    SetText(self, IAPDataHelper::GetPrice(iapDataId));
    OnClick(self, self, [iapDataId](ESRealCurrencyBtn&) {
        PlayUpgradeSound();
        Brasklo::PurchaseService::Purchase(IAPDataHelper::GetProductId(iapDataId));
    });
}

}  // namespace Corvane
