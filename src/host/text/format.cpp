/*
 * Turns numbers into text and fills the placeholders of a message. Integers and floating-point
 * values first become a Decimal, a string of digits with the place of the point, so that rounding
 * and layout work on decimal digits and not on binary fractions. WriteNumber chooses by the form:
 * none, a letter with a precision, or a pattern. Rounding comes before Write, which merely lays
 * out digits. Forms and placeholders that don't parse throw Failure.
 */
#include "host/text/format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "host/base/failure.h"

namespace Host {

namespace {

constexpr int maxPrecision = 99;
constexpr int longestPlainNumber = 15;  // digits before the point; longer ones are written as 1.5E+20

// 0.digits * 10^point, without leading or trailing zeros; zero has no digits.
struct Decimal {
    bool negative = false;
    std::string digits;
    int point = 0;

    // "00120" with point 5 becomes "12" with point 3, the same 120. When no digit is left
    // everything is reset, the sign as well, so a negative number rounded to nothing is written
    // without a minus.
    void Trim() {
        auto first = std::min(digits.find_first_not_of('0'), digits.size());
        digits.erase(0, first);
        point -= static_cast<int>(first);
        digits.erase(digits.find_last_not_of('0') + 1);
        if (digits.empty()) *this = {};
    }

    // For 12.5, digits "125" and point 2, At(-1) is '2' and At(0) is '5'. Places outside the
    // digits read as '0', which is how padding comes about.
    char At(int place) const {  // 0 is the first digit after the point, -1 the ones
        int index = point + place;
        return index >= 0 && index < static_cast<int>(digits.size()) ? digits[index] : '0';
    }

