/*
 * Leads the camera to the first hub of a world and holds it there while the guide of that world is
 * pending. A stored flag for each guided world decides this, and PendingGuide is the one place
 * that reads it. The producer event starts the trip and locks the camera. Starting a hub sets the
 * flag and frees the camera, while leaving the world only frees it.
 */
#include "model/logistics/cargo_hub_guide.h"

#include <optional>

#include "shell/game_stats.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/seams.h"
#include "model/world/world.h"

namespace Corvane {

namespace {

Ref<GameStatsComponent> Flags(const World& world) {
    return world.DomainScene()->GetComponent<GameStatsComponent>();
}

// The flag that ends the guide of a world that still has one.
std::optional<GameStatsType> PendingGuide(const World& world) {
    std::optional<GameStatsType> flag;
    if (world.ConfigId() == 2) flag = GameStatsType::HasClickUnlockCargohubWorld2Btn;
    if (world.ConfigId() == 3) flag = GameStatsType::HasClickUnlockCargohubWorld3Btn;
    // Other worlds have no flag, so the stored stats are not even looked up for them.
    if (flag && GameStatsComponentSystem::GetBool(*Flags(world), *flag)) return std::nullopt;
    return flag;
}

}  // namespace

bool CargoHubHelper::IsGuidePending(const World& world) {
    return PendingGuide(world).has_value();
}

void CargoHubHelper::CheckGameState(const CargoHub& startedHub) {
    auto world = CargoHubSystem::GetWorld(startedHub);
    auto flag = PendingGuide(*world);
    if (!flag) return;
    // Any hub of the world ends the guide, not just the first. From here on PendingGuide gives
    // none, so a second start returns early.
    GameStatsComponentSystem::SetBool(*Flags(*world), *flag);
    Seams().letCameraMove(true);
}

// The event comes by value because the coroutine goes on after its caller has returned.
Host::Task<> ProducerManualAvailableEventGuideCargohubUnlock(Ref<EntityScene>, ProducerManualAvailableEvent event) {
    auto world = ProducerSystem::GetWorld(*event.data);
    // It is the world's first producer that must work, whichever one raised the event.
    if (!PendingGuide(*world) || !ProducerSystem::IsManualAvailable(*ProducerHelper::GetFirst(*world))) co_return;
    auto hub = CargoHubComponentSystem::GetFirstChild(*CargoHubHelper::GetComponent(*world));
    bool isThere = co_await Seams().moveCameraToHubUnlock(hub);
    // The player may have started the hub or left the world on the way: nothing would free the camera again.
    if (isThere && !world->IsDisposed() && world->isShow && PendingGuide(*world)) Seams().letCameraMove(false);
}

void HideWorldEventCargoHubCheck(EntityScene&, const HideWorldEvent& event) {
    // The flag stays unset, so the guide can begin again on a later producer event.
    if (PendingGuide(*event.data)) Seams().letCameraMove(true);
}

}  // namespace Corvane
