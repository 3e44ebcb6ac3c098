#pragma once

#include <functional>
#include <string>

#include "host/base/task.h"
#include "publisher/services/parameters.h"

namespace Brasklo {

// What all stand-ins share: every call becomes a line of `services.log` in the player's folder, and each service can be
// told to behave badly.
class StandIn {
public:
    enum class Mood { Works, Fails, Late, Silent };
    static void SetMood(const std::string& service, Mood mood);
    static void SetMood(const std::string& service, const std::string& mood);  // "works", "fails", "late", "silent"

    static void ForgetMoods();

    explicit StandIn(std::string service) : service_(std::move(service)) {}

    // A call that has no answer. Throws while the service fails.
    void Note(const std::string& call, const Parameters& parameters = {}) const;
    // A call that is answered later: with the success, or never.
    void Ask(const std::string& call, const Parameters& parameters, std::function<void(bool succeeded)> answer) const;
    Host::Task<> Ask(const std::string& call) const;  // fails while the service does

private:
    Mood GetMood() const;
    void Write(const std::string& call, const Parameters& parameters) const;

    std::string service_;
};

}  // namespace Brasklo
