/*
 * Keeps the books on a player's progress and turns them into text. During a session, notes,
 * earnings and growth pile up; EndSession shares out the growth that money bought and moves the
 * totals into the current period. News, Sources and Waits each report on their own part of that
 * period and then reset it, so each can be called at its own pace. Growth is kept as logarithms,
 * so that steps can be added up.
 */
#include "economy/diary.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "config/rows/app.h"
#include "config/tables.h"

namespace Corvane {

std::string Short(double amount) {
    int unit = -1;
    // The limit is 999.5 because three digits would round anything above it to 1e+03. So 999,600
    // is divided twice and printed as 1 with unit 1, and 1,500 becomes 1.5 with unit 0.
    for (; amount >= 999.5; amount /= 1000) ++unit;
    char text[32];
    std::snprintf(text, sizeof text, "%.3g", amount);
    return unit < 0 ? text : text + Config().TbNumberUnit.Get(unit).Symbol;
}

void Diary::Pass(double seconds) {
    clock += seconds;
    played += seconds;
}

void Diary::BeginSession() {
    ++session_;
    ++sessionsOfPeriod_;
    newsOfSession_ = 0;
}

void Diary::EndSession() {
    if (newsOfSession_ == 0) ++emptySessions_;

    double earned = 0, grown = 0;
    for (const auto& [_, money] : money_) earned += money;
    for (const auto& [source, money] : money_) {
        // Growth bought with money goes to the sources by their share of the money: with 300 from
        // quests, 100 from awards and a growth of 0.4, they get 0.3 and 0.1. Without earnings it
        // is dropped.
        if (earned > 0) growth_[source] += growthByMoney_ * money / earned;
    }
    for (const auto& [_, growth] : growth_) grown += growth;
    for (const auto& [source, growth] : growth_) {
        growthOfPeriod_[source] += growth;
        // Where next to nothing happens, shares say nothing.
        if (grown <= 0.05) continue;
        greatestShare_[source] = std::max(greatestShare_[source], growth / grown);
        if (tellsAll_ && source.starts_with("film") && growth > grown / 3) {
            std::printf("session %d, day %.1f: %.0f%% of the growth of %.0f%% by %s\n", session_, 1 + clock / 86400,
                        100 * growth / grown, 100 * std::expm1(grown), source.c_str());
        }
    }
    money_.clear();
    growth_.clear();
    growthByMoney_ = 0;
}

void Diary::EndWait(Wait& wait, const std::string& text) const {
    const int sessions = session_ - wait.last;
    wait.last = session_;
    // On a tie the earlier wait and its text stay.
    if (sessions <= wait.longest) return;
    wait.longest = sessions;
    wait.until = text;
}

void Diary::Note(const std::string& kind, const std::string& text) {
    ++newsOfSession_;
    ++counts_[kind];
    EndWait(news_, text);
    if (kind == "workshops") EndWait(workshops_, text);
    // The same news can come more than once; its longest gap is kept.
    gaps_[kind + " " + text] = std::max(gaps_[kind + " " + text], played - lastNews_);
    lastNews_ = played;
    if (!tellsAll_) return;
    std::printf("day %4.1f  session %3d  %6.1f min  %8s/s  %s: %s\n", 1 + clock / 86400, session_, played / 60,
                Short(income).c_str(), kind.c_str(), text.c_str());
}

void Diary::Earn(const std::string& source, double money) {
    money_[source] += money;
}

// In a new world she first has to reach again what she had.
double Diary::GrowthOf(double before, double after) {
    // Only what exceeds the best income so far counts. With a best of 100, going from 50 to 80
    // gives 0 and from 50 to 200 gives log 2. The floor of 1 keeps the divisor above zero.
    const double from = std::max({before, best_, 1.0});
    best_ = std::max(best_, after);
    return after > from ? std::log(after / from) : 0;
}

void Diary::GrowBy(const std::string& source, double before, double after) {
    growth_[source] += GrowthOf(before, after);
}

void Diary::GrowByMoney(double before, double after) {
    growthByMoney_ += GrowthOf(before, after);
}

std::string Diary::News() {
    std::string text;
    // The exchange empties the counts while the loop reads the old ones.
    for (const auto& [kind, count] : std::exchange(counts_, {})) {
        text += (text.empty() ? "" : ", ") + std::to_string(count) + " " + kind;
    }
    return text.empty() ? "nothing" : text;
}

std::string Diary::Sources() {
    double sum = 0;
    for (const auto& [_, growth] : growthOfPeriod_) sum += growth;
    std::vector<std::pair<double, std::string>> sorted;
    for (const auto& [source, growth] : growthOfPeriod_) sorted.emplace_back(growth / sum, source);
    std::ranges::sort(sorted, std::greater());
    char text[128];
    std::snprintf(text, sizeof text, "income x %.3g;", std::exp(sum));
    std::string all = text;
    for (const auto& [share, source] : sorted) {
        // The list is sorted downwards, so all that follow are below 2% too.
        if (share < 0.02) break;
        std::snprintf(text, sizeof text, " %s %.0f%% (at most %.0f%%)", source.c_str(), 100 * share,
                      100 * greatestShare_[source]);
        all += text;
    }
    growthOfPeriod_.clear();
    greatestShare_.clear();
    return all;
}

std::string Diary::Waits() {
    char text[128];
    std::snprintf(text, sizeof text, "%d of %d sessions without news; workshop waits %d", emptySessions_,
                  sessionsOfPeriod_, workshops_.longest);
    emptySessions_ = sessionsOfPeriod_ = 0;
    std::string all = text + (workshops_.longest > 0 ? " (until " + workshops_.until + ")" : "");
    // Only the record is reset, not the session of the last workshop, so a wait that spans two
    // reports is still counted in full.
    workshops_.longest = 0;
    return all;
}

void Diary::ReportWaits() const {
    std::vector<std::pair<double, std::string>> longest;
    for (const auto& [text, seconds] : gaps_) longest.emplace_back(seconds, text);
    std::ranges::sort(longest, std::greater());
    // Keeps the five longest of the whole run, or fewer if there are not that many.
    longest.resize(std::min<std::size_t>(longest.size(), 5));
    std::printf("longest times of play without news:");
    for (const auto& [seconds, text] : longest) std::printf("  %.0f min until %s", seconds / 60, text.c_str());
    std::printf("\n");
}

}  // namespace Corvane
