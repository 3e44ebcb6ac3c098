/*
 * Runs the vehicle that fills up at a hub, from its arrival to its departure. Load builds it from
 * the template and starts Enter, which plays the idle clip once and hands over to Loop. Loop sets
 * isStartLoad and counts one load per kLoadSeconds until its token is cancelled. Leave cancels
 * that token and then, depending on IsMove, drives the vehicle along a path or plays its clips on
 * the spot, after which the entity disposes of itself.
 */
#include "config/rows/station.h"
#include "config/tables.h"
#include "framework/time/time_scale_component.h"
#include "model/logistics/cargo_hub.h"
#include "view/hub/cargo_hub_view.h"

namespace Corvane::CargoHubVehicleViewSystem {

namespace {

constexpr float kLoadSeconds = 6.666f;

Host::Task<> TransformMove(Ref<CargoHubVehicleView> self, Host::Node path) {
    const DocCargoHub& row = self->data->DocData();
    co_await PlayAnimOnce(self, row.StartAnim);
    if (self->IsDisposed()) co_return;
    PlayAnim(*self, row.MoveAnim, true);
    co_await Drive(*self, path.Child(0));
    co_await PlayAnimOnce(self, row.IdleAnim);
    self->Dispose();
}

// Leaves where it stands, by its clips alone.
Host::Task<> SkelMove(Ref<CargoHubVehicleView> self) {
    const DocCargoHub& row = self->data->DocData();
    co_await PlayAnimOnce(self, row.MoveAnim);
    if (self->IsDisposed()) co_return;
    SkelViewComponentSystem::SetMix(*self->GetComponent<SkelViewComponent>(), row.StartAnim, 0);
    co_await PlayAnimOnce(self, row.StartAnim);
    self->Dispose();
}

}  // namespace

void Load(CargoHubVehicleView& self, Host::Node place) {
    self.data = self.GetParent<CargoHubView>()->data;
    const DocCargoHub& row = self.data->DocData();
    self.speed = Config().TbCargoHubConfig->CargHubVehicleSpeed;
    LoadTemplate(self, row.VehicleTemplatePath, place);
    self.templateObjTransform.SetWorldAngle(row.VehicleRotation.z);
    self.imageTransform = self.templateObjTransform.Find("交通工具");
    self.skelTransform = self.templateObjTransform.Find("Root");
    // Either the pictures or the skeleton is shown while it loads; Leave switches to the skeleton
    // in both cases, since the departure is played by clips.
    bool hasImages = self.imageTransform && self.imageTransform.ChildCount() > 0;
    SetActive(self.imageTransform, hasImages);
    SetActive(self.skelTransform, !hasImages);
    Refresh(self);
    Enter(self).Forget();
}

Host::Task<> Enter(Ref<CargoHubVehicleView> self) {
    co_await PlayAnimOnce(self, self->data->DocData().IdleAnim);
    if (!self->IsDisposed()) Loop(self).Forget();
}

Host::Task<> Loop(Ref<CargoHubVehicleView> self) {
    self->isStartLoad = true;
    self->loopToken = Host::CancelToken::Make();
    Host::CancelToken token = self->loopToken;
    CargoHubViewQueueSyetem::StartVehicleQueue(*self->GetParent<CargoHubView>());
    while (!token.IsCancelled()) {
        co_await WaitGameTime(kLoadSeconds, token);
        // Checked again after the wait, because Leave or OnDestroy may have cancelled it meanwhile
        // and no further load may be counted then.
        if (token.IsCancelled()) co_return;
        AddCount(*self);
    }
}

void AddCount(CargoHubVehicleView& self) {
    ++self.curLeaveCount;
    Refresh(self);
}

void Leave(CargoHubVehicleView& self, Host::Node path) {
    self.isStartLoad = false;
    self.loopToken.Cancel();
    SetActive(self.imageTransform, false);
    SetActive(self.skelTransform, true);
    (self.data->DocData().IsMove ? TransformMove(self, path) : SkelMove(self)).Forget();
}

float GetProgress(const CargoHubVehicleView& self) {
    // The cast keeps the fraction: 1 load of 4 gives 0.25, where whole numbers would give 0.
    return static_cast<float>(self.curLeaveCount) / CargoHubSystem::GetLeaveCount(*self.data);
}

bool CanLeave(const CargoHubVehicleView& self) {
    return self.curLeaveCount >= CargoHubSystem::GetLeaveCount(*self.data);
}

void Refresh(CargoHubVehicleView& self) {
    if (!self.imageTransform) return;
    // With a leave count of 3, no load shows child 0, 1 or 2 loads show child 1, and 3 or more
    // show child 2. Loop goes on counting past full, and the picture stays at child 2.
    int state = GetProgress(self) <= 0 ? 0 : !CanLeave(self) ? 1 : 2;
    for (int i = 0; i < self.imageTransform.ChildCount(); ++i) SetActive(self.imageTransform.Child(i), i == state);
}

void OnDestroy(CargoHubVehicleView& self) {
    self.loopToken.Cancel();
    End(self);
}

}  // namespace Corvane::CargoHubVehicleViewSystem
