/*
 * Looks up by id what is sold for real money; price and product id need an id that has a row, the
 * other two functions don't.
 */
#include "features/store/iap_data.h"

#include "config/rows/store.h"
#include "config/tables.h"

namespace Corvane::IAPDataHelper {

const DocIAPData* GetIAPData(int iapDataId) {
    return Config().TbIAPData.GetOrDefault(iapDataId);
}

float GetPrice(int iapDataId) {
    return Config().TbIAPData.Get(iapDataId).Price;
}

const std::string& GetProductId(int iapDataId) {
    return Config().TbIAPData.Get(iapDataId).ProductId;
}

bool IsProduct(int iapDataId, const std::string& productId) {
    const DocIAPData* data = GetIAPData(iapDataId);
    // An id without a row matches no product.
    return data && data->ProductId == productId;
}

}  // namespace Corvane::IAPDataHelper
