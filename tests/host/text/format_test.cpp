/*
 * Pins down the text that Format makes of numbers and strings, the patterns it refuses and the
 * rounding beneath it. The cases are a table of pattern, arguments and expected text, run in one
 * loop that names the failing pattern.
 */
#include "host/base/round.h"
#include "host/text/format.h"

#include <gtest/gtest.h>

#include <limits>

#include "host/base/failure.h"

using namespace Host;

TEST(Format, WritesValuesByTheirForm) {
    struct Case {
        const char* text;
        FormatArguments arguments;
        const char* expected;
    };
    // Halves go to the even digit: 12.25 gives 12.2, 12.35 gives 12.4, and 0.05 gives 0. What
    // rounds to zero loses its minus, as -0.04 does. A string ignores the form, so "7" stays "7"
    // under D2. Without a form a float is written with the digits of a float, 4.99, and not with
    // those of its double.
    const Case cases[] = {
        {"{0}/{1}", {3, 10}, "3/10"},
        {"{1}{0}{1}", {"a", "b"}, "bab"},
        {"{0:D2}:{1:D2}", {5, 107}, "05:107"},
        {"{0:D3}", {-5}, "-005"},
        {"{0:D2}", {"7"}, "7"},
        {"{{{0}}}", {1}, "{1}"},
        {"+{0:0.#}%", {0.125f * 100}, "+12.5%"},
        {"{0:0.#}", {12.25}, "12.2"},
        {"{0:0.#}", {12.35}, "12.4"},
        {"{0:0.#}", {0.05}, "0"},
        {"{0:0.#}", {-0.04f}, "0"},
        {"{0:0.#}", {9.96}, "10"},
        {"{0:0.##}", {5}, "5"},
        {"{0:00.00}", {1.5}, "01.50"},
        {"{0:#.#}", {0.5}, ".5"},
        {"{0:#,##0}", {1234567}, "1,234,567"},
        {"{0:#,##0}", {12}, "12"},
        {"{0:0%}", {0.256}, "26%"},
        {"{0:F0}", {2.5}, "2"},
        {"{0:F0}", {3.5}, "4"},
        {"FPS: {0:F2}", {59.999}, "FPS: 60.00"},
        {"{0:N0}", {-1234567.5}, "-1,234,568"},
        {"{0:N0}", {999}, "999"},
        {"{0}", {4.99f}, "4.99"},
        {"{0}", {0.1 + 0.2}, "0.30000000000000004"},
        {"{0}", {100000.0}, "100000"},
        {"{0}", {0.0005}, "0.0005"},
        {"{0}", {1.5e20}, "1.5E+20"},
        {"{0}", {1e-7}, "1E-07"},
        {"{0}", {-0.0}, "0"},
        {"{0}", {std::numeric_limits<std::int64_t>::min()}, "-9223372036854775808"},
        {"{0}", {std::numeric_limits<double>::infinity()}, "Infinity"},
        {"{0:D2}天{1:D2}时", {1, 2}, "01天02时"},
    };
    for (auto& c : cases) EXPECT_EQ(Format(c.text, c.arguments), c.expected) << c.text;
}

TEST(Format, RefusesWhatDoesNotFit) {
    // The only argument is 1.5, so {1} has nothing to show and D2 fails because the number isn't
    // whole.
    for (auto text : {"{1}", "{0", "0}", "{}", "{a}", "{-1}", "{0:D2}", "{0:Q}", "{0:Fx}", "{0:0.0.0}"}) {
        EXPECT_THROW(Format(text, {1.5}), Failure) << text;
    }
}

TEST(Format, MarksAreTheSameOnEveryDevice) {
    EXPECT_EQ(Format("{0:#,##0.0}", {1234.5}), "1,234.5");
    EXPECT_EQ(NumberText(1.5), "1.5");
}

TEST(Format, RoundsHalvesToTheEvenNeighbour) {
    EXPECT_EQ(RoundToEven(2.5), 2);
    EXPECT_EQ(RoundToEven(-3.5), -4);
    // 0.125 is exact in binary, a true half between 0.12 and 0.13.
    EXPECT_EQ(RoundToEven(0.125, 2), 0.12);
}
