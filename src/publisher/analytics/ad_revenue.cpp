/*
 * Accepts LivingDays from 0 to 31, both included, and refuses negative counts.
 */
#include "publisher/analytics/ad_revenue.h"

#include "publisher/time/sdk_time.h"

namespace Brasklo {

bool IsWithinRevenueLifetime() {
    int days = BKSDKTime::Instance().LivingDays();
    return days >= 0 && days <= kLastRevenueDay;
}

}  // namespace Brasklo
