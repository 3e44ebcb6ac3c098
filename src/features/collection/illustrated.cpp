/*
 * Keeps an album for each world, with pages for the goods its producers make. When a producer
 * becomes manually available or is reset, the page for its item and reset count is unlocked.
 * Claiming an unlocked page adds points to the album, and enough points are exchanged for gems. A
 * page moves from locked to unlocked to claimed, and each step takes effect once, so repeated
 * calls do no harm.
 */
#include "features/collection/illustrated.h"

#include <algorithm>
#include <set>
#include <vector>

#include "config/rows/item.h"
#include "config/rows/producer.h"
#include "config/rows/quest.h"
#include "config/tables.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/events/producer_events.h"
#include "model/feature_context.h"
#include "model/kit/config_id.h"
#include "model/kit/feature.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/world.h"
#include "shell/game_stats.h"

namespace Corvane {

void Awake(Illustrated& self, int configId) {
    self.AddComponent<ConfigIdComponent>(configId);
    self.configId = configId;
}

const DocIllustrated& Illustrated::DocData() const {
    return Config().TbIllustrated.Get(configId);
}

// The type needs its namespace here, because inside the class the plain name means this method.
const Corvane::DocItem& Illustrated::DocItem() const {
    return Config().TbItem.Get(DocData().ItemId);
}

namespace IllustratedSystem {

void OnDeserialize(Illustrated& self) {
    // Saved leaves configId out, so a loaded page must take it from the component before DocData
    // can find its row.
    self.configId = self.GetComponent<ConfigIdComponent>()->configId;
}

bool Unlock(Illustrated& self) {
    // Repeats end here without an event, which lets UnlockMade go over pages that are already
    // open.
    if (self.isUnlock) return false;
    self.isUnlock = true;
    Publish(self, IllustratedUnlockEvent{self});
    return true;
}

bool CanGetReward(const Illustrated& self) {
    return self.isUnlock && !self.hasGetReward;
}

bool GetReward(Illustrated& self) {
    if (!CanGetReward(self)) return false;
    auto stats = self.DomainScene()->GetComponent<GameStatsComponent>();
    GameStatsComponentSystem::SetBool(*stats, GameStatsType::HasIllustratedGetReward);
    // Set before the points are added, so anyone who reacts to gems from AddRewardCount already
    // finds the page claimed. The gem event, if there is one, goes out before the page's own.
    self.hasGetReward = true;
    IllustratedComponentSystem::AddRewardCount(*self.GetParent<IllustratedComponent>(), self.DocData().RewardValue);
    Publish(self, IllustratedGetRewardEvent{self});
    return true;
}

const std::string& GetMainSpriteName(const Illustrated& self) {
    // Level counts from 0, like the reset count it is compared with in Unlock: Level 2 takes the
    // third sprite. The item therefore needs more sprites than the highest Level among its rows.
    return self.DocItem().SpriteList.at(static_cast<std::size_t>(self.DocData().Level));
}

}  // namespace IllustratedSystem

void Awake(IllustratedComponent& self) {
    IllustratedComponentSystem::Complete(self);
}

namespace IllustratedComponentSystem {

namespace {

std::vector<const DocIllustrated*> RowsOf(const World& world) {
    std::set<int> goods;
    for (const DocProducer& producer : Config().TbProducer.DataList()) {
        // Only a producer's first item counts, so every producer of this world needs at least one.
        // The set absorbs goods that several producers share.
        if (producer.WorldId == world.ConfigId()) goods.insert(producer.ItemIdList.at(0));
    }
    std::vector<const DocIllustrated*> rows;
    for (const DocIllustrated& row : Config().TbIllustrated.DataList()) {
        if (goods.contains(row.ItemId)) rows.push_back(&row);
    }
    return rows;
}

void Unlock(IllustratedComponent& self, const Producer& producer, int reset) {
    int item = producer.DocItem().Id;
    // Both the item and the number of resets must match. If the album has no such page, nothing
    // happens.
    auto entry = std::ranges::find_if(
        self.list, [&](const auto& each) { return each->DocData().ItemId == item && each->DocData().Level == reset; });
    if (entry != self.list.end()) IllustratedSystem::Unlock(**entry);
}

}  // namespace

void Complete(IllustratedComponent& self) {
    self.AddOrGetComponent<WrapFeatureComponent>(Config().TbIllustratedConfig->IllustratedFeatureId);
    // The rows depend on the parent world, so the album must already hang below a World when this
    // runs.
    CompleteRows(self, self.list, RowsOf(*self.GetParent<World>()));
}

void UnlockChild(IllustratedComponent& self, const Producer& producer) {
    Unlock(self, producer, ProducerSystem::GetReset(producer));
}

void UnlockMade(IllustratedComponent& self) {
    for (const auto& producer : ProducerHelper::GetAll(*self.GetParent<World>())) {
        // A producer that is not yet available has made nothing; without this check its page for
        // reset 0 would open too early.
        if (!ProducerSystem::IsManualAvailable(*producer)) continue;
        // The current reset count is included: after 2 resets the pages for 0, 1 and 2 are
        // unlocked.
        for (int reset = 0; reset <= ProducerSystem::GetReset(*producer); reset++) Unlock(self, *producer, reset);
    }
}

bool AddRewardCount(IllustratedComponent& self, int count) {
    // The surplus is kept: at 8 points with a target of 10, adding 5 gives 13, which pays gems and
    // leaves 3. A single call pays at most once.
    self.rewardCount += count;
    if (self.rewardCount < GetRewardProgressValue(self)) return false;
    self.rewardCount -= GetRewardProgressValue(self);
    NumericHelper::AddCurrency(GemPrice(Config().TbIllustratedConfig->IllustratedFinishProgressReward));
    Publish(self, IllustratedGetGemRewardEvent{});
    return true;
}

int GetRewardProgressValue(const IllustratedComponent&) {
    return Config().TbIllustratedConfig->IllustratedFinishProgressValue;
}

Ref<Illustrated> GetCanGetRewardChild(const IllustratedComponent& self) {
    auto entry =
        std::ranges::find_if(self.list, [](const auto& each) { return IllustratedSystem::CanGetReward(*each); });
    return entry == self.list.end() ? nullptr : Ref<Illustrated>(*entry);
}

bool HasRedDot(const IllustratedComponent& self) {
    // The double negation turns the Ref into a plain bool.
    return !!GetCanGetRewardChild(self);
}

}  // namespace IllustratedComponentSystem

void FeatureContext::IllustratedFeatureActivate(Producer& producer, int producerId, int producerLevel) {
    InEveryWorld<FeatureSystem::Activate<IllustratedComponent>, IllustratedComponent>(producer, producerId,
                                                                                      producerLevel);
}

namespace {

void UnlockMadeBy(const Producer& producer) {
    // The album comes from the producer's own world, which need not be the current one. It must
    // exist, as it is used without a check.
    auto album = ProducerSystem::GetWorld(producer)->GetComponent<IllustratedComponent>();
    IllustratedComponentSystem::UnlockChild(*album, producer);
}

}  // namespace

void ProducerManualAvailableEventUnlockIllustrated(EntityScene&, const ProducerManualAvailableEvent& event) {
    UnlockMadeBy(*event.data);
}

// The page is chosen by the reset count that the producer has when the event arrives.
void ProducerResetEventUnlockIllustrated(EntityScene&, const ProducerResetEvent& event) {
    UnlockMadeBy(*event.data);
}

}  // namespace Corvane
