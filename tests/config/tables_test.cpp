/*
 * Tests Tables as a set of encoded files: their names, finding rows by key, and the messages for
 * files that cannot be read. The tests start from EmptyFiles, the smallest set that loads, and
 * replace single files with the output of FileOf. Another test walks the descriptions of the rows
 * and compares each field's offset with the place where the compiler would put it. The last one
 * covers Config, which hands out whichever tables were given to UseConfig.
 */
#include "config/rows/app.h"
#include "config/rows/gate.h"
#include "config/rows/producer.h"
#include "config/tables.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "config/encoding/config_reader.h"
#include "config/encoding/config_writer.h"
#include "config/encoding/table_files.h"

namespace Corvane {
namespace {

using testing::AllOf;
using testing::HasSubstr;
using testing::Property;
using testing::StrEq;
using testing::ThrowsMessage;

// Files without rows, where that is allowed.
TableFiles EmptyFiles() {
    Tables tables;
    for (ConfigTable* table : tables.All()) {
        // A table of one row refuses any other number when it is loaded, so it needs a blank row
        // even here.
        if (table->HoldsOneRow()) table->Add();
    }
    return WriteTables(tables);
}

// Builds a table's file: the number of rows as a compact integer, then the rows one after another
// without anything between them.
template <class Row>
std::string FileOf(std::vector<Row> rows) {
    ConfigWriter writer;
    writer.WriteInt(static_cast<int>(rows.size()));
    for (const Row& row : rows) writer.WriteRow(Row::Schema(), &row);
    return writer.Bytes();
}

TEST(Tables, AreTheFilesOfTheFormat) {
    const TableFiles files = EmptyFiles();
    // The files are kept by name, so two tables with the same name would leave one file fewer than
    // there are tables.
    EXPECT_EQ(files.size(), Tables().All().size()) << "two tables have one name";
    for (const char* name : {"tbachievement", "tbl10n", "engineerconfig_tbengineerlevel", "orderconfig_tborderconfig",
                             "worldconfig_tbworld", "tbiapdata"}) {
        EXPECT_TRUE(files.contains(name)) << name;
    }
}

TEST(Tables, FindRowsByKeyAndKeepTheirOrder) {
    TableFiles files = EmptyFiles();
    // Id 9 comes before Id 2 on purpose: sorted rows would put 2 first, and the check of DataList
    // below would notice.
    files["tbfeature"] = FileOf<DocFeature>({{.Id = 9, .ActiveId = 1}, {.Id = 2, .ActiveId = 5}});
    files["tblanguage"] = FileOf<DocLanguage>({{.LanguageType = LanguageType::German, .Name = "Deutsch"}});
    files["tbl10n"] = FileOf<DocL10N>({{.Key = "", .EN = "nothing"}, {.Key = "通用/等级", .EN = "Level {0}"}});
    files["tbnumberunit"] = FileOf<DocNumberUnit>({{.Id = 0, .Symbol = "K"}, {.Id = 1, .Symbol = "M"}});
    // Reading stops after the counted rows, so whatever follows them in the file is ignored.
    files["tbrateconfig"] = FileOf<DocRateConfig>({{.RateFeatureId = 9}}) + "bytes that do not matter";
    const auto tables = Tables::Load(FilesFrom(files));

    EXPECT_EQ(tables->TbFeature.Get(2).ActiveId, 5);
    EXPECT_EQ(tables->TbFeature.DataList()[0].Id, 9);
    EXPECT_EQ(tables->TbFeature.GetOrDefault(3), nullptr);
    // Get throws for a missing key and names the table, while GetOrDefault returns null.
    EXPECT_THAT([&] { tables->TbFeature.Get(3); }, ThrowsMessage<Host::KeyMissing>(StrEq("TbFeature has no row 3")));
    // The addresses are compared: the map points at the very rows of the table and does not hold
    // copies.
    EXPECT_EQ(tables->TbFeature.DataMap().at(9), &tables->TbFeature.Get(9));
    EXPECT_EQ(tables->TbLanguage.DataMap().at(LanguageType::German)->Name, "Deutsch");
    EXPECT_EQ(tables->TbLanguage.Get(LanguageType::German).Name, "Deutsch");
    EXPECT_EQ(tables->TbL10N.Get("通用/等级").EN, "Level {0}");
    EXPECT_EQ(tables->TbL10N.Get("").EN, "nothing");
    // This table has two keys, the Id and the Symbol, and both lead to the same row. Symbols are
    // matched with their case, so m finds nothing.
    EXPECT_EQ(tables->TbNumberUnit.Get("M").Id, 1);
    EXPECT_EQ(tables->TbNumberUnit.Get(1).Symbol, "M");
    EXPECT_EQ(tables->TbNumberUnit.GetOrDefault("m"), nullptr);
    EXPECT_EQ(tables->TbRateConfig->RateFeatureId, 9);
    EXPECT_TRUE(tables->TbProducer.DataList().empty());
}

TEST(Tables, NameTheFileThatCannotBeRead) {
    const std::string repeated = FileOf<DocFeature>({{.Id = 4}, {.Id = 4}});
    // The count and the Id take a byte each and an ActiveId of 300 needs two more, so three bytes
    // cannot hold the row.
    const std::string cut = FileOf<DocFeature>({{.Id = 4, .ActiveId = 300}}).substr(0, 3);
    // The length is given because the bytes contain zeros, at which the literal would otherwise
    // end. They read as a count of -2147483647.
    const std::string negative("\xF0\x80\0\0\1", 5);
    // The Ids differ, but Symbol is a key as well and may not repeat either.
    const std::string sameSymbol = FileOf<DocNumberUnit>({{.Id = 0, .Symbol = "K"}, {.Id = 1, .Symbol = "K"}});
    const std::tuple<std::string, std::string, std::string> cases[] = {
        {"tbfeature", repeated, "two rows have the key 4"},
        {"tbfeature", cut, "ends in the middle"},
        {"tbfeature", "", "ends in the middle"},
        {"tbfeature", negative, "count"},
        {"tbnumberunit", sameSymbol, "\"K\""},
        {"tbrateconfig", FileOf<DocRateConfig>({}), "table mode=one, but size != 1"},
        {"tbrateconfig", FileOf<DocRateConfig>({{}, {}}), "table mode=one, but size != 1"},
    };
    for (const auto& [name, bytes, problem] : cases) {
        // Only one file of a set that loads is exchanged, so the error can come from nothing else.
        // Its message has to name both the file and the trouble.
        TableFiles files = EmptyFiles();
        files[name] = bytes;
        EXPECT_THAT([&] { Tables::Load(FilesFrom(files)); },
                    ThrowsMessage<ConfigReadError>(AllOf(HasSubstr(name), HasSubstr(problem))));
    }
    TableFiles files = EmptyFiles();
    // A file that is absent is an error too and is not taken for an empty table.
    files.erase("tbprop");
    EXPECT_THAT([&] { Tables::Load(FilesFrom(files)); }, ThrowsMessage<ConfigReadError>(HasSubstr("tbprop")));
}

struct Space {
    std::size_t size;
    std::size_t alignment;
};

template <class T>
constexpr Space SpaceOf{sizeof(T), alignof(T)};

// Gives the room a described value takes up as a member in memory. A row inside a row is worked
// out from its own fields by calling this again.
Space SpaceOfValue(const ValueType& type) {
    switch (type.kind) {
        case ValueKind::Int:
        case ValueKind::Enum:
            return SpaceOf<int>;
        case ValueKind::Long:
            return SpaceOf<std::int64_t>;
        case ValueKind::Float:
            return SpaceOf<float>;
        case ValueKind::Double:
            return SpaceOf<double>;
        case ValueKind::Bool:
            return SpaceOf<bool>;
        case ValueKind::String:
            return SpaceOf<std::string>;
        case ValueKind::Vector2:
            return SpaceOf<Host::Vec2>;
        case ValueKind::Vector3:
            return SpaceOf<Host::Vec3>;
        case ValueKind::List:
        case ValueKind::Map:
            // Lists and maps are measured as a vector of int whatever they hold. This counts on a
            // vector object having the same size for each element type, and on a map being stored
            // like one.
            return SpaceOf<std::vector<int>>;
        case ValueKind::Row:
            break;
    }
    Space space{0, 1};
    for (const FieldType& field : type.row->fields) {
        space.alignment = std::max(space.alignment, SpaceOfValue(*field.type).alignment);
        space.size = field.offset + SpaceOfValue(*field.type).size;
    }
    // Rounds up to a multiple of the alignment, as the compiler pads a struct at its end: 13 bytes
    // with alignment 8 become 16.
    space.size = (space.size + space.alignment - 1) / space.alignment * space.alignment;
    return space;
}

// A member that is missing in its row's description, or stands elsewhere, would shift every later field of the file.
TEST(Tables, DescribeEveryMemberOfTheirRows) {
    Tables tables;
    for (ConfigTable* table : tables.All()) {
        std::size_t end = 0;
        for (const FieldType& field : table->Row().fields) {
            const Space space = SpaceOfValue(*field.type);
            // The next place after the previous field that suits this type. If a bool ends at 1,
            // an int is expected at (1 + 3) / 4 * 4 = 4.
            const std::size_t expected = (end + space.alignment - 1) / space.alignment * space.alignment;
            // A gap shows up at the field behind it, so the message says before which field to
            // look.
            EXPECT_EQ(field.offset, expected) << table->Name() << ", before " << field.name;
            end = field.offset + space.size;
        }
    }
}

TEST(Config, IsThereOnceLoaded) {
    // Needs a process in which no tables are in use, so each test that sets them has to take them
    // back.
    EXPECT_THROW(Config(), Host::NoneUsed);
    const TableFiles files = EmptyFiles();
    UseConfig(Tables::Load(FilesFrom(files)));
    EXPECT_EQ(Config().TbCommonConfig->OriginMoney, 0);
    // Leaves the program as it was found, for the tests that run after this one.
    UseConfig(nullptr);
}

}  // namespace
}  // namespace Corvane
