#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

// Turns values into text, the same on every machine whatever its locale.
//
//   Format("{0}/{1}", {3, 10})          3/10
//   Format("{0:D2}:{1:D2}", {5, 7})     05:07
//   Format("+{0:0.#}%", {12.25f})       +12.2%     halves go to the even digit
//   Format("{0:N0} {{sold}}", {12500})  12,500 {sold}
//   Format("${0}", {4.99f})             $4.99      the shortest text that reads back as the same number
//
// Forms: D and F and N with an optional number of digits, or a pattern of 0 # . , and %. A text ignores its form.
// A placeholder without an argument, a broken brace or an unknown form throws Failure.
namespace Host {

class FormatArgument {
public:
    FormatArgument(std::string text) : value_(std::move(text)) {}
    FormatArgument(std::string_view text) : value_(std::string(text)) {}
    FormatArgument(const char* text) : value_(std::string(text)) {}
    FormatArgument(float value) : value_(value) {}
    FormatArgument(double value) : value_(value) {}
    template <std::integral Integer>
    FormatArgument(Integer value) : value_(static_cast<std::int64_t>(value)) {}
    FormatArgument(bool) = delete;

    friend bool operator==(const FormatArgument&, const FormatArgument&) = default;

private:
    friend class Formatter;
    std::variant<std::int64_t, float, double, std::string> value_;
};
using FormatArguments = std::vector<FormatArgument>;

std::string Format(std::string_view text, const FormatArguments& arguments);

// One number: shortest text for an empty form.
std::string NumberText(const FormatArgument& number, std::string_view form = {});

}  // namespace Host
