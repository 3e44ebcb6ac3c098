/*
 * Fills the parts that cards of counted goods share: the number, its doubled form, the picture and
 * the price. Derived cards call ShowCount and ShowProduct from their own Refresh and set the
 * sold-out group themselves.
 */
#include "screens/store/count_card.h"

#include "config/rows/store.h"
#include "features/store/iap_data.h"
#include "shell/assets.h"
#include "ui/kit/products.h"

namespace Corvane {

// Either the plain count is shown, or the old count beside the doubled one. All the texts are
// written either way, so none is stale when the mode changes.
void CountCard::ShowCount(int count, bool isDouble) {
    SetActive(E_CountTextRichTextPanel, !isDouble);
    SetActive(E_DiscountTextRichTextPanel, isDouble);
    SetActive(E_DiscountOriginTextRichTextPanel, isDouble);
    SetActive(E_DoubleImage, isDouble);
    E_CountTextRichTextPanel->SetText(std::to_string(count));
    E_DiscountOriginTextRichTextPanel->SetText(std::to_string(count));
    // Doubled in 64 bits: 1500000000 becomes 3000000000, which a 32-bit int can't hold.
    E_DiscountTextRichTextPanel->SetText(std::to_string(std::int64_t{2} * count));
}

void CountCard::ShowProduct(int iapDataId) {
    const std::string& picture = IAPDataHelper::GetIAPData(iapDataId)->IconStr;
    E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(picture);
    SellsProduct(esRealCurrencyBtn, iapDataId);
}

}  // namespace Corvane
