#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "framework/entity/scene.h"
#include "host/base/task.h"

namespace Corvane {

// The list of event handlers: event by event, in the order in which they run.
//
//     events.On<ProducerLevelUpEvent, ProducerLevelUpEventUIMainRefresh, ProducerLevelUpEventGuideCheck>();
//
// A handler is `void Name(EntityScene&, const SomeEvent&)`, or, if it waits,
// `Host::Task<> Name(Ref<EntityScene>, SomeEvent)`. A constant that can be called for any event gives its name by
// `Name("SomeEvent")`: one such mechanism takes the place of many handlers that are alike.
class EventTable {
public:
    struct Handler {
        std::string name;
        void (*run)(EntityScene& scene, const void* event) = nullptr;  // one of the two
        Host::Task<> (*start)(EntityScene& scene, const void* event) = nullptr;
    };
    struct Event {
        std::string_view name;
        std::vector<Handler> handlers;
    };

    template <class E, auto... Handlers>
    void On() {
        Event& event = AddEvent(NumberOf<E>(), NameOf<E>());
        (AddHandler(event, MakeHandler<E, Handlers>()), ...);
    }

    // After those that are listed; for tests that listen to the whole game.
    template <class E, auto Handler>
    void Append() {
        if (events_.size() <= NumberOf<E>()) events_.resize(NumberOf<E>() + 1);
        AddHandler(events_[NumberOf<E>()], MakeHandler<E, Handler>());
    }

    template <class E>
    const std::vector<Handler>& HandlersOf() const {
        return HandlersOf(NumberOf<E>());
    }
    const std::vector<Event>& All() const { return events_; }  // some without a name: not listed

private:
    template <class E>
    static std::size_t NumberOf() {
        static const std::size_t number = NextNumber();
        return number;
    }
    template <auto Function>
    static std::string NameOfHandler(std::string_view event) {
        if constexpr (requires { Function.Name(event); }) {
            return Function.Name(event);
        } else {
            return std::string(NameOf<Function>());
        }
    }
    template <class E, auto Function>
    static Handler MakeHandler() {
        if constexpr (std::is_invocable_r_v<Host::Task<>, decltype(Function), Ref<EntityScene>, E>) {
            return {.name = NameOfHandler<Function>(NameOf<E>()), .start = [](EntityScene& scene, const void* event) {
                        return Function(scene, *static_cast<const E*>(event));
                    }};
        } else {
            return {.name = NameOfHandler<Function>(NameOf<E>()), .run = [](EntityScene& scene, const void* event) {
                        Function(scene, *static_cast<const E*>(event));
                    }};
        }
    }

    static int NextNumber();
    Event& AddEvent(std::size_t number, std::string_view name);
    static void AddHandler(Event& event, Handler handler);
    const std::vector<Handler>& HandlersOf(std::size_t number) const;

    std::vector<Event> events_;
};

// A handler of a general kind under a name of its own:
//
//     events.On<QuestAvailableEvent, named<"QuestFeatureActivateEventUIMainRefresh",
//     refreshesMain<&UIMain::esQuestBar>>>();
template <std::size_t Size>
struct HandlerName {
    char text[Size];
    constexpr HandlerName(const char (&name)[Size]) { std::copy_n(name, Size, text); }
};
template <HandlerName Text, auto Function>
struct NamedHandler {
    template <class E>
    void operator()(EntityScene& scene, const E& event) const {
        Function(scene, event);
    }
    static std::string Name(std::string_view) { return Text.text; }
};
template <HandlerName Text, auto Function>
inline constexpr NamedHandler<Text, Function> named;

// A handler that does one thing after many events, whatever they tell. Features name what they offer the table so:
//
//     template <TaskType type>
//     inline constexpr AfterEvent<"AddTask", BattlePassHelper::AddTask, type, 1> addsTask;
//
//     events.On<ProducerStarEvent, addsTask<TaskType::Star>>();  // the handler ProducerStarEventAddTask
template <HandlerName Suffix, auto Function, auto... Arguments>
struct AfterEvent {
    template <class E>
    void operator()(EntityScene& scene, const E&) const {
        Function(scene, Arguments...);
    }
    static std::string Name(std::string_view event) { return std::string(event).append(Suffix.text); }
};

}  // namespace Corvane
