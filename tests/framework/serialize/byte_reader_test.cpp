/*
 * Checks the bytes that ByteWriter produces and how ByteReader takes them back or refuses them.
 * Written and FailureOf run a small callback on a fresh writer or reader, so each case is a pair
 * of input and expected result.
 */
#include "framework/serialize/byte_reader.h"

#include <gtest/gtest.h>

#include <limits>

using namespace Corvane;
using Bytes = std::vector<std::uint8_t>;

namespace {

template <class Write>
Bytes Written(Write write) {
    ByteWriter writer;
    write(writer);
    return writer.Take();
}

template <class Read>
std::string FailureOf(const Bytes& bytes, Read read) {
    ByteReader reader(bytes);
    try {
        read(reader);
    } catch (const SaveFormatFailure& failure) {
        return failure.what();
    }
    return "no failure";
}

constexpr auto readText = [](ByteReader& reader) { reader.GetText(); };
constexpr auto readCount = [](ByteReader& reader) { reader.GetCount(4); };
const std::string endReached = "Sequence reached end, reader can not provide more buffer.";

}  // namespace

TEST(ByteWriter, PacksNumbersLittleEndian) {
    EXPECT_EQ(
        Written([](ByteWriter& writer) {
            writer.Put(true);
            writer.Put(std::int32_t{-2});
            writer.Put(std::int64_t{0x0102030405060708});
            writer.Put(1.0f);
            writer.Put(1.0);
        }),
        (Bytes{1, 0xFE, 0xFF, 0xFF, 0xFF, 8, 7, 6, 5, 4, 3, 2, 1, 0, 0, 0x80, 0x3F, 0, 0, 0, 0, 0, 0, 0xF0, 0x3F}));
}

TEST(ByteWriter, TextCarriesBothLengths) {
    struct {
        std::string text;
        Bytes bytes;
    } cases[] = {
        {"", {0, 0, 0, 0}},
        {"abc", {0xFC, 0xFF, 0xFF, 0xFF, 3, 0, 0, 0, 'a', 'b', 'c'}},
        {"é🚚", {0xF9, 0xFF, 0xFF, 0xFF, 3, 0, 0, 0, 0xC3, 0xA9, 0xF0, 0x9F, 0x9A, 0x9A}},
    };
    for (const auto& [text, bytes] : cases) {
        EXPECT_EQ(Written([&](ByteWriter& writer) { writer.PutText(text); }), bytes);
        EXPECT_EQ(ByteReader(bytes).GetText(), text);
    }
    // A length of -1 means no text at all, unlike the empty text with length 0.
    EXPECT_EQ(ByteReader(Bytes{0xFF, 0xFF, 0xFF, 0xFF}).GetText(), std::nullopt);
}

TEST(ByteReader, AcceptsTextStoredInUnitsOfTwoBytes) {
    // A positive length counts UTF-16 units. Here they are 'a', a surrogate pair and a lone low
    // surrogate, which becomes U+FFFD.
    Bytes bytes{4, 0, 0, 0, 'a', 0, 0x3D, 0xD8, 0x9A, 0xDE, 0x9A, 0xDE};
    EXPECT_EQ(ByteReader(bytes).GetText(), "a🚚\uFFFD");
}

TEST(ByteReader, RefusesLengthsBeyondTheData) {
    EXPECT_EQ(FailureOf({}, readText), endReached);
    EXPECT_EQ(FailureOf({0, 0, 0, 0x80, 1, 0, 0, 0, 'a'}, readText), endReached);
    // This claims 2147483647 units, whose size in bytes no longer fits a 32-bit int.
    EXPECT_EQ(FailureOf({0xFF, 0xFF, 0xFF, 0x7F, 'a', 0}, readText), endReached);
    // Two elements of 4 bytes need 8 bytes, but 7 follow the count.
    EXPECT_EQ(FailureOf({2, 0, 0, 0, 1, 1, 1, 1, 1, 1, 1}, readCount),
              "Length header size is larger than buffer size, length: 2.");
    EXPECT_EQ(FailureOf({0xFE, 0xFF, 0xFF, 0xFF}, readCount),
              "Length header size is larger than buffer size, length: -2.");
}
