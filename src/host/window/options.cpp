/*
 * Turns the command line into an Options value and holds the help text for it. Parse walks the
 * arguments once from left to right and hands the values of --now, --seed and --screen to a small
 * parser each, which takes the whole text or throws Failure. Nothing is printed or opened here, so
 * the caller decides what to do with the result or the failure.
 */
#include "host/window/options.h"

#include <charconv>
#include <chrono>
#include <cstdio>
#include <string_view>

#include "host/base/failure.h"

namespace Host {

namespace {

// The %n at the end stores how many characters were read, and only once all six numbers have
// matched, so a used of 0 means the text broke off early. A used shorter than the text means
// something follows the seconds.
std::int64_t ParseTime(const std::string& text) {
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, used = 0;
    std::sscanf(text.c_str(), "%4d-%2d-%2dT%2d:%2d:%2d%n", &year, &month, &day, &hour, &minute, &second, &used);
    std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
    // ok() turns down days that the calendar lacks, such as 2026-02-30, which sscanf reads without
    // complaint.
    if (used == 0 || used != static_cast<int>(text.size()) || !date.ok()) {
        throw Failure("--now expects a time like 2026-01-31T12:00:00, not " + text);
    }
    auto days = std::chrono::sys_days(date).time_since_epoch().count();
    // 24LL keeps the sum in 64 bits. 1970-01-02T00:00:01 gives 1 day, 24 hours, 1440 minutes,
    // 86401 seconds and so 864010000000 ticks.
    return (((days * 24LL + hour) * 60 + minute) * 60 + second) * 10'000'000;
}

std::uint32_t ParseSeed(const std::string& text) {
    std::uint32_t seed = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), seed);
    // from_chars takes no blank or sign before an unsigned number and reports one above 4294967295
    // as an error. The check of end refuses text after the digits, like 12x.
    if (error != std::errc() || end != text.data() + text.size()) {
        throw Failure("--seed expects a whole number, not " + text);
    }
    return seed;
}

Vec2 ParseSize(const std::string& text) {
    int width = 0, height = 0, used = 0;
    // Each side has at most four digits, so 9999 is the largest. For 621x1344 used becomes 8, the
    // length of the text; for 621x it stays 0.
    std::sscanf(text.c_str(), "%4dx%4d%n", &width, &height, &used);
    if (used == 0 || used != static_cast<int>(text.size()) || width < 1 || height < 1) {
        throw Failure("--screen expects a size like 621x1344, not " + text);
    }
    return {static_cast<float>(width), static_cast<float>(height)};
}

}  // namespace

const char* Options::Help() {
    return R"(Options:
  --headless   without a window; reads one command a line and answers each with a line of JSON
  --data DIR   where the player's data is kept
  --dev        with the tools of the game's developers
  --platform P as on another platform, like iOS or Android
  --now TIME   (headless) the time it starts at, like 2026-01-31T12:00:00, in UTC
  --seed N     (headless) makes chance repeat itself
  --screen WxH (headless) its size, 621x1344 if not said

Commands of --headless; X and Y are pixels of the screenshot:
  wait SECONDS             lets the game run, as fast as it can
  tap NODE-PATH | X Y      a finger's tap; "clicked" names the buttons that felt it
  hold SECONDS NODE-PATH | X Y [X Y]   a finger that stays so long; with a second point it slips there meanwhile
  drag X Y X Y             from one point to another
  wheel X Y STEPS          zooms, as in the window: out if below 0
  tree [NODE-PATH]         the visible nodes: name, rectangle, text, picture
  buttons                  where to tap each button that a finger reaches
  texts                    the visible texts: place, height of the letters, how far they grow out of their place
  state                    what the game knows of the player
  shot FILE.png            a screenshot
  do NAME [TEXT]           (--dev) a command of the developers' console
  focus on|off             as if the player left the game and came back
  quit
)";
}

Options Options::Parse(int argc, char** argv) {
    Options options;
    for (int i = 1; i < argc; ++i) {
        std::string_view name = argv[i];
        // Steps i past the value, so the loop doesn't take it for an option. Whatever comes next
        // is the value, even if it starts with dashes.
        auto value = [&]() -> std::string {
            if (i + 1 >= argc) throw Failure(std::string(name) + " needs a value");
            return argv[++i];
        };
        if (name == "--headless") {
            options.isHeadless = true;
        } else if (name == "--help" || name == "-h") {
            // Parsing goes on after this, so a wrong option later in the line still throws instead
            // of showing the help.
            options.showsHelp = true;
        } else if (name == "--dev") {
            options.isDeveloper = true;
        } else if (name == "--data") {
            options.data = value();
        } else if (name == "--platform") {
            options.platform = value();
        } else if (name == "--now") {
            options.startTicks = ParseTime(value());
        } else if (name == "--screen") {
            options.screen = ParseSize(value());
        } else if (name == "--seed") {
            options.seed = ParseSeed(value());
        } else {
            throw Failure("unknown option " + std::string(name));
        }
    }
    return options;
}

}  // namespace Host
