/*
 * Logs calls to replaced services and answers them as the mood set for each service demands. Moods
 * are kept in one map for the whole process, keyed by service name, so they can be set before or
 * after a StandIn is made. Note either logs or throws at once, while Ask logs first and answers
 * after a delay.
 */
#include "publisher/services/stand_ins/stand_in.h"

#include <fstream>
#include <map>

#include "host/base/failure.h"
#include "host/storage/file_store.h"
#include "publisher/tools/waiting.h"

namespace Brasklo {

namespace {

constexpr float kAnswerSeconds = 0.3f, kLateSeconds = 90, kNeverSeconds = 1e9f;

constexpr std::uintmax_t kLongestLog = 1'000'000;  // bytes; then it begins anew

std::map<std::string, StandIn::Mood> moods;

}  // namespace

void StandIn::SetMood(const std::string& service, Mood mood) {
    moods[service] = mood;
}

void StandIn::SetMood(const std::string& service, const std::string& mood) {
    // The public words for the moods; an unknown word throws before any mood is changed.
    static const std::map<std::string, Mood> names{
        {"works", Mood::Works}, {"fails", Mood::Fails}, {"late", Mood::Late}, {"silent", Mood::Silent}};
    auto found = names.find(mood);
    if (found == names.end()) throw Host::Failure("a service can't be \"" + mood + "\"");
    SetMood(service, found->second);
}

void StandIn::ForgetMoods() {
    moods.clear();
}

StandIn::Mood StandIn::GetMood() const {
    auto found = moods.find(service_);
    // A service without an entry works, which is also what ForgetMoods brings back.
    return found == moods.end() ? Mood::Works : found->second;
}

void StandIn::Write(const std::string& call, const Parameters& parameters) const {
    auto file = Host::FileStore::Folder() / "services.log";
    std::error_code missing;
    // For a file that isn't there, file_size returns the largest number and sets the error. The
    // size is compared first, so the error is already known when it is checked, and a missing log
    // is opened for appending.
    bool isLong = std::filesystem::file_size(file, missing) > kLongestLog && !missing;
    std::ofstream log(file, isLong ? std::ios::trunc : std::ios::app);
    log << service_ << ' ' << call;
    for (const auto& [name, value] : parameters) log << ' ' << name << '=' << Host::NumberText(value);
    log << '\n';
}

void StandIn::Note(const std::string& call, const Parameters& parameters) const {
    // Thrown before writing, so a failed Note leaves no line, whereas a failed Ask does.
    if (GetMood() == Mood::Fails) throw Host::Failure(service_ + " can't be reached");
    Write(call, parameters);
}

void StandIn::Ask(const std::string& call, const Parameters& parameters, std::function<void(bool)> answer) const {
    Write(call, parameters);
    // The mood is read when the call is made; changing it during the wait doesn't alter this
    // answer. Late and silent calls would both succeed, after 90 and 1e9 seconds.
    Mood mood = GetMood();
    AfterRealTime(mood == Mood::Silent ? kNeverSeconds
                  : mood == Mood::Late ? kLateSeconds
                                       : kAnswerSeconds,
                  [answer = std::move(answer), succeeds = mood != Mood::Fails] { answer(succeeds); });
}

Host::Task<> StandIn::Ask(const std::string& call) const {
    Host::TaskSource<> source;
    // The source and the text are captured by value, so the callback doesn't need this StandIn any
    // more.
    Ask(call, {}, [source, failure = service_ + " doesn't answer"](bool succeeded) {
        succeeded ? source.Complete() : source.Fail(std::make_exception_ptr(Host::Failure(failure)));
    });
    return source.Wait();
}

}  // namespace Brasklo