    // Rounds halves to the even neighbour: 2.5 gives 2 and 3.5 gives 4.
    void Round(int decimals) {
        int keep = point + decimals;
        if (keep >= static_cast<int>(digits.size())) return;
        // The first digit lies more than one place behind the last one kept, as with 0.004 at one
        // decimal, so the result is zero.
        if (keep < 0) {
            *this = {};
            return;
        }
        // Relies on trimmed digits: a final '5' is exactly half because no zeros can follow it.
        bool exactHalf = digits[keep] == '5' && keep + 1 == static_cast<int>(digits.size());
        bool odd = keep > 0 && (digits[keep - 1] - '0') % 2 == 1;
        bool up = exactHalf ? odd : digits[keep] >= '5';
        digits.resize(keep);
        if (up) {
            // The extra zero in front catches a carry through all the nines. 9.96 at one decimal
            // keeps "99", which becomes "099", then "100" with point 2, and Trim leaves 10.
            digits.insert(0, 1, '0');
            ++point;
            int i = static_cast<int>(digits.size()) - 1;
            while (digits[i] == '9') digits[i--] = '0';
            ++digits[i];
        }
        Trim();
    }
};

Decimal ToDecimal(std::int64_t value) {
    Decimal result{.negative = value < 0, .digits = std::to_string(value)};
    // Dropping the sign from the text also works for the lowest 64-bit value, which has no
    // positive counterpart.
    if (result.negative) result.digits.erase(0, 1);
    result.point = static_cast<int>(result.digits.size());
    result.Trim();
    return result;
}

// Without a precision, to_chars gives the fewest digits that read back as the same value of this
// type. Hence a float stays a float here: 0.1f gives "1", while widened to double it would show
// its inexact tail. 12.5 arrives as "1.25e+01" and becomes "125" with point 2.
template <std::floating_point Float>
Decimal ToDecimal(Float value) {
    char buffer[64];
    auto end = std::to_chars(buffer, buffer + sizeof buffer, std::abs(value), std::chars_format::scientific).ptr;
    auto exponentMark = std::find(buffer, end, 'e');
    int exponent = 0;
    // from_chars accepts a minus but no plus, so the plus is skipped.
    std::from_chars(exponentMark + (exponentMark[1] == '+' ? 2 : 1), end, exponent);
    Decimal result{.negative = value < 0, .digits = std::string(buffer, exponentMark), .point = exponent + 1};
    std::erase(result.digits, '.');
    result.Trim();
    return result;
}

struct Layout {
    int minWhole = 1;
    int minDecimals = 0;
    int maxDecimals = 0;
    bool thousands = false;
};

// Doesn't round: decimals beyond maxDecimals are simply cut, so callers call Round first where
// that matters.
std::string Write(const Decimal& number, const Layout& layout) {
    std::string text;
    if (number.negative) text += '-';
    // Starts at minWhole when the number is shorter, so 7 with minWhole 3 gives "007". With
    // minWhole 0, a half comes out as ".5".
    for (int place = std::max(number.point, layout.minWhole); place > 0; --place) {
        text += number.At(-place);
        // A comma follows places 4, 7 and so on: 1234567 gives "1,234,567".
        if (layout.thousands && place > 1 && place % 3 == 1) text += ',';
    }
    // The decimals that the digits really have. It is negative for 1200, digits "12" and point 4,
    // and the clamp lifts it to the minimum.
    int decimals = static_cast<int>(number.digits.size()) - number.point;
    decimals = std::clamp(decimals, layout.minDecimals, layout.maxDecimals);
    if (decimals > 0) text += '.';
    for (int place = 0; place < decimals; ++place) text += number.At(place);
    return text;
}

std::string WriteShortest(const Decimal& number) {
    // 0.00001 has point -4 and stays plain; 0.000001 has point -5 and becomes "1E-06". A whole
    // number with more than 15 significant digits also stays plain.
    bool plain = number.point <= std::max<int>(longestPlainNumber, number.digits.size()) && number.point > -5;
    if (plain) return Write(number, {.maxDecimals = maxPrecision});
    Decimal mantissa = number;
    mantissa.point = 1;
    int exponent = number.point - 1;
    return Write(mantissa, {.maxDecimals = maxPrecision}) + (exponent < 0 ? "E-" : "E+") +
           (std::abs(exponent) < 10 ? "0" : "") + std::to_string(std::abs(exponent));
}

[[noreturn]] void FailOnForm(std::string_view form) {
    throw Failure("unknown number format \"" + std::string(form) + "\"");
}

// Splits the pattern into text before, one run of placeholders and text after; a second run is
// refused. "0.0#%" with 0.125 gives "12.5%": '0' places are always written, '#' decimals when
// there is a digit for them.
std::string WritePattern(Decimal number, std::string_view pattern) {
    auto first = pattern.find_first_of("0#.");
    if (first == std::string_view::npos) FailOnForm(pattern);
    auto last = std::min(pattern.find_first_not_of("0#.,", first), pattern.size());
    if (pattern.find_first_of("0#.", last) != std::string_view::npos) FailOnForm(pattern);
    auto digits = pattern.substr(first, last - first);
    auto whole = digits.substr(0, digits.find('.'));
    auto decimals = whole.size() < digits.size() ? digits.substr(whole.size() + 1) : std::string_view();
    if (decimals.find('.') != std::string_view::npos) FailOnForm(pattern);

    // Moving the point multiplies by 100, before rounding so that the decimals count for the
    // percentage. Zero has to keep its point, or it would be written as "00".
    if (pattern.find('%') != std::string_view::npos && !number.digits.empty()) number.point += 2;
    number.Round(static_cast<int>(decimals.size()));
    Layout layout{
        .minWhole = static_cast<int>(std::count(whole.begin(), whole.end(), '0')),
        .minDecimals = static_cast<int>(decimals.rfind('0') + 1),
        .maxDecimals = static_cast<int>(decimals.size()),
        .thousands = whole.find(',') != std::string_view::npos,
    };
    auto text = std::string(pattern.substr(0, first)) + Write(number, layout);
    // Puts the minus before the leading text: with "$0", -5 goes from "$-5" to "-$5".
    if (number.negative && first > 0) text = "-" + text.erase(first, 1);
    return text + std::string(pattern.substr(last));
}

std::string WriteNumber(Decimal number, bool isInteger, std::string_view form) {
    if (form.empty()) {
        return isInteger ? Write(number, {}) : WriteShortest(number);
    }
    char kind = form[0];
    if (kind != 'D' && kind != 'F' && kind != 'N') return WritePattern(std::move(number), form);

    // The precision when none is given. For 'D' it is the least number of digits, for 'F' and 'N'
    // the number of decimals.
    int precision = kind == 'D' ? 1 : 2;
    if (form.size() > 1) {
        auto [end, error] = std::from_chars(form.data() + 1, form.data() + form.size(), precision);
        // The whole rest has to be a number, so "F2x" is refused.
        if (error != std::errc() || end != form.data() + form.size() || precision < 0 || precision > maxPrecision) {
            FailOnForm(form);
        }
    }
    if (kind == 'D') {
        if (!isInteger) throw Failure("format \"" + std::string(form) + "\" is for whole numbers only");
        return Write(number, {.minWhole = precision});
    }
    number.Round(precision);
    return Write(number, {.minDecimals = precision, .maxDecimals = precision, .thousands = kind == 'N'});
}

template <std::floating_point Float>
std::string WriteFloat(Float value, std::string_view form) {
    // These have no decimal digits for ToDecimal to take apart, so they are answered first,
    // whatever the form.
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
    return WriteNumber(ToDecimal(value), false, form);
}

}  // namespace

class Formatter {
public:
    static std::string Write(const FormatArgument& argument, std::string_view form) {
        auto& value = argument.value_;
        // Text is passed through and its form ignored. What is neither text nor floating point is
        // taken as a 64-bit integer.
        if (auto text = std::get_if<std::string>(&value)) return *text;
        if (auto single = std::get_if<float>(&value)) return WriteFloat(*single, form);
        if (auto number = std::get_if<double>(&value)) return WriteFloat(*number, form);
        return WriteNumber(ToDecimal(std::get<std::int64_t>(value)), true, form);
    }
};

std::string NumberText(const FormatArgument& number, std::string_view form) {
    return Formatter::Write(number, form);
}

std::string Format(std::string_view text, const FormatArguments& arguments) {
    auto fail = [&](const char* what) { throw Failure(std::string(what) + " in \"" + std::string(text) + "\""); };
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        char c = text[i];
        if (c != '{' && c != '}') {
            result += c;
            continue;
        }
        // A doubled brace stands for itself: "{{0}}" gives "{0}".
        if (i + 1 < text.size() && text[i + 1] == c) {
            result += c;
            ++i;
            continue;
        }
        auto close = text.find('}', i);
        if (c == '}' || close == std::string_view::npos) fail("a lone brace");
        auto inside = text.substr(i + 1, close - i - 1);
        // In "{1:N0}" the colon is at 1, so the index is 1 and the form "N0". Without a colon the
        // whole inside is the index and the form stays empty.
        auto colon = std::min(inside.find(':'), inside.size());
        std::size_t index = 0;
        auto [end, error] = std::from_chars(inside.data(), inside.data() + colon, index);
        // Also catches "{}" and "{0 }": the digits must fill all the space up to the colon.
        if (error != std::errc() || end != inside.data() + colon) fail("a placeholder without a number");
        if (index >= arguments.size()) fail("a placeholder without an argument");
        result += Formatter::Write(arguments[index], inside.substr(std::min(colon + 1, inside.size())));
        // Goes on behind the closing brace, so braces within an inserted text are never read as
        // placeholders.
        i = close;
    }
    return result;
}

}  // namespace Host
