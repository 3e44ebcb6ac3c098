/*
 * Pays out rewards, whether they come as table rows or as bare type and count. GetCounted handles
 * currencies and random equipment for both forms, and GetReward adds the types that need the row's
 * Param. Ad tickets turn into gems at the moment of payment if reward ads are off.
 */
#include "model/economy/reward.h"

#include "config/enums/equipment.h"
#include "config/rows/reward.h"
#include "framework/core/log.h"
#include "framework/events/publish.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "model/events/reward_events.h"
#include "model/kit/amount.h"
#include "model/seams.h"
#include "shell/probability_helper.h"
#include "shell/resources_path_wrap.h"

namespace Corvane::RewardHelper {

namespace {

void AddEquips(int count, QualityType quality) {
    for (int i = 0; i < count; i++) Seams().addEquip(quality);
}

// What needs no more than a count. False for every other type.
bool GetCounted(ERewardType type, double count) {
    // Money keeps its fraction here and is rounded by the wallet; everything else is cut to whole
    // pieces, so 2.9 gems are paid as 2.
    int whole = TruncateToInt(count);
    // The switch runs on the type as paid: with reward ads off, 3 tickets arrive as 3 gems.
    switch (PaidAs(type)) {
        case ERewardType::Money:
            NumericHelper::AddCurrency(MoneyPrice(count));
            return true;
        case ERewardType::Gem:
            NumericHelper::AddCurrency(GemPrice(whole));
            return true;
        case ERewardType::Coin:
            NumericHelper::AddCurrency({.type = CurrencyType::Coin, .value = whole});
            return true;
        case ERewardType::AdTicket:
            NumericHelper::AddCurrency({.type = CurrencyType::AdTicket, .value = whole});
            return true;
        case ERewardType::RandomEquip:
            AddEquips(whole, QualityType::Common);
            return true;
        default:
            return false;
    }
}

}  // namespace

ERewardType PaidAs(ERewardType type) {
    return type == ERewardType::AdTicket && !Seams().isRewardAdEnable() ? ERewardType::Gem : type;
}

// For showing a row as it will be paid: a converted ticket gets the gem picture in both Image and
// Param1, while the count stays. GetReward does not need it, as GetCounted converts the type
// itself.
DocReward PaidAs(DocReward reward) {
    if (PaidAs(reward.Type) == reward.Type) return reward;
    reward.Type = PaidAs(reward.Type);
    reward.Image = reward.Param1 = ResourcesPathWrap::GemSpritePath;
    return reward;
}

void GetReward(const EntityScene&, const DocReward& reward) {
    // Types that need no Param end here. Those left are suitcases and equipment of a given
    // quality, for which Param is read; any other type is dropped silently.
    if (GetCounted(reward.Type, reward.Count)) return;
    switch (reward.Type) {
        case ERewardType::Suitcase:
            return Seams().addSuitcaseReward(reward.Param, reward.Count);
        case ERewardType::GreenEquip:
        case ERewardType::BlueEquip:
        case ERewardType::PurpleEquip:
            return AddEquips(reward.Count, static_cast<QualityType>(reward.Param));
        default:
            return;
    }
}

// The event goes out once for the whole list, after everything has been given. The overload for
// RewardItem publishes no RewardsEvent.
void GetRewards(const EntityScene& scene, std::span<const DocReward> rewards) {
    for (const DocReward& reward : rewards) GetReward(scene, reward);
    Publish(scene, RewardsEvent{rewards});
}

void GetRewards(const EntityScene&, const std::vector<RewardItem>& rewards) {
    for (const RewardItem& reward : rewards) GetCounted(reward.rewardType, reward.count);
}

void GetWeightedRandomReward(const EntityScene& scene, std::span<const int> weights,
                             std::span<const DocReward> rewards) {
    int drawn = ProbabilityHelper::GetWeightedRandom(weights);
    // Also catches a list of weights longer than the rewards. Nothing is given and no event is
    // published then.
    if (drawn < 0 || drawn >= std::ssize(rewards)) return LogPrinter::Error("no reward can be drawn");
    // A span of one, so that the drawn reward takes the same path as a list, RewardsEvent
    // included.
    GetRewards(scene, rewards.subspan(drawn, 1));
}

// The type is stored as it would be paid now, so a list on show matches the payment. Converting it
// again in GetCounted changes nothing, because gems stay gems.
void AddRewardItem(std::vector<RewardItem>& rewards, ERewardType rewardType, double count) {
    rewards.push_back({PaidAs(rewardType), count});
}

}  // namespace Corvane::RewardHelper
