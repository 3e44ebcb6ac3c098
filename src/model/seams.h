#pragma once

#include <functional>
#include <optional>

#include "framework/entity/ref.h"
#include "host/base/task.h"

namespace Corvane {

struct CargoHub;
struct Entity;
struct FlyingObjectGroup;
struct Producer;
struct Vehicle;
struct World;
enum class BonusType;
enum class DevEvaluationPointType;
enum class EFlyingObjectType;
enum class ESideBarAdType;
enum class GuideType;
enum class QualityType;
enum class QuestType;
enum class ResearchItemType;
enum class TaskType;

// What the economy asks of the features and views above it. Each answer is neutral until the owner fills it at start,
// so the economy runs alone.
struct ModelSeams {
    template <class Signature>
    using Ask = std::function<Signature>;

    // Bonuses
    Ask<float(BonusType)> ceoStat = [](auto...) { return 0.f; };
    Ask<float()> ceoTotalRevenue = [](auto...) { return 0.f; };
    Ask<float(World&, ResearchItemType, int condition)> researchSum = [](auto&&...) { return 0.f; };
    Ask<float(World&, EFlyingObjectType)> flyingObjectValue = [](auto&&...) { return 0.f; };
    Ask<float(World&, EFlyingObjectType)> flyingObjectLastingValue = [](auto&&...) { return 0.f; };  // not for minutes
    Ask<bool(World&, EFlyingObjectType)> isFlyingObjectRunning = [](auto&&...) { return false; };
    Ask<std::optional<float>(ESideBarAdType)> sideBarBoost = [](auto...) { return std::nullopt; };  // while it runs
    Ask<bool()> isRewardAdEnable = [](auto...) { return true; };
    Ask<bool()> isVehicleSpeedUp = [](auto...) { return false; };  // by the store's offer

    // The owner of a helper vehicle
    Ask<World*(Entity& engineer)> engineerWorld = [](auto&&...) { return nullptr; };
    Ask<float(Entity& engineer)> engineerVehicleSpeed = [](auto&&...) { return 0.f; };
    Ask<bool(Entity& engineer)> isSeniorEngineer = [](auto&&...) { return false; };

    // Counters that the economy feeds
    Ask<void(DevEvaluationPointType)> addDevEvaluationPoint = [](auto...) {};
    Ask<void(QuestType, double progress)> addQuestProgress = [](auto...) {};
    Ask<void(TaskType, int count)> addBattlePassTask = [](auto...) {};
    Ask<void(GuideType)> checkGuide = [](auto...) {};

    // Rewards that are no currency
    Ask<void(int suitcaseId, int count)> addSuitcaseReward = [](auto...) {};
    Ask<void(QualityType)> addEquip = [](auto...) {};

    // What flies over a world, after loading
    Ask<void(World&)> continueFlyingObjects = [](auto&&...) {};  // whose time ran when the game was saved
    Ask<void(World&)> startFlyingObjects = [](auto&&...) {};     // the next ones are on their way

    // Views
    Ask<void(Producer&, Vehicle&)> leaveProducerQueue = [](auto&&...) {};
    Ask<void(Vehicle&)> disposeVehicleView = [](auto&&...) {};
    Ask<void(FlyingObjectGroup&, bool isThereAtOnce)> startHelicopter = [](auto&&...) {};
    Ask<void(FlyingObjectGroup&)> sendHelicopterAway = [](auto&&...) {};
    Ask<bool(const Vehicle&)> hasVehicleView = [](auto&&...) { return true; };  // without one it cannot move
    Ask<void(bool canMove)> letCameraMove = [](auto...) {};                     // by the player's hand
    // Ends with whether the hub's unlock offer is in sight; false at once when the hub has no view.
    Ask<Host::Task<bool>(Ref<CargoHub>)> moveCameraToHubUnlock = [](auto) -> Host::Task<bool> { co_return false; };
};

ModelSeams& Seams();

}  // namespace Corvane
