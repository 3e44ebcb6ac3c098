#include <algorithm>

#include "config/check/check.h"
#include "config/rows/producer.h"
#include "config/rows/research.h"
#include "config/rows/station.h"
#include "config/rows/world.h"

namespace Corvane {

namespace {

bool HasTarget(const Tables& tables, const DocResearchItem& item) {
    using enum ResearchItemType;
    switch (item.Type) {
        case ProductionLinePrice:
        case ProductionLineSpeed:
            return tables.TbProductionLine.GetOrDefault(item.Condition);
        case ProducerVehicleSpeed:
            return tables.TbProducer.GetOrDefault(item.Condition);
        case CargoHubUnloadSpeed:
            return tables.TbCargoHub.GetOrDefault(item.Condition);
        default:
            return item.Condition == 0;
    }
}

bool HasPrice(const DocResearchItem& item) {
    switch (item.CostType) {
        case CurrencyType::Money:
            return item.Cost > 0;
        case CurrencyType::Gem:
            return item.CostGem > 0;
        case CurrencyType::Coin:
            return item.CostCoin > 0;
        default:
            return false;
    }
}

void CheckItems(const Check& check) {
    const auto& table = check.tables.TbResearchItem;
    for (const DocResearchItem& item : table.DataList()) {
        if (!HasTarget(check.tables, item)) {
            check.Fail(table, item, "Condition", "expected the line, producer or hub that its Type is for, else 0");
        }
        if (!HasPrice(item)) {
            check.Fail(table, item, "CostType",
                       "expected Money, Gem or Coin with a price in Cost, CostGem or CostCoin");
        }
        if (item.Type == ResearchItemType::PerfectGoodsRevenue) {
            check.Fail(table, item, "Type", "nothing uses this bonus");
        }
    }
}

void CheckTrees(const Check& check) {
    const Tables& tables = check.tables;
    for (const DocResearch& tree : tables.TbResearch.DataList()) {
        if (tree.PageStartId != tree.PageEndId) {
            check.Fail(tables.TbResearch, tree, "PageEndId", "expected PageStartId: only a tree's first page is shown");
        }
        const DocResearchPage* page = tables.TbResearchPage.GetOrDefault(tree.PageStartId);
        if (!page) continue;
        if (page->Type != ResearchPageType::One || page->NextType != ResearchPageType::None) {
            check.Fail(tables.TbResearchPage, *page, "Type", "expected Type One and NextType None");
        }
        CheckRun(check, tables.TbResearchItem, page->ItemStartId, page->ItemEndId, "a research page runs over it");
    }
}

void CheckAds(const Check& check) {
    const auto& table = check.tables.TbResearchAd;
    for (EResearchAdType type : {EResearchAdType::GetCoin, EResearchAdType::AllResearchSkip}) {
        if (std::ranges::count(table.DataList(), type, &DocResearchAd::Type) == 1) continue;
        check.Fail(table, "expected one row of each Type");
    }
}

}  // namespace

void CheckResearch(const Check& check) {
    CheckItems(check);
    CheckTrees(check);
    CheckAds(check);
}

}  // namespace Corvane
