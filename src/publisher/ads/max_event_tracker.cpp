#include "publisher/ads/max_event_tracker.h"

#include "publisher/services/outside.h"

namespace Brasklo {

namespace {

void Send(const std::string& eventName, const Parameters& eventData) {
    Outside::Instance().ads->TrackEvent(eventName, eventData);
    BKLog::Log(MaxEventTracker::TAG, "发送事件: " + eventName);
}

}  // namespace

void MaxEventTracker::TrackEvent(const std::string& eventName, const Parameters& eventData) {
    auto send = [=] { Send(eventName, eventData); };
    if (isMaxInitialized_) {
        BKLog::Try(TAG, eventName + " failed: ", send);
    } else {
        (eventData.empty() ? storedSimpleEvents_ : storedDataEvents_).Hold(send);
        BKLog::Log(TAG, "Max 未初始化，缓存事件: " + eventName);
    }
}

void MaxEventTracker::OnMaxSdkInitialized() {
    isMaxInitialized_ = true;
    storedSimpleEvents_.Make(TAG, "event failed: ");
    storedDataEvents_.Make(TAG, "event failed: ");
    TrackEvent("app_open");
}

}  // namespace Brasklo
