#include "start/purchases.h"

#include <algorithm>

#include "config/rows/store.h"
#include "config/tables.h"
#include "framework/entity/root.h"
#include "framework/events/publish.h"
#include "host/text/format.h"
#include "model/events/store_events.h"
#include "publisher/purchases/purchase_service.h"
#include "shell/assets.h"
#include "shell/game_stats.h"
#include "shell/rich_text.h"
#include "start/save.h"

namespace Corvane {

namespace {

using Brasklo::PurchaseService;

// Among the flags of the save stand the purchases whose goods it holds although the shop doesn't know yet: should the
// program end in that moment, the next start must not grant them again.
constexpr int firstReceipt = 1'000'000;

std::map<int, bool>& Flags() {
    return Root::Instance().Scene()->GetComponent<GameStatsComponent>()->boolDict;
}

void DropOldReceipts() {
    auto unfinished = PurchaseService::Unfinished();
    std::erase_if(Flags(), [&](const auto& flag) {
        return flag.first >= firstReceipt && std::ranges::count(unfinished, flag.first - firstReceipt) == 0;
    });
}

void Deliver(const Brasklo::PaidProduct& paid) {
    if (Flags().emplace(firstReceipt + paid.transaction, true).second) {
        Publish(*Root::Instance().Scene(), IAPPurchaseSuccessEvent{paid.productId, 1});
    }
    if (!SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance)) return;
    PurchaseService::Finish(paid.transaction);
    DropOldReceipts();
}

}  // namespace

void StartPurchases() {
    DropOldReceipts();
    std::vector<Brasklo::Product> products;
    for (const DocIAPData& row : Config().TbIAPData.DataList()) {
        products.push_back({.id = row.ProductId,
                            .price = Host::Format(TextFormat::dollarFormat, {row.Price}),
                            .picture = std::string(ResourcesComponentSystem::GetPath(row.IconStr)),
                            .isForGood = row.ProductType == ProductType::NonConsumable,
                            .dollars = row.Price});
    }
    PurchaseService::Open(std::move(products), Deliver);
}

}  // namespace Corvane
