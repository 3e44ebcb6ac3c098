/*
 * Event types for equipment, suitcases and the CEO feature, with a Ref where one entity is
 * concerned and empty otherwise.
 */
#pragma once

#include <vector>

#include "framework/entity/ref.h"

namespace Corvane {

struct CEOComponent;
struct Equipment;
struct Suitcase;
struct SuitcaseComponent;

struct CEOFeatureActivateEvent {
    Ref<CEOComponent> data;
};
struct EquipSlotEquipChangeEvent {};
struct EquipmentChangeEvent {};
struct EquipmentLevelUpEvent {
    Ref<Equipment> data;
};
struct EquipmentNewEvent {
    Ref<Equipment> data;
};
struct EquipmentUpgradeQualityEvent {
    Ref<Equipment> data;
};
struct SuitcaseAddRewardCountEvent {};
struct SuitcaseFeatureActivateEvent {
    Ref<SuitcaseComponent> data;
};
struct SuitcaseResetDailyTimesEvent {};
struct SuitcaseRewardEvent {
    Ref<Suitcase> data;
    // A list of its own and not a view, so it does not depend on the publisher's list staying
    // alive.
    std::vector<Ref<Equipment>> rewards;
};

}  // namespace Corvane
