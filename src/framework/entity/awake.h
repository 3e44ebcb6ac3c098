#pragma once

#include <concepts>
#include <type_traits>
#include <utility>

// An entity type takes the arguments of its creation in free functions named Awake, declared in the header
// of the type:
//
//     void Awake(Producer& self, int configId);
//
// They are found when AddChild and AddComponent are compiled, so a creation with the wrong arguments is a build error.
namespace Corvane::Detail {

// Matches only a hook of T itself, not one of a base of T.
template <class T>
struct Exactly {
    T& self;
    template <std::same_as<T> U>
    operator U&() const {
        return self;
    }
};

// Matches only the number's own type: an int is no bool, no double and no int64.
template <class Number>
struct ExactNumber {
    Number value;
    template <std::same_as<Number> U>
    operator U() const {
        return value;
    }
};

template <class Arg>
decltype(auto) HookArgument(Arg&& arg) {
    using Plain = std::remove_cvref_t<Arg>;
    if constexpr (std::is_arithmetic_v<Plain> || std::is_enum_v<Plain>) {
        return ExactNumber<Plain>{arg};
    } else {
        return std::forward<Arg>(arg);
    }
}

struct AnyArgument {
    template <class T>
    operator T() const;
};

template <class T, class... Args>
concept HasAwake = requires(Exactly<T> self, Args&&... args) {
    Awake(self, HookArgument(std::forward<Args>(args))...);
};

template <class T>
concept AwakesWithArguments = HasAwake<T, AnyArgument> || HasAwake<T, AnyArgument, AnyArgument> ||
    HasAwake<T, AnyArgument, AnyArgument, AnyArgument>;

template <class T, class... Args>
void CallAwake(T& self, Args&&... args) {
    if constexpr (HasAwake<T, Args...>) {
        Awake(Exactly<T>{self}, HookArgument(std::forward<Args>(args))...);
    } else if constexpr (sizeof...(Args) > 0) {
        static_assert(HasAwake<T, Args...>, "no Awake function of this entity type takes these arguments");
    } else {
        static_assert(!AwakesWithArguments<T>, "the Awake function of this entity type needs arguments");
    }
}

}  // namespace Corvane::Detail
