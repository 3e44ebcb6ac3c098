#pragma once

#include "ui/kit/buttons.h"

namespace Corvane {

// The button shows what the product costs, and a tap opens the device's shop; `then` runs right after that. What the
// player gets comes by IAPPurchaseSuccessEvent.
void SellsProduct(ESRealCurrencyBtn& self, int iapDataId, std::function<void()> then = {});

}  // namespace Corvane
