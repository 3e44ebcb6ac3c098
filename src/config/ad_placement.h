#pragma once

#include <string>

namespace Corvane {

struct DocAdEventConfig;
struct DocDesignEventConfig;

// Where a film is asked for, and the event that tells of the reward: columns of `config/rows/ad.h`.
using AdPlacement = std::string DocAdEventConfig::*;
using AdEvent = std::string DocDesignEventConfig::*;

}  // namespace Corvane
