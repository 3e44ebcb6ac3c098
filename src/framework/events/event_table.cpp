/*
 * Keeps each event's handlers in a vector, indexed by a number that the event type draws on first
 * use.
 */
#include "framework/events/event_table.h"

namespace Corvane {

int EventTable::NextNumber() {
    static int last = -1;
    return ++last;
}

EventTable::Event& EventTable::AddEvent(std::size_t number, std::string_view name) {
    // Number 5 may arrive at a table of 2; it then grows to 6, with nameless entries between.
    if (events_.size() <= number) events_.resize(number + 1);
    Event& event = events_[number];
    if (!event.name.empty()) throw Host::KeyTaken("event is listed twice: " + std::string(name));
    event.name = name;
    return event;
}

void EventTable::AddHandler(Event& event, Handler handler) {
    event.handlers.push_back(std::move(handler));
}

const std::vector<EventTable::Handler>& EventTable::HandlersOf(std::size_t number) const {
    static const std::vector<Handler> none;
    // A number beyond the table gets the shared empty list.
    return number < events_.size() ? events_[number].handlers : none;
}

}  // namespace Corvane
