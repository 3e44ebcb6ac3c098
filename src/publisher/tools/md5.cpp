/*
 * Computes MD5. Digest pads the text and sends it through AddBlock in blocks of 64 bytes, each
 * starting from the state that the last one left; Md5Text and Md5Start only differ in how they
 * present the result.
 */
#include "publisher/tools/md5.h"

#include <array>
#include <bit>
#include <cmath>
#include <string>
#include <utility>

namespace Brasklo {

namespace {

using State = std::array<std::uint32_t, 4>;

// Little-endian: the bytes 01 02 00 00 give 0x201. Without the cast a char above 0x7f could be
// negative and would overwrite the higher bytes.
std::uint32_t WordAt(std::string_view bytes, std::size_t place) {
    std::uint32_t word = 0;
    for (int i = 3; i >= 0; --i) word = word << 8 | static_cast<unsigned char>(bytes[place + i]);
    return word;
}

// What a round mixes, and the word it takes.
std::pair<std::uint32_t, int> Mix(int step, const State& s) {
    auto [a, b, c, d] = s;
    switch (step / 16) {
        case 0:
            return {(b & c) | (~b & d), step};
        case 1:
            return {(d & b) | (~d & c), (5 * step + 1) % 16};
        case 2:
            return {b ^ c ^ d, (3 * step + 5) % 16};
        default:
            return {c ^ (b | ~d), 7 * step % 16};
    }
}

State AddBlock(const State& before, std::string_view block) {
    constexpr int turns[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};
    State s = before;
    for (int step = 0; step < 64; ++step) {
        auto [mixed, word] = Mix(step, s);
        // The table of constants is calculated: the whole part of 2^32 * |sin(step + 1)|, in
        // radians.
        auto constant = static_cast<std::uint32_t>(std::floor(std::abs(std::sin(step + 1.0)) * 4294967296.0));
        std::uint32_t sum = s[0] + mixed + constant + WordAt(block, 4 * word);
        s = {s[3], s[1] + std::rotl(sum, turns[step / 16][step % 4]), s[1], s[2]};
    }
    for (int i = 0; i < 4; ++i) s[i] += before[i];
    return s;
}

State Digest(std::string_view text) {
    std::string padded(text);
    // The mark and the zeros leave 8 bytes for the length. "abc" takes 3 + 1 + 52 + 8 = 64 bytes,
    // while a text of 56 bytes no longer fits and takes two blocks.
    padded += '\x80';
    while (padded.size() % 64 != 56) padded += '\0';
    // The length is in bits, lowest byte first, so "abc" writes 24 and then seven zeros.
    for (std::uint64_t bits = text.size() * 8, i = 0; i < 8; ++i, bits >>= 8) padded += static_cast<char>(bits);
    State state{0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476};
    for (std::size_t place = 0; place < padded.size(); place += 64) {
        state = AddBlock(state, std::string_view(padded).substr(place, 64));
    }
    return state;
}

}  // namespace

std::string Md5Text(std::string_view text) {
    constexpr const char* digits = "0123456789abcdef";
    std::string written;
    for (std::uint32_t word : Digest(text)) {
        // The lowest byte comes first, but its high digit leads: 0x98500190 is written "90015098".
        for (int byte = 0; byte < 4; ++byte, word >>= 8) {
            written += digits[word >> 4 & 0xf];
            written += digits[word & 0xf];
        }
    }
    return written;
}

std::uint32_t Md5Start(std::string_view text) {
    return Digest(text)[0];
}

}  // namespace Brasklo
