#pragma once

#include <cstdint>
#include <functional>
#include <memory>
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

// What the shop says of the player's age. Each part may be missing, and reading it may fail.
class AgeSignalsAnswer {
public:
    virtual ~AgeSignalsAnswer() = default;
    virtual std::optional<int> UserStatus() const = 0;  // see VerificationStatus
    virtual std::optional<int> AgeLower() const = 0;
    virtual std::optional<int> AgeUpper() const = 0;
    virtual std::optional<std::string> InstallId() const = 0;
    virtual std::optional<std::int64_t> MostRecentApprovalDate() const = 0;  // of a parent; milliseconds since 1970
};

// Why it says nothing. Reading may fail here, too.
class AgeSignalsRefusal {
public:
    virtual ~AgeSignalsRefusal() = default;
    virtual std::string Message() const = 0;
    virtual std::string ClassName() const = 0;
    virtual int ErrorCode() const = 0;  // only an "AgeSignalsException" has one
};

class AgeSignalsService {
public:
    virtual ~AgeSignalsService() = default;
    virtual void Create() = 0;  // before the first question
    // One of the two is called, on any thread.
    virtual void CheckAgeSignals(std::function<void(std::shared_ptr<const AgeSignalsAnswer>)> onSuccess,
                                 std::function<void(std::shared_ptr<const AgeSignalsRefusal>)> onFailure) = 0;
};

}  // namespace Brasklo
