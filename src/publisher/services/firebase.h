/*
 * Declares the client for events, messages and remote configuration as an abstract class, so that
 * callers don't depend on who answers. Calls that must wait return a Host::Task, while events and
 * user properties are sent without an answer. Fetched configuration counts only once
 * ActivateConfig has run; GetConfigValue then reads it at once, without a task.
 */
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>

#include "host/base/failure.h"
#include "host/base/notice.h"
#include "host/base/task.h"
#include "publisher/services/parameters.h"

namespace Brasklo {

// Carries the number beside the message, so that a catcher needn't search the text for it.
struct FirebaseFailure : Host::Failure {
    FirebaseFailure(int errorCode, const std::string& message) : Failure(message), errorCode(errorCode) {}
    int errorCode;
};

// Events, messages and remote configuration. Its tasks fail with the reason.
class Firebase {
public:
    virtual ~Firebase() = default;

    virtual Host::Task<> CheckAndFixDependencies() = 0;  // before all else
    virtual void LogEvent(const std::string& name, const Parameters& parameters) = 0;
    virtual void SetUserProperty(const std::string& name, const std::optional<std::string>& value) = 0;  // none clears

    virtual Host::Task<std::string> GetMessagingToken() = 0;
    Host::Notice<const std::string&> messagingTokenReceived;

    virtual Host::Task<> SetConfigSettings(int fetchTimeoutMilliseconds, int minimumFetchIntervalMilliseconds) = 0;
    virtual Host::Task<> SetConfigDefaults(const std::map<std::string, std::string>& defaults) = 0;
    virtual Host::Task<> FetchConfig() = 0;
    virtual Host::Task<> ActivateConfig() = 0;

    enum class ConfigSource { StaticValue, RemoteValue, DefaultValue };
    // A key may hold an empty text, so only the source tells whether it was found.
    struct ConfigValue {
        std::string text;
        ConfigSource source = ConfigSource::StaticValue;  // which means that there is none
    };
    virtual ConfigValue GetConfigValue(const std::string& key) const = 0;
};

}  // namespace Brasklo
