/*
 * Checks that research projects have a target and a price, that the pages of each tree follow one
 * another and can be paid for with the Exp on offer, and that the two kinds of research ad exist
 * once. CheckResearch runs CheckItems over all projects first, then CheckTrees hands each tree to
 * CheckPages. The checkers keep no common state, and the Exp totals start anew for each tree.
 */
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
    // Type decides which table Condition points into; a found row converts to true. The remaining
    // types have no target, so their Condition must be 0.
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
    // Looks only at the cost field that belongs to CostType. An amount in another field doesn't
    // help, and a currency without a case here counts as no price.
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

// The pages of a tree open one after the other. What projects bring must be enough for each.
void CheckPages(const Check& check, const DocResearch& tree) {
    const auto& table = check.tables.TbResearchPage;
    CheckRun(check, table, tree.PageStartId, tree.PageEndId, "a research tree runs over it");
    // Both run on across pages, so Exp left over from one page helps the next. If two pages need
    // 100 each and their projects bring 120 and 90, the second passes with 210 against 200.
    float exp = 0, needed = 0;
    for (int id = tree.PageStartId; id <= tree.PageEndId; ++id) {
        const DocResearchPage* page = table.GetOrDefault(id);
        // Without this page neither the places nor the totals after it would mean anything.
        if (!page) return;
        // Places count from 1. In a tree of pages 4 to 6, page 5 must have Type 2 and NextType 3,
        // and page 6 must have NextType 0.
        const int place = id - tree.PageStartId + 1;
        const int next = id == tree.PageEndId ? 0 : place + 1;
        if (static_cast<int>(page->Type) != place) check.Fail(table, *page, "Type", "expected its place in the tree");
        if (static_cast<int>(page->NextType) != next) {
            check.Fail(table, *page, "NextType", "expected the Type of the page that follows in the tree, else None");
        }
        CheckRun(check, check.tables.TbResearchItem, page->ItemStartId, page->ItemEndId,
                 "a research page runs over it");
        for (int item = page->ItemStartId; item <= page->ItemEndId; ++item) {
            // A missing project adds no Exp, so its page can be reported for TotalExp as well.
            if (const auto* row = check.tables.TbResearchItem.GetOrDefault(item)) exp += row->Exp;
        }
        needed += page->TotalExp;
        if (exp < needed) {
            check.Fail(table, *page, "TotalExp", "expected no more than the Exp of its projects and those before it");
        }
    }
}

void CheckTrees(const Check& check) {
    for (const DocResearch& tree : check.tables.TbResearch.DataList()) CheckPages(check, tree);
}

void CheckAds(const Check& check) {
    const auto& table = check.tables.TbResearchAd;
    for (EResearchAdType type : {EResearchAdType::GetCoin, EResearchAdType::AllResearchSkip}) {
        // Fails for a second row of the same Type just as for none.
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
