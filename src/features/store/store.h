#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

struct InGameStoreComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct RemoveAdStoreComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct RemoveAdStoreItem : Entity {
    int configId = 0;
    bool hasBuy = false;
    void Saved(SavedMembers& members) { members(*this, configId, hasBuy); }
};

struct GemStoreComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct GemStoreItem : Entity {
    int configId = 0;
    int buyCount = 0;
    int dayBuyCount = 0;
    std::int64_t buyTime = 0;
    void Saved(SavedMembers& members) { members(*this, configId, buyCount, dayBuyCount, buyTime); }
};

struct AdTicketStoreComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct AdTicketStoreItem : Entity {
    int configId = 0;
    int buyCount = 0;
    int dayBuyCount = 0;
    void Saved(SavedMembers& members) { members(*this, configId, buyCount, dayBuyCount); }
};

struct DailyGemRewardComponent : Entity {
    bool hasGet = false;
    void Saved(SavedMembers& members) { members(*this, hasGet); }
};

struct VehicleSpeedUpComponent : Entity {
    int configId = 0;
    bool hasBuy = false;
    bool hasOnceAction = false;
    void Saved(SavedMembers& members) { members(*this, configId, hasBuy, hasOnceAction); }
};

struct OtherPackComponent : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};

struct OtherPackItem : Entity {
    int configId = 0;
    bool hasBuy = false;
    void Saved(SavedMembers& members) { members(*this, configId, hasBuy); }
};

struct DoubleRevenueComponent : Entity {
    int configId = 0;
    bool hasBuy = false;
    void Saved(SavedMembers& members) { members(*this, configId, hasBuy); }
};

struct HelicopterComponent : Entity {
    int configId = 0;
    bool hasBuy = false;
    void Saved(SavedMembers& members) { members(*this, configId, hasBuy); }
};

}  // namespace Corvane
