#pragma once

#include "framework/entity/entity.h"
#include "framework/events/invoke_table.h"

namespace Corvane {

// What a timer calls its handler with.
struct TimerCallback {
    Ref<Entity> Args;
};

// The list of timer kinds: which function runs when a timer of that number fires.
//
//     timers.On<TimerInvokeType::SaveFile, SaveFileTimer>();  // void SaveFileTimer(SaveIOComponent&)
class TimerTable : public InvokeTable {
public:
    template <int Type, auto Function>
    void On() {
        Add(typeid(TimerCallback), NameOf<TimerCallback>(), Type,
            {NameOf<Function>(),
             [](const void* callback) { Call(Function, static_cast<const TimerCallback*>(callback)->Args); }});
    }

    const Handlers& All() const {
        static const Handlers none;
        const Handlers* handlers = HandlersOf(typeid(TimerCallback));
        return handlers ? *handlers : none;
    }

private:
    // A target of another type is none, as if there were no target.
    template <class T>
    static void Call(void (*function)(T&), const Ref<Entity>& target) {
        function(*target.As<T>());
    }
};

}  // namespace Corvane
