#pragma once

#include <map>
#include <string_view>
#include <typeindex>
#include <unordered_map>

#include "framework/core/type_name.h"

namespace Corvane {

// Handlers that are called by the type of their argument and a number, one for each pair:
//
//     invokes.On<TradeOffer, 7, AnswerOffer>();  // void AnswerOffer(const TradeOffer&)
//     EntityEventSystem::Instance().Invoke(7, TradeOffer{...});
class InvokeTable {
public:
    struct Handler {
        std::string_view name;
        void (*run)(const void* argument) = nullptr;
    };
    using Handlers = std::unordered_map<int, Handler>;

    template <class A, int Type, void (*Function)(const A&)>
    void On() {
        Add(typeid(A), NameOf<A>(), Type,
            {NameOf<Function>(), [](const void* argument) { Function(*static_cast<const A*>(argument)); }});
    }

    // Throws KeyMissing without a handler. What the handler throws gets out too.
    template <class A>
    void Invoke(int type, const A& argument) const {
        Get(typeid(A), NameOf<A>(), type).run(&argument);
    }

protected:
    void Add(std::type_index argument, std::string_view argumentName, int type, Handler handler);
    const Handlers* HandlersOf(std::type_index argument) const;  // or none

private:
    const Handler& Get(std::type_index argument, std::string_view argumentName, int type) const;

    std::map<std::type_index, Handlers> handlers_;
};

}  // namespace Corvane
