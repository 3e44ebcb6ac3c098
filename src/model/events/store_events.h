#pragma once

#include <string>

#include "framework/entity/ref.h"
#include "host/scene/node.h"

namespace Corvane {

struct AdTicketStoreItem;
struct DailyGemRewardComponent;
struct GemStoreItem;
struct OtherPackItem;
struct PiggyBankComponent;
struct RemoveAdStoreItem;
struct VehicleSpeedUpComponent;

struct AdTicketStoreItemBuyEvent {
    Ref<AdTicketStoreItem> data;
    int count = 0;  // granted by the purchase
};
struct DailyGemRewardReappearFinishEvent {
    Ref<DailyGemRewardComponent> data;
};
struct DailyGemRewardReappearStartEvent {
    Ref<DailyGemRewardComponent> data;
};
struct DoubleRevenueBuyEvent {};
struct GemStoreItemBuyEvent {
    Ref<GemStoreItem> data;
    int count = 0;  // granted by the purchase
};
struct GemStoreItemCooldownTimerEvent {
    Ref<GemStoreItem> data;
};
struct HelicopterBuyEvent {};
// The player has paid for a product. Only the delivery of purchases publishes it; the same product may come again.
struct IAPPurchaseSuccessEvent {
    std::string id;
    int count = 1;
};
struct InGameStoreChangeEvent {};
struct InGameStoreFeatureActivateEvent {};
struct OtherPackItemBuyEvent {
    Ref<OtherPackItem> data;
};
struct PiggyBankActive {
    Ref<PiggyBankComponent> data;
};
struct PiggyBankAddStar {
    Ref<PiggyBankComponent> data;
    Host::Node transform;  // where the star sets out
};
struct PiggyBankClearStar {
    Ref<PiggyBankComponent> data;
};
struct RemoveAdStoreItemBuyEvent {
    Ref<RemoveAdStoreItem> data;
    int gemCount = 0;  // granted by the purchase
    int adTicketCount = 0;
};
struct VehicleSpeedUpActionStartEvent {
    Ref<VehicleSpeedUpComponent> data;
};
struct VehicleSpeedUpActionStopEvent {
    Ref<VehicleSpeedUpComponent> data;
};
struct VehicleSpeedUpBuyEvent {};
struct VehicleSpeedUpChangeEvent {
    Ref<VehicleSpeedUpComponent> data;
};
struct VehicleSpeedUpReappearFinishEvent {
    Ref<VehicleSpeedUpComponent> data;
};

}  // namespace Corvane
