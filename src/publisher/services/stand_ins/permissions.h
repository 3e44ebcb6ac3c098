#pragma once

#include "publisher/services/permissions.h"
#include "publisher/services/stand_ins/stand_in.h"

namespace Brasklo {

// No data leaves this device, so nobody is asked.
class ConsentStandIn : public ConsentService {
public:
    Status GetStatus() const override { return status_; }
    void Reset() override { status_ = Status::Unknown; }
    void Update(bool pretendsEurope, Answer answer) override;
    void LoadAndShowFormIfRequired(Answer answer) override;

private:
    StandIn service_{"consent"};
    Status status_ = Status::Unknown;
};

class AgeSignalsStandIn : public AgeSignalsService {
public:
    void CheckAgeSignals(std::function<void(AgeSignalsResult)> onSuccess,
                         std::function<void(AgeSignalsError)> onFailure) override;

private:
    StandIn service_{"age_signals"};
};

}  // namespace Brasklo
