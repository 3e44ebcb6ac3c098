#include "config/encoding/utf8.h"

#include <algorithm>

namespace Corvane {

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

}  // namespace

std::string WellFormedUtf8(std::string_view text) {
    std::string wellFormed;
    wellFormed.reserve(text.size());
    while (!text.empty()) {
        Lead lead = LeadOf(text[0]);
        std::size_t taken = 1;
        while (taken < std::min(lead.length, text.size())) {
            const auto byte = static_cast<unsigned char>(text[taken]);
            if (byte < lead.lowest || byte > lead.highest) break;
            lead.lowest = 0x80;
            lead.highest = 0xBF;
            ++taken;
        }
        wellFormed += taken == lead.length ? text.substr(0, taken) : "\uFFFD";
        text.remove_prefix(taken);
    }
    return wellFormed;
}

}  // namespace Corvane
