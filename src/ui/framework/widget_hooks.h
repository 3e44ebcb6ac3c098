#pragma once

#include <type_traits>

#include "host/base/task.h"
#include "ui/framework/widget.h"

namespace Corvane {

// What is called in the life of a widget that a table makes. The functions take `UIRush&`, or `Ref<UIRush>` if they
// wait. What is shown may also take the entity it is shown with, as `Ref<Vehicle>`: none if it is of another type.
struct WidgetHooks {
    void (*addType)(Types& types) = nullptr;
    void (*registerUIEvent)(Widget& widget) = nullptr;
    Host::Task<> (*show)(Widget& widget, const Ref<Entity>& context) = nullptr;

    template <class T>
    static WidgetHooks Of() {
        return {.addType = [](Types& types) { types.Add<T>(); }};
    }
};

template <class T, class Entry>
class WidgetRow {
public:
    explicit WidgetRow(Entry& entry) : entry_(entry) {}

    // Once, when the widget is made.
    template <auto Function>
    WidgetRow Register() {
        entry_.registerUIEvent = Run<Function>;
        return *this;
    }
    template <auto Function>
    WidgetRow Show() {
        entry_.show = [](Widget& widget, const Ref<Entity>& context) -> Host::Task<> {
            if constexpr (std::is_void_v<decltype(Call(Function, widget, context))>) {
                Call(Function, widget, context);
                return Host::CompletedTask();
            } else {
                return Call(Function, widget, context);
            }
        };
        return *this;
    }
    // Every frame, also while it is hidden.
    template <auto Function>
    WidgetRow Update() {
        entry_.addType = [](Types& types) { types.Add<T>().template Update<Tick<Function>>(); };
        return *this;
    }
    template <auto Function>
    WidgetRow Hide() {  // of a window
        entry_.hide = Run<Function>;
        return *this;
    }
    template <auto Event, auto Function>
    WidgetRow On() {  // what the world's views tell an overlay
        entry_.on[Event] = Run<Function>;
        return *this;
    }

private:
    template <auto Function>
    static void Tick(T& widget) {
        Function(widget);
    }
    template <auto Function>
    static void Run(Widget& widget) {
        static_cast<void>(Function(static_cast<T&>(widget)));
    }
    template <class Result, class Self>
    static Result Call(Result (*function)(Self), Widget& widget, const Ref<Entity>&) {
        return function(static_cast<T&>(widget));
    }
    template <class Result, class Self, class Context>
    static Result Call(Result (*function)(Self, Ref<Context>), Widget& widget, const Ref<Entity>& context) {
        return function(static_cast<T&>(widget), context.As<Context>());
    }

    Entry& entry_;
};

}  // namespace Corvane
