#pragma once

#include "host/base/notice.h"
#include "publisher/tools/co_delegator.h"

namespace Brasklo {

enum class ATTState { NotInitialized, Requesting, Completed, Failed, Timeout };
const char* NameOf(ATTState state);

// Asks players of iOS whether the game may follow them into other programs. Nobody else is asked.
class Tracking : public Singleton<Tracking> {
public:
    static constexpr const char* TAG = "ATT_Tracking";

    Host::Notice<> callBackEvent{"[ATT_Tracking] ATT回调执行异常"};  // once for each request, whatever comes of it

    void TryRequestTrackingSafe();
    void TryRequestTracking() { TryRequestTrackingSafe(); }
    void ForceCompleteATT();  // the rest can't wait any longer
    void ResetATTState();
    ATTState CurrentATTState() const { return state_; }

    static bool IsAdvertisingTrackingAuthorized();
    static bool TryIsAdvertisingTracking() { return IsAdvertisingTrackingAuthorized(); }
    static bool isTrackingAllow() { return IsAdvertisingTrackingAuthorized(); }

private:
    void Start(const char* name, Host::Task<> (Tracking::*routine)(FrameRoutine));
    Host::Task<> DelayedATTRequest(FrameRoutine routine);
    Host::Task<> RetryATTRequest(FrameRoutine routine);
    Host::Task<> MonitorATTResponse(FrameRoutine routine);
    void RequestAuthorizationAppTrackingTransparencyWithRetry();
    void HandleATTFailure();
    void HandleATTTimeout();
    void RetryOrEnd(const char* retrying, ATTState givenUp, const char* givingUp);
    void End(ATTState state);
    void InvokeCallback() const;

    ATTState state_ = ATTState::NotInitialized;
    FrameRoutine attCoroutine_;
    int retryCount_ = 0;
    int request_ = 0;  // answers to an earlier one don't count
};

}  // namespace Brasklo
