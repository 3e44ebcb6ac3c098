/*
 * Answers requests for consent, tracking and age signals without a real service behind them. Each
 * request goes through StandIn::Ask, which logs it and calls back later with a success flag set by
 * the service's mood. The callback changes the kept status only on success and then answers the
 * caller.
 */
#include "publisher/services/stand_ins/permissions.h"

namespace Brasklo {

namespace {

std::optional<std::string> ErrorOf(bool succeeded) {
    return succeeded ? std::nullopt : std::optional<std::string>("no answer");
}

struct UnknownAge : AgeSignalsAnswer {
    std::optional<int> UserStatus() const override { return {}; }
    std::optional<int> AgeLower() const override { return {}; }
    std::optional<int> AgeUpper() const override { return {}; }
    std::optional<std::string> InstallId() const override { return {}; }
    std::optional<std::int64_t> MostRecentApprovalDate() const override { return {}; }
};

// The class name and the code fit what AgeSignalsMgr looks for: the name makes it read the code,
// and -3 lies in the range it reports as retryable.
struct NoAnswer : AgeSignalsRefusal {
    std::string Message() const override { return "no answer"; }
    std::string ClassName() const override { return "AgeSignalsException"; }
    int ErrorCode() const override { return -3; }
};

}  // namespace

void ConsentStandIn::Update(const Request& request, Answer answer) {
    // The callback holds this, so the object has to outlive the wait. The flag is copied out
    // because the request is only a reference.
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
        // A failure is no refusal: the status stays as it was, and the caller is given that one.
        if (succeeded) status_ = Status::Authorized;
        answer(status_);
    });
}

void AgeSignalsStandIn::CheckAgeSignals(std::function<void(std::shared_ptr<const AgeSignalsAnswer>)> onSuccess,
                                        std::function<void(std::shared_ptr<const AgeSignalsRefusal>)> onFailure) {
    service_.Ask("CheckAgeSignals", {}, [=](bool succeeded) {
        succeeded ? onSuccess(std::make_shared<UnknownAge>()) : onFailure(std::make_shared<NoAnswer>());
    });
}

}  // namespace Brasklo
