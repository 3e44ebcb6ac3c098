/*
 * Creates the mediation service's banner, shows, hides or destroys it on request, and measures how
 * much canvas height the game must leave free for it. Init subscribes to the service's callbacks
 * before it creates the banner; from then on these callbacks drive the loaded flag, the notices to
 * the game and the analytics. The height calculation stands apart from them and asks the service
 * for the layout at each call.
 */
#include "publisher/ads/banner_handler.h"

#include <algorithm>
#include <cmath>

#include "host/scene/visuals.h"
#include "publisher/analytics/analytics_manager.h"
#include "publisher/analytics/tiktok_mgr.h"
#include "publisher/sdk_bundle.h"
#include "publisher/services/outside.h"

namespace Brasklo {

namespace {

constexpr float BANNER_SAFE_PADDING_CANVAS = 10;

AdMediation& Banners() {
    return *Outside::Instance().ads;
}

const std::string& UnitId() {
    return SDKBundle::SDKSettings().Phone().bannerAdUnitID;
}

bool IsLength(float value) {
    return std::isfinite(value) && value > 0;
}

Host::Vec2 DesignSize() {
    const SDKBundleSettings& settings = SDKBundle::SDKSettings();
    // A width or height that is zero, negative or not finite is replaced on its own, so
    // CanvasScale never divides by zero.
    return {IsLength(settings.canvasDesignWidth) ? settings.canvasDesignWidth : 750,
            IsLength(settings.canvasDesignHeight) ? settings.canvasDesignHeight : 1334};
}

// Pixels of one unit of a canvas that fits its design size to the screen.
float CanvasScale(Host::Vec2 screen) {
    float match = SDKBundle::SDKSettings().canvasMatchWidthOrHeight;
    match = std::isfinite(match) ? std::clamp(match, 0.f, 1.f) : 0;
    Host::Vec2 design = DesignSize();
    // Blends the two ratios as logarithms, which gives a geometric mean. With a 750x1334 design, a
    // 1500x1334 screen and a match of 0.5, the ratios 2 and 1 give about 1.41, not 1.5.
    return std::exp2(std::lerp(std::log2(screen.x / design.x), std::log2(screen.y / design.y), match));
}

}  // namespace

void BannerHandler::Init() {
    BKLog::Log(TAG, "InitializeBannerAds");
    auto& callbacks = Banners().On(AdFormat::Banner);
    callbacks.loaded.Add([this](const std::string&, const AdInfo&) { OnLoaded(); });
    callbacks.loadFailed.Add([this](const std::string&, const AdError& error) {
        isLoaded_ = false;
        OnBannerLoadFailEvent.Tell();
        BKLog::Log(TAG, Host::Format("OnBannerAdLoadFailedEvent:{0}_{1}", {error.message, error.code}));
    });
    callbacks.clicked.Add([this](const std::string&, const AdInfo&) {
        OnBannerClickEvent.Tell();
        BKLog::Log(TAG, "OnBannerAdClickedEvent");
    });
    callbacks.revenuePaid.Add([this](const std::string& unitId, const AdInfo& info) {
        TikTokIaaSdkMgr::Instance().TrackMaxAdRevenue(unitId, info);
        // Revenue goes to TikTok in either case, but the shown event needs an earlier ShowBanner.
        if (isWanted_) AnalyticsManager::Instance().TrackAdShown("Banner", "ad_Total_Banner_Showed");
    });
    Banners().CreateBanner(UnitId());
    isInitialized_ = true;
}

void BannerHandler::OnLoaded() {
    isLoaded_ = true;
    OnBannerLoadEvent.Tell();
    BKLog::Log(TAG, "OnBannerAdLoadedEvent");
    // The exchange returns the old flag, so the colour is set at the first load and later loads
    // leave here.
    if (std::exchange(isBackgroundSet_, true)) return;
    Banners().SetBannerBackgroundColor(UnitId(), SDKBundle::SDKSettings().bannerBGColor);
}

void BannerHandler::ShowBanner() {
    isWanted_ = true;
    Banners().ShowBanner(UnitId());
}

void BannerHandler::HideBanner() {
    if (isInitialized_) Banners().HideBanner(UnitId());
}

void BannerHandler::DestroyBanner() {
    if (isInitialized_) Banners().DestroyBanner(UnitId());
}

float BannerHandler::GetBannerHeigh() {
    Host::Vec2 screen = Host::Screen::Size();
    if (!(screen.x >= 1) || !(screen.y > 0)) {  // the window isn't there yet
        if (lastValidHeight_ > 0) return lastValidHeight_;
        screen = DesignSize();
    }
    float scale = CanvasScale(screen);
    float density = IsLength(Banners().ScreenDensity()) ? Banners().ScreenDensity() : 1;
    // Density turns the layout height into pixels and the scale turns pixels into canvas units:
    // density 2, height 50 and scale 2 give 50, stored as 60 with the padding.
    float height = density * Banners().BannerLayout(UnitId()).height / scale;
    // Without a usable layout the adaptive height for this screen width stands in.
    if (!IsLength(height)) height = density * Banners().AdaptiveBannerHeight(screen.x / density) / scale;
    if (IsLength(height)) lastValidHeight_ = height + BANNER_SAFE_PADDING_CANVAS;
    // If both measures fail, this is still the last good height.
    return lastValidHeight_;
}

}  // namespace Brasklo
