/*
 * Declares the rows for quests and for the illustrated feature. DocQuestConfig names the quest to
 * start with and a quest names its successor, so quests form a chain that can be followed forwards
 * only.
 */
#pragma once

#include <string>
#include <vector>

#include "config/enums/quest.h"
#include "config/row.h"
#include "config/rows/reward.h"

namespace Corvane {

struct DocQuest : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int NextId{};
    QuestType Type{};
    std::string Info;
    std::string RewardIcon;
    int Count{};  // for GameTime in minutes
    // Held by value, so this header needs the full definition of DocReward and not just a forward
    // declaration.
    DocReward Reward;
};

struct DocQuestConfig : ConfigRow {
    static const RowType& Schema();

    int QuestFeatureId{};
    int FirstQuest{};
};

struct DocIllustrated : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int ItemId{};
    int Level{};
    std::string TemplatePath;
    int RewardValue{};
};

struct DocIllustratedConfig : ConfigRow {
    static const RowType& Schema();

    int IllustratedFeatureId{};
    int TbCameraId{};
    int IllustratedFinishProgressValue{};
    int IllustratedFinishProgressReward{};
    std::vector<std::string> IllustratedPeopleSkinList;
    int IllustratedPeopleMaxCount{};
    std::vector<float> IllustratedPeopleMoveSpeedRange;
    int IllustratedMaxTankPeoples{};
    std::vector<float> IllustratedTankPeoplesWaitDurationRange;
};

}  // namespace Corvane
