/*
 * Declares the client that counts progress, purchases, shown advertisements and freely named
 * events. Events with many parts travel as structs, the others as plain arguments.
 */
#pragma once

#include <optional>
#include <string>

#include "publisher/services/parameters.h"

namespace Brasklo {

// Counting starts at 1, so a table indexed by status needs a filler at 0.
enum class GAProgressionStatus { Start = 1, Complete, Fail };

// Counts what players do.
class GameAnalytics {
public:
    struct Progression {
        GAProgressionStatus status;
        std::string progression01, progression02, progression03;
        Parameters customFields;
        bool mergeFields = false;
    };
    struct Business {
        std::string currency;
        // In dollars, a price of 4.99 is 499 here.
        int amount;  // of the currency's smallest coin
        std::string itemType, itemId, cartType;
    };

    virtual ~GameAnalytics() = default;
    virtual void SetBuildAllPlatforms(const std::string& build) = 0;
    virtual void Initialize(const std::string& gameKey, const std::string& secretKey) = 0;
    // No value differs from 0. Overriders don't inherit the default, so it holds for calls through
    // this type.
    virtual void NewDesignEvent(const std::string& name, std::optional<float> value = std::nullopt) = 0;
    virtual void NewProgressionEvent(const Progression& event) = 0;
    virtual void NewBusinessEvent(const Business& event) = 0;
    virtual void NewAdShownEvent(const std::string& adType, const std::string& sdkName,
                                 const std::string& placement) = 0;
};

}  // namespace Brasklo
