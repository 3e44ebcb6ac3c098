#pragma once

#include <string>
#include <vector>

#include "publisher/purchases/purchase_service.h"

namespace Brasklo {

// What the shop knows of the player. It is written before the goods are handed out, so that none get lost, and twice:
// should one file be damaged, the other still tells.
struct Account {
    int lastTransaction = 0;
    std::vector<PaidProduct> unfinished;
    std::vector<std::string> owned;  // for good

    void Add(const std::string& productId) { unfinished.push_back({++lastTransaction, productId}); }
    bool Owns(const std::string& productId) const;

    static Account Read();  // empty if there is none, or none that can be read
    void Write() const;     // throws; then the old one is still there
};

}  // namespace Brasklo
