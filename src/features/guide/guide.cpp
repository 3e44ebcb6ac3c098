/*
 * Keeps the player's place in a chain of table rows and moves it along. Action begins the current
 * step and tells its listeners; CheckGuide, called when the player has done something, ends the
 * step if its type fits, and NextGuide goes on to the next row. When the chain reaches 0 or a row
 * that doesn't exist, FinishGuide activates the quests. The action flag isn't saved, so after
 * loading the step has to be begun again by Action.
 */
#include "features/guide/guide.h"

#include "config/rows/app.h"
#include "config/tables.h"
#include "features/progression/quest.h"
#include "features/store/store.h"
#include "features/store/vehicle_speed_up.h"
#include "framework/core/log.h"
#include "framework/events/publish.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"

namespace Corvane {

void Awake(GuideComponent& self) {
    self.curId = Config().TbGuideConfig->GuideFirstId;
}

namespace GuideComponentSystem {

namespace {

bool IsLoaded(const Producer& producer) {
    return producer.curVehicle && producer.curVehicle->item;
}

bool HadSpeedUp(const EntityScene& scene) {
    auto store = scene.GetComponent<InGameStoreComponent>();
    auto speedUp = store ? store->GetComponent<VehicleSpeedUpComponent>() : nullptr;
    return speedUp && (speedUp->hasBuy || speedUp->hasOnceAction);
}

// A quick player, or an older game, may have done what a step waits for. Nothing would tell the guide again.
bool IsDoneAlready(const GuideComponent& self, GuideType type) {
    // Both first objects are dereferenced before the switch, so the scene must have a producer and
    // a cargo hub whatever the type is.
    const EntityScene& scene = *self.DomainScene();
    const Producer& producer = *ProducerHelper::GetFirst(scene);
    const CargoHub& hub = *CargoHubHelper::GetFirst(scene);
    switch (type) {
        case GuideType::UnlockProducer:
            return ProducerSystem::IsUnlock(producer);
        case GuideType::ManulProducer:
            return ProducerSystem::IsManualAvailable(producer);
        case GuideType::WaitUnlockCargoHub:
            return IsLoaded(producer) || CargoHubSystem::IsManualAvailable(hub);
        case GuideType::UnlockCargoHub:
            return CargoHubSystem::IsUnlock(hub);
        case GuideType::ManulCargoHub:
            return CargoHubSystem::IsManualAvailable(hub);
        case GuideType::GetSpeedUp:
            return HadSpeedUp(scene);
        case GuideType::WaitSale:
            return hub.saleMoney > 0;
        // Other types count as not done, so their step waits.
        default:
            return false;
    }
}

// Where the table lacks the step, the guide is over: the player must not be stuck in it.
void GoTo(GuideComponent& self, int step) {
    self.curId = step;
    if (step == 0 || GetCurGuide(self)) return;
    LogPrinter::Warning("the guide's step " + std::to_string(step) + " has no row");
    self.curId = 0;
}

}  // namespace

void OnDeserialize(GuideComponent& self) {
    GoTo(self, self.curId);
}

const DocGuide* GetCurGuide(const GuideComponent& self) {
    return Config().TbGuide.GetOrDefault(self.curId);
}

bool IsFinish(const GuideComponent& self) {
    return self.curId == 0;
}

void Action(GuideComponent& self) {
    const DocGuide* step = GetCurGuide(self);
    if (self.action || !step) return;
    // NextGuide calls Action again, so a run of steps already done is passed in one call, up to a
    // step still to be done or the end of the chain.
    if (IsDoneAlready(self, step->GuideType)) return NextGuide(self);
    self.action = true;
    Publish(self, GuideExecuteEvent{self});
}

void NextGuide(GuideComponent& self) {
    const DocGuide* step = GetCurGuide(self);
    if (!step) return;
    // Action does nothing while this is true, so it is cleared before the next step begins.
    self.action = false;
    GoTo(self, step->NextId);
    IsFinish(self) ? FinishGuide(self) : Action(self);
}

void CheckFinish(GuideComponent& self) {
    GoTo(self, self.curId);
    // A step names the row to go on from after a start: saved at 7 with a LoadId of 5, the guide
    // resumes at 5. A LoadId of 0 ends it.
    if (const DocGuide* step = GetCurGuide(self)) GoTo(self, step->LoadId);
    if (IsFinish(self)) FinishGuide(self);
}

// The quests are activated before the event goes out, whose listeners find curId at 0.
void FinishGuide(GuideComponent& self) {
    if (auto quests = self.DomainScene()->GetComponent<QuestComponent>()) QuestComponentSystem::Activate(*quests);
    Publish(self, GuideExecuteEvent{self});
}

void FinishAllGuide(GuideComponent& self) {
    self.curId = 0;
    Publish(self, GuideExecuteEvent{self});
    FinishGuide(self);
}

}  // namespace GuideComponentSystem

namespace GuideHelper {

namespace {

const DocGuide* StepOf(const EntityScene& scene) {
    auto guide = scene.GetComponent<GuideComponent>();
    return guide ? GuideComponentSystem::GetCurGuide(*guide) : nullptr;
}

}  // namespace

bool IsFinish(const EntityScene& scene) {
    return !StepOf(scene);
}

bool IsAt(const EntityScene& scene, GuideType type) {
    const DocGuide* step = StepOf(scene);
    return step && step->GuideType == type;
}

// An action that doesn't fit the current step is ignored and not remembered; IsDoneAlready makes
// up for that when its step comes.
void CheckGuide(const EntityScene& scene, GuideType type) {
    if (IsAt(scene, type)) GuideComponentSystem::NextGuide(*scene.GetComponent<GuideComponent>());
}

}  // namespace GuideHelper

void ProducerUnlockEventGuideNext(EntityScene&, const ProducerUnlockEvent& event) {
    WorldSystem::UnlockAllProductionLine(*ProducerSystem::GetWorld(*event.data));
}

}  // namespace Corvane
