/*
 * Fills the function slots of Seams(), SeamsOfUi() and SeamsOfViews() with calls into the
 * features, so that code which knows only the slots can use them. AnswerSeams is the one entry
 * point and has to run before a slot filled here is called. The lambdas that need the scene ask
 * Root for it at each call instead of keeping the one that existed during setup.
 */
#include "view/seams.h"

#include "app/start/parts.h"
#include "features/flying_objects/flying_object_component.h"
#include "features/guide/guide.h"
#include "features/progression/battle_pass_task.h"
#include "features/progression/ceo.h"
#include "features/progression/dev_evaluation.h"
#include "features/progression/engineer.h"
#include "features/progression/quest.h"
#include "features/progression/research.h"
#include "features/progression/suitcase.h"
#include "features/store/ad_sdk_wrapper.h"
#include "features/store/ad_view.h"
#include "features/store/ads.h"
#include "features/store/packs.h"
#include "features/store/seams.h"
#include "features/store/store.h"
#include "framework/entity/root.h"
#include "model/seams.h"
#include "model/world/world.h"
#include "ui/framework/window.h"
#include "ui/main/producer_upgrade_info.h"
#include "ui/seams.h"

namespace Corvane {

namespace {

void AnswerBonuses() {
    // The slots outlive this function, so the lambdas below capture this helper by copy; a capture
    // by reference would dangle.
    auto scene = []() -> EntityScene& { return *Root::Instance().Scene(); };
    Seams().ceoStat = [=](BonusType type) { return CEOHelper::GetStatValue(scene(), type); };
    Seams().flyingObjectValue = FlyingObjectHelper::GetValue;
    Seams().isFlyingObjectRunning = FlyingObjectHelper::HasTimer;
    Seams().ceoTotalRevenue = [=] {
        // The purchase doubles the finished total, so a revenue of 3 is answered as 6.
        bool isDouble = InGameStoreHelper::Get<DoubleRevenueComponent>(scene())->hasBuy;
        return CEOHelper::GetTotalRevenue(scene()) * (isDouble ? 2.f : 1.f);
    };
}

void AnswerRewards() {
    Seams().addEquip = [](QualityType quality) {
        EquipmentComponentSystem::AddEquip(*EquipmentHelper::GetComponent(*Root::Instance().Scene()), quality);
    };
    Seams().addSuitcaseReward = [](int id, int count) {
        // The id must belong to an existing suitcase child, because the result of GetChild is
        // dereferenced at once.
        auto suitcases = SuitcaseHelper::GetComponent(*Root::Instance().Scene());
        SuitcaseSystem::AddRewardCount(*SuitcaseComponentSystem::GetChild(*suitcases, id), count);
    };
}

void AnswerFilms() {
    // The reward callback is moved on to the ad view and isn't run here. The last argument opens
    // the window UIAdNotReady.
    SeamsOfUi().showRewarded = [](const std::string& placement, std::function<void()> reward) {
        auto films = AdComponent::Instance->GetComponent<AdViewComponent>();
        AdViewComponentSystem::ShowRewarded(*films, placement, std::move(reward),
                                            [] { UIComponentSystem::ShowWindow("UIAdNotReady"); });
    };
    SeamsOfViews().trackCustomEvent = ADSdkWrapper::TrackCustomEvent;
    SeamsOfViews().trackLevelTotal = ADSdkWrapper::LevelTotalEvent;
}

void AnswerEngineers() {
    // The slots pass a plain Entity. The cast to a reference throws std::bad_cast for an entity
    // that isn't an Engineer, so callers must pass only engineers.
    auto of = [](Entity& engineer) -> Engineer& { return dynamic_cast<Engineer&>(engineer); };
    Seams().engineerWorld = [=](Entity& engineer) { return EngineerSystem::GetWorld(of(engineer)).Get(); };
    Seams().engineerVehicleSpeed = [=](Entity& engineer) { return EngineerHelper::GetAddVehicleSpeed(of(engineer)); };
    Seams().isSeniorEngineer = [=](Entity& engineer) { return of(engineer).isSenior; };
}

}  // namespace

void AnswerSeams() {
    AnswerFilms();
    AnswerEngineers();
    Seams().addQuestProgress = [](QuestType type, double progress) {
        QuestHelper::CurrentQuestAddProgress(*Root::Instance().Scene(), type, progress);
    };
    Seams().researchSum = [](World& world, ResearchItemType type, int condition) {
        return ResearchHelper::GetTotalOneTypeSum(world, type, condition);
    };
    Seams().addBattlePassTask = [](TaskType type, int count) {
        BattlePassHelper::AddTask(*Root::Instance().Scene(), type, count);
    };
    Seams().checkGuide = [](GuideType type) { GuideHelper::CheckGuide(*Root::Instance().Scene(), type); };
    // The window has to be a UIWindow, or the cast throws. The id is returned as a string of its
    // own.
    SeamsOfViews().windowName = [](Entity& window) { return std::string(dynamic_cast<UIWindow&>(window).WindowId); };

    Seams().addDevEvaluationPoint = [](DevEvaluationPointType type) {
        DevEvaluationHelper::AddPoints(*Root::Instance().Scene(), type);
    };

    AnswerUpgradePanel();
    AnswerBonuses();
    AnswerRewards();
    AnswerStore();
}

}  // namespace Corvane
