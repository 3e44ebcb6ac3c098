/*
 * Runs a page of projects: which ones it offers, how claims fill it and when the next page opens.
 * AddExp feeds the level component; once totalExp is reached, FillIfReached levels the page up and
 * UnlockNext hands the remaining exp to the next page, which may fill in its turn. The offer is
 * childToUpgradeList, a sorted extract of childDict. It isn't saved, so Complete makes it again
 * after a load, and it has to be remade whenever a purchase, a claim or a producer changes what
 * belongs in it.
 */
#include <algorithm>
#include <array>

#include "config/rows/research.h"
#include "config/tables.h"
#include "features/research/research.h"
#include "model/kit/config_chain.h"
#include "model/kit/level.h"

namespace Corvane {

const DocResearchPage& ResearchPage::DocData() const {
    return Config().TbResearchPage.Get(configId);
}

namespace ResearchPageSystem {

namespace {

constexpr std::size_t shownItems = 4;

WrapLevelComponent& LevelOf(const ResearchPage& self) {
    return *self.GetComponent<WrapLevelComponent>();
}

ResearchComponent& TreeOf(const ResearchPage& self) {
    return *self.GetParent<ResearchComponent>();
}

void Complete(ResearchPage& self) {
    const DocResearchPage& row = self.DocData();
    CompleteRows(self, self.childDict, RowsBetween(Config().TbResearchItem, row.ItemStartId, row.ItemEndId));
    auto level = self.AddOrGetComponent<WrapLevelComponent>();
    level->maxLevel = 2;  // full
    // Written again on each load, so the table decides the size of the page, not the save.
    level->totalExp = row.TotalExp;
    self.actionTimer = AddOrGetChild<WrapRepeatedRestTimer>(self);
    PopulateToUpgradeList(self);
}

// What one page has too much may be enough for the next one.
void FillIfReached(ResearchPage& self) {
    // FillIfReached and UnlockNext call each other. If 20 exp are left and the next page needs 15,
    // that page fills at once and opens the one after it. The chain ends at a page that is already
    // open, or where there is no next.
    if (!CanAddExp(self) && WrapLevelComponentSystem::LevelUpByExp(LevelOf(self))) UnlockNext(self, false);
}

std::vector<Ref<ResearchItem>> Sorted(const ResearchPage& self) {
    std::vector<Ref<ResearchItem>> items = self.childDict.All();
    // Arrays compare from left to right, so the id settles equal costs and the order stays the
    // same from call to call. A project of type 1 for 50 coins comes before one of type 2 for 10
    // in ByType, and after it in ByCost, where the leading 0 has no effect.
    std::ranges::sort(items, {}, [type = self.populateUpgradeListType](const Ref<ResearchItem>& item) {
        const DocResearchItem& row = item->DocData();
        switch (type) {
            case ResearchPagePopulateUpgradeListType::ByCost:
                return std::array{0, row.CostCoin, row.Id};
            case ResearchPagePopulateUpgradeListType::ByType:
                return std::array{static_cast<int>(row.Type), row.CostCoin, row.Id};
        }
        throw Host::IndexOutOfRange("no such order of research");
    });
    return items;
}

}  // namespace

void OnDeserialize(ResearchPage& self) {
    Complete(self);
    ContinueActionTimer(self);
}

Ref<World> GetWorld(const ResearchPage& self) {
    return ResearchComponentSystem::GetWorld(TreeOf(self));
}

Ref<ResearchPage> GetNext(const ResearchPage& self) {
    return ResearchComponentSystem::GetPage(TreeOf(self), self.DocData().NextType);
}

void Unlock(ResearchPage& self, bool isAd) {
    self.isUnlock = true;
    TreeOf(self).curPageId = self.configId;
    Publish(self, ResearchPageUnlockEvent{self, isAd});
}

void UnlockNext(ResearchPage& self, bool isAd) {
    auto next = GetNext(self);
    if (!next || next->isUnlock) return;
    // Replaces whatever exp the next page had. It must happen before FillIfReached, which reads
    // it.
    LevelOf(*next).exp = LevelOf(self).exp;
    Unlock(*next, isAd);
    // Has to follow Unlock: it may open further pages, and the last one opened must stay in
    // curPageId.
    FillIfReached(*next);
}

bool IsMax(const ResearchPage& self) {
    return WrapLevelComponentSystem::IsMax(LevelOf(self));
}

bool CanAddExp(const ResearchPage& self) {
    return LevelOf(self).exp < LevelOf(self).totalExp;
}

float GetProgress(const ResearchPage& self) {
    // A full page reports 1 whatever exp is left in its level component.
    return IsMax(self) ? 1 : WrapLevelComponentSystem::GetProgress(LevelOf(self));
}

bool AddExp(ResearchPage& self, float exp) {
    if (IsMax(self)) return false;
    WrapLevelComponentSystem::AddExp(LevelOf(self), exp);
    FillIfReached(self);
    // Goes out after the filling, so a handler may already find the next page current.
    Publish(self, ResearchAddExpEvent{self});
    return true;
}

void PopulateToUpgradeList(ResearchPage& self) {
    auto& shown = self.childToUpgradeList;
    // Sorting comes before the clearing, so if it throws, the old list is still there.
    auto items = Sorted(self);
    shown.clear();
    // Bought projects that wait for their claim go first and have no limit. Open ones then fill up
    // to four: one bought and six open give one and three, while five bought leave no room for
    // open ones.
    for (const auto& item : items) {
        if (ResearchItemSystem::IsMax(*item) && !item->isUnlock) shown.push_back(item);
    }
    for (const auto& item : items) {
        if (shown.size() >= shownItems) return;
        bool isOpen = !ResearchItemSystem::IsMax(*item) && !item->isUnlock;
        if (isOpen && ResearchItemSystem::CanShow(*item)) shown.push_back(item);
    }
}

Ref<ResearchItem> GetCurrentResearchItem(const ResearchPage& self) {
    if (self.childToUpgradeList.empty()) return nullptr;
    return self.childToUpgradeList.front();
}

bool HasRedDot(const ResearchPage& self) {
    // A closed page, or one whose own timer runs, shows no dot. Otherwise it takes a bought
    // project that is ready to claim, or an open one that can be paid.
    if (!self.isUnlock || HasTimer(self)) return false;
    return std::ranges::any_of(self.childToUpgradeList, [](const Link<ResearchItem>& item) {
        return ResearchItemSystem::IsMax(*item) ? !ResearchItemSystem::HasTimer(*item)
                                                : ResearchItemSystem::CanCost(*item);
    });
}

bool HasItemHasTimer(const ResearchPage& self) {
    // The list is enough to look through, as bought projects are never cut from it.
    return std::ranges::any_of(self.childToUpgradeList,
                               [](const Link<ResearchItem>& item) { return ResearchItemSystem::HasTimer(*item); });
}

float GetOneTypeSum(const ResearchPage& self, ResearchItemType type, int condition) {
    float sum = 0;
    for (const auto& item : self.childDict) {
        if (!item->isUnlock) continue;
        const DocResearchItem& row = item->DocData();
        // The condition must match exactly, so asking with 0 doesn't gather the bonuses of single
        // producers. Claimed projects of 0.1 and 0.05 give 0.15; one that is merely bought adds
        // nothing.
        if (row.Type == type && row.Condition == condition) sum += row.AddValue;
    }
    return sum;
}

bool HasTimer(const ResearchPage& self) {
    return self.actionTimer->hasTimer;
}

void FinishAction(ResearchPage& self) {
    WrapRepeatedRestTimerSystem::Finish(*self.actionTimer);
    Publish(self, ResearchPageActionStopEvent{self});
}

void ContinueActionTimer(ResearchPage& self) {
    if (WrapRepeatedRestTimerSystem::ContinueWithTarget(*self.actionTimer, TimerInvokeType::ResearchPageAction, self)) {
        Publish(self, ResearchPageActionStartEvent{self});
    }
}

}  // namespace ResearchPageSystem

void Awake(ResearchPage& self, int configId) {
    self.configId = configId;
    ResearchPageSystem::Complete(self);
}

void ResearchPageStartTimer(ResearchPage& self) {
    if (WrapRepeatedRestTimerSystem::Run(*self.actionTimer)) ResearchPageSystem::FinishAction(self);
}

}  // namespace Corvane
