#pragma once

#include <array>
#include <optional>
#include <string>

#include "host/base/notice.h"
#include "host/scene/math.h"
#include "publisher/services/parameters.h"

namespace Brasklo {

enum class AdFormat { Interstitial, Rewarded, Banner };

struct AdInfo {
    double revenue = 0;  // US dollars
    std::string networkName, adUnitIdentifier, adFormat, placement, networkPlacement, revenuePrecision, creativeId;
};

struct AdError {
    int code = 0;
    std::string message;
};

// The service that finds an advertisement among many sellers and shows it. All its answers come on the main thread,
// after the call that asked for them, with the ad unit that they are about.
class AdMediation {
public:
    struct Callbacks {
        Host::Notice<const std::string&, const AdInfo&> loaded, displayed, clicked, hidden, receivedReward, revenuePaid;
        Host::Notice<const std::string&, const AdInfo&> expanded, collapsed;  // banners
        Host::Notice<const std::string&, const AdError&> loadFailed, displayFailed;
    };

    virtual ~AdMediation() = default;

    // Both before the start.
    virtual void SetHasUserConsent(bool hasConsent) = 0;
    virtual void SetDoNotSell(bool doNotSell) = 0;
    virtual void InitializeSdk() = 0;  // `initialized` tells when it is ready, once
    Host::Notice<> initialized;
    virtual std::optional<std::string> CountryCode() const = 0;  // "DE"; none while unknown

    Callbacks& On(AdFormat format) { return callbacks_[static_cast<int>(format)]; }
    // Of all formats; many want to know. The ids are for ending it.
    using RevenueIds = std::array<int, 3>;
    RevenueIds OnRevenuePaid(
        const std::function<void(AdFormat, const std::string& adUnitId, const AdInfo& info)>& handler) {
        RevenueIds ids;
        for (AdFormat format : {AdFormat::Interstitial, AdFormat::Rewarded, AdFormat::Banner}) {
            ids[static_cast<int>(format)] = On(format).revenuePaid.Add(
                [=](const std::string& adUnitId, const AdInfo& info) { handler(format, adUnitId, info); });
        }
        return ids;
    }
    void ForgetRevenuePaid(const RevenueIds& ids) {
        for (std::size_t format = 0; format < ids.size(); ++format) callbacks_[format].revenuePaid.Remove(ids[format]);
    }
    virtual void Load(AdFormat format, const std::string& unitId) = 0;  // one answer: loaded or loadFailed
    virtual bool IsReady(AdFormat format, const std::string& unitId) const = 0;
    // displayFailed, or displayed and later hidden.
    virtual void Show(AdFormat format, const std::string& unitId) = 0;

    // At the bottom of the screen, unseen until it is shown. It loads by itself.
    virtual void CreateBanner(const std::string& unitId) = 0;
    virtual void ShowBanner(const std::string& unitId) = 0;
    virtual void HideBanner(const std::string& unitId) = 0;
    virtual void DestroyBanner(const std::string& unitId) = 0;
    virtual void SetBannerBackgroundColor(const std::string& unitId, Host::Color color) = 0;
    // In the device's own units, of which ScreenDensity tells the pixels.
    virtual Host::Rect BannerLayout(const std::string& unitId) const = 0;
    virtual float AdaptiveBannerHeight(float width) const = 0;
    virtual float ScreenDensity() const = 0;

    virtual void ShowMediationDebugger() = 0;
    virtual void SetVerboseLogging(bool isVerbose) = 0;

    virtual void TrackEvent(const std::string& name, const Parameters& data) = 0;

private:
    std::array<Callbacks, 3> callbacks_;
};

}  // namespace Brasklo
