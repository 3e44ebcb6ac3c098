/*
 * Compares versions part by part from the left, until two parts differ or both texts are used up.
 * A beta number is split off first and decides only between equal numbers.
 */
#include "publisher/tools/versions.h"

#include <algorithm>
#include <charconv>
#include <limits>

namespace Brasklo {

namespace {

int NumberOf(std::string_view text) {
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? number : 0;
}

// Removes the part together with its dot: "1.10" gives 1 and leaves "10". An empty rest gives 0,
// which makes "1.2" equal to "1.2.0".
int TakePart(std::string_view& version) {
    std::size_t end = std::min(version.find('.'), version.size());
    int number = NumberOf(version.substr(0, end));
    version.remove_prefix(std::min(end + 1, version.size()));
    return number;
}

// What isn't a beta comes after all of them.
int TakeBeta(std::string_view& version) {
    constexpr std::string_view mark = "-beta";
    std::size_t start = version.find(mark);
    if (start == version.npos) return std::numeric_limits<int>::max();
    int beta = NumberOf(version.substr(start + mark.size()));
    version = version.substr(0, start);
    return beta;
}

int Order(int a, int b) {
    return a == b ? 0 : a < b ? -1 : 1;
}

}  // namespace

int CompareNumbers(std::string_view a, std::string_view b) {
    while (!a.empty() || !b.empty()) {
        int left = TakePart(a), right = TakePart(b);
        if (left != right) return Order(left, right);
    }
    return 0;
}

int CompareVersions(std::string_view a, std::string_view b) {
    // Has to come before the numbers are compared, since "1-beta3" as a part isn't a number and
    // would count 0.
    int betaOfA = TakeBeta(a), betaOfB = TakeBeta(b);
    int numbers = CompareNumbers(a, b);
    return numbers != 0 ? numbers : Order(betaOfA, betaOfB);
}

}  // namespace Brasklo
