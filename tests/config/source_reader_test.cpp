/*
 * Tests how YAML sources become tables. Each test writes small files into a temporary folder, lets
 * ReadSources turn them into Tables and then looks at the rows or at the list of problems. Covered
 * are default values, rows filled in between written ones, texts in several languages and the
 * exact wording and order of complaints. A mistake in the sources is not thrown: it goes into the
 * list, and reading carries on.
 */
#include "config/source/source_reader.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>

#include "config/rows/app.h"
#include "config/rows/engineer.h"
#include "config/rows/flying_object.h"
#include "config/rows/gate.h"
#include "config/rows/ocean_trade.h"
#include "config/rows/producer.h"
#include "config/rows/production.h"
#include "config/rows/quest.h"
#include "config/rows/retired.h"
#include "config/source/texts.h"

namespace Corvane {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Gives each test an empty content folder with the two subfolders that the sources live in, and
// removes it afterwards.
class SourceReader : public testing::Test {
protected:
    void SetUp() override {
        // The process id keeps test programs that run side by side from deleting each other's
        // files.
        content = std::filesystem::path(testing::TempDir()) / ("sources_" + std::to_string(getpid()));
        // A run that was killed leaves its folder behind, and a later process may get the same id.
        std::filesystem::remove_all(content);
        std::filesystem::create_directories(content / "tables");
        std::filesystem::create_directories(content / "texts");
    }
    void TearDown() override { std::filesystem::remove_all(content); }

    // The stream is a temporary, so the file is flushed and closed by the end of the statement,
    // before Read opens it. The file name must lie in a folder that SetUp made, because a stream
    // creates none.
    void Write(const std::string& file, const std::string& text) { std::ofstream(content / file) << text; }

    std::unique_ptr<Tables> Read() { return ReadSources(content, problems); }

