#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "host/base/notice.h"
#include "publisher/services/permissions.h"
#include "publisher/tools/co_delegator.h"

namespace Brasklo {

enum class VerificationStatus {
    Verified,
    Supervised,
    SupervisedApprovalPending,
    SupervisedApprovalDenied,
    Unknown,
    Declared
};

// What the shop tells of the player's age; each part may be missing.
struct AgeSignalsResult {
    std::optional<int> userStatus;  // a VerificationStatus, or a later one
    std::optional<int> ageLower, ageUpper;
    std::optional<std::string> installId;
    std::optional<std::int64_t> mostRecentApprovalDate;  // of a parent; milliseconds since 1970
    std::int64_t timestamp = 0;                          // of the answer; milliseconds since 1970

    std::optional<VerificationStatus> GetVerificationStatus() const;
    bool Is(VerificationStatus status) const { return GetVerificationStatus() == status; }
    bool HasSharedStatus() const { return userStatus.has_value(); }
    bool HasAgeBounds() const { return ageLower || ageUpper; }
    bool IsVerifiedAdult() const { return Is(VerificationStatus::Verified); }
    bool IsSupervised() const { return Is(VerificationStatus::Supervised) || RequiresParentalApproval(); }
    bool RequiresParentalApproval() const {
        return Is(VerificationStatus::SupervisedApprovalPending) || Is(VerificationStatus::SupervisedApprovalDenied);
    }
    bool IsDeclared() const { return Is(VerificationStatus::Declared); }
    bool IsUnknown() const { return Is(VerificationStatus::Unknown); }

    std::string GetAgeRangeDescription() const;  // "13-15"
    std::string StatusName() const;
    std::string Text() const;
};

struct AgeSignalsError {
    static constexpr int SDK_VERSION_OUTDATED = -10;

    int errorCode = 0;
    std::string errorMessage;

    bool IsSdkVersionOutdated() const { return errorCode == SDK_VERSION_OUTDATED; }
    std::string Text() const;
};

// Asks the shop how old the player is, so that children get no personal advertisements.
class AgeSignalsMgr : public Singleton<AgeSignalsMgr> {
public:
    static constexpr const char* TAG = "AgeSignalsMgr";

    // A request ends in one of the first two, and then always in the others. No result is passed before there was one.
    Host::Notice<const AgeSignalsResult&> OnAgeSignalsSuccessEvent;
    Host::Notice<const AgeSignalsError&> OnAgeSignalsErrorEvent;
    Host::Notice<const std::optional<AgeSignalsResult>&> OnAgeSignalsComplete;
    Host::Notice<> AgeSignalsCallBackEvent;

    void Init();
    void RequestAgeSignals();
    // A request that is left behind when it takes longer; for BKCoDelegator.
    Host::Task<> RequestAgeSignalsCoroutine(FrameRoutine routine, float timeoutSeconds);
    void ForceComplete();  // the rest can't wait any longer
    void ClearCache();

    bool ShouldRestrictAds() const;
    const std::optional<AgeSignalsResult>& CurrentResult() const { return currentResult_; }
    const std::optional<AgeSignalsError>& LastError() const { return lastError_; }
    bool IsInitialized() const { return isInitialized_; }
    bool IsRequesting() const { return state_ == State::Requesting; }
    bool IsCompleted() const { return state_ == State::Completed; }
    bool HasSuccessfulFetch() const { return currentResult_.has_value(); }
    bool LastFetchFailed() const { return lastFetchFailed_; }

private:
    enum class State { Idle, Requesting, Completed };

    void Submit();
    void ProcessSuccess(const AgeSignalsAnswer& answer);
    void ProcessFailure(const AgeSignalsRefusal& refusal);
    void HandleRequestError(const AgeSignalsError& error);
    void Fail(const AgeSignalsError& error, const char* reason);
    void TellEnd();

    bool isInitialized_ = false, lastFetchFailed_ = false;
    State state_ = State::Idle;
    std::optional<AgeSignalsResult> currentResult_;
    std::optional<AgeSignalsError> lastError_;
    int activeRequestSeq_ = 0;  // answers to an earlier request don't count
};

}  // namespace Brasklo
