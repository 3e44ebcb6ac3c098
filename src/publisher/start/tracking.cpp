#include "publisher/start/tracking.h"

#include <utility>

#include "host/base/log.h"
#include "host/text/format.h"
#include "publisher/services/outside.h"
#include "publisher/tools/main_thread_dispatcher.h"
#include "publisher/tools/platform.h"
#include "publisher/tools/versions.h"
#include "publisher/tools/waiting.h"

namespace Brasklo {

namespace {

using Status = TrackingPermission::Status;

constexpr const char* kFirstVersionThatAsks = "14.5";
constexpr int MAX_RETRY_COUNT = 3;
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

void Tracking::TryRequestTrackingSafe(std::function<void()> completed) {
    if (state_ == ATTState::Requesting) return NoteTracking(Host::LogLevel::Warning, "ATT请求正在进行中，忽略重复请求");
    completed_ = std::move(completed);
    if (!IsIOS()) {
        NoteTracking(Host::LogLevel::Info, "非iOS平台，跳过ATT请求");
        return End(ATTState::Completed);
    }
    const TrackingPermission& permission = *Outside::Instance().tracking;
    bool asks = CompareVersions(permission.SystemVersion(), kFirstVersionThatAsks) >= 0;
    if (!asks || permission.GetStatus() != Status::NotDetermined) return End(ATTState::Completed);
    state_ = ATTState::Requesting;
    RequestAfter(REQUEST_DELAY, "开始执行ATT请求");
}

void Tracking::RequestAfter(float seconds, const char* message) {
    After(seconds, [=, this, request = request_] {
        if (request != request_) return;
        NoteTracking(Host::LogLevel::Info, message);
        Request();
    });
}

void Tracking::Request() {
    std::function<void(Status)> answer = [this, request = request_](Status status) {
        if (request != request_) return;
        if (status != Status::NotDetermined) return End(ATTState::Completed);
        NoteTracking(Host::LogLevel::Error, "ATT请求失败");
        Retry("准备重试ATT请求", ATTState::Failed);
    };
    After(ATT_TIMEOUT, [this, request = request_] {
        if (request != request_) return;
        NoteTracking(Host::LogLevel::Warning, "ATT请求超时");
        Retry("超时后准备重试ATT请求", ATTState::Timeout);
    });
    try {
        Outside::Instance().tracking->Request(OnMainThread(answer));
    } catch (const std::exception&) {
        answer(Status::NotDetermined);
    }
}

void Tracking::Retry(const char* what, ATTState givenUp) {
    ++request_;
    if (++retryCount_ >= MAX_RETRY_COUNT) {
        NoteTracking(Host::LogLevel::Error, givenUp == ATTState::Failed ? "ATT请求重试次数已达上限，标记为失败"
                                                                        : "ATT请求超时重试次数已达上限，标记为超时");
        return End(givenUp);
    }
    NoteTracking(Host::LogLevel::Info, Host::Format("{0} ({1}/{2})", {what, retryCount_, MAX_RETRY_COUNT}));
    RequestAfter(RETRY_DELAY, "开始重试ATT请求");
}

void Tracking::ForceCompleteATT() {
    if (state_ != ATTState::Requesting) return;
    NoteTracking(Host::LogLevel::Warning, "强制完成ATT流程");
    End(ATTState::Completed);
}

void Tracking::End(ATTState state) {
    state_ = state;
    retryCount_ = 0;
    ++request_;
    NoteTracking(Host::LogLevel::Info, "调用ATT完成回调");
    if (auto completed = std::exchange(completed_, nullptr)) Host::Guarded("[ATT_Tracking] ATT回调执行异常", completed);
}

}  // namespace Brasklo
