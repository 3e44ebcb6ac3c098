/*
 * Lets engineers help producers: a loop for each engineer's view tries once a second to lend the
 * vehicle to a producer that needs it. Views are added when a world is loaded or an engineer
 * joins, and adding one starts its loop. The view's token is the switch: StopWork cancels it,
 * StartWork replaces it, and the senior engineer events pause and resume the loop through these
 * two.
 */
#include "view/engineer/engineer_view.h"

#include "features/engineer/engineer.h"
#include "framework/time/time_scale_component.h"
#include "host/base/log.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/world/vehicle.h"
#include "model/world/world.h"

namespace Corvane {

namespace {

void LendVehicle(const Engineer& engineer) {
    if (!EngineerSystem::CanHelper(engineer)) return;
    auto producer = ProducerHelper::GetNeedHelper(*EngineerSystem::GetWorld(engineer));
    if (!producer) return;
    // Set first, so the vehicle already names its producer when production starts.
    engineer.vehicle->producerId = producer->ConfigId();
    ProducerProductionProcessSystem::HelpStartProduction(*producer, *engineer.vehicle);
}

}  // namespace

namespace EngineerViewSystem {

void Load(Engineer& engineer) {
    if (!engineer.GetComponent<EngineerView>()) StartWork(engineer.AddComponent<EngineerView>()).Forget();
}

void OnDestroy(EngineerView& self) {
    StopWork(self);
}

Host::Task<> StartWork(Ref<EngineerView> self) {
    StopWork(*self);
    Host::CancelToken token = self->token = Host::CancelToken::Make();
    // Tests the local copy, so a cancelled loop ends even when the view already holds a new token,
    // and without touching a view that was destroyed meanwhile.
    while (!token.IsCancelled()) {
        LogPrinter::Guarded("engineer", [&] { LendVehicle(*self->GetParent<Engineer>()); });
        co_await WaitGameTime(1, token);
    }
}

void StopWork(EngineerView& self) {
    self.token.Cancel();
}

}  // namespace EngineerViewSystem

void EngineerComponentViewSystem::Load(World& world) {
    auto engineers = EngineerHelper::GetComponent(world);
    if (!engineers) return;
    for (const auto& engineer : engineers->engineers) EngineerViewSystem::Load(*engineer);
}

void EngineerAddEventViewLoad(EntityScene&, const EngineerAddEvent& event) {
    EngineerViewSystem::Load(*event.data);
}

void SeniorEngineerActionStartEventViewRefresh(EntityScene&, const SeniorEngineerActionStartEvent& event) {
    auto view = event.data->GetComponent<EngineerView>();
    // A loop that still runs is left alone.
    if (view && view->token.IsCancelled()) EngineerViewSystem::StartWork(view).Forget();
}

void SeniorEngineerActionStopEventViewRefresh(EntityScene&, const SeniorEngineerActionStopEvent& event) {
    if (auto view = event.data->GetComponent<EngineerView>()) EngineerViewSystem::StopWork(*view);
}

}  // namespace Corvane
