/*
 * Checks the tables behind flying objects: the kinds with their offers, the groups and air drops
 * of each world, the limits in the config, and the wheels. CheckKinds first sorts the offers by
 * type, because whether a kind may be unrepeatable depends on all of its offers. The four parts
 * share nothing but the Check, so their order matters only for the order of the reports. A broken
 * rule adds a problem and the checks go on.
 */
#include <algorithm>
#include <map>

#include "config/check/check.h"
#include "config/rows/flying_object.h"
#include "config/rows/gate.h"
#include "config/rows/turntable.h"
#include "config/rows/world.h"

namespace Corvane {

namespace {

using enum EFlyingObjectType;

bool IsAirDrop(EFlyingObjectType type) {
    return type == SmallAirDrop || type == MediumAirDrop || type == LargeAirDrop;
}

// These are the types whose offers must say how long they last, unless they are permanent.
bool RunsForATime(EFlyingObjectType type) {
    return type == AllVehiclesSpeedUp || type == PortSpeedIncreased || type == AllFacilitiesSpeedUp ||
           type == AllFacilitiesIncreased || type == OceanTradeGem || type == ResearchCost;
}

void CheckOffer(const Check& check, const DocFlyingObjectBonusInfo& offer) {
    const auto fail = [&](std::string_view field, std::string_view expected) {
        check.Fail(check.tables.TbFlyingObjectBonusInfo, offer, field, expected);
    };
    const auto quality = offer.QualityTyp;
    if (IsAirDrop(offer.Type)) {
        // Five pairs pass: Golden for all three sizes, and Blue for small and medium. Blue with
        // LargeAirDrop fails, and so does another quality.
        const bool isStocked = quality == FlyingObjectQualityType::Golden ||
                               (quality == FlyingObjectQualityType::Blue && offer.Type != LargeAirDrop);
        if (!isStocked) fail("QualityTyp", "expected Golden, or Blue for a small or medium air drop");
    }
    if ((offer.Type == PerSecondIncome || offer.Type == FreeGem) &&
        (offer.RewardList.empty() || offer.RewardList[0] < 1)) {
        fail("RewardList", "expected the seconds of income or the gems");
    }
    // Both ends are excluded: 0 would shorten nothing and 1 would leave no wait at all. 0.25
    // passes.
    if (offer.Type == HelicopterResupplyTime && (offer.RewardValue <= 0 || offer.RewardValue >= 1)) {
        fail("RewardValue", "expected the fraction that the wait is shortened by");
    }
    // A permanent offer may leave RewardDuration at 0, since it doesn't run out.
    if (RunsForATime(offer.Type) && !offer.IsPermanently && offer.RewardDuration < 1) {
        fail("RewardDuration", "expected at least a second");
    }
}

void CheckKinds(const Check& check) {
    const auto& table = check.tables.TbFlyingObject;
    std::map<EFlyingObjectType, std::vector<const DocFlyingObjectBonusInfo*>> offers;
    for (const DocFlyingObjectBonusInfo& offer : check.tables.TbFlyingObjectBonusInfo.DataList()) {
        // The map holds pointers into the table's own rows, so no offer is copied.
        offers[offer.Type].push_back(&offer);
        CheckOffer(check, offer);
    }
    std::set<EFlyingObjectType> types;
    for (const DocFlyingObject& kind : table.DataList()) {
        const auto fail = [&](std::string_view field, std::string_view expected) {
            check.Fail(table, kind, field, expected);
        };
        // A second row of the same type is reported, but its other fields are still checked.
        if (!types.insert(kind.Type).second) fail("Type", "another row has it");
        // Looking up a type without offers adds an empty list to the map, which the lines below
        // can read without a further test.
        if (offers[kind.Type].empty()) fail("Type", "expected at least one row of TbFlyingObjectBonusInfo with it");
        if (kind.Type == HelicopterResupplyTime && kind.BounsTimes < 1) fail("BounsTimes", "expected at least 1");
        const bool isPaidAtOnce = kind.Type == PerSecondIncome || kind.Type == FreeGem;
        const bool isOnce = IsAirDrop(kind.Type) || kind.Type == OceanTradeTime;
        // True only if each offer of the kind is permanent. An empty list gives true as well, so
        // an air drop without offers gets the report above but none about Repeatable.
        const bool isPermanent = std::ranges::all_of(offers[kind.Type], &DocFlyingObjectBonusInfo::IsPermanently);
        // A SmallAirDrop with one offer that isn't permanent must be Repeatable. If all its offers
        // are permanent it may be shown once. Income and gems paid at once must always be
        // Repeatable.
        if (!kind.Repeatable && (isPaidAtOnce || (isOnce && !isPermanent))) {
            fail("Repeatable", "expected true: no running bonus would ever bring this kind back");
        }
    }
    if (!types.contains(HelicopterResupplyTime)) check.Fail(table, "expected a row of Type HelicopterResupplyTime");
    // This also holds for a table without rows, so an empty table is reported here too.
    if (std::ranges::none_of(table.DataList(), &DocFlyingObject::Repeatable)) {
        check.Fail(table, "expected at least one Repeatable row, or the helicopter can come empty");
    }
}

void CheckGroups(const Check& check) {
    const Tables& tables = check.tables;
    const DocFeature* whole = tables.TbFeature.GetOrDefault(tables.TbFlyingObjectConfig->FlyingObjectFeatureId);
    // One Chains object serves all worlds, so a group or an air drop that two worlds lead to is
    // reported as coming twice.
    Chains groups(check, tables.TbFlyingObjectGroup);
    Chains airDrops(check, tables.TbAirDrop);
    for (const DocWorld& world : tables.TbWorld.DataList()) {
        airDrops.Walk(world.AirDropId);
        for (const DocFlyingObjectGroup* group : groups.Walk(world.FlyingObjectGroupId)) {
            const DocFeature* own = tables.TbFeature.GetOrDefault(group->FeatureId);
            // Both numbers of the group's feature must reach those of the whole feature. With
            // ActiveId 3 and ActiveValue 10 for the whole, a group with 3 and 12 passes and one
            // with 3 and 8 fails. If either feature is missing there is nothing to compare, and
            // the group is passed over.
            if (!whole || !own || (whole->ActiveId <= own->ActiveId && whole->ActiveValue <= own->ActiveValue))
                continue;
            check.Fail(tables.TbFlyingObjectGroup, *group, "FeatureId",
                       "expected a feature that opens no earlier than FlyingObjectFeatureId of TbFlyingObjectConfig");
        }
    }
    // This has to wait until every world has been walked, or the rows of later worlds would count
    // as loose.
    groups.FailForLooseRows();
    airDrops.FailForLooseRows();
}

void CheckSettings(const Check& check) {
    const auto& config = check.tables.TbFlyingObjectConfig;
    if (config->InitRewardCount > config->InitCount)
        check.Fail(config, "InitRewardCount", "expected at most InitCount");
    if (config->HighestCount < config->InitCount) check.Fail(config, "HighestCount", "expected at least InitCount");
    // With InitRewardCount 1 and HighestCount 5, values from 1 to 5 pass. The two checks above
    // make sure that this range isn't empty.
    if (config->HighestRewardCount < config->InitRewardCount || config->HighestRewardCount > config->HighestCount) {
        check.Fail(config, "HighestRewardCount", "expected InitRewardCount to HighestCount");
    }
    using Rewards = ConfigMap<ERewardType, int>;
    // Each list is paired with its field name, so that a problem names the list it was found in.
    const std::pair<std::string_view, const Rewards&> airDrops[] = {{"SBAirDropRewards", config->SBAirDropRewards},
                                                                    {"SGAirDropRewards", config->SGAirDropRewards},
                                                                    {"MBAirDropRewards", config->MBAirDropRewards},
                                                                    {"MGAirDropRewards", config->MGAirDropRewards},
                                                                    {"LGAirDropRewards", config->LGAirDropRewards}};
    using enum ERewardType;
    const std::set<ERewardType> paid{Money, Gem, Coin, AdTicket, RandomEquip};
    for (const auto& [field, rewards] : airDrops) {
        // One wrong type or an amount of 0 fails the whole list, which is reported once. An empty
        // list passes.
        if (std::ranges::all_of(rewards,
                                [&](const auto& reward) { return paid.contains(reward.first) && reward.second > 0; })) {
            continue;
        }
        check.Fail(config, field, "expected amounts of Money, Gem, Coin, AdTicket or RandomEquip");
    }
}

// The wheel's ring is drawn with six cells.
void CheckWheels(const Check& check) {
    const auto& table = check.tables.TbTurntableReward;
    for (const DocTurntable& wheel : table.DataList()) {
        if (wheel.Rewards.size() != 6) check.Fail(table, wheel, "Rewards", "expected six");
        int weights = 0;
        for (const DocTurntableRewardProbability& segment : wheel.Rewards) {
            weights += segment.Weight;
            const TurntableRewardType type = segment.Reward.Type;
            // Tested for each segment, so a wheel with two wrong segments is reported twice.
            if (type != TurntableRewardType::Money && type != TurntableRewardType::Diamond) {
                check.Fail(table, wheel, "Rewards.Reward.Type", "expected Money or Diamond: the others pay nothing");
            }
        }
        // A single weight may be 0: five zeros and a 5 pass, while six zeros leave nothing to draw
        // from.
        if (weights <= 0) check.Fail(table, wheel, "Rewards.Weight", "expected a sum above 0");
    }
    const auto& config = check.tables.TbTurntableConfig;
    // Equal times pass, which leaves a range of a single value.
    if (config->RotationMaxTime < config->RotationMinTime) {
        check.Fail(config, "RotationMaxTime", "expected at least RotationMinTime");
    }
}

}  // namespace

void CheckFlyingObjects(const Check& check) {
    CheckKinds(check);
    CheckGroups(check);
    CheckSettings(check);
    CheckWheels(check);
}

}  // namespace Corvane
