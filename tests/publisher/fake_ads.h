/*
 * Stands in for the ad service and takes its orders from the test: requests to load or show are
 * written down, and nothing is reported back until the test calls Loaded or Watch, or tells a
 * notice itself. What was recorded is open to the test through public fields.
 */
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "publisher/services/ad_mediation.h"

namespace Brasklo {

// A service that does what the test says, when it says so.
class FakeAds : public AdMediation {
public:
    void SetHasUserConsent(bool hasConsent) override { this->hasConsent = hasConsent; }
    void SetDoNotSell(bool) override {}
    void InitializeSdk() override {}
    std::optional<std::string> CountryCode() const override { return std::nullopt; }
    // Counts the request without answering it, so a test decides whether and when the load
    // succeeds.
    void Load(AdFormat format, const std::string&) override { ++loads[format]; }
    bool IsReady(AdFormat format, const std::string&) const override { return ready.contains(format); }
    // Uses the ad up: the format isn't ready again until the next Loaded. That it was displayed is
    // left for the test to tell.
    void Show(AdFormat format, const std::string&) override {
        ready.erase(format);
        shown.push_back(format);
    }
    void CreateBanner(const std::string& unit) override { banner = unit + " created"; }
    void ShowBanner(const std::string& unit) override { banner = unit + " shown"; }
    void HideBanner(const std::string& unit) override { banner = unit + " hidden"; }
    void DestroyBanner(const std::string&) override { banner.clear(); }
    void SetBannerBackgroundColor(const std::string&, Host::Color color) override { bannerColor = color; }
    Host::Rect BannerLayout(const std::string&) const override { return {0, 0, 100, bannerHeight}; }
    float AdaptiveBannerHeight(float) const override { return 60; }
    float ScreenDensity() const override { return 3; }
    void ShowMediationDebugger() override {}
    void SetVerboseLogging(bool) override {}
    void TrackEvent(const std::string&, const Parameters&) override {}

    // The ad is made ready before the notice goes out, so a listener that asks IsReady at once
    // gets the right answer.
    void Loaded(AdFormat format, double revenue = 0.01) {
        ready.insert(format);
        On(format).loaded.Tell("unit", {.revenue = revenue});
    }
    // Plays an ad to its end in order: displayed, reward, hidden. An interstitial gets no reward
    // notice.
    void Watch(AdFormat format) {
        On(format).displayed.Tell("unit", {});
        if (format == AdFormat::Rewarded) On(format).receivedReward.Tell("unit", {});
        On(format).hidden.Tell("unit", {});
    }

    bool hasConsent = false;
    std::map<AdFormat, int> loads;
    std::set<AdFormat> ready;
    std::vector<AdFormat> shown;
    // The last banner order with its unit, such as "strip shown"; empty before the first order and
    // after DestroyBanner.
    std::string banner;
    Host::Color bannerColor;
    // Zero until a test sets it, as for a banner that has no layout yet.
    float bannerHeight = 0;
};

}  // namespace Brasklo
