#pragma once

#include "publisher/analytics/pending_events.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// Lifetime value: tells once, and surely, when a new player's films have earned 5 cents, 10 cents and so on.
class BKLtvTracker : public Singleton<BKLtvTracker> {
public:
    static constexpr const char* TAG = "[BKLtv]";

    BKLtvTracker();
    bool Init();
    void FlushPending();

private:
    static float IncreaseLtv(double revenue);  // gives the new total
    void CheckTiers(double totalLtv);
    PendingEvents pending_;
};

}  // namespace Brasklo
