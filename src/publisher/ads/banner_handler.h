#pragma once

#include "host/base/notice.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// The strip at the bottom of the screen, for games that leave room for one.
class BannerHandler : public Singleton<BannerHandler> {
public:
    static constexpr const char* TAG = "[AdsHandler]";

    Host::Notice<> OnBannerLoadEvent, OnBannerLoadFailEvent, OnBannerClickEvent;

    void Init();  // once the service is ready
    bool BannerInitialize() const { return isInitialized_; }
    bool IsBannerLoad() const { return isLoaded_; }
    bool IsSetBannerBG() const { return isBackgroundSet_; }

    void ShowBanner();
    void HideBanner();
    void DestroyBanner();
    float GetBannerHeigh();  // in units of the game's canvas, with a little air; 0 while unknown

private:
    void OnLoaded();

    bool isInitialized_ = false, isLoaded_ = false, isBackgroundSet_ = false, isWanted_ = false;
    float lastValidHeight_ = 0;
};

}  // namespace Brasklo
