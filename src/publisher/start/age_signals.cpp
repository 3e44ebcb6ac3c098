/*
 * Asks the platform's age service about the player and keeps the last good result, from which
 * ShouldRestrictAds decides. Init must succeed before a request is accepted, and one request runs
 * at a time. Submit numbers each request, and its answer comes back through the main thread to
 * ProcessSuccess or ProcessFailure, unless the number is outdated by then. Errors of any origin
 * end in Fail, which keeps an earlier result. Success, error and timeout all finish with TellEnd,
 * so listeners learn of the end either way.
 */
#include "publisher/start/age_signals.h"

#include <chrono>
#include <exception>

#include "host/base/clock.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"
#include "publisher/tools/main_thread_dispatcher.h"

namespace Brasklo {

namespace {

// Codes made here lie at -100 and below, apart from the service's codes from -8 to -1 that count
// as retryable.
constexpr int REQUEST_FAILED = -100, SUCCESS_CALLBACK_FAILED = -101, FAILURE_CALLBACK_FAILED = -102;
constexpr int RESULT_UNREADABLE = -103, TIMEOUT_ERROR_CODE = -200, FIRST_RETRYABLE = -8;

template <class Number>
std::string OrNull(const std::optional<Number>& value) {
    return value ? std::to_string(*value) : "null";
}

// Rounds down to the day, not towards zero, so the time of day is never negative: -1 gives
// 23:59:59.999 on the day before the epoch. The four fixed zeros fill the milliseconds up to seven
// decimals.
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

// The names must keep the order of the enum's values. The index isn't checked here; callers pass
// what GetVerificationStatus has already limited to Declared, the last name.
const char* NameOf(VerificationStatus status) {
    static constexpr const char* names[] = {
        "Verified", "Supervised", "SupervisedApprovalPending", "SupervisedApprovalDenied", "Unknown", "Declared"};
    return names[static_cast<int>(status)];
}

AgeSignalsResult ReadResult(const AgeSignalsAnswer& answer) {
    constexpr const char* TAG = AgeSignalsMgr::TAG;
    AgeSignalsResult result;
    // One part that can't be read doesn't take the others away.
    auto read = [&]<class Part>(const char* name, std::optional<Part> (AgeSignalsAnswer::*part)() const) {
        std::optional<Part> value;
        try {
            value = (answer.*part)();
        } catch (const std::exception& failure) {
            // The part stays empty after a failure, just as if the service had not known it; only
            // this warning tells the two apart.
            BKLog::LogW(TAG, Host::Format("Failed to get {0}: {1}", {name, failure.what()}));
        }
        return value;
    };
    result.userStatus = read("userStatus", &AgeSignalsAnswer::UserStatus);
    BKLog::Log(TAG, "userStatus: " + OrNull(result.userStatus));
    result.ageLower = read("ageLower", &AgeSignalsAnswer::AgeLower);
    BKLog::Log(TAG, "ageLower: " + OrNull(result.ageLower));
    result.ageUpper = read("ageUpper", &AgeSignalsAnswer::AgeUpper);
    BKLog::Log(TAG, "ageUpper: " + OrNull(result.ageUpper));
    result.installId = read("installId", &AgeSignalsAnswer::InstallId);
    // This id is logged in developer mode only, unlike the other parts.
    if (SDKBundle::IsEnableDevMode()) BKLog::Log(TAG, "installId: " + result.installId.value_or("null"));
    result.mostRecentApprovalDate = read("mostRecentApprovalDate", &AgeSignalsAnswer::MostRecentApprovalDate);
    BKLog::Log(TAG, "mostRecentApprovalDate: " +
                        (result.mostRecentApprovalDate ? DateText(*result.mostRecentApprovalDate) : "null"));
    result.timestamp = Host::GetClock().UtcTicks() / 10'000;
    return result;
}

}  // namespace

std::optional<VerificationStatus> AgeSignalsResult::GetVerificationStatus() const {
    // The range is checked before the cast, so a number this enum doesn't know gives no status.
    // The raw number remains in userStatus.
    if (!userStatus || *userStatus < 0 || *userStatus > static_cast<int>(VerificationStatus::Declared)) {
        return std::nullopt;
    }
    return static_cast<VerificationStatus>(*userStatus);
}

std::string AgeSignalsResult::GetAgeRangeDescription() const {
    auto status = GetVerificationStatus();
    // Comes before the bounds, so a verified player is 18+ whatever they say. An empty status
    // compares unequal, which makes a separate check needless.
    if (status == VerificationStatus::Verified) return "18+ (Verified)";
    // Bounds of 13 and 15 give "13-15", a lower one of 16 alone gives "16+", and an upper one of
    // 12 alone gives "0-12". Without bounds the status has to do.
    if (ageLower && ageUpper) return Host::Format("{0}-{1}", {*ageLower, *ageUpper});
    if (ageLower) return Host::Format("{0}+", {*ageLower});
    if (ageUpper) return Host::Format("0-{0}", {*ageUpper});
    return status ? NameOf(*status) : "N/A";
}

std::string AgeSignalsResult::StatusName() const {
    auto status = GetVerificationStatus();
    // An unknown status such as 9 appears as "9", a missing one as "null".
    return status ? NameOf(*status) : OrNull(userStatus);
}

std::string AgeSignalsResult::Text() const {
    return Host::Format("AgeSignalsResult[Status={0}, Age={1}-{2}]",
                        {StatusName(), OrNull(ageLower), OrNull(ageUpper)});
}

std::string AgeSignalsError::Text() const {
    return Host::Format("AgeSignalsError[Code={0}, Message={1}]", {errorCode, errorMessage});
}

void AgeSignalsMgr::Init() {
    if (isInitialized_) return BKLog::LogW(TAG, "AgeSignalsMgr already initialized");
    BKLog::Log(TAG, "Initializing AgeSignalsMgr...");
    // The flag is set only if creation succeeded, so Init can be called again after a failure.
    // Until then requests are refused.
    isInitialized_ = BKLog::Try(TAG, "Failed to initialize AgeSignalsMgr: ", [] {
        Outside::Instance().ageSignals->Create();
        BKLog::Log(TAG, "Android AgeSignalsManager initialized");
    });
    if (isInitialized_) BKLog::Log(TAG, "AgeSignalsMgr initialized successfully");
}

Host::Task<> AgeSignalsMgr::RequestAgeSignalsCoroutine(FrameRoutine routine, float timeoutSeconds) {
    constexpr float step = 0.5f;
    RequestAgeSignals();
    // Counts steps, not measured time, so the wait is rounded up: a timeout of 1.2 seconds allows
    // three steps, or 1.5 seconds. If a request was already running, this waits for that one. If
    // none could be started, the loop ends at once.
    for (float elapsed = 0; IsRequesting() && elapsed < timeoutSeconds; elapsed += step) {
        co_await routine.Seconds(step);
    }
    // An answer that came during the last step still counts.
    if (!IsRequesting()) co_return;
    BKLog::LogW(TAG, "Age signals request timed out");
    ForceComplete();
}

void AgeSignalsMgr::RequestAgeSignals() {
    if (!isInitialized_) return BKLog::LogE(TAG, "AgeSignalsMgr not initialized");
    if (IsRequesting()) return BKLog::LogW(TAG, "Age signals request already in progress");
    BKLog::Log(TAG, "Requesting age signals...");
    // Set before submitting, so that an error or an answer arriving during the call ends this
    // state and isn't overwritten by it.
    state_ = State::Requesting;
    try {
        Submit();
    } catch (const std::exception& failure) {
        BKLog::LogE(TAG, std::string("Failed to request age signals: ") + failure.what());
        HandleRequestError({REQUEST_FAILED, std::string("Request failed: ") + failure.what()});
    }
}

void AgeSignalsMgr::Submit() {
    // The callbacks keep this number. If request 4 times out, ForceComplete raises the counter to
    // 5; a late answer still carries 4 and is dropped, and the next request gets 6.
    int seq = ++activeRequestSeq_;
    // Runs the code for the answer of this request; what goes wrong there is an answer, too.
    auto handle = [=, this](const char* name, int errorCode, const std::function<void()>& code) {
        if (seq != activeRequestSeq_) {
            return BKLog::LogW(
                TAG, Host::Format("Ignoring outdated {0} callback (seq {1} vs {2})", {name, seq, activeRequestSeq_}));
        }
        try {
            code();
        } catch (const std::exception& failure) {
            BKLog::LogE(TAG, Host::Format("Error in {0} callback: {1}", {name, failure.what()}));
            std::string what = errorCode == SUCCESS_CALLBACK_FAILED ? "Success" : "Failure";
            HandleRequestError({errorCode, what + " callback error: " + failure.what()});
        }
    };
    using Answer = std::shared_ptr<const AgeSignalsAnswer>;
    using Refusal = std::shared_ptr<const AgeSignalsRefusal>;
    std::function<void(Answer)> onSuccess = [=, this](const Answer& answer) {
        handle("success", SUCCESS_CALLBACK_FAILED, [&] { ProcessSuccess(*Host::Need(answer)); });
    };
    std::function<void(Refusal)> onFailure = [=, this](const Refusal& refusal) {
        handle("failure", FAILURE_CALLBACK_FAILED, [&] { ProcessFailure(*Host::Need(refusal)); });
    };
    // Both callbacks are passed through OnMainThread because state, result and counter are changed
    // without a lock.
    Outside::Instance().ageSignals->CheckAgeSignals(OnMainThread(onSuccess), OnMainThread(onFailure));
    BKLog::Log(TAG, "Failure listener added - Age signals request submitted");
}

void AgeSignalsMgr::ProcessSuccess(const AgeSignalsAnswer& answer) {
    BKLog::Log(TAG, "Processing success result...");
    AgeSignalsResult result;
    try {
        result = ReadResult(answer);
    } catch (const std::exception& failure) {
        BKLog::LogE(TAG, std::string("Error processing success result: ") + failure.what());
        // Parts that fail singly are handled within ReadResult; this catches what still escapes it
        // and ends the request as an error, leaving the earlier result in place.
        return HandleRequestError({RESULT_UNREADABLE, std::string("Result parsing error: ") + failure.what()});
    }
    currentResult_ = result;
    // State and result are complete before anyone is told, so a listener sees the new result and
    // may start another request. An older lastError_ stays; lastFetchFailed_ tells how the last
    // fetch went.
    state_ = State::Completed;
    lastFetchFailed_ = false;
    BKLog::Log(TAG, "Age signals result: " + result.Text());
    OnAgeSignalsSuccessEvent.Tell(result);
    TellEnd();
}

void AgeSignalsMgr::ProcessFailure(const AgeSignalsRefusal& refusal) {
    // These values stand for whatever can't be read below. If the message fails, both remain; if
    // only the code fails, the message is kept with -100.
    AgeSignalsError error{REQUEST_FAILED, "Unknown error"};
    BKLog::Try(TAG, "Error parsing exception: ", [&] {
        error.errorMessage = refusal.Message();
        BKLog::Log(TAG, "Exception message: " + error.errorMessage);
        std::string name = refusal.ClassName();
        BKLog::Log(TAG, "Exception class: " + name);
        // Only this kind of exception is asked for a code; others keep -100. A part of the name is
        // enough, so a package name in front doesn't matter.
        if (name.find("AgeSignalsException") == name.npos) return;
        BKLog::Try(TAG, "Failed to get error code: ", [&] {
            error.errorCode = refusal.ErrorCode();
            BKLog::Log(TAG, Host::Format("Extracted error code: {0}", {error.errorCode}));
        });
    });
    HandleRequestError(error);
}

void AgeSignalsMgr::HandleRequestError(const AgeSignalsError& error) {
    BKLog::LogE(TAG, "Age signals error: " + error.Text());
    if (error.IsSdkVersionOutdated()) {
        BKLog::LogE(TAG, "SDK version is outdated, please upgrade age-signals dependency");
    }
    // Affects the log only: -3 gets the hint, while -100 and -200 don't. No new request is made
    // here, and the current one ends like any other.
    if (error.errorCode >= FIRST_RETRYABLE && error.errorCode < 0) {
        BKLog::LogW(TAG, Host::Format("Error {0} is retryable, consider implementing retry logic", {error.errorCode}));
    }
    Fail(error, "error");
}

void AgeSignalsMgr::ForceComplete() {
    if (!IsRequesting()) return;
    BKLog::Log(TAG, "Force completing request (timeout)");
    // Raised before listeners are told, so the late answer is already outdated by then and can't
    // end a newer request.
    ++activeRequestSeq_;
    Fail({TIMEOUT_ERROR_CODE, "Age signals request timed out"}, "timeout");
}

// It doesn't take away what an earlier request has found.
void AgeSignalsMgr::Fail(const AgeSignalsError& error, const char* reason) {
    lastError_ = error;
    state_ = State::Completed;
    // Listeners can still receive a result after a failure, namely an earlier one; this flag is
    // what tells them that it isn't new.
    lastFetchFailed_ = true;
    if (currentResult_) BKLog::Log(TAG, std::string("Keeping previous successful result after ") + reason);
    OnAgeSignalsErrorEvent.Tell(error);
    TellEnd();
}

// Runs after the success or error event, once the state is settled. The result passed on is empty
// only if no request has succeeded since the start or the last ClearCache.
void AgeSignalsMgr::TellEnd() {
    OnAgeSignalsComplete.Tell(currentResult_);
    AgeSignalsCallBackEvent.Tell();
}

void AgeSignalsMgr::ClearCache() {
    // A running request isn't stopped: state and counter stay, and its answer fills the cache
    // again.
    currentResult_.reset();
    lastError_.reset();
    lastFetchFailed_ = false;
    BKLog::Log(TAG, "Cache cleared");
}

bool AgeSignalsMgr::ShouldRestrictAds() const {
    constexpr int oldEnough = 13;
    // Without any result ads aren't restricted, and after a failed request the earlier result
    // still decides.
    if (!currentResult_) return false;
    // Supervised players are restricted at any age. Declared ones are only if their upper bound is
    // known and below 13: a range of 0 to 12 is restricted, one of 13 to 15 isn't.
    return currentResult_->IsSupervised() ||
           (currentResult_->IsDeclared() && currentResult_->ageUpper && *currentResult_->ageUpper < oldEnough);
}

}  // namespace Brasklo
