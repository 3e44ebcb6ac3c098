#pragma once

#include <functional>

#include "publisher/tools/preferences.h"

namespace Brasklo {

// Reports about earnings end when the player has had the game this long.
constexpr int kLastRevenueDay = 31;
bool IsWithinRevenueLifetime();

// Adds to what a preference keeps of earlier films. When that reaches the threshold it is reported and begins anew; a
// report that didn't work is tried with the next film.
template <class Report>
void CollectRevenue(const char* preference, double revenue, float threshold, const Report& report) {
    float total = Preferences::GetFloat(preference) + static_cast<float>(revenue);
    Preferences::SetFloat(preference, total >= threshold && report(total) ? 0 : total);
}

}  // namespace Brasklo
