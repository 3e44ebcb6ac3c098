#include "publisher/start/age_signals.h"

#include <chrono>
#include <utility>

#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/tools/log.h"
#include "publisher/tools/main_thread_dispatcher.h"
#include "publisher/tools/waiting.h"

namespace Brasklo {

namespace {

constexpr int REQUEST_FAILED = -100, SDK_VERSION_OUTDATED = -10, FIRST_RETRYABLE = -8;

template <class Number>
std::string OrNull(const std::optional<Number>& value) {
    return value ? std::to_string(*value) : "null";
}

std::string DateText(std::int64_t milliseconds) {
    using namespace std::chrono;
    sys_time<std::chrono::milliseconds> moment{std::chrono::milliseconds(milliseconds)};
    auto day = floor<days>(moment);
    year_month_day date = day;
    hh_mm_ss time(moment - day);
    return Host::Format(
        "{0:D4}-{1:D2}-{2:D2}T{3:D2}:{4:D2}:{5:D2}.{6:D3}0000Z",
        {static_cast<int>(date.year()), static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()),
         time.hours().count(), time.minutes().count(), time.seconds().count(), time.subseconds().count()});
}

const char* NameOf(VerificationStatus status) {
    static constexpr const char* names[] = {
        "Verified", "Supervised", "SupervisedApprovalPending", "SupervisedApprovalDenied", "Unknown", "Declared"};
    return names[static_cast<int>(status)];
}

}  // namespace

std::optional<VerificationStatus> AgeSignalsResult::GetVerificationStatus() const {
    if (!userStatus || *userStatus < 0 || *userStatus > static_cast<int>(VerificationStatus::Declared)) {
        return std::nullopt;
    }
    return static_cast<VerificationStatus>(*userStatus);
}

std::string AgeSignalsResult::GetAgeRangeDescription() const {
    auto status = GetVerificationStatus();
    if (status == VerificationStatus::Verified) return "18+ (Verified)";
    if (ageLower && ageUpper) return Host::Format("{0}-{1}", {*ageLower, *ageUpper});
    if (ageLower) return Host::Format("{0}+", {*ageLower});
    if (ageUpper) return Host::Format("0-{0}", {*ageUpper});
    return status ? NameOf(*status) : "N/A";
}

std::string AgeSignalsResult::StatusName() const {
    auto status = GetVerificationStatus();
    return status ? NameOf(*status) : OrNull(userStatus);
}

std::string AgeSignalsResult::Text() const {
    return Host::Format("AgeSignalsResult[Status={0}, Age={1}-{2}]",
                        {StatusName(), OrNull(ageLower), OrNull(ageUpper)});
}

void AgeSignalsMgr::RequestAgeSignals(float timeoutSeconds, std::function<void()> completed) {
    if (completed_) return BKLog::LogW(TAG, "Age signals request already in progress");
    BKLog::Log(TAG, "Requesting age signals...");
    completed_ = std::move(completed);
    int seq = ++requestSeq_;
    auto isOutdated = [=, this](const char* callback) {
        if (seq == requestSeq_) return false;
        BKLog::LogW(TAG, Host::Format("Ignoring outdated {0} callback (seq {1} vs {2})", {callback, seq, requestSeq_}));
        return true;
    };
    std::function<void(AgeSignalsResult)> onSuccess = [=, this](const AgeSignalsResult& result) {
        if (!isOutdated("success")) ProcessSuccess(result);
    };
    std::function<void(AgeSignalsError)> onFailure = [=, this](const AgeSignalsError& error) {
        if (!isOutdated("failure")) HandleRequestError(error);
    };
    After(timeoutSeconds, [=, this] {
        if (seq == requestSeq_) ForceComplete();
    });
    try {
        Outside::Instance().ageSignals->CheckAgeSignals(OnMainThread(onSuccess), OnMainThread(onFailure));
    } catch (const std::exception& failure) {
        BKLog::LogE(TAG, std::string("Failed to request age signals: ") + failure.what());
        HandleRequestError({REQUEST_FAILED, std::string("Request failed: ") + failure.what()});
    }
}

void AgeSignalsMgr::ForceComplete() {
    if (!completed_) return;
    BKLog::LogW(TAG, "Age signals request timed out");
    if (currentResult_) BKLog::Log(TAG, "Keeping previous successful result after timeout");
    End();
}

void AgeSignalsMgr::ProcessSuccess(const AgeSignalsResult& result) {
    BKLog::Log(TAG, "Processing success result...");
    BKLog::Log(TAG, "userStatus: " + OrNull(result.userStatus));
    BKLog::Log(TAG, "ageLower: " + OrNull(result.ageLower));
    BKLog::Log(TAG, "ageUpper: " + OrNull(result.ageUpper));
    if (SDKBundle::IsEnableDevMode()) BKLog::Log(TAG, "installId: " + result.installId);
    BKLog::Log(TAG, "mostRecentApprovalDate: " +
                        (result.mostRecentApprovalDate ? DateText(*result.mostRecentApprovalDate) : "null"));
    currentResult_ = result;
    BKLog::Log(TAG, "Age signals result: " + result.Text());
    End();
}

// An error doesn't take away what an earlier request has found.
void AgeSignalsMgr::HandleRequestError(const AgeSignalsError& error) {
    if (currentResult_) BKLog::Log(TAG, "Keeping previous successful result after error");
    BKLog::LogE(TAG, Host::Format("Age signals error: AgeSignalsError[Code={0}, Message={1}]",
                                  {error.errorCode, error.errorMessage}));
    if (error.errorCode == SDK_VERSION_OUTDATED) {
        BKLog::LogE(TAG, "SDK version is outdated, please upgrade age-signals dependency");
    }
    if (error.errorCode >= FIRST_RETRYABLE && error.errorCode < 0) {
        BKLog::LogW(TAG, Host::Format("Error {0} is retryable, consider implementing retry logic", {error.errorCode}));
    }
    End();
}

void AgeSignalsMgr::End() {
    ++requestSeq_;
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
