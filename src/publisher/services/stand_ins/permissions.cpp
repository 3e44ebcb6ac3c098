#include "publisher/services/stand_ins/permissions.h"

namespace Brasklo {

namespace {

std::optional<std::string> ErrorOf(bool succeeded) {
    return succeeded ? std::nullopt : std::optional<std::string>("no answer");
}

}  // namespace

void ConsentStandIn::Update(const Request& request, Answer answer) {
    service_.Ask("Update", {}, [=, this, inEurope = request.debugsAsInEurope](bool succeeded) {
        if (succeeded) status_ = inEurope ? Status::Required : Status::NotRequired;
        answer(ErrorOf(succeeded));
    });
}

void ConsentStandIn::LoadAndShowFormIfRequired(Answer answer) {
    service_.Ask("ShowForm", {}, [=, this](bool succeeded) {
        if (succeeded) status_ = Status::Obtained;
        answer(ErrorOf(succeeded));
    });
}

void TrackingPermissionStandIn::Request(std::function<void(Status)> answer) {
    service_.Ask("Request", {}, [=, this](bool succeeded) {
        if (succeeded) status_ = Status::Authorized;
        answer(status_);
    });
}

void AgeSignalsStandIn::CheckAgeSignals(std::function<void(AgeSignalsResult)> onSuccess,
                                        std::function<void(AgeSignalsError)> onFailure) {
    service_.Ask("CheckAgeSignals", {}, [=](bool succeeded) {
        succeeded ? onSuccess({}) : onFailure({-3, "no answer"});
    });
}

}  // namespace Brasklo
