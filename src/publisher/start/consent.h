#pragma once

#include <optional>
#include <string>

#include "host/base/notice.h"
#include "publisher/services/permissions.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

enum class ATTConsentDecision { Pending, RequestATT, ExplicitlyDenied };

// Asks players, where the law wants it, whether their data may be used. The start goes on whatever comes of it.
class ConsentMgr : public Singleton<ConsentMgr> {
public:
    Host::Notice<> ConsentCallBackEvent;  // once for each Init

    void Init();
    void ConsentCallBack();                                     // ends the step now, unless it is over
    void AbandonPendingConsentFlow(const std::string& reason);  // nobody waits any more
    static bool CanRequestAds();

    // Where the settings let the consent decide whether iOS asks for tracking; Pending everywhere else.
    ATTConsentDecision ATTDecision() const { return attDecision_; }
    const std::string& ATTDecisionReason() const { return attDecisionReason_; }
    bool ShouldRequestATT() const { return attDecision_ == ATTConsentDecision::RequestATT; }
    bool IsExplicitlyDenied() const { return attDecision_ == ATTConsentDecision::ExplicitlyDenied; }
    bool CanEnableAdvertiserTracking() const { return ShouldRequestATT(); }
    bool IsConsentUpdateCompleted() const { return isConsentUpdateCompleted_; }
    bool IsConsentFormPending() const { return isConsentFormPending_; }  // it loads, or the player reads it
    bool ShouldDeferATTForConsentForm() const;

private:
    void GatherConsent();
    void OnConsentInfoUpdated(const std::optional<std::string>& error);
    void OnFormClosed(const std::optional<std::string>& error);
    void OnConsentComplete(const std::optional<std::string>& error);
    void EvaluateATTDecision(bool hasFailed);
    void Decide(ATTConsentDecision decision, const char* reason);

    bool completionInvoked_ = false, isFlowAbandoned_ = false;
    bool isConsentUpdateCompleted_ = false, isConsentFormPending_ = false;
    ATTConsentDecision attDecision_ = ATTConsentDecision::Pending;
    std::string attDecisionReason_ = "not_evaluated";
};

}  // namespace Brasklo
