#pragma once

#include <span>

#include "config/rows/reward.h"

namespace Corvane {

struct AdTicketRefreshEvent {
    int newData = 0;
};
struct CoinRefreshEvent {
    int newData = 0;
};
struct GemRefreshEvent {
    int newData = 0;
};
struct MoneyRefreshEvent {
    double newData = 0;
};
struct RewardsEvent {
    std::span<const DocReward> dataList;  // valid only until the publication returns
};

}  // namespace Corvane
