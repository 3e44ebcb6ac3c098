#pragma once

#include <string_view>
#include <unordered_map>

#include "framework/entity/entity.h"

namespace Corvane {

// The list of timer kinds: which function runs when a timer of that number fires.
//
//     timers.On<TimerInvokeType::SaveFile, SaveFileTimer>();  // void SaveFileTimer(SaveIOComponent&)
class TimerTable {
public:
    struct Handler {
        std::string_view name;
        void (*run)(const Ref<Entity>& target) = nullptr;
    };

    template <int Type, auto Function>
    void On() {
        Add(Type, {NameOf<Function>(), [](const Ref<Entity>& target) { Call(Function, target); }});
    }

    void Run(int type, const Ref<Entity>& target) const;
    const std::unordered_map<int, Handler>& All() const { return handlers_; }

private:
    template <class T>
    static void Call(void (*function)(T&), const Ref<Entity>& target) {
        function(*target.As<T>());
    }
    void Add(int type, Handler handler);

    std::unordered_map<int, Handler> handlers_;
};

}  // namespace Corvane
