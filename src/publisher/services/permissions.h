#pragma once

#include <functional>
#include <optional>
#include <string>

namespace Brasklo {

// Asks players whether their data may be used, where the law wants it.
class ConsentService {
public:
    enum class Status { Unknown, NotRequired, Required, Obtained };
    using Answer = std::function<void(const std::optional<std::string>& error)>;

    virtual ~ConsentService() = default;
    virtual Status GetStatus() const = 0;
    virtual void Reset() = 0;
    virtual void Update(bool pretendsEurope, Answer answer) = 0;
    virtual void LoadAndShowFormIfRequired(Answer answer) = 0;  // answered once the form is gone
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

    std::optional<VerificationStatus> GetVerificationStatus() const;
    std::string GetAgeRangeDescription() const;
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
