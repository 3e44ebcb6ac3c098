#include "view/engineer/engineer_view.h"

#include "framework/time/time_scale_component.h"
#include "host/base/log.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/production_process.h"
#include "model/seams.h"
#include "model/world/vehicle.h"
#include "view/seams.h"

namespace Corvane {

namespace {

void LendVehicle(Entity& engineer) {
    auto vehicle = SeamsOfViews().vehicleToLend(engineer);
    if (!vehicle) return;
    auto producer = ProducerHelper::GetNeedHelper(*Seams().engineerWorld(engineer));
    if (!producer) return;
    vehicle->producerId = producer->ConfigId();
    ProducerProductionProcessSystem::HelpStartProduction(*producer, *vehicle);
}

}  // namespace

namespace EngineerViewSystem {

void Load(Entity& engineer) {
    if (!engineer.GetComponent<EngineerView>()) StartWork(engineer.AddComponent<EngineerView>()).Forget();
}

void OnDestroy(EngineerView& self) {
    StopWork(self);
}

Host::Task<> StartWork(Ref<EngineerView> self) {
    StopWork(*self);
    Host::CancelToken token = self->token = Host::CancelToken::Make();
    while (!token.IsCancelled()) {
        Host::Guarded("engineer", [&] { LendVehicle(*self->GetParent()); });
        co_await WaitGameTime(1, token);
    }
}

void StopWork(EngineerView& self) {
    self.token.Cancel();
}

}  // namespace EngineerViewSystem

void EngineerComponentViewSystem::Load(World& world) {
    for (auto& engineer : SeamsOfViews().engineers(world)) EngineerViewSystem::Load(*engineer);
}

void EngineerAddEventViewLoad(EntityScene&, const EngineerAddEvent& event) {
    EngineerViewSystem::Load(*event.data.As<Entity>());
}

void SeniorEngineerActionStartEventViewRefresh(EntityScene&, const SeniorEngineerActionStartEvent& event) {
    auto view = event.data.As<Entity>()->GetComponent<EngineerView>();
    if (view && view->token.IsCancelled()) EngineerViewSystem::StartWork(view).Forget();
}

void SeniorEngineerActionStopEventViewRefresh(EntityScene&, const SeniorEngineerActionStopEvent& event) {
    if (auto view = event.data.As<Entity>()->GetComponent<EngineerView>()) EngineerViewSystem::StopWork(*view);
}

}  // namespace Corvane
