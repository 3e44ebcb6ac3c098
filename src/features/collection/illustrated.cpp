#include "features/collection/illustrated.h"

#include <algorithm>

#include "config/rows/producer.h"
#include "config/rows/quest.h"
#include "config/tables.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/kit/config_id.h"
#include "model/kit/feature.h"
#include "model/production/producer.h"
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

const Corvane::DocItem& Illustrated::DocItem() const {
    return Config().TbItem.Get(DocData().ItemId);
}

namespace IllustratedSystem {

void OnDeserialize(Illustrated& self) {
    self.configId = self.GetComponent<ConfigIdComponent>()->configId;
}

bool Unlock(Illustrated& self) {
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
    self.hasGetReward = true;
    IllustratedComponentSystem::AddRewardCount(*self.GetParent<IllustratedComponent>(), self.DocData().RewardValue);
    Publish(self, IllustratedGetRewardEvent{self});
    return true;
}

const std::string& GetMainSpriteName(const Illustrated& self) {
    return self.DocItem().SpriteList.at(static_cast<std::size_t>(self.DocData().Level));
}

}  // namespace IllustratedSystem

void Awake(IllustratedComponent& self) {
    IllustratedComponentSystem::Complete(self);
}

namespace IllustratedComponentSystem {

void Complete(IllustratedComponent& self) {
    self.AddOrGetComponent<WrapFeatureComponent>(Config().TbIllustratedConfig->IllustratedFeatureId);
    CompleteRows(self, self.list, Config().TbIllustrated.DataList());
}

void UnlockChild(IllustratedComponent& self, const Producer& producer) {
    int item = producer.DocItem().Id, reset = ProducerSystem::GetReset(producer);
    auto entry = std::ranges::find_if(
        self.list, [&](const auto& each) { return each->DocData().ItemId == item && each->DocData().Level == reset; });
    if (entry != self.list.end()) IllustratedSystem::Unlock(**entry);
}

bool AddRewardCount(IllustratedComponent& self, int count) {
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
    return !!GetCanGetRewardChild(self);
}

}  // namespace IllustratedComponentSystem

void FeatureContext::IllustratedFeatureActivate(Producer& producer, int producerId, int producerLevel) {
    for (auto& world : WorldComponentSystem::AllOf(*WorldHelper::GetComponent(*producer.DomainScene()))) {
        auto album = world->GetComponent<IllustratedComponent>();
        if (album) FeatureSystem::Activate(*album, producerId, producerLevel);
    }
}

void ProducerManualAvailableEventUnlockIllustrated(EntityScene&, const ProducerManualAvailableEvent&) {}
void ProducerResetEventUnlockIllustrated(EntityScene&, const ProducerResetEvent&) {}

}  // namespace Corvane
