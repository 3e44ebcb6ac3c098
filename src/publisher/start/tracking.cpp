/*
 * Puts the iOS tracking question through a chain of coroutines: a short delay, the request with a
 * timer beside it, and a pause before each retry. An answer, a timeout or a forced end leads to a
 * retry or to End, which tells callBackEvent. request_ numbers the attempts, so that an answer to
 * an older one is dropped, and attCoroutine_ holds the routine to stop.
 */
#include "publisher/start/tracking.h"

#include <exception>
#include <functional>

#include "host/base/log.h"
#include "host/text/format.h"
#include "publisher/services/outside.h"
#include "publisher/tools/main_thread_dispatcher.h"
#include "publisher/tools/platform.h"
#include "publisher/tools/versions.h"

namespace Brasklo {

namespace {

using Status = TrackingPermission::Status;

constexpr const char* kFirstVersionThatAsks = "14.5";
constexpr int MAX_RETRY_COUNT = 3;
// If no answer ever comes, the question takes about 0.5 + 30 + 2 + 30 + 2 + 30 = 94.5 seconds,
// unless ForceCompleteATT ends it earlier.
constexpr float REQUEST_DELAY = 0.5f, RETRY_DELAY = 2, ATT_TIMEOUT = 30;  // seconds

void NoteTracking(Host::LogLevel level, const std::string& message) {
    Host::Log(level, Host::Format("[{0}] {1}", {Tracking::TAG, message}));
}

}  // namespace

const char* NameOf(ATTState state) {
    static constexpr const char* names[] = {"NotInitialized", "Requesting", "Completed", "Failed", "Timeout"};
    return names[static_cast<int>(state)];
}

bool Tracking::IsAdvertisingTrackingAuthorized() {
    return IsIOS() && Outside::Instance().tracking->GetStatus() == Status::Authorized;
}

void Tracking::TryRequestTrackingSafe() {
    if (state_ == ATTState::Requesting) return NoteTracking(Host::LogLevel::Warning, "ATT请求正在进行中，忽略重复请求");
    if (!IsIOS()) {
        NoteTracking(Host::LogLevel::Info, "非iOS平台，跳过ATT请求");
        return End(ATTState::Completed);
    }
    const TrackingPermission& permission = *Outside::Instance().tracking;
    bool asks = CompareVersions(permission.SystemVersion(), kFirstVersionThatAsks) >= 0;
    // A player who has already decided isn't asked again; a refusal also counts as Completed.
    if (!asks || permission.GetStatus() != Status::NotDetermined) return End(ATTState::Completed);
    state_ = ATTState::Requesting;
    Start("DelayedATTRequest", &Tracking::DelayedATTRequest);
}

void Tracking::Start(const char* name, Host::Task<> (Tracking::*routine)(FrameRoutine)) {
    // Only the routine started last can be stopped through attCoroutine_, so a routine starts its
    // successor as its last act.
    attCoroutine_ = BKCoDelegator::Instance().Coroutine(
        name, [=, this](const FrameRoutine& started) { return (this->*routine)(started); });
}

// The question is only seen once the game itself is.
Host::Task<> Tracking::DelayedATTRequest(FrameRoutine routine) {
    co_await routine.Frame();
    co_await routine.Seconds(REQUEST_DELAY);
    NoteTracking(Host::LogLevel::Info, "开始执行ATT请求");
    RequestAuthorizationAppTrackingTransparencyWithRetry();
}

Host::Task<> Tracking::RetryATTRequest(FrameRoutine routine) {
    co_await routine.Seconds(RETRY_DELAY);
    NoteTracking(Host::LogLevel::Info, "开始重试ATT请求");
    RequestAuthorizationAppTrackingTransparencyWithRetry();
}

Host::Task<> Tracking::MonitorATTResponse(FrameRoutine routine) {
    co_await routine.Seconds(ATT_TIMEOUT);
    HandleATTTimeout();
}

void Tracking::RequestAuthorizationAppTrackingTransparencyWithRetry() {
    std::function<void(Status)> answer = [this, request = ++request_](Status status) {
        if (request != request_) return;
        BKCoDelegator::Instance().StopCoroutineEx(attCoroutine_);
        // NotDetermined after a request means that no decision came, so it is tried again; a
        // refusal is an answer and ends the matter.
        status == Status::NotDetermined ? HandleATTFailure() : End(ATTState::Completed);
    };
    // The timer starts before the request, because an answer given at once, or the one made up in
    // the catch, stops attCoroutine_, which has to be this timer by then.
    Start("MonitorATTResponse", &Tracking::MonitorATTResponse);
    try {
        Outside::Instance().tracking->Request(OnMainThread(answer));
    } catch (const std::exception&) {
        answer(Status::NotDetermined);
    }
}

void Tracking::HandleATTFailure() {
    NoteTracking(Host::LogLevel::Error, "ATT请求失败");
    RetryOrEnd("准备重试ATT请求", ATTState::Failed, "ATT请求重试次数已达上限，标记为失败");
}

void Tracking::HandleATTTimeout() {
    NoteTracking(Host::LogLevel::Warning, "ATT请求超时");
    RetryOrEnd("超时后准备重试ATT请求", ATTState::Timeout, "ATT请求超时重试次数已达上限，标记为超时");
}

void Tracking::RetryOrEnd(const char* retrying, ATTState givenUp, const char* givingUp) {
    ++request_;
    // Failures and timeouts share the count. The first two give 1 and 2 and are retried, the third
    // gives 3 and ends, so the question is put three times at most.
    if (++retryCount_ >= MAX_RETRY_COUNT) {
        NoteTracking(Host::LogLevel::Error, givingUp);
        return End(givenUp);
    }
    NoteTracking(Host::LogLevel::Info, Host::Format("{0} ({1}/{2})", {retrying, retryCount_, MAX_RETRY_COUNT}));
    Start("RetryATTRequest", &Tracking::RetryATTRequest);
}

void Tracking::ForceCompleteATT() {
    if (state_ != ATTState::Requesting) return;
    NoteTracking(Host::LogLevel::Warning, "强制完成ATT流程");
    // Stopped first, so that neither the timer nor a waiting retry goes on after the end.
    BKCoDelegator::Instance().StopCoroutineEx(attCoroutine_);
    End(ATTState::Completed);
}

// Drops a running request as End does, but tells nobody.
void Tracking::ResetATTState() {
    NoteTracking(Host::LogLevel::Info, "重置ATT状态");
    BKCoDelegator::Instance().StopCoroutineEx(attCoroutine_);
    state_ = ATTState::NotInitialized;
    retryCount_ = 0;
    ++request_;
}

// State, count and number are settled before the telling, so a listener sees the final state and
// may ask anew.
void Tracking::End(ATTState state) {
    state_ = state;
    retryCount_ = 0;
    ++request_;
    InvokeCallback();
}

void Tracking::InvokeCallback() const {
    NoteTracking(Host::LogLevel::Info, "调用ATT完成回调");
    callBackEvent.Tell();
}

}  // namespace Brasklo
