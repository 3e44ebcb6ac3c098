#pragma once

namespace Corvane {

// Opens the shop, which may deliver what an earlier run of the game paid for.
void StartPurchases();

}  // namespace Corvane
