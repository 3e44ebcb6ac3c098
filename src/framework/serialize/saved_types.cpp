#include "framework/serialize/saved_types.h"

#include <algorithm>
#include <array>

#include "framework/serialize/saved_members.h"

namespace Corvane {

// These numbers stand in every player's save file: never change or reuse one.
constexpr SavedTypeRow savedTypeTable[] = {
    {1, 5, "Save"},
    {1001, 6, "AvailableComponent"},
    {1002, 4, "ManualAvailableComponent"},
    {1003, 4, "WrapUnlockComponent"},
    {1004, 4, "ConfigIdChildDictComponent"},
    {1005, 4, "WrapDailyTimes"},
    {1006, 5, "WrapFeatureComponent"},
    {1007, 7, "WrapLevelComponent"},
    {1008, 5, "WrapProgressComponent"},
    {1009, 5, "WrapStarComponent"},
    {1010, 6, "ConfigIdComponent"},
    {1011, 7, "WrapRepeatedRestTimer"},
    {1012, 4, "WrapResetComponent"},
    {2001, 4, "RoleComponent"},
    {2002, 4, "CurrencyComponent"},
    {3001, 5, "AdComponent"},
    {3003, 4, "AdInterstitialComponent"},
    {3004, 5, "SideBarAd"},
    {3005, 3, "SideBarAdComponent"},
    {3006, 3, "SpecialAd"},
    {3007, 3, "SpecialAdComponent"},
    {3008, 6, "TurntableComponent"},
    {3009, 4, "RedoubleTurntable"},
    {3010, 4, "LuckyTurntable"},
    {4001, 5, "ResearchComponent"},
    {4002, 6, "ResearchItem"},
    {4003, 6, "ResearchPage"},
    {4004, 3, "ResearchAdComponent"},
    {4005, 4, "ResearchAd"},
    {5001, 3, "SideBarInformationComponent"},
    {5002, 4, "PiggyBankComponent"},
    {6001, 4, "WorldComponent"},
    {6002, 3, "World"},
    {6011, 3, "EngineerComponent"},
    {6012, 4, "Engineer"},
    {6024, 7, "ItemCount"},
    {6025, 5, "QuestComponent"},
    {6026, 7, "Quest"},
    {6027, 4, "GuideComponent"},
    {6028, 4, "IllustratedComponent"},
    {6029, 5, "Illustrated"},
    {6031, 4, "ProductionLineComponent"},
    {6032, 4, "ProductionLine"},
    {6033, 3, "ProducerUpgradeAdComponent"},
    {6034, 3, "ProducerComponent"},
    {6035, 5, "Producer"},
    {6036, 3, "PerfectComponent"},
    {6037, 3, "SpeedRoadComponent"},
    {6038, 5, "SpeedRoad"},
    {6040, 4, "CargoHubComponent"},
    {6041, 4, "CargoHub"},
    {6042, 5, "UnloadPoint"},
    {6051, 5, "OceanTradeComponent"},
    {6052, 5, "PortLoadPoint"},
    {7001, 3, "AchievementComponent"},
    {7002, 6, "Achievement"},
    {7003, 4, "FlyingObjectComponent"},
    {7004, 5, "FlyingObjectGroup"},
    {7005, 7, "FlyingObject"},
    {7006, 3, "AirDropComponent"},
    {7007, 7, "AirDrop"},
    {7011, 7, "DevEvaluationComponent"},
    {7012, 6, "DevEvaluation"},
    {7013, 6, "DevEvaluationPoint"},
    {7021, 3, "CEOComponent"},
    {7022, 3, "EquipmentComponent"},
    {7023, 5, "EquipSlot"},
    {7024, 7, "Equipment"},
    {7025, 5, "EquipStat"},
    {7031, 3, "SuitcaseComponent"},
    {7032, 7, "Suitcase"},
    {7041, 6, "BattlePassComponent"},
    {7042, 7, "BattlePass"},
    {7043, 4, "BattlePassTaskComponent"},
    {7044, 6, "BattlePassTask"},
    {7045, 5, "BattlePassPurchase"},
    {7046, 3, "LevelPurchaseComponent"},
    {7047, 4, "LevelPurchaseItem"},
    {7051, 4, "DispatchComponent"},
    {7052, 4, "Dispatch"},
    {7053, 5, "DispatchPoint"},
    {8001, 3, "InGameStoreComponent"},
    {8002, 3, "RemoveAdStoreComponent"},
    {8003, 5, "RemoveAdStoreItem"},
    {8004, 3, "GemStoreComponent"},
    {8005, 7, "GemStoreItem"},
    {8006, 3, "AdTicketStoreComponent"},
    {8007, 6, "AdTicketStoreItem"},
    {8008, 4, "DailyGemRewardComponent"},
    {8009, 6, "VehicleSpeedUpComponent"},
    {8010, 3, "OtherPackComponent"},
    {8011, 5, "OtherPackItem"},
    {8012, 5, "DoubleRevenueComponent"},
    {8013, 5, "HelicopterComponent"},
    {9001, 4, "GameStatsComponent"},
    {9003, 3, "RateComponent"},
    {9004, 3, "TimeCycleComponent"},
    {9005, 4, "DailyMidnightCycleComponent"},
    {9006, 13, "PlayerInfoComponent"},
    {9007, 7, "SettingComponent"},
    {10001, 3, "DBComponent"},
    {10002, 5, "DBCollection"},
};

namespace {

// The type of each row of the table, once it has been listed.
std::array<const TypeInfo*, std::size(savedTypeTable)> typesOfRows{};

const TypeInfo* ListedTypeOfRow(std::size_t row) {
    const TypeInfo* type = typesOfRows[row];
    return type && type->isListed ? type : nullptr;
}

}  // namespace

std::span<const SavedTypeRow> SavedTypeTable() {
    return savedTypeTable;
}

const TypeInfo* FindSavedType(std::uint16_t tag) {
    auto row = std::ranges::lower_bound(savedTypeTable, tag, {}, &SavedTypeRow::tag);
    if (row == std::end(savedTypeTable) || row->tag != tag) return nullptr;
    return ListedTypeOfRow(row - savedTypeTable);
}

std::vector<std::string_view> MissingSavedTypes() {
    std::vector<std::string_view> missing;
    for (std::size_t row = 0; row < std::size(savedTypeTable); row++) {
        if (!ListedTypeOfRow(row)) missing.push_back(savedTypeTable[row].typeName);
    }
    return missing;
}

void Detail::MarkSaved(TypeInfo& type, int memberCount) {
    auto row = std::ranges::find(savedTypeTable, type.name, &SavedTypeRow::typeName);
    if (row == std::end(savedTypeTable)) {
        throw Host::KeyMissing("saved type without a tag: " + type.FullName());
    }
    if (row->memberCount != memberCount) {
        throw Host::ArgumentOutOfRange(type.FullName() + " states " + std::to_string(memberCount) +
                                       " saved members, the save has " + std::to_string(row->memberCount));
    }
    type.isSaved = true;
    type.saveTag = row->tag;
    type.savedMemberCount = row->memberCount;
    typesOfRows[row - savedTypeTable] = &type;
}

}  // namespace Corvane
