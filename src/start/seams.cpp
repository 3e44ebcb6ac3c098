/*
 * Fills the function slots of Seams(), through which the model reaches bonuses, counters, rewards
 * and engineers without including the features that own them. AnswerSeams runs the groups one
 * after another; they don't depend on each other, but a slot has to be filled before it is first
 * called. Where an answer needs the scene, it asks Root for it at the time of the call, not when
 * the slot is filled, so it works on the scene of that moment.
 */
#include "model/seams.h"

#include "config/rows/offer.h"
#include "features/battle_pass/battle_pass_task.h"
#include "features/engineer/engineer.h"
#include "features/equipment/ceo.h"
#include "features/equipment/suitcase.h"
#include "features/flying_objects/flying_object_component.h"
#include "features/guide/guide.h"
#include "features/progression/dev_evaluation.h"
#include "features/progression/quest.h"
#include "features/research/research.h"
#include "features/store/ads.h"
#include "features/store/packs.h"
#include "features/store/side_bar_ads.h"
#include "features/store/store.h"
#include "features/store/vehicle_speed_up.h"
#include "framework/entity/root.h"
#include "model/world/world.h"
#include "start/parts.h"
#include "ui/types.h"

namespace Corvane {

namespace {

void AnswerBonuses() {
    // The lambdas below copy this one with [=], since the slots outlive the locals of this
    // function. A capture by reference would dangle.
    auto scene = []() -> EntityScene& { return *Root::Instance().Scene(); };
    Seams().ceoStat = [=](BonusType type) { return CEOHelper::GetStatValue(scene(), type); };
    Seams().flyingObjectValue = FlyingObjectHelper::GetValue;
    Seams().flyingObjectLastingValue = FlyingObjectHelper::GetLastingValue;
    Seams().isFlyingObjectRunning = FlyingObjectHelper::HasTimer;
    Seams().continueFlyingObjects = [](World& world) {
        FlyingObjectComponentSystem::ContinueActionTimer(*FlyingObjectHelper::GetComponent(world));
    };
    Seams().startFlyingObjects = [](World& world) {
        FlyingObjectComponentSystem::StartReappear(*FlyingObjectHelper::GetComponent(world));
    };
    Seams().researchSum = [](World& world, ResearchItemType type, int condition) {
        return ResearchHelper::GetTotalOneTypeSum(world, type, condition);
    };
    Seams().isRewardAdEnable = [] {
        // Without an ad component the answer is yes, and the component is asked only if it exists.
        return !AdComponent::Instance || AdComponentSystem::IsRewardAdEnable(*AdComponent::Instance);
    };
    Seams().isVehicleSpeedUp = [=] { return InGameStoreHelper::Get<VehicleSpeedUpComponent>(scene())->isSpeedUp; };
    // Gives nothing if the scene has no side bar component, if that has no child of this type, or
    // if the child isn't in action. Callers can thus tell a missing boost from one whose value is
    // 0.
    Seams().sideBarBoost = [=](ESideBarAdType type) -> std::optional<float> {
        auto boosts = scene().GetComponent<SideBarAdComponent>();
        auto boost = boosts ? SideBarAdComponentSystem::GetChild(*boosts, type) : nullptr;
        if (!boost || !SideBarAdSystem::IsAction(*boost)) return std::nullopt;
        return boost->DocData().RewardValue;
    };
    Seams().ceoTotalRevenue = [=] {
        bool isDouble = InGameStoreHelper::Get<DoubleRevenueComponent>(scene())->hasBuy;
        // A total of 3 becomes 6 once the double revenue is bought, and stays 3 otherwise.
        return CEOHelper::GetTotalRevenue(scene()) * (isDouble ? 2.f : 1.f);
    };
}

void AnswerCounters() {
    auto scene = []() -> EntityScene& { return *Root::Instance().Scene(); };
    Seams().addDevEvaluationPoint = [=](DevEvaluationPointType type) { DevEvaluationHelper::AddPoints(scene(), type); };
    Seams().addQuestProgress = [=](QuestType type, double progress) {
        QuestHelper::CurrentQuestAddProgress(scene(), type, progress);
    };
    Seams().addBattlePassTask = [=](TaskType type, int count) { BattlePassHelper::AddTask(scene(), type, count); };
    Seams().checkGuide = [=](GuideType type) { GuideHelper::CheckGuide(scene(), type); };
}

void AnswerRewards() {
    Seams().addEquip = [](QualityType quality) {
        EquipmentComponentSystem::AddEquip(*EquipmentHelper::GetComponent(*Root::Instance().Scene()), quality);
    };
    Seams().addSuitcaseReward = [](int id, int count) {
        auto suitcases = SuitcaseHelper::GetComponent(*Root::Instance().Scene());
        SuitcaseSystem::AddRewardCount(*SuitcaseComponentSystem::GetChild(*suitcases, id), count);
    };
}

void AnswerEngineers() {
    // The seam knows engineers just as entities. The cast to a reference throws std::bad_cast for
    // an entity of another type, so a wrong argument can't pass unnoticed.
    auto of = [](Entity& engineer) -> Engineer& { return dynamic_cast<Engineer&>(engineer); };
    Seams().engineerWorld = [=](Entity& engineer) { return EngineerSystem::GetWorld(of(engineer)).Get(); };
    Seams().engineerVehicleSpeed = [=](Entity& engineer) { return EngineerHelper::GetAddVehicleSpeed(of(engineer)); };
    Seams().isSeniorEngineer = [=](Entity& engineer) { return of(engineer).isSenior; };
}

}  // namespace

void AnswerSeams() {
    AnswerBonuses();
    AnswerEngineers();
    AnswerCounters();
    AnswerRewards();
    AnswerUpgradePanel();
}

}  // namespace Corvane
