/*
 * Holds the table checker to the game's own content in two ways. The first test reads the sources
 * and expects the reader and the checker to find nothing. The second starts from the same content,
 * turns it into file bytes once, and for each fault loads fresh tables from those bytes, spoils
 * one thing in memory and runs the checker on the result. A fault passes when one of the problems
 * found contains the expected text. The content on disk is only read, so the faults cannot
 * influence each other.
 */
#include "config/check/checker.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "config/encoding/table_files.h"
#include "config/rows/app.h"
#include "config/rows/equipment.h"
#include "config/rows/flying_object.h"
#include "config/rows/gate.h"
#include "config/rows/item.h"
#include "config/rows/ocean_trade.h"
#include "config/rows/offer.h"
#include "config/rows/producer.h"
#include "config/rows/quest.h"
#include "config/rows/research.h"
#include "config/rows/season.h"
#include "config/rows/station.h"
#include "config/rows/store.h"
#include "config/rows/turntable.h"
#include "config/rows/vehicle.h"
#include "config/rows/world.h"
#include "config/source/source_reader.h"
#include "folders.h"

namespace Corvane {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;

// Both tests read this folder, and CheckTables takes it beside the tables.
const std::filesystem::path content = InSource("content");

TEST(Checker, FindsNothingWrongInTheGamesContent) {
    // One list collects the problems of reading and of checking, so a source that cannot be read
    // properly fails this test too, even if the tables made from it would pass the checks.
    Problems problems;
    const auto tables = ReadSources(content, problems);
    CheckTables(*tables, content, problems);
    EXPECT_THAT(problems.List(), IsEmpty());
}

// Rows are read-only for the game; here they are spoilt on purpose.
template <class Row>
Row& Edit(const Row& row) {
    // The tables hand out const references. Casting that away lets a fault assign to a field of
    // the row where it lies, so the checker later meets the changed value and not a copy.
    return const_cast<Row&>(row);
}

// One way to spoil the tables and the words that must then be reported. The function is a plain
// pointer, so a lambda given here can capture nothing and has to reach everything through the
// tables it is passed.
struct Fault {
    void (*spoil)(Tables& tables);
    std::string problem;
};

TEST(Checker, FindsWhatWouldBreakPlay) {
    // Many cases lean on what the content says today. The text about ExtendTime speaks of 30, for
    // instance, so setting the field to 45 makes the two disagree. Whoever changes such a row or
    // text has to change the numbers here with it. In the chain cases one broken link is reported
    // at the row that suffers: with NextId 0 in producer 2, it is producer 3 that no chain leads
    // to.
    const Fault faults[] = {
        // what the fields' descriptions say
        {[](Tables& t) { Edit(t.TbProducer.Get(3)).VehicleId = 999; },
         "TbProducer Id 3, VehicleId: expected the key of a row of TbVehicle, found 999"},
        {[](Tables& t) { Edit(t.TbProducer.Get(3)).Title = "nobody"; },
         "TbProducer Id 3, Title: expected the key of a text, found \"nobody\""},
        {[](Tables& t) { Edit(t.TbQuest.DataList()[0]).Reward.Image = ""; }, "Reward.Image: expected a key of assets"},
        {[](Tables& t) { Edit(*t.TbOfflineRevenueConfig).OfflineRevenueCalDuration = 0; },
         "OfflineRevenueCalDuration: expected at least 60, found 0"},
        {[](Tables& t) { Edit(t.TbPortShipRule.Get(1)).ColorList = {ColorType{0}}; }, "expected a ColorType, found 0"},
        {[](Tables& t) { Edit(t.TbItem.Get(1)).SpriteList.clear(); }, "SpriteList: expected at least one value"},
        {[](Tables& t) { Edit(t.TbIAPData.DataList()[1]).ProductId = t.TbIAPData.DataList()[0].ProductId; },
         "ProductId: expected what no other row has"},
        // texts
        {[](Tables& t) { Edit(t.TbL10N.Get("升级界面/等级")).JA = "レベル"; }, "ja: expected the placeholders"},
        {[](Tables& t) { Edit(t.TbL10N.Get("升级界面/等级")).EN = "{0}/{1}"; }, "given only 1 arguments"},
        {[](Tables& t) { Edit(*t.TbOceanTradeConfig).ExtendTime = 45; }, "it speaks of 30, the tables of 45"},
        {[](Tables& t) { Edit(*t.TbPiggyBankConfig).RewardValue = 4; }, "it speaks of 3, the tables of 4"},
        {[](Tables& t) { Edit(t.TbAvailable.Get(3)).CostTime = 3'600'000; }, "CostTime: expected less than an hour"},
        // chains
        {[](Tables& t) { Edit(t.TbProductionLine.Get(3)).NextId = 1; }, "TbProductionLine Id 1: it comes twice"},
        {[](Tables& t) { Edit(t.TbProducer.Get(2)).NextId = 0; }, "TbProducer Id 3: no chain leads here"},
        {[](Tables& t) { Edit(t.TbProducer.Get(2)).PreId = 3; }, "TbProducer Id 2, PreId: expected 1"},
        {[](Tables& t) { Edit(t.TbProductionLine.Get(1)).FirstChildId = 4; }, "FirstChildId: expected producer 1"},
        // play
        {[](Tables& t) { Edit(t.TbProducer.Get(5)).MaxLevel = 50000; }, "producers reach that level"},
        {[](Tables& t) { Edit(t.TbProducer.Get(5)).ItemIdList = {4}; }, "expected goods that no other producer makes"},
        {[](Tables& t) { Edit(t.TbProducer.Get(6)).DispatchId = 2; }, "expected a dispatch station of its world"},
        {[](Tables& t) {
             // The whole row is replaced, so the time, the price and its reduction are fixed
             // together here and the case does not depend on the numbers in the content.
             Edit(t.TbAvailable.Get(3)) = {
                 .Id = 3, .CostTime = 600000, .CostType = CurrencyType::Gem, .Cost = 9, .CostReduce = 1};
         },
         "the price would fall below 0"},
        {[](Tables& t) { Edit(t.TbCargoHub.Get(1)).CostType = CurrencyType::Gem; }, "CostType: expected Money"},
        {[](Tables& t) { Edit(t.TbUnloadPoint.DataList()[0]).UnlcokType = UnlcokType::Ad; }, "expected Free"},
        {[](Tables& t) { Edit(t.TbGuide.DataList().back()).LoadId = t.TbGuideConfig->GuideFirstId; },
         "it goes back over an action that can be done only once"},
        {[](Tables& t) { Edit(t.TbResearchItem.DataList()[0]).Condition = 999; }, "Condition: expected the line"},
        {[](Tables& t) { Edit(t.TbResearchPage.Get(12)).NextType = ResearchPageType::None; },
         "TbResearchPage Id 12, NextType: expected the Type of the page that follows"},
        {[](Tables& t) { Edit(t.TbResearchPage.Get(13)).TotalExp = 900; }, "TotalExp: expected no more than the Exp"},
        {[](Tables& t) { Edit(t.TbBattlePass.DataList()[2]).TotalExp = 1; }, "TotalExp: expected more than"},
        {[](Tables& t) { Edit(t.TbWorld.Get(1)).AchievementEndId += 50; }, "a world's achievements run over it"},
        {[](Tables& t) { Edit(t.TbSuitcaseLevel.Get(1)).Rewards = {{.Probability = 0.5f, .Count = 1}}; },
         "expected one reward with Probability 1"},
        {[](Tables& t) { Edit(t.TbGemStoreItem.DataList()[1]).IapDataId = t.TbOtherPack.DataList()[0].IapDataId; },
         "expected a product that no other offer sells"},
        {[](Tables& t) { Edit(t.TbOtherPack.Get(1)).Off = 0.8f; }, "expected what the product's Price saves of Cost"},
        {[](Tables& t) { Edit(*t.TbFlyingObjectConfig).HighestRewardCount = 9; }, "HighestRewardCount"},
        {[](Tables& t) { Edit(t.TbTurntableReward.DataList()[0]).Rewards.pop_back(); }, "Rewards: expected six"},
        {[](Tables& t) { Edit(t.TbPortVehicleRule.Get(1)).PercrntList = {0.5f}; },
         "expected trucks for all of ship row 1"},
    };
    // Nobody looks at this list, because the first test already expects it to be empty for the
    // same content.
    Problems none;
    // The sources are read and encoded once; each turn of the loop then only decodes the bytes,
    // and still gets tables of its own.
    const TableFiles files = WriteTables(*ReadSources(content, none));
    for (const Fault& fault : faults) {
        Problems problems;
        // Tables kept from the turn before would still carry its fault, and that fault's problem
        // could be mistaken for the one expected now.
        const auto tables = Tables::Load(FilesFrom(files));
        fault.spoil(const_cast<Tables&>(*tables));
        CheckTables(*tables, content, problems);
        // One matching problem is enough, since a single fault may upset several checks. It must
        // be a part of the message, which leaves the rest of the wording free.
        EXPECT_THAT(problems.List(), Contains(HasSubstr(fault.problem)));
    }
}

}  // namespace
}  // namespace Corvane
