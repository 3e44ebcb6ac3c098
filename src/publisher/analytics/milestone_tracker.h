#pragma once

#include <string_view>

namespace Brasklo {

// Tells each service once when a player of the first days has played so many minutes or passed so many levels.
struct BKMilestoneTracker {
    static constexpr const char* TAG = "[BKMilestone]";

    static void OnActiveMinutes(int totalActiveMinutes);
    static void OnLevelPass(int level);
    static void FlushPending(std::string_view channel);  // "AF", "FB", "FIREBASE" or "GA", once it takes events
};

}  // namespace Brasklo
