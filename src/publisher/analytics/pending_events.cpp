/*
 * Keeps events in memory and mirrors them as JSON in a preference, so that they outlast a restart.
 * The constructor reads them, Add appends one and writes, and Flush offers each to the services
 * that are required but haven't taken it. An event leaves the list once no required bit is
 * missing.
 */
#include "publisher/analytics/pending_events.h"

#include <algorithm>
#include <utility>

#include "host/storage/json.h"
#include "host/text/format.h"
#include "publisher/tools/log.h"
#include "publisher/tools/preferences.h"

namespace Brasklo {

PendingEvents::PendingEvents(Form form) : form_(std::move(form)) {
    BKLog::Try(form_.tag, Host::Format("Load pending {0} events failed: ", {form_.name}), [this] { Read(); });
}

void PendingEvents::Read() {
    std::string text = Preferences::GetString(form_.preference);
    if (text.empty()) return;
    auto stored = Host::ParseJson(text);
    bool isOld = false;
    for (const auto& entry : stored.at("Events")) {
        Event event{entry.at("EventName"), entry.at(form_.totalName), entry.value("RequiredPlatforms", 0)};
        // An older entry has its required bits replaced by the first service's, and the list is
        // then written in the new form.
        if (entry.at("SchemaVersion") < form_.schemaVersion) {
            event.required = form_.services.front().bit;
            isOld = true;
        }
        for (const Service& service : form_.services) {
            if (entry.value(service.sentFlag, false)) event.sent |= service.bit;
        }
        events_.push_back(event);
    }
    if (isOld) Write();
}

void PendingEvents::Write() const {
    if (events_.empty()) {
        Preferences::DeleteKey(form_.preference);
        return SavePreferences();
    }
    auto all = nlohmann::ordered_json::array();
    for (const Event& event : events_) {
        // RequiredPlatforms stores the bits themselves, so a service's bit can't change without a
        // new schema version.
        nlohmann::ordered_json entry{{"SchemaVersion", form_.schemaVersion},
                                     {"RequiredPlatforms", event.required},
                                     {"EventName", event.name},
                                     {form_.totalName, event.total}};
        for (const Service& service : form_.services) entry[service.sentFlag] = (event.sent & service.bit) != 0;
        all.push_back(entry);
    }
    Preferences::SetString(form_.preference, nlohmann::ordered_json{{"Events", all}}.dump());
    SavePreferences();
}

bool PendingEvents::Has(const std::string& name) const {
    return std::ranges::count(events_, name, &Event::name) > 0;
}

void PendingEvents::Add(const std::string& name, double total, int requiredPlatforms) {
    events_.push_back({name, total, requiredPlatforms});
    Write();
}

void PendingEvents::Flush(const std::function<void(const std::string&)>& arrived) {
    constexpr int maxPasses = 4;
    isFlushRequested_ = true;
    // A call from inside a send or arrived only leaves a request, and the outer call answers it
    // with another pass. Four passes at most keep callbacks that always ask again from looping
    // forever.
    if (std::exchange(isFlushing_, true)) return;
    for (int pass = 0; pass < maxPasses && std::exchange(isFlushRequested_, false); ++pass) FlushOnce(arrived);
    isFlushing_ = false;
}

void PendingEvents::FlushOnce(const std::function<void(const std::string&)>& arrived) {
    bool hasChanged = false;
    for (std::size_t i = 0; i < events_.size(); ++i) {
        for (const Service& service : form_.services) {
            // A copy and an index, because send may lead to Add, which can move the whole vector.
            Event event = events_[i];
            // With 7 required and 1 sent, bit 2 is tried, as 7 & ~1 & 2 is 2, and bit 1 is
            // skipped.
            if (!(event.required & ~event.sent & service.bit) || !service.send(event.name, event.total)) continue;
            events_[i].sent |= service.bit;
            hasChanged = true;
        }
    }
    auto hasArrived = [](const Event& event) { return (event.required & ~event.sent) == 0; };
    // arrived must not add events, as this loop refers into the vector.
    for (const Event& event : events_) {
        if (hasArrived(event) && arrived) arrived(event.name);
    }
    // The erasing stands first so that hasChanged can't short-circuit it.
    if (std::erase_if(events_, hasArrived) > 0 || hasChanged) Write();
}

}  // namespace Brasklo
