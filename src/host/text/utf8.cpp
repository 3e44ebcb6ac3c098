/*
 * Converts between UTF-8 and code points and puts U+FFFD in place of ill-formed input. The
 * functions that read text do so by calling TakeFirst until nothing is left; it removes at least
 * one byte each time, so the loops end.
 */
#include "host/text/utf8.h"

#include <algorithm>

namespace Host {

namespace {

struct Lead {
    std::size_t length = 0;                       // of the whole sequence; 0 when the byte starts none
    unsigned char lowest = 0x80, highest = 0xBF;  // what the second byte may be
};

// The second byte's limits keep out overlong forms, surrogates and what lies beyond U+10FFFF.
Lead LeadOf(unsigned char byte) {
    if (byte < 0x80) return {1};
    if (byte >= 0xC2 && byte <= 0xDF) return {2};
    if (byte == 0xE0) return {3, 0xA0, 0xBF};
    if (byte == 0xED) return {3, 0x80, 0x9F};
    if (byte >= 0xE1 && byte <= 0xEF) return {3};
    if (byte == 0xF0) return {4, 0x90, 0xBF};
    if (byte == 0xF4) return {4, 0x80, 0x8F};
    if (byte >= 0xF1 && byte <= 0xF3) return {4};
    return {};
}

// The text must not be empty.
char32_t TakeFirst(std::string_view& text) {
    const auto first = static_cast<unsigned char>(text[0]);
    Lead lead = LeadOf(first);
    // Keeps the lead's payload bits: 5, 4 or 3 for lengths 2, 3 and 4. E2 82 AC gives 2, then
    // 0x82, then 0x20AC.
    char32_t point = lead.length < 2 ? first : first & (0x7F >> lead.length);
    std::size_t taken = 1;
    while (taken < std::min(lead.length, text.size())) {
        const auto byte = static_cast<unsigned char>(text[taken]);
        // The unfitting byte is left for the next call: E2 82 41 gives U+FFFD and then "A".
        if (byte < lead.lowest || byte > lead.highest) break;
        // Only the second byte has special limits.
        lead.lowest = 0x80;
        lead.highest = 0xBF;
        point = point << 6 | (byte & 0x3F);
        ++taken;
    }
    text.remove_prefix(taken);
    // Also catches a text that ends too early, and a byte that starts nothing, whose length is 0.
    return taken == lead.length ? point : 0xFFFD;
}

}  // namespace

std::u32string CodePoints(std::string_view text) {
    std::u32string points;
    points.reserve(text.size());
    while (!text.empty()) points += TakeFirst(text);
    return points;
}

// Expects a valid code point and does not check it. U+20AC has two following bytes and gives E2 82
// AC.
void AppendUtf8(std::string& text, char32_t point) {
    if (point < 0x80) {
        text += static_cast<char>(point);
        return;
    }
    int following = point < 0x800 ? 1 : point < 0x10000 ? 2 : 3;
    static constexpr int leads[] = {0, 0xC0, 0xE0, 0xF0};
    text += static_cast<char>(leads[following] | (point >> (6 * following)));
    while (following-- > 0) text += static_cast<char>(0x80 | ((point >> (6 * following)) & 0x3F));
}

std::string WellFormedUtf8(std::string_view text) {
    std::string wellFormed;
    // Only a first guess: U+FFFD takes three bytes, so a single bad byte makes the text longer.
    wellFormed.reserve(text.size());
    while (!text.empty()) AppendUtf8(wellFormed, TakeFirst(text));
    return wellFormed;
}

int Utf16Length(std::string_view text) {
    // Points above U+FFFF take a surrogate pair.
    int length = 0;
    while (!text.empty()) length += TakeFirst(text) > 0xFFFF ? 2 : 1;
    return length;
}

}  // namespace Host