    std::filesystem::path content;
    Problems problems;
};

TEST_F(SourceReader, ReadsRowsWithDefaultsAndEveryKindOfValue) {
    // Row 2 stands before row 1 to show that the order of writing is kept. Row 1 names its own
    // VehicleSkinList, which replaces the default list and is not added to it.
    Write("tables/producers.yaml", R"(
TbProducer:
  defaults: {WorldId: 1, VehicleSkinList: [van_1, van_2], Floor: 1.5}
  rows:
    - {Id: 2, ItemIdList: [4, 5]}
    - {Id: 1, VehicleSkinList: [cart], NeedDispatch: true}
TbFlyingObjectConfig:
  FlyingObjectSpawnDuration: 180000
  SBAirDropRewards: {Money: 500, RandomEquip: 1}
)");
    Write("tables/port.yaml", "TbOceanTradeConfig: {PortShipStartPos: [1, -2.5]}");
    Write("tables/quests.yaml", "TbQuest: {rows: [{Id: 1, Type: Income, Reward: {Type: Gem, Count: 5}}]}");
    const auto tables = Read();
    // Stops here on a problem, as the lines below would otherwise look for rows that may not have
    // been read.
    ASSERT_THAT(problems.List(), IsEmpty());

    const DocProducer& second = tables->TbProducer.DataList()[0];
    EXPECT_EQ(second.Id, 2);
    EXPECT_THAT(second.VehicleSkinList, ElementsAre("van_1", "van_2"));
    EXPECT_THAT(second.ItemIdList, ElementsAre(4, 5));
    const DocProducer& first = tables->TbProducer.Get(1);
    EXPECT_EQ(first.WorldId, 1);
    EXPECT_EQ(first.Floor, 1.5f);
    EXPECT_TRUE(first.NeedDispatch);
    EXPECT_THAT(first.VehicleSkinList, ElementsAre("cart"));
    EXPECT_EQ(tables->TbFlyingObjectConfig->FlyingObjectSpawnDuration, 180000);
    EXPECT_EQ(tables->TbFlyingObjectConfig->SBAirDropRewards,
              (ConfigMap<ERewardType, int>{{ERewardType::Money, 500}, {ERewardType::RandomEquip, 1}}));
    EXPECT_EQ(tables->TbOceanTradeConfig->PortShipStartPos, (Host::Vec2{1, -2.5f}));
    EXPECT_EQ(tables->TbQuest.Get(1).Reward.Type, ERewardType::Gem);
    // No source mentions TbProp, and that leaves an empty table without any complaint.
    EXPECT_EQ(tables->TbProp.Count(), 0);
    EXPECT_EQ(tables->TbUnitConfig.Count(), 1) << "a table of one row has it even when nobody writes it";
}

TEST_F(SourceReader, FillsTheRowsBetween) {
    // With fill, numbers run evenly between two written rows. Speed goes from 1 at Id 1 to 3 at Id
    // 5, a step of 0.5, so Id 2 has 1.5. Cost goes from 10 to 20 in three steps, and the 13.33 at
    // level 2 is kept as the int 13. Fields that only the defaults name, such as CostType, hold
    // for the filled rows too.
    Write("tables/speeds.yaml", R"(
TbProducerSpeed: {fill: true, rows: [{Id: 1, Speed: 1}, {Id: 5, Speed: 3}, {Id: 6, Speed: 10}]}
TbEngineerLevel: {fill: true, defaults: {CostType: Gem}, rows: [{Level: 1, Cost: 10}, {Level: 4, Cost: 20}]}
)");
    const auto tables = Read();
    ASSERT_THAT(problems.List(), IsEmpty());
    EXPECT_EQ(tables->TbProducerSpeed.Count(), 6);
    EXPECT_EQ(tables->TbProducerSpeed.Get(2).Speed, 1.5f);
    EXPECT_EQ(tables->TbProducerSpeed.Get(6).Speed, 10.0f);
    EXPECT_EQ(tables->TbEngineerLevel.Get(2).Cost, 13);
    EXPECT_EQ(tables->TbEngineerLevel.Get(3).CostType, CurrencyType::Gem);
}

TEST_F(SourceReader, SaysWhereAndWhatIsWrong) {
    Write("tables/a.yaml", R"(TbAvailable:
  defaults: {Cost: much}
  rows:
    - {Id: 1, CostTyp: Gem}
    - {Id: 2, CostType: Gems, Cost: 3}
    - {Id: 2, CostTime: 99999999999, Cost: 4}
    - {Cost: 4}
TbGizmo: {}
)");
    // The second line is never closed, so the file gives a single parse problem and nothing is
    // said about its TbAvailable.
    Write("tables/b.yaml", "TbAvailable: {rows: []}\nTbCamera: {rows: [");
    // The sign for percent has its place by language: behind the number and without a space in
    // German and French, before it in Turkish.
    Write("texts/a.yaml", "hello: {en: Hello, xx: Hi, de: \"{0} %\", fr: \"%{0}\", tr: \"{0}%\"}\nbye: Bye");
    Read();
    // The whole list is compared in order. The repeated key comes last, even after the texts,
    // although it stands in the first file.
    EXPECT_THAT(
        problems.List(),
        ElementsAre("tables/a.yaml:4: TbAvailable Id 1: unknown field CostTyp, expected one of Id CostTime "
                    "CostType Cost CostReduce",
                    "tables/a.yaml:2: TbAvailable defaults: Cost: expected int, found \"much\"",
                    "tables/a.yaml:5: TbAvailable Id 2: CostType: expected one of None Money Gem Coin Dollar "
                    "AdTicket, found \"Gems\"",
                    "tables/a.yaml:6: TbAvailable Id 2: CostTime: expected int, found \"99999999999\"",
                    "tables/a.yaml:7: TbAvailable: a row without its key Id",
                    "tables/a.yaml:8: TbGizmo: there is no such table to write here",
                    "tables/b.yaml:2: end of sequence flow not found", "texts/a.yaml:1: hello: unknown language xx",
                    "texts/a.yaml:1: hello: de: a percentage is written {0}%",
                    "texts/a.yaml:1: hello: fr: a percentage is written {0}%",
                    "texts/a.yaml:1: hello: tr: a percentage is written %{0}",
                    "texts/a.yaml:2: bye: expected a text for each language, like {en: Yes, de: Ja}",
                    "tables/a.yaml:6: TbAvailable Id 2: another row has this key"));
}

TEST_F(SourceReader, EnglishFillsTheTextsThatAreLeftOut) {
    // YAML turns the \n inside double quotes into a real line break, and the reader then stores it
    // as two characters again.
    Write("texts/a.yaml", "通用/等级: {en: \"Level {0}\\nof it\", zh: \"{0}级\"}");
    const auto tables = Read();
    ASSERT_THAT(problems.List(), IsEmpty());
    const DocL10N& text = tables->TbL10N.Get("通用/等级");
    EXPECT_EQ(text.CN, "{0}级");
    EXPECT_EQ(text.EN, "Level {0}\\nof it") << "a line break is stored as a backslash and an n";
    // Vietnamese was left out and takes the English text; Chinese keeps its own.
    EXPECT_EQ(text.VI, text.EN);
}

TEST(Placeholders, AreFoundByNumber) {
    // The numbers come back sorted, a format behind a colon is ignored, and a name such as {x} or
    // a brace without an end is no placeholder.
    EXPECT_THAT(Placeholders("{1}/{0:0.#}% {x} {"), ElementsAre(0, 1));
    EXPECT_THAT(Placeholders("plain"), IsEmpty());
}

}  // namespace
}  // namespace Corvane
