/*
 * Runs the purchase window and keeps a sale on disk until it is finished. Open must come first, as
 * it sets the goods and the handler that Purchase needs. A tap on the pay button leads through
 * Work to Pay, which writes the sale, closes the window and calls the handler. Finish strikes the
 * sale from the account; until then Open delivers it again.
 */
#include "publisher/purchases/purchase_service.h"

#include <algorithm>

#include "host/assets/assets.h"
#include "host/assets/template.h"
#include "host/base/log.h"
#include "host/scene/tween.h"
#include "host/ui/widgets.h"
#include "publisher/purchases/account.h"
#include "publisher/sdk_bundle.h"

namespace Brasklo {

namespace {

std::vector<Product> products;
std::function<void(const PaidProduct&)> deliver;
Host::Node window;

void ShowOnly(const char* group) {
    for (const char* name : {"EG_Offer", "EG_Working", "EG_Declined", "EG_Owned"}) {
        window.FindDeep(name).SetActive(std::string_view(name) == group);
    }
}

void OnTap(const char* button, std::function<void()> action) {
    window.FindDeep(button).GetInChildren<Host::Button>()->AddListener(std::move(action));
}

// What can't be written was not bought.
void Pay(const Product& product) {
    // With 7 as the last transaction this sale becomes 8, added at the end of unfinished, which is
    // why back() below is the one to deliver.
    Account account = Account::Read();
    account.Add(product.id);
    if (product.isForGood) account.owned.push_back(product.id);
    try {
        account.Write();
    } catch (const std::exception& failure) {
        Host::Log(Host::LogLevel::Error, std::string("not bought: ") + failure.what());
        return ShowOnly("EG_Declined");
    }
    window.Destroy();
    SDKBundle::TrackPurchaseEvent({product.id, std::to_string(account.lastTransaction), "USD", product.dollars},
                                  product.dollars, product.isForGood ? "for good" : "consumable", "store");
    deliver(account.unfinished.back());
}

void Work(std::function<void()> then) {
    constexpr float seconds = 0.8f;
    ShowOnly("EG_Working");
    // The empty step moves nothing; the tween only serves as a timer.
    Host::Tween::Start(window, seconds, [](float) {}).OnCompleted(std::move(then));
}

void Ask(const Product& product) {
    window = Host::Instantiate("publisher/purchase");
    window.FindDeep("E_Picture").Get<Host::Image>()->picture = Host::Assets::Load<Host::Picture>(product.picture);
    window.FindDeep("E_Price").Get<Host::Label>()->SetText(product.price);
    // The handlers keep copies of the product, since a later Open replaces the list that the
    // reference points into.
    OnTap("E_PayBtn", [product] { Work([product] { Pay(product); }); });
    OnTap("E_DeclineBtn", [] { Work([] { ShowOnly("EG_Declined"); }); });
    for (const char* button : {"E_CancelBtn", "E_DeclinedBtn", "E_OwnedBtn"}) OnTap(button, [] { window.Destroy(); });
}

}  // namespace

void PurchaseService::Open(std::vector<Product> sold, std::function<void(const PaidProduct&)> handOut) {
    products = std::move(sold);
    deliver = std::move(handOut);
    // The loop walks its own reading of the account, so a handler may call Finish on the spot:
    // that rewrites the file, not this list.
    for (const PaidProduct& paid : Account::Read().unfinished) Host::Guarded("purchase", [&] { deliver(paid); });
}

void PurchaseService::Purchase(const std::string& productId) {
    if (IsAsking()) return;
    auto product = std::ranges::find(products, productId, &Product::id);
    if (product == products.end() || !deliver) {
        return Host::Log(Host::LogLevel::Error, "not for sale: " + productId);
    }
    // Ask goes first, for ShowOnly looks for its groups in the window that Ask makes.
    Ask(*product);
    ShowOnly(Account::Read().Owns(productId) ? "EG_Owned" : "EG_Offer");
}

bool PurchaseService::IsAsking() {
    return static_cast<bool>(window);
}

void PurchaseService::Finish(int transaction) {
    Account account = Account::Read();
    // lastTransaction stays as it is, so a finished number is not given out again.
    std::erase_if(account.unfinished, [&](const PaidProduct& paid) { return paid.transaction == transaction; });
    account.Write();
}

std::vector<int> PurchaseService::Unfinished() {
    std::vector<int> transactions;
    for (const PaidProduct& paid : Account::Read().unfinished) transactions.push_back(paid.transaction);
    return transactions;
}

void PurchaseService::Restore() {
    Account account = Account::Read();
    if (account.owned.empty()) return;
    // This only queues: with the last transaction at 4 and two products owned, they wait as 5 and
    // 6 for the next Open.
    for (const std::string& product : account.owned) account.Add(product);
    account.Write();
}

}  // namespace Brasklo
