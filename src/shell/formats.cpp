/*
 * Turns numbers and durations into short texts. ToUnit divides a number down and cuts it to a few
 * digits, while most of the time formats first split the seconds into Parts and then fill a text
 * from the table or a fixed pattern. Translate picks a time format by its enum value.
 */
#include "shell/formats.h"

#include <cmath>
#include <limits>

#include "config/rows/app.h"
#include "config/tables.h"
#include "host/base/round.h"
#include "host/text/format.h"
#include "shell/l10n.h"
#include "shell/rich_text.h"

namespace Corvane {

using Host::Format;
using Host::NumberText;

namespace NumberUnitConversion {

namespace {

// Of a value from 1.
double CutOffDecimal(double value, int digits) {
    // Counts the digits before the point, and the rest of the allowance becomes decimals. With
    // three digits, 1.5 has one whole digit and gets two decimals, 12.345 has two and becomes
    // 12.3. Below 1 the logarithm is negative and the count would be off.
    int whole = static_cast<int>(std::log10(value)) + 1;
    return Host::RoundToEven(value, digits - whole);
}

std::string GetUnit(int units) {
    const auto& table = Config().TbNumberUnit;
    return units < table.Count() ? table.Get(units - 1).Symbol : "";
}

}  // namespace

std::string ToUnit(double value, int base, int digits) {
    // Positive infinity becomes the greatest double; negative infinity and NaN both become 0,
    // since NaN > 0 is false.
    if (!std::isfinite(value)) value = value > 0 ? std::numeric_limits<double>::max() : 0;
    // The base itself still goes out whole, so 1000 gives "1000". Negative numbers take this way
    // too and are never shortened.
    if (value <= base) return NumberText(Host::RoundToEven(value) + 0.0);  // no "-0"
    int units = 0;
    do {
        value /= base;
        ++units;
    } while (value >= base);
    // 1000000 is divided twice here, to 1 with two units, because the loop goes on while the value
    // equals the base.
    return NumberText(CutOffDecimal(value, digits)) + GetUnit(units);
}

double KeepDecimalPlace(double value, int decimals) {
    // With one decimal 12.38 is scaled to 123.8, cut to 123 and scaled back to 12.3. Negative
    // values are cut towards zero.
    double scale = std::pow(10, decimals);
    return std::trunc(value * scale) / scale;
}

}  // namespace NumberUnitConversion

namespace TimeFormat {

namespace {

struct Parts {
    std::int64_t days, hours, minutes, seconds;

    explicit Parts(double duration) {
        constexpr double longest = 922'337'203'685;
        // The comparison is negated so that NaN, for which it is false, is refused as well.
        if (!(std::abs(duration) <= longest)) throw Host::ArgumentOutOfRange("no duration: " + NumberText(duration));
        // Rounds to milliseconds before dropping the fraction: 59.9996 becomes 60000 and then 60,
        // while 59.999 stays at 59.
        std::int64_t whole = std::llround(duration * 1000) / 1000;
        // Days have no upper limit, and the other parts are what is left over: 90061 seconds give
        // 1 day, 1 hour, 1 minute and 1 second.
        days = whole / 86400;
        hours = whole / 3600 % 24;
        minutes = whole / 60 % 60;
        seconds = whole % 60;
    }
};

// The texts of the table say "{0}", so the numbers come with their leading zero.
template <class... Numbers>
std::string TextOf(std::string_view key, Numbers... numbers) {
    return L10NHelper::GetValueParam(key, {NumberText(numbers, "D2")...});
}

}  // namespace

std::string Translate(ETimeFormatType type, double seconds) {
    switch (type) {
        case ETimeFormatType::None:
            return "";
        case ETimeFormatType::One:
            return ImageSecondFormat(seconds);
        case ETimeFormatType::Two:
            return OneUnitFormat(seconds);
        case ETimeFormatType::Three:
            return DayHourMinuteUnitFormatTwo(seconds);
        case ETimeFormatType::Four:
            return DayHourMinuteUnitFormatThree(seconds);
        case ETimeFormatType::Five:
            return MinuteSecondFormat(seconds);
        case ETimeFormatType::Six:
            return MinFormat(seconds);
    }
    // Each enumerator returns above, so only a number cast to the enum from outside its range gets
    // here.
    throw Host::ArgumentOutOfRange("type");
}

std::string ImageSecondFormat(double seconds) {
    double shown = NumberUnitConversion::KeepDecimalPlace(seconds, 1);
    return RichTextHelper::GetTimeFormat(Format(TextFormat::perSecondFormat, {shown}));
}

std::string OneUnitFormat(double seconds) {
    Parts parts(seconds);
    // The first part that isn't zero wins and the smaller ones are dropped: 90000 seconds are 1
    // day and 1 hour, and give "1".
    for (std::int64_t part : {parts.days, parts.hours, parts.minutes, parts.seconds}) {
        if (part != 0) return NumberText(part);
    }
    return "";
}

std::string DayHourMinuteUnitFormatTwo(double seconds) {
    Parts parts(seconds);
    if (parts.days >= 1) return TextOf("通用/天时", parts.days, parts.hours);
    if (parts.hours >= 1) return TextOf("通用/时分", parts.hours, parts.minutes);
    return TextOf("通用/分秒", parts.minutes, parts.seconds);
}

std::string DayHourMinuteUnitFormatThree(double seconds) {
    Parts parts(seconds);
    if (parts.days >= 1) return TextOf("通用/天时分", parts.days, parts.hours, parts.minutes);
    return TextOf("通用/时分秒", parts.hours, parts.minutes, parts.seconds);
}

std::string MinuteSecondFormat(double seconds) {
    // Whole hours are lost: 3725 seconds show 2 minutes and 5 seconds.
    Parts parts(seconds);
    return Format(TextFormat::colonFormat, {parts.minutes, parts.seconds});
}

std::string MinFormat(double seconds) {
    // Works without Parts, so its range check doesn't apply. The decimal appears only if needed:
    // 90 gives "1.5" and 120 gives "2".
    return NumberText(seconds / 60, "0.#");
}

std::string HourMinuteFormat(double seconds) {
    Parts parts(seconds);
    // Days are folded into the hours: 90000 seconds are 1 day and 1 hour, so 25.
    return Format(TextFormat::colonFormat, {parts.days * 24 + parts.hours, parts.minutes});
}

}  // namespace TimeFormat

}  // namespace Corvane
