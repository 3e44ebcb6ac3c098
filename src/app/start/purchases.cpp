/*
 * Offers the rows of TbIAPData as products and grants what was paid for, once for each
 * transaction. A delivery publishes the purchase, notes its transaction number in the receipts,
 * saves the game and only then finishes the transaction with the service. A number in the receipts
 * therefore stands for goods already granted. Receipts are dropped when the service no longer
 * lists their transaction as unfinished, at the start and after a completed delivery.
 */
#include "app/start/purchases.h"

#include <algorithm>

#include "app/shell/assets.h"
#include "app/shell/rich_text.h"
#include "app/start/save.h"
#include "config/tables.h"
#include "framework/entity/root.h"
#include "framework/events/publish.h"
#include "host/text/format.h"
#include "model/events/store_events.h"
#include "publisher/purchases/purchase_service.h"

namespace Corvane {

namespace {

using Brasklo::PurchaseService;

PurchaseReceipts& Receipts(EntityScene& scene) {
    if (auto receipts = scene.GetComponent<PurchaseReceipts>()) return *receipts;
    auto receipts = scene.AddComponent<PurchaseReceipts>();
    SaveIOComponentSystem::AddEntity(*SaveIOComponent::Instance, receipts);
    return *receipts;
}

void DropOldReceipts(EntityScene& scene) {
    auto receipts = scene.GetComponent<PurchaseReceipts>();
    if (!receipts) return;
    auto unfinished = PurchaseService::Unfinished();
    // With receipts 7 and 9 and only 9 still unfinished, 7 goes and 9 stays to block a second
    // grant.
    std::erase_if(receipts->transactions, [&](int paid) { return std::ranges::count(unfinished, paid) == 0; });
    if (receipts->transactions.empty()) SaveIOComponentSystem::RemoveEntity(*SaveIOComponent::Instance, *receipts);
}

void Deliver(const Brasklo::PaidProduct& paid) {
    EntityScene& scene = *Root::Instance().Scene();
    auto& granted = Receipts(scene).transactions;
    // A transaction delivered again skips the grant but still goes through the save and Finish
    // below.
    if (std::ranges::count(granted, paid.transaction) == 0) {
        Publish(scene, IAPPurchaseSuccessEvent{paid.productId});
        granted.push_back(paid.transaction);
    }
    // Finishing before the receipt is written could lose the goods, so a failed save leaves the
    // transaction unfinished.
    if (!SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance)) return;
    PurchaseService::Finish(paid.transaction);
    DropOldReceipts(scene);
}

}  // namespace

void StartPurchases() {
    DropOldReceipts(*Root::Instance().Scene());
    std::vector<Brasklo::Product> products;
    for (const DocIAPData& row : Config().TbIAPData.DataList()) {
        products.push_back({.id = row.ProductId,
                            .price = Host::Format(TextFormat::dollarFormat, {row.Price}),
                            .picture = std::string(AssetManagementHelper::PathOf(row.IconStr)),
                            .count = row.RewardNum,
                            .isForGood = row.ProductType == ProductType::NonConsumable});
    }
    PurchaseService::Open(std::move(products), Deliver);
}

}  // namespace Corvane
