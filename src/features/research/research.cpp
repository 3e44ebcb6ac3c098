/*
 * Keeps the research tree of a world: it makes the pages from table rows, remembers which one is
 * current and adds up what claimed projects give. Awake and OnDeserialize both go through
 * Complete; a loaded tree then has its current page repaired or moved on. Activate opens the
 * current page once the feature gate lets it. Questions about the tree go down to the pages, which
 * look at their items, and ResearchHelper asks for the bonus of one world or of several together.
 */
#include "features/research/research.h"

#include <algorithm>

#include "config/rows/research.h"
#include "config/tables.h"
#include "features/research/research_ad.h"
#include "model/economy/numeric_helper.h"
#include "model/kit/config_chain.h"
#include "model/production/producer.h"
#include "model/world/world.h"

namespace Corvane {

const DocResearch& ResearchComponent::DocData() const {
    return Config().TbResearch.Get(configId);
}

namespace ResearchComponentSystem {

namespace {

// From the first page, past those that were opened: a page that is open already never becomes the current one again.
void FindCurPage(ResearchComponent& self) {
    self.curPageId = self.DocData().PageStartId;
    if (IsActivate(self)) GetCurPage(self)->isUnlock = true;
    // The last open page in the order of the map wins: with pages 1, 2 and 3, of which 1 and 2 are
    // open, the result is 2.
    for (const auto& page : self.childDict) {
        if (page->isUnlock) self.curPageId = page->configId;
    }
}

}  // namespace

void OnDeserialize(ResearchComponent& self) {
    // Comes first, as the page lookups below read childDict, which this completes.
    Complete(self);
    if (!GetCurPage(self)) FindCurPage(self);  // it has no row any more
    if (auto page = GetCurPage(self); page && ResearchPageSystem::IsMax(*page)) {
        ResearchPageSystem::UnlockNext(*page, false);  // the tree has grown since
    }
}

void Complete(ResearchComponent& self) {
    const DocResearch& row = self.DocData();
    CompleteRows(self, self.childDict, RowsBetween(Config().TbResearchPage, row.PageStartId, row.PageEndId));
    self.AddOrGetComponent<WrapFeatureComponent>(Config().TbResearchConfig->ResearchFeatureId);
    self.AddOrGetComponent<ResearchAdComponent>();
}

Ref<World> GetWorld(const ResearchComponent& self) {
    return self.GetParent<World>();
}

void Activate(ResearchComponent& self, int producerId, int producerLevel) {
    // Nothing is opened or published unless the gate answers true.
    if (!WrapFeatureComponentSystem::Activate(FeatureSystem::GateOf(self), producerId, producerLevel)) return;
    if (auto page = GetCurPage(self)) ResearchPageSystem::Unlock(*page, false);
    FeatureSystem::PublishActivate(self);
}

Ref<ResearchPage> GetPage(const ResearchComponent& self, ResearchPageType type) {
    auto page = std::ranges::find(self.childDict, type, [](const auto& page) { return page->DocData().Type; });
    return page == self.childDict.end() ? nullptr : Ref<ResearchPage>(*page);
}

Ref<ResearchPage> GetCurPage(const ResearchComponent& self) {
    return self.childDict.Get(self.curPageId);
}

bool HasRedDot(const ResearchComponent& self) {
    return std::ranges::any_of(self.childDict, [](const auto& page) { return ResearchPageSystem::HasRedDot(*page); });
}

bool HasItemHasTimer(const ResearchComponent& self) {
    return std::ranges::any_of(self.childDict,
                               [](const auto& page) { return ResearchPageSystem::HasItemHasTimer(*page); });
}

bool IsAllResearchItemMax(const ResearchComponent& self) {
    // Asks for the claim, not for IsMax, which is true from the purchase on. A tree without items
    // counts as done.
    return std::ranges::all_of(self.childDict, [](const auto& page) {
        return std::ranges::all_of(page->childDict, [](const auto& item) { return item->isUnlock; });
    });
}

float GetTotalOneTypeSum(const ResearchComponent& self, ResearchItemType type, int condition) {
    float sum = 0;
    for (const auto& page : self.childDict) sum += ResearchPageSystem::GetOneTypeSum(*page, type, condition);
    return sum;
}

void AdSkipResearch(ResearchComponent& self) {
    // This makes projects ready but doesn't claim them: isUnlock is not set here, so they give no
    // bonus yet. Stop events go out for idle timers too.
    for (auto& page : self.childDict.All()) {
        ResearchPageSystem::FinishAction(*page);
        auto items = page->childToUpgradeList;  // handlers may fill the list anew
        for (const auto& item : items) ResearchItemSystem::FinishAction(*item);
    }
}

void AdCoinReward(ResearchComponent&) {
    NumericHelper::AddCurrency({.type = CurrencyType::Coin, .value = Config().TbResearchConfig->CoinRewardCount});
}

}  // namespace ResearchComponentSystem

void Awake(ResearchComponent& self, int configId) {
    // Must be set before the rest, since DocData finds the row by it. The first page becomes
    // current here, but it opens only in Activate.
    self.configId = configId;
    self.curPageId = self.DocData().PageStartId;
    ResearchComponentSystem::Complete(self);
}

namespace ResearchHelper {

Ref<ResearchComponent> GetCurrent(const EntityScene& scene) {
    return WorldHelper::GetCurrent(scene)->GetComponent<ResearchComponent>();
}

float GetTotalOneTypeSum(const World& world, ResearchItemType type, int condition) {
    auto research = world.GetComponent<ResearchComponent>();  // none while the world is being made
    return research ? ResearchComponentSystem::GetTotalOneTypeSum(*research, type, condition) : 0;
}

float GetTotalOneTypeSum(const EntityScene& scene, ResearchItemType type, int condition) {
    auto worlds = WorldHelper::GetComponent(scene);
    if (!worlds) return 0;
    float sum = 0;
    // Worlds add up: 0.1 from one and 0.05 from another give 0.15.
    for (auto& world : WorldComponentSystem::AllOf(*worlds)) sum += GetTotalOneTypeSum(*world, type, condition);
    return sum;
}

}  // namespace ResearchHelper

void ProducerManualAvailableEventResearchPopulate(EntityScene&, const ProducerManualAvailableEvent& event) {
    auto research = ProducerSystem::GetWorld(*event.data)->GetComponent<ResearchComponent>();
    // CanShow hides projects of a producer that isn't manually available yet, so the lists are
    // made again when that changes.
    for (auto& page : research->childDict.All()) ResearchPageSystem::PopulateToUpgradeList(*page);
}

}  // namespace Corvane
