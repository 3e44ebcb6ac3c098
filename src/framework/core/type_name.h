#pragma once

#include <string>
#include <string_view>

namespace Corvane {

namespace Detail {

template <class T>
constexpr std::string_view Describe() {
    return __PRETTY_FUNCTION__;
}
template <auto Value>
constexpr std::string_view Describe() {
    return __PRETTY_FUNCTION__;
}

// "... [with T = Corvane::Producer; std::string_view = ...]" gives "Producer".
constexpr std::string_view LastName(std::string_view description, std::string_view parameter) {
    description.remove_prefix(description.find(parameter) + parameter.size());
    constexpr std::string_view unnamed = "(anonymous namespace)::";  // clang's words; a bracket otherwise ends a name
    if (auto at = description.rfind(unnamed); at != description.npos) description.remove_prefix(at + unnamed.size());
    description = description.substr(0, description.find_first_of("(;]"));
    std::size_t scope = description.find_last_of(": &");
    return scope == std::string_view::npos ? description : description.substr(scope + 1);
}

}  // namespace Detail

// The name of a type without its namespace.
template <class T>
constexpr std::string_view NameOf() {
    return Detail::LastName(Detail::Describe<T>(), "T = ");
}

// The name of a function without its namespace.
template <auto Function>
constexpr std::string_view NameOf() {
    return Detail::LastName(Detail::Describe<Function>(), "Value = ");
}

}  // namespace Corvane
