/*
 * Passes event names and parameters to the mediation service, or stores them until
 * OnMaxSdkInitialized flushes both stores and then reports the app opening. With tracking
 * disabled, an event is neither sent nor stored.
 */
#include "publisher/ads/max_event_tracker.h"

#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"

namespace Brasklo {

bool MaxEventTracker::IsEnabled() {
    return SDKBundle::SDKSettings().enableMaxEventTracking;
}

void MaxEventTracker::TrackEvent(const std::string& eventName, const Parameters& eventData) {
    if (!IsEnabled()) return;
    auto send = [=] { Outside::Instance().ads->TrackEvent(eventName, eventData); };
    if (isMaxInitialized_) {
        if (BKLog::Try(TAG, eventName + " failed: ", send)) BKLog::Log(TAG, "发送事件: " + eventName);
        return;
    }
    (eventData.empty() ? storedSimpleEvents_ : storedDataEvents_).Hold(send, "发送缓存事件: " + eventName);
    BKLog::Log(TAG, "Max 未初始化，缓存事件: " + eventName);
}

void MaxEventTracker::OnMaxSdkInitialized() {
    // Set before TrackAppOpen below, which would otherwise store its event after the stores were
    // emptied.
    isMaxInitialized_ = true;
    BKLog::Log(TAG, "Max SDK 已初始化，开始发送缓存事件");
    storedSimpleEvents_.Make(TAG, "event failed: ");
    storedDataEvents_.Make(TAG, "event failed: ");
    TrackAppOpen();
}

}  // namespace Brasklo
