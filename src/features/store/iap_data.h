#pragma once

#include <string>

namespace Corvane {

struct DocIAPData;

// What is sold for real money.
namespace IAPDataHelper {

const DocIAPData* GetIAPData(int iapDataId);  // none for what isn't

// These throw for what isn't.
float GetPrice(int iapDataId);
const std::string& GetProductId(int iapDataId);

// Whether that is what the player has bought.
bool IsProduct(int iapDataId, const std::string& productId);

}  // namespace IAPDataHelper

}  // namespace Corvane
