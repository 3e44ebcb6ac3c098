#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Brasklo {

struct Product {
    std::string id;
    std::string price;       // as the player reads it
    std::string picture;     // path below content/
    bool isForGood = false;  // sold once
    double dollars = 0;
};

struct PaidProduct {
    int transaction;
    std::string productId;
};

// Sells products for real money. This platform has no shop: a window that calls itself a simulation stands in for one.
// What was paid for is delivered until somebody says that the goods are safe, also after the program was killed.
class PurchaseService {
public:
    // Delivers at once what an earlier run left unfinished.
    static void Open(std::vector<Product> products, std::function<void(const PaidProduct&)> deliver);

    // Asks the player. Whoever cancels, or can't pay, gets nothing and hears it from the window.
    static void Purchase(const std::string& productId);
    static bool IsAsking();

    static void Finish(int transaction);  // the goods are in the player's save
    static std::vector<int> Unfinished();
    static void Restore();  // for a new game: what was bought for good is delivered once more
};

}  // namespace Brasklo
