#pragma once

#include <span>

#include "config/rows/reward.h"

namespace Corvane {

struct RewardsEvent {
    std::span<const DocReward> dataList;  // valid only until the publication returns
};

}  // namespace Corvane
