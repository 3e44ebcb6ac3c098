#pragma once

#include <string>
#include <vector>

#include "framework/events/event_table.h"
#include "framework/time/timer_table.h"

namespace Corvane {

// One line for each handler that stands where event_order.txt does not have it, with what to add there. Handlers may be
// absent.
std::vector<std::string> FaultsOf(const EventTable& events);

// The same for timer_handlers.txt.
std::vector<std::string> FaultsOf(const TimerTable& timers);

// The lines below that title in feature_order.txt.
std::vector<std::string> FeatureOrder(const std::string& title);

}  // namespace Corvane
