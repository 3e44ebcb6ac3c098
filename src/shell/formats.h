#pragma once

#include <string>

// Numbers and times as players read them.
namespace Corvane {

namespace NumberUnitConversion {

// Three digits and a unit: 1500 is "1.5K", 999 is "999". `base` is the step from one unit to the next.
std::string ToUnit(double value, int base = 1000, int digits = 3);

double KeepDecimalPlace(double value, int decimals);  // cut, not rounded

}  // namespace NumberUnitConversion

enum class ETimeFormatType { None, One, Two, Three, Four, Five, Six };

// All take seconds.
namespace TimeFormat {

std::string Translate(ETimeFormatType type, double seconds);  // the formats below in their order

std::string ImageSecondFormat(double seconds);             // a clock and "12.3s"
std::string OneUnitFormat(double seconds);                 // the number of the greatest unit: "2"; empty for none
std::string DayHourMinuteUnitFormatTwo(double seconds);    // "01d 05h", "05h 30m", "30m 10s"
std::string DayHourMinuteUnitFormatThree(double seconds);  // "01d 05h 30m", "05h 30m 10s"
std::string MinuteSecondFormat(double seconds);            // "30:10", without the hours
std::string MinFormat(double seconds);                     // minutes: "1.5"
std::string HourMinuteFormat(double seconds);              // "25:00"

}  // namespace TimeFormat

}  // namespace Corvane
