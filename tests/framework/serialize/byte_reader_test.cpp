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

constexpr auto readNumber = [](ByteReader& reader) { reader.Get<int>(); };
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

TEST(ByteReader, RefusesLengthsBeyondTheData) {
    EXPECT_EQ(FailureOf({1, 0, 0}, readNumber), endReached);
    EXPECT_EQ(FailureOf({2, 0, 0, 0, 1, 1, 1, 1, 1, 1, 1}, readCount),
              "Length header size is larger than buffer size, length: 2.");
    EXPECT_EQ(FailureOf({0xFE, 0xFF, 0xFF, 0xFF}, readCount),
              "Length header size is larger than buffer size, length: -2.");
}
