#include "publisher/start/age_signals.h"

#include <utility>

#include "publisher/services/outside.h"
#include "publisher/tools/log.h"
#include "publisher/tools/main_thread_dispatcher.h"
#include "publisher/tools/waiting.h"

namespace Brasklo {

namespace {

constexpr int TIMEOUT_ERROR_CODE = -200, SDK_VERSION_OUTDATED = -10;

}  // namespace

std::optional<VerificationStatus> AgeSignalsResult::GetVerificationStatus() const {
    if (!userStatus || *userStatus < 0 || *userStatus > static_cast<int>(VerificationStatus::Declared)) {
        return std::nullopt;
    }
    return static_cast<VerificationStatus>(*userStatus);
}

std::string AgeSignalsResult::GetAgeRangeDescription() const {
    static constexpr const char* names[] = {
        "Verified", "Supervised", "SupervisedApprovalPending", "SupervisedApprovalDenied", "Unknown", "Declared"};
    auto status = GetVerificationStatus();
    if (status == VerificationStatus::Verified) return "18+ (Verified)";
    if (ageLower && ageUpper) return Host::Format("{0}-{1}", {*ageLower, *ageUpper});
    if (ageLower) return Host::Format("{0}+", {*ageLower});
    if (ageUpper) return Host::Format("0-{0}", {*ageUpper});
    return status ? names[static_cast<int>(*status)] : "N/A";
}

void AgeSignalsMgr::RequestAgeSignals(float timeoutSeconds, std::function<void()> completed) {
    completed_ = std::move(completed);
    int seq = ++requestSeq_;
    std::function<void(AgeSignalsResult)> onSuccess = [=, this](const AgeSignalsResult& result) {
        if (seq != requestSeq_) return BKLog::LogW(TAG, "Ignoring outdated success callback");
        currentResult_ = result;
        End();
    };
    std::function<void(AgeSignalsError)> onFailure = [=, this](const AgeSignalsError& error) {
        if (seq == requestSeq_) End(error);
    };
    After(timeoutSeconds, [=] { onFailure({TIMEOUT_ERROR_CODE, "Age signals request timed out"}); });
    try {
        Outside::Instance().ageSignals->CheckAgeSignals(OnMainThread(onSuccess), OnMainThread(onFailure));
    } catch (const std::exception& failure) {
        onFailure({-100, std::string("Request failed: ") + failure.what()});
    }
}

// An error doesn't take away what an earlier request has found.
void AgeSignalsMgr::End(const AgeSignalsError& error) {
    ++requestSeq_;
    if (error.errorCode != 0) {
        BKLog::LogW(TAG, Host::Format("Age signals error: AgeSignalsError[Code={0}, Message={1}]",
                                      {error.errorCode, error.errorMessage}));
    }
    if (error.errorCode == SDK_VERSION_OUTDATED) {
        BKLog::LogE(TAG, "SDK version is outdated, please upgrade age-signals dependency");
    }
    if (auto completed = std::exchange(completed_, nullptr)) completed();
}

bool AgeSignalsMgr::ShouldRestrictAds() const {
    constexpr int adultEnough = 13;
    auto status = currentResult_ ? currentResult_->GetVerificationStatus() : std::nullopt;
    if (!status) return false;
    switch (*status) {
        case VerificationStatus::Supervised:
        case VerificationStatus::SupervisedApprovalPending:
        case VerificationStatus::SupervisedApprovalDenied:
            return true;
        case VerificationStatus::Declared:
            return currentResult_->ageUpper && *currentResult_->ageUpper < adultEnough;
        default:
            return false;
    }
}

}  // namespace Brasklo
