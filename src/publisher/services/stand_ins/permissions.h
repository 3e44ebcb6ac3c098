/*
 * Declares local replacements for the consent, mobile ads, tracking and age services. Each owns a
 * StandIn whose name is both its label in the log and the key under which its mood is set.
 * Statuses live in memory, start out undecided and change when a request succeeds.
 */
#pragma once

#include "publisher/services/permissions.h"
#include "publisher/services/stand_ins/stand_in.h"

namespace Brasklo {

// No data leaves this device, so nobody is asked.
class ConsentStandIn : public ConsentService {
public:
    Status GetStatus() const override { return status_; }
    void Reset() override { status_ = Status::Unknown; }
    void Update(const Request& request, Answer answer) override;
    void LoadAndShowFormIfRequired(Answer answer) override;
    // Doesn't depend on the status, so it holds before Update and after Reset, too.
    bool AllowsTracking() const override { return true; }

private:
    StandIn service_{"consent"};
    Status status_ = Status::Unknown;
};

class MobileAdsStandIn : public MobileAds {
public:
    void Initialize() override { service_.Note("Initialize"); }
    // Neither switch is logged or can fail, unlike Initialize, which throws while mobile_ads is
    // set to fail.
    void SetiOSAppPauseOnBackground(bool) override {}
    void SetRaiseAdEventsOnMainThread(bool) override {}

private:
    StandIn service_{"mobile_ads"};
};

class TrackingPermissionStandIn : public TrackingPermission {
public:
    std::string SystemVersion() const override { return "17.0"; }
    Status GetStatus() const override { return status_; }
    void Request(std::function<void(Status)> answer) override;

private:
    StandIn service_{"tracking"};
    Status status_ = Status::NotDetermined;
};

class AgeSignalsStandIn : public AgeSignalsService {
public:
    // Does nothing in any mood, so creation succeeds even when age_signals is set to fail; the
    // failure shows in CheckAgeSignals.
    void Create() override {}
    void CheckAgeSignals(std::function<void(std::shared_ptr<const AgeSignalsAnswer>)> onSuccess,
                         std::function<void(std::shared_ptr<const AgeSignalsRefusal>)> onFailure) override;

private:
    StandIn service_{"age_signals"};
};

}  // namespace Brasklo
