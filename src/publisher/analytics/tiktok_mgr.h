#pragma once

#include "publisher/services/ad_mediation.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// Tells TikTok that its players have come, and what banners earn. Only on Android.
class TikTokIaaSdkMgr : public Singleton<TikTokIaaSdkMgr> {
public:
    static constexpr const char* TAG = "[TikTokIaaSdk]";

    void Init();
    void TrackMaxAdRevenue(const std::string& adUnitId, const AdInfo& info);

private:
    bool initRequested_ = false, isInitialized_ = false;
};

}  // namespace Brasklo
