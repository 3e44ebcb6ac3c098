/*
 * Declares the rows of the research feature as plain data. Pages and items are reached through
 * pairs of start and end ids instead of lists, so renumbering rows can change which page or
 * research they belong to. An item holds its price, its bonus and the target of that bonus.
 */
#pragma once

#include <string>

#include "config/currency.h"
#include "config/enums/research.h"
#include "config/row.h"

namespace Corvane {

struct DocResearch : ConfigRow {
    static const RowType& Schema();

    int Id{};
    int PageStartId{};
    int PageEndId{};
};

struct DocResearchPage : ConfigRow {
    static const RowType& Schema();

    int Id{};
    ResearchPageType NextType{};
    ResearchPageType Type{};
    int ItemStartId{};
    int ItemEndId{};
    int Level{};
    float TotalExp{};
};

struct DocResearchItem : ConfigRow {
    static const RowType& Schema();

    int Id{};
    std::string Title;
    std::string Desc;
    ResearchItemType Type{};
    CurrencyType CostType{};
    // A double reaches far beyond the int costs below it, and holds whole numbers exactly up to
    // 2^53.
    double Cost{};
    int CostGem{};
    int CostCoin{};
    int Condition{};  // the line, producer or hub that the bonus is for
    float AddValue{};
    std::string PageIconPath;
    std::string IconPath;
    float Exp{};
};

struct DocResearchAd : ConfigRow {
    static const RowType& Schema();

    int Id{};
    EResearchAdType Type{};
    int FeatureId{};
    float CoolDownDuration{};
    float RewardValue{};
};

struct DocResearchConfig : ConfigRow {
    static const RowType& Schema();

    int ResearchFeatureId{};
    int ResearchAddOptionFeatureId{};
    int ResearchAdMul{};
    int ResearchMaxLevel{};
    float ResearchTime{};
    int MoneyRewardMul{};
    int GemRewardCount{};
    int CoinRewardCount{};
};

}  // namespace Corvane
