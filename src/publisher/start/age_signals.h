#pragma once

#include <functional>
#include <optional>

#include "publisher/services/permissions.h"
#include "publisher/tools/singleton.h"

namespace Brasklo {

// Asks the shop how old the player is, so that children get no personal advertisements.
class AgeSignalsMgr : public Singleton<AgeSignalsMgr> {
public:
    static constexpr const char* TAG = "AgeSignalsMgr";

    // `completed` is called once: with an answer, a failure, or when the time is over.
    void RequestAgeSignals(float timeoutSeconds, std::function<void()> completed);
    void ForceComplete();  // the rest can't wait any longer
    bool ShouldRestrictAds() const;
    const std::optional<AgeSignalsResult>& CurrentResult() const { return currentResult_; }

private:
    void ProcessSuccess(const AgeSignalsResult& result);
    void HandleRequestError(const AgeSignalsError& error);
    void End();

    std::function<void()> completed_;  // there while a request runs
    std::optional<AgeSignalsResult> currentResult_;
    int requestSeq_ = 0;  // answers to an earlier request don't count
};

}  // namespace Brasklo
