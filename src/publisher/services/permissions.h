#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace Brasklo {

// Asks players whether their data may be used, where the law wants it.
class ConsentService {
public:
    enum class Status { Unknown, NotRequired, Required, Obtained };
    using Answer = std::function<void(const std::optional<std::string>& error)>;

    virtual ~ConsentService() = default;
    virtual Status GetStatus() const = 0;
    virtual void Reset() = 0;
    struct Request {
        bool tagForUnderAgeOfConsent = false;
        bool debugsAsInEurope = false;
        std::vector<std::string> testDeviceHashedIds = {};  // only these obey the line above
    };
    virtual void Update(const Request& request, Answer answer) = 0;
    virtual void LoadAndShowFormIfRequired(Answer answer) = 0;  // answered once the form is gone
    virtual bool AllowsTracking() const = 0;                    // what the player chose in it; true if nobody asked
};

// The seller of advertisements whose client brings the consent form.
class MobileAds {
public:
    virtual ~MobileAds() = default;
    virtual void Initialize() = 0;
    virtual void SetiOSAppPauseOnBackground(bool pauses) = 0;
    virtual void SetRaiseAdEventsOnMainThread(bool onMainThread) = 0;
};

// iOS asks players itself whether the game may follow them into other programs.
class TrackingPermission {
public:
    enum class Status { NotDetermined, Restricted, Denied, Authorized };

    virtual ~TrackingPermission() = default;
    virtual std::string SystemVersion() const = 0;
    virtual Status GetStatus() const = 0;
    // Answers on any thread; still NotDetermined when the question couldn't be shown.
    virtual void Request(std::function<void(Status)> answer) = 0;
};

enum class VerificationStatus {
    Verified,
    Supervised,
    SupervisedApprovalPending,
    SupervisedApprovalDenied,
    Unknown,
    Declared
};

// What the shop tells of the player's age; each part may be missing.
struct AgeSignalsResult {
    std::optional<int> userStatus;  // a VerificationStatus, or a later one
    std::optional<int> ageLower, ageUpper;
    std::string installId;
    std::optional<std::int64_t> mostRecentApprovalDate;  // of a parent; milliseconds since 1970

    std::optional<VerificationStatus> GetVerificationStatus() const;
    std::string GetAgeRangeDescription() const;
    std::string StatusName() const;
    std::string Text() const;
};

struct AgeSignalsError {
    int errorCode = 0;
    std::string errorMessage;
};

class AgeSignalsService {
public:
    virtual ~AgeSignalsService() = default;
    // One of the two is called, on any thread.
    virtual void CheckAgeSignals(std::function<void(AgeSignalsResult)> onSuccess,
                                 std::function<void(AgeSignalsError)> onFailure) = 0;
};

}  // namespace Brasklo
