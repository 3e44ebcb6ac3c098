/*
 * Compares tables of registered handlers with the text lists in tests/start and describes each
 * entry that its list does not have. LinesOf reads the lists anew for each call and drops the
 * lines that begin with #. Events are checked for order as well as presence, timers for number and
 * name. Nothing is asserted here: an empty result means that the table agrees with its list.
 */
#include "start/handler_lists.h"

#include <algorithm>
#include <fstream>
#include <map>
#include <stdexcept>

#include "folders.h"

namespace Corvane {

namespace {

std::vector<std::string> LinesOf(const std::string& file) {
    std::ifstream input(InSource("tests/start/") + file);
    // A list that cannot be opened throws, so that it is not taken for an empty one.
    if (!input) throw std::runtime_error("cannot read " + file);
    std::vector<std::string> lines;
    for (std::string line; std::getline(input, line);) {
        if (!line.starts_with('#')) lines.push_back(line);
    }
    return lines;
}

std::map<std::string, std::vector<std::string>, std::less<>> HandlersByEvent() {
    std::map<std::string, std::vector<std::string>, std::less<>> handlers;
    std::string event;
    for (const std::string& line : LinesOf("event_order.txt")) {
        if (line.starts_with(' ')) {
            handlers[event].push_back(line.substr(line.find_first_not_of(' ')));
        } else {
            event = line;
            // An event keeps an entry even if no indented line follows.
            handlers[event] = {};
        }
    }
    return handlers;
}

}  // namespace

std::vector<std::string> FaultsOf(const EventTable& events) {
    auto handlersByEvent = HandlersByEvent();
    std::vector<std::string> faults;
    for (const EventTable::Event& event : events.All()) {
        if (event.handlers.empty()) continue;
        // An event that the file lacks gets an empty list here, so each of its handlers is
        // reported.
        const std::vector<std::string>& order = handlersByEvent[std::string(event.name)];
        auto next = order.begin();
        for (const EventTable::Handler& handler : event.handlers) {
            // The search goes on behind the last match, so listed handlers may be absent from the
            // table but not change places. With A, B listed and B, A registered, B is found and A
            // is reported.
            auto found = std::find(next, order.end(), handler.name);
            if (found == order.end()) {
                faults.push_back("tests/start/event_order.txt: " + std::string(event.name) + " lacks at this place \"    " +
                                 std::string(handler.name) + "\"");
            } else {
                // After a miss the place stays as it was, so one unlisted handler does not make
                // faults of those behind it.
                next = found + 1;
            }
        }
    }
    return faults;
}

std::vector<std::string> FaultsOf(const TimerTable& timers) {
    std::vector<std::string> expected = LinesOf("timer_handlers.txt");
    std::vector<std::string> faults;
    for (const auto& [type, handler] : timers.All()) {
        std::string line = std::to_string(type) + " " + std::string(handler.name);
        if (!std::ranges::count(expected, line)) faults.push_back("tests/start/timer_handlers.txt lacks \"" + line + "\"");
    }
    return faults;
}

std::vector<std::string> FeatureOrder(const std::string& title) {
    std::vector<std::string> lines = LinesOf("feature_order.txt");
    auto begin = std::next(std::ranges::find(lines, title));
    return {begin, std::find(begin, lines.end(), "")};
}

}  // namespace Corvane
