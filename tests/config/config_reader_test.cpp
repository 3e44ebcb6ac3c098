/*
 * Pins down the binary format of the config files from both sides. Handwritten bytes fix what a
 * number, a text or a row looks like, and values sent through ConfigWriter and back through
 * ConfigReader show that the two agree. Rows are read and written by their Schema, which gives the
 * order of the fields, as the bytes carry no names. Input that is cut short or announces more than
 * it holds must end in ConfigReadError. The last test stands apart and covers how a DocCurrency
 * becomes an amount.
 */
#include "config/encoding/config_reader.h"

#include <gtest/gtest.h>

#include "config/encoding/config_writer.h"
#include "config/rows/flying_object.h"
#include "config/rows/gate.h"
#include "config/rows/retired.h"
#include "config/rows/vehicle.h"

namespace Corvane {
namespace {

// Takes ints so that values above 0x7F need no cast. A zero byte is kept as well, where a
// std::string made from a plain literal would end at it.
std::string Bytes(std::initializer_list<int> bytes) {
    std::string text;
    for (int byte : bytes) text += static_cast<char>(byte);
    return text;
}

// The leading bits of the first byte tell the length, and the value follows with its highest byte
// first. 300 is 0x12C: the mark 0x80 together with 0x01 gives 0x81, then comes 0x2C. 70000 is
// 0x11170 and takes three bytes, marked by 0xC0.
TEST(ConfigReader, ReadsAndWritesCompactIntegers) {
    // Mostly pairs on both sides of a change in length, such as 127 and 128. A negative number has
    // its top bits set and so takes the full five bytes.
    const std::pair<int, std::string> cases[] = {
        {5, Bytes({0x05})},
        {127, Bytes({0x7F})},
        {128, Bytes({0x80, 0x80})},
        {300, Bytes({0x81, 0x2C})},
        {16383, Bytes({0xBF, 0xFF})},
        {16384, Bytes({0xC0, 0x40, 0x00})},
        {70000, Bytes({0xC1, 0x11, 0x70})},
        {0x0FFFFFFF, Bytes({0xEF, 0xFF, 0xFF, 0xFF})},
        {268435456, Bytes({0xF0, 0x10, 0x00, 0x00, 0x00})},
        {-1, Bytes({0xF0, 0xFF, 0xFF, 0xFF, 0xFF})},
    };
    for (const auto& [value, bytes] : cases) {
        EXPECT_EQ(ConfigReader(bytes).ReadInt(), value);
        ConfigWriter writer;
        writer.WriteInt(value);
        EXPECT_EQ(writer.Bytes(), bytes) << value;
    }
    // The two-byte form of 5 is accepted, although the writer would choose the single byte 0x05.
    EXPECT_EQ(ConfigReader(Bytes({0x80, 0x05})).ReadInt(), 5) << "longer than needed";
}

TEST(ConfigReader, ReadsAndWritesCompactLongs) {
    // Each bit gives a power of two, the number just below it and its complement. Bit 3 gives 8, 7
    // and -9; bit 63 gives the smallest and the largest long.
    for (int bits = 0; bits < 64; ++bits) {
        for (std::int64_t value :
             {std::int64_t(1ull << bits), std::int64_t((1ull << bits) - 1), ~std::int64_t(1ull << bits)}) {
            ConfigWriter writer;
            writer.WriteLong(value);
            ConfigReader reader(writer.Bytes());
            EXPECT_EQ(reader.ReadLong(), value);
            // A value may come out right although too few bytes were taken, which would spoil
            // whatever is read next.
            EXPECT_EQ(reader.Remaining(), 0u);
        }
    }
    // The low three bits of 0xF7 are the bits from 32 upwards, here 7. Read as an int, the same
    // bytes are used up but only the lower 32 bits remain.
    const std::string bytes = Bytes({0xF7, 0x00, 0x00, 0x00, 0x07});
    EXPECT_EQ(ConfigReader(bytes).ReadLong(), 0x700000007);
    EXPECT_EQ(ConfigReader(bytes).ReadInt(), 7);
}

TEST(ConfigReader, ReadsTextsAsWellFormed) {
    // The number of replacement characters matters. A sequence that began well and was cut off
    // gives one for all its bytes, while bytes that can't start or continue a character give one
    // each. The literals are split because the b would otherwise count as a further hex digit.
    const std::pair<std::string, std::string> cases[] = {
        {"", ""},
        {"飞行物 €", "飞行物 €"},
        {"a\xFF"
         "b",
         "a\uFFFD"
         "b"},
        {"a\xE9\xA3", "a\uFFFD"},                // cut off
        {"\xC0\xAF", "\uFFFD\uFFFD"},            // overlong
        {"\xED\xA0\x80", "\uFFFD\uFFFD\uFFFD"},  // half of a surrogate pair
    };
    for (const auto& [written, read] : cases) {
        ConfigWriter writer;
        writer.WriteString(written);
        // The bool behind the text shows that the reader moves on by the length written. The two
        // bytes C0 AF become six once they are replaced, so the repaired length would lead past
        // it.
        writer.WriteBool(true);
        ConfigReader reader(writer.Bytes());
        EXPECT_EQ(reader.ReadString(), read);
        EXPECT_TRUE(reader.ReadBool());
    }
}

TEST(ConfigReader, NeverReadsPastTheEnd) {
    EXPECT_THROW(ConfigReader("").ReadInt(), ConfigReadError);
    // 0xC1 announces three bytes, and only two are there.
    EXPECT_THROW(ConfigReader(Bytes({0xC1, 0x11})).ReadInt(), ConfigReadError);
    EXPECT_THROW(ConfigReader("abc").ReadFloat(), ConfigReadError);
    EXPECT_THROW(ConfigReader(Bytes({0x05, 'a', 'b'})).ReadString(), ConfigReadError);
    // A length of 2147483647 with one byte behind it: adding it to a position held in an int would
    // overflow and could slip through a check.
    EXPECT_THROW(ConfigReader(Bytes({0xF0, 0x7F, 0xFF, 0xFF, 0xFF, 'a'})).ReadString(), ConfigReadError);
}

TEST(ConfigReader, ReadsRowsFieldByField) {
    const std::string bytes = Bytes({0x07,              // Id
                                     0xC1, 0x5F, 0x90,  // CostTime 90000
                                     0x02,              // CostType Gem
                                     0x32, 0x05});      // Cost, CostReduce
    DocAvailable row;
    ConfigReader(bytes).ReadRow(DocAvailable::Schema(), &row);
    EXPECT_EQ(row.Id, 7);
    EXPECT_EQ(row.CostTime, 90000);
    EXPECT_EQ(row.CostType, CurrencyType::Gem);
    EXPECT_EQ(row.Cost, 50);
    EXPECT_EQ(row.CostReduce, 5);
}

// Equality after this round trip shows that writer and reader agree with each other; the tests
// with handwritten bytes show that they agree with the format.
template <class Row>
Row Copy(const Row& row) {
    ConfigWriter writer;
    writer.WriteRow(Row::Schema(), &row);
    Row copy;
    ConfigReader(writer.Bytes()).ReadRow(Row::Schema(), &copy);
    return copy;
}

TEST(ConfigReader, ReadsListsMapsAndInlineRowsInPlace) {
    // The lists differ in length and a float follows them, so a wrong count or element size would
    // show in the later fields.
    const DocVehicleConfig vehicles =
        Copy(DocVehicleConfig{.EmjList = {"smile", "frown"}, .EmjTime = {1, 2, 3}, .PointerStartDuration = 0.5f});
    EXPECT_EQ(vehicles.EmjList, (std::vector<std::string>{"smile", "frown"}));
    EXPECT_EQ(vehicles.EmjTime, (std::vector<float>{1, 2, 3}));
    EXPECT_EQ(vehicles.PointerStartDuration, 0.5f);

    const DocUnlockCondition condition = Copy(
        DocUnlockCondition{.Cost = {.Type = CurrencyType{99}, .Value = 3}, .AdBool = {.IsAd = true}, .Params = {-4}});
    EXPECT_EQ(condition.Cost.Type, CurrencyType{99}) << "a number without a name is kept";
    EXPECT_TRUE(condition.AdBool.IsAd);
    EXPECT_EQ(condition.Params, std::vector<int>{-4});

    using enum ERewardType;
    const DocFlyingObjectConfig airDrops{.SBAirDropRewards = {{Gem, 5}, {Money, 700}}};
    EXPECT_EQ(Copy(airDrops).SBAirDropRewards, airDrops.SBAirDropRewards);
    // The same key twice is an error, so neither amount silently wins.
    EXPECT_THROW(Copy(DocFlyingObjectConfig{.SBAirDropRewards = {{Gem, 5}, {Gem, 7}}}), ConfigReadError);
}

TEST(ConfigReader, RefusesCountsThatTheFileCannotHold) {
    DocUnlockCondition row;
    // Seven zero bytes fill the fields that come before Params. Then the count is either 3 with
    // two values behind it, or the lowest int, which is negative.
    const std::string start = Bytes({0, 0, 0, 0, 0, 0, 0});
    for (const std::string& params : {Bytes({3, 1, 2}), Bytes({0xF0, 0x80, 0, 0, 0})}) {
        const std::string bytes = start + params;
        EXPECT_THROW(ConfigReader(bytes).ReadRow(DocUnlockCondition::Schema(), &row), ConfigReadError);
    }
}

TEST(Currency, AmountsOfRows) {
    using enum CurrencyType;
    // Money is Value times ten to the power of ValuePower, here 3 * 10000. A negative power leaves
    // the 3 as it is, gems ignore the power and go into a field of their own, and a coin gives an
    // empty amount.
    EXPECT_EQ((DocCurrency{.Type = Money, .Value = 3, .ValuePower = 4}.Info()), (CurrencyInfo{Money, 30000, 0}));
    EXPECT_EQ((DocCurrency{.Type = Money, .Value = 3, .ValuePower = -2}.Info()), (CurrencyInfo{Money, 3, 0}));
    EXPECT_EQ((DocCurrency{.Type = Gem, .Value = 7, .ValuePower = 2}.Info()), (CurrencyInfo{Gem, 0, 7}));
    EXPECT_EQ((DocCurrency{.Type = Coin, .Value = 7}.Info()), CurrencyInfo{});
}

}  // namespace
}  // namespace Corvane
