/*
 * Declares a mediator that needs no network. Requests pass through service_, which notes them and
 * decides whether those with an answer succeed; the rest of the state tells which units can be
 * shown.
 */
#pragma once

#include <set>

#include "host/scene/scene.h"
#include "publisher/services/ad_mediation.h"
#include "publisher/services/stand_ins/stand_in.h"

namespace Brasklo {

// Sells the films of this program to itself.
class AdMediationStandIn : public AdMediation {
public:
    void SetHasUserConsent(bool hasConsent) override;
    void SetDoNotSell(bool doNotSell) override;
    void InitializeSdk() override;
    std::optional<std::string> CountryCode() const override { return country_; }

    void Load(AdFormat format, const std::string& unitId) override;
    bool IsReady(AdFormat format, const std::string& unitId) const override;
    void Show(AdFormat format, const std::string& unitId) override;
    void CreateBanner(const std::string& unitId) override;
    void ShowBanner(const std::string& unitId) override;
    void HideBanner(const std::string& unitId) override;
    void DestroyBanner(const std::string& unitId) override;
    void SetBannerBackgroundColor(const std::string& unitId, Host::Color color) override;
    Host::Rect BannerLayout(const std::string& unitId) const override;
    float AdaptiveBannerHeight(float width) const override;
    float ScreenDensity() const override;

    void ShowMediationDebugger() override { service_.Note("ShowMediationDebugger"); }
    void SetVerboseLogging(bool) override {}
    void TrackEvent(const std::string& name, const Parameters& data) override;

private:
    AdInfo InfoOf(AdFormat format, const std::string& unitId) const;
    void Play(AdFormat format, const std::string& unitId);

    StandIn service_{"ads"};
    // None until InitializeSdk succeeds, and afterwards too if the device's language names no
    // country.
    std::optional<std::string> country_;
    // Load adds a unit and Show removes it. A banner's unit lands here as well, but ShowBanner
    // doesn't look at it.
    std::set<std::string> loaded_;  // ad units
    // One flag for all units, up from an accepted Show until its film ends or the call fails.
    bool isShowing_ = false;
    Host::Node banner_;
};

}  // namespace Brasklo
