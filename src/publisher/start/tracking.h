#pragma once

#include <functional>

#include "publisher/tools/singleton.h"

namespace Brasklo {

enum class ATTState { NotInitialized, Requesting, Completed, Failed, Timeout };
const char* NameOf(ATTState state);

// Asks players of iOS whether the game may follow them into other programs. Nobody else is asked.
class Tracking : public Singleton<Tracking> {
public:
    static constexpr const char* TAG = "ATT_Tracking";

    // `completed` is called once, whatever comes of it.
    void TryRequestTrackingSafe(std::function<void()> completed);
    void ForceCompleteATT();  // the rest can't wait any longer
    ATTState CurrentATTState() const { return state_; }
    static bool IsAdvertisingTrackingAuthorized();

private:
    void RequestAfter(float seconds, const char* message);
    void Request();
    void Retry(const char* what, ATTState givenUp);
    void End(ATTState state);

    ATTState state_ = ATTState::NotInitialized;
    std::function<void()> completed_;
    int retryCount_ = 0;
    int request_ = 0;  // answers to an earlier one don't count
};

}  // namespace Brasklo
