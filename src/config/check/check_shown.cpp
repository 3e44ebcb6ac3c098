/*
 * Compares numbers in the tables with what players get to read: countdowns that have room only for
 * minutes and seconds, and texts that spell out a number. CheckCountdowns finds its columns by
 * name through the schema, while CheckTextsThatRepeatNumbers pairs text keys with values taken
 * from typed rows. Both are driven by a list at the top of the function, so a new countdown or
 * text needs only another entry there.
 */
#include <algorithm>
#include <string>

#include "config/check/check.h"
#include "config/rows/app.h"
#include "config/rows/equipment.h"
#include "config/rows/flying_object.h"
#include "config/rows/ocean_trade.h"
#include "config/rows/offer.h"
#include "config/rows/production.h"
#include "config/rows/quest.h"
#include "config/schema/row_type.h"
#include "config/source/value_text.h"
#include "host/text/format.h"

// What players read about the numbers.
namespace Corvane {

namespace {

constexpr std::string_view tooLong = "expected less than an hour: players see only its minutes and seconds";

void CheckCountdowns(const Check& check) {
    const Tables& tables = check.tables;
    const struct {
        const ConfigTable& table;
        std::string_view field;
        // One hour in the unit of the field: 3600 for seconds, 3'600'000 where an entry's column
        // holds milliseconds.
        double hour = 3600;
    } countdowns[] = {
        {tables.TbAvailable, "CostTime", 3'600'000},
        {tables.TbResearchConfig, "ResearchTime"},
        {tables.TbFlyingObjectConfig, "FlyingObjectSpawnDuration", 3'600'000},
        {tables.TbOceanTradeConfig, "CoolDownDuration"},
        {tables.TbDevEvaluationConfig, "Duration"},
        {tables.TbBusSpeedUp, "Duration"},
        {tables.TbSideBarAd, "RewardDuration"},
        {tables.TbSpecialAd, "RewardDuration"},
        {tables.TbProducerConfig, "PerfectCoolDuration"},
    };
    for (const auto& [table, name, hour] : countdowns) {
        // Find gives null for an unknown column and the result is used at once, so each name in
        // the list must match a column of its table.
        const FieldType& field = *table.Row().Find(name);
        for (int row = 0; row < table.Count(); ++row) {
            // 3599 seconds passes and 3600 is reported.
            if (NumberIn(*field.type, field.In(table.At(row))) >= hour) check.problems.Add(table, row, name, tooLong);
        }
    }
    for (const DocQuest& quest : tables.TbQuest.DataList()) {
        // The Count of a GameTime quest is in minutes, hence 60.
        if (quest.Type == QuestType::GameTime && quest.Count >= 60) check.Fail(tables.TbQuest, quest, "Count", tooLong);
    }
}

// The first of its kind.
template <class Row, class Kind>
const Row& RowWith(const MapTable<Row>& table, Kind Row::*member, Kind kind) {
    // Static, so that the reference stays valid after the return. A missing row gives default
    // values, which then show up as a mismatch with the text instead of a crash.
    static const Row none;
    auto rows = table.DataList();
    auto found = std::ranges::find(rows, kind, member);
    return found == rows.end() ? none : *found;
}

// In fifteen languages, so they can't follow by themselves.
void CheckTextsThatRepeatNumbers(const Check& check) {
    const Tables& tables = check.tables;
    const DocFlyingObjectConfig& helicopter = *tables.TbFlyingObjectConfig;
    const DocOceanTradeConfig& port = *tables.TbOceanTradeConfig;
    const struct {
        std::string_view text;
        // says is typed in by hand from the wording of the text and must change with it; is comes
        // from the tables.
        double says, is;
    } numbers[] = {
        {"ui/boost/income", 2,
         RowWith(tables.TbSideBarAd, &DocSideBarAd::Type, ESideBarAdType::DoubleIncome).RewardValue},
        {"ui/boost/workshops", 2,
         RowWith(tables.TbSideBarAd, &DocSideBarAd::Type, ESideBarAdType::DoubleSpeed).RewardValue},
        {"ui/rush/add_time", 30, tables.TbProducerConfig->RushItemAddDuration},
        {"ui/helicopter/choose", 1, static_cast<double>(helicopter.InitRewardCount)},
        {"ui/helicopter/choose_two", 2, static_cast<double>(helicopter.HighestRewardCount)},
        {"helicopter/return/text", 3,
         static_cast<double>(
             RowWith(tables.TbFlyingObject, &DocFlyingObject::Type, EFlyingObjectType::HelicopterResupplyTime)
                 .BounsTimes)},
        {"stat/vehicles", 1,
         RowWith(tables.TbEquipStat, &DocEquipStat::BonusType, BonusType::VehicleLimitForAllFacilities).Value},
        {"空投界面/描述1", 10, helicopter.SmallSkipAirDropDuration / 60.0},
        {"空投界面/描述2", 20, helicopter.MediumSkipAirDropDuration / 60.0},
        {"空投界面/描述3", 30, helicopter.LargeSkipAirDropDuration / 60.0},
        {"ui/no_ads/all/ended", 3, static_cast<double>(tables.TbPiggyBankConfig->RewardValue)},
        {"ui/ocean_trade/more_time", 30, static_cast<double>(port.ExtendTime)},
        {"ui/ocean_trade/double", 2, static_cast<double>(port.CoinRewardAdMul)},
    };
    for (const auto& [key, says, is] : numbers) {
        const DocL10N* text = tables.TbL10N.GetOrDefault(key);
        // A key without a text is passed over. The exact comparison suits these small whole
        // numbers.
        if (!text || says == is) continue;
        check.Fail(tables.TbL10N, *text, "",
                   "it speaks of " + Host::NumberText(says) + ", the tables of " + Host::NumberText(is));
    }
}

}  // namespace

void CheckShownNumbers(const Check& check) {
    CheckCountdowns(check);
    CheckTextsThatRepeatNumbers(check);
}

}  // namespace Corvane
