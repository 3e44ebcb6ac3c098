/*
 * Tests how amounts and times become short texts. Each test fills its own tables with unit or text
 * rows first, because the formatters read their units and patterns from the config. The expected
 * values sit at the edges: rounding, unit changes, negative, huge and undefined numbers.
 */
#include "config/rows/app.h"
#include "shell/formats.h"

#include <gtest/gtest.h>

#include <limits>

#include "config/test_tables.h"
#include "host/base/failure.h"
#include "shell/sheet_config.h"

namespace Corvane {

TEST(Formats, AmountsHaveThreeDigitsAndAUnit) {
    TestTables tables;
    TestTables::Add(tables->TbNumberUnit, std::vector<DocNumberUnit>{{{}, 0, "K"}, {{}, 1, "M"}, {{}, 2, "B"}});
    using NumberUnitConversion::ToUnit;
    EXPECT_EQ(ToUnit(0), "0");
    EXPECT_EQ(ToUnit(2.5), "2");
    // Fractions are cut off, and a small negative number must not become "-0".
    EXPECT_EQ(ToUnit(-0.2), "0");
    EXPECT_EQ(ToUnit(-5000), "-5000");
    // The unit starts above 1000, not at it, so 1000 stays whole and 1000.4 becomes 1K.
    EXPECT_EQ(ToUnit(1000), "1000");
    EXPECT_EQ(ToUnit(1000.4), "1K");
    EXPECT_EQ(ToUnit(1500), "1.5K");
    EXPECT_EQ(ToUnit(12'345'600), "12.3M");
    // 999.7 rounds to 1000 at three digits, but the unit was chosen before that and stays K.
    EXPECT_EQ(ToUnit(999'700), "1000K");
    // The last row is a spare one.
    EXPECT_EQ(ToUnit(2e9), "2");
    for (double endless : {1e308, std::numeric_limits<double>::infinity(), std::numeric_limits<double>::quiet_NaN()}) {
        // Units run out for such values, and the text must still end and stay short.
        EXPECT_LE(ToUnit(endless).size(), 5u);
    }
}

TEST(Formats, TimesShowTheirGreatestParts) {
    TestTables tables;
    SheetConfigComponentSystem::SwitchLanguage(LanguageType::English);
    auto text = [](const char* key, const char* english) {
        DocL10N row;
        row.Key = key;
        row.EN = english;
        return row;
    };
    TestTables::Add(tables->TbL10N, {text("通用/天时", "{0}d {1}h"), text("通用/分秒", "{0}m {1}s"),
                                     text("通用/时分秒", "{0:D2}h {1}m {2}s")});
    constexpr double day = 86400;
    EXPECT_EQ(TimeFormat::DayHourMinuteUnitFormatTwo(day + 5 * 3600 + 59), "01d 05h");
    // Just under 62 seconds counts as 62, so no second is lost to a tiny fraction.
    EXPECT_EQ(TimeFormat::DayHourMinuteUnitFormatTwo(61.9996), "01m 02s");
    EXPECT_EQ(TimeFormat::DayHourMinuteUnitFormatThree(3661), "01h 01m 01s");
    // 3700 seconds are 1 h 1 min 40 s, and the hour is dropped.
    EXPECT_EQ(TimeFormat::MinuteSecondFormat(3700), "01:40");
    EXPECT_EQ(TimeFormat::OneUnitFormat(0.4), "");
    EXPECT_EQ(TimeFormat::OneUnitFormat(90061), "1");
    EXPECT_EQ(TimeFormat::MinFormat(90), "1.5");
    EXPECT_EQ(TimeFormat::MinFormat(120), "2");
    // Hours don't wrap at a day: 90000 / 3600 = 25.
    EXPECT_EQ(TimeFormat::HourMinuteFormat(90000), "25:00");
    // The tenths are cut, not rounded, so 12.39 shows 12.3.
    EXPECT_EQ(TimeFormat::Translate(ETimeFormatType::One, 12.39), "<sprite name=T_Time> 12.3s ");
    // 3e9 is more than a 32-bit int can hold.
    EXPECT_EQ(TimeFormat::ImageSecondFormat(3e9), "<sprite name=T_Time> 3000000000s ");
    EXPECT_THROW(TimeFormat::OneUnitFormat(std::numeric_limits<double>::quiet_NaN()), Host::ArgumentOutOfRange);
}

}  // namespace Corvane
