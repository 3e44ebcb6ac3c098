#pragma once

#include <functional>
#include <string>

#include "publisher/services/permissions.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

enum class ATTConsentDecision { Pending, RequestATT, ExplicitlyDenied };

// Asks players, where the law wants it, whether their data may be used. The start goes on whatever comes of it.
class ConsentMgr : public Singleton<ConsentMgr> {
public:
    void Init(std::function<void()> completed);
    static bool CanRequestAds();
    // Where the settings let the consent decide whether iOS asks for tracking; Pending everywhere else.
    ATTConsentDecision ATTDecision() const { return attDecision_; }

private:
    void GatherConsent();
    void OnConsentInfoUpdated(const std::optional<std::string>& error);
    void OnFormClosed(const std::optional<std::string>& error);
    void OnConsentComplete(const std::optional<std::string>& error);
    void EvaluateATTDecision(bool hasFailed);
    void Complete();

    std::function<void()> completed_;
    ATTConsentDecision attDecision_ = ATTConsentDecision::Pending;
};

}  // namespace Brasklo
