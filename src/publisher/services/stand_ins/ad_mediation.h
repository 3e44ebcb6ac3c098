#pragma once

#include <set>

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
    void TrackEvent(const std::string& name, const Parameters& data) override;

private:
    AdInfo InfoOf(AdFormat format, const std::string& unitId) const;
    void Play(AdFormat format, const AdInfo& info);

    StandIn service_{"ads"};
    std::optional<std::string> country_;
    std::set<std::string> loaded_;  // ad units
    bool isShowing_ = false;
};

}  // namespace Brasklo
