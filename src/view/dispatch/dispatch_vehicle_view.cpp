/*
 * Plays one visit of a station's airship as a chain of coroutines: Enter drives it in, Land sets
 * it down and waits, TakeOff lifts it, and Leave flies it out and disposes it. Every step but the
 * last starts the next one with Forget, so no caller waits for the whole visit. Load must come
 * first, since it sets the data, place and speed used on the way.
 */
#include "config/rows/station.h"
#include "config/tables.h"
#include "framework/core/random.h"
#include "framework/time/time_scale_component.h"
#include "model/logistics/dispatch.h"
#include "shell/effects.h"
#include "view/dispatch/dispatch_view.h"

namespace Corvane::DispatchVehicleViewSystem {

namespace {

// As long as the clip lasts.
Host::Task<> Glide(DispatchVehicleView& self, const std::string& clip, Host::Node to) {
    float seconds = PlayAnim(self, clip);
    return MotionWrap::DoMoveWrap(self.templateObjTransform, to.WorldPosition(), seconds, Host::Ease::Linear,
                                  self.token);
}

}  // namespace

void Load(DispatchVehicleView& self, Host::Node place) {
    self.data = self.GetParent<DispatchView>()->data;
    self.place = place;
    self.speed = Config().TbDispatchConfig->DispatchVehicleSpeed;
    LoadTemplate(self, self.data->DocData().VehicleTemplatePath, place);
}

Host::Task<> Enter(Ref<DispatchVehicleView> self) {
    Host::Node start = NeedChild(self->place, "进入路劲/起点");
    self->templateObjTransform.SetWorldPosition(start.WorldPosition());
    if (Host::Node next = NextWaypoint(start.Parent(), start)) {
        TurnToward(self->templateObjTransform, next.WorldPosition() - start.WorldPosition(), 360);
    }
    PlayAnim(*self, self->data->DocData().MoveAnim, true);
    co_await Drive(*self, start);
    Land(self).Forget();
}

Host::Task<> Land(Ref<DispatchVehicleView> self) {
    const DocDispatch& row = self->data->DocData();
    co_await Glide(*self, row.LandAnim, NeedChild(self->place, "降落点"));
    // The view can be disposed during the glide and must then start neither a clip nor a wait.
    if (self->IsDisposed()) co_return;
    PlayAnim(*self, row.IdleAnim);
    co_await WaitGameTime(Config().TbDispatchConfig->VehicleLeaveDuration, self->token);
    if (!self->IsDisposed()) TakeOff(self).Forget();
}

Host::Task<> TakeOff(Ref<DispatchVehicleView> self) {
    co_await Glide(*self, self->data->DocData().TakeOffAnim, NeedChild(self->place, "起飞点"));
    if (!self->IsDisposed()) Leave(self).Forget();
}

Host::Task<> Leave(Ref<DispatchVehicleView> self) {
    auto station = self->GetParent<DispatchView>();
    Host::Node path = RandomGenerator::RandomArray(station->leavePathList);
    PlayAnim(*self, self->data->DocData().MoveAnim, true);
    // Called before the drive, so the station unlinks this airship and begins the wait for the
    // next one while this one is still flying out.
    DispatchViewSystem::Leave(*station);
    co_await Drive(*self, path.Child(0));
    self->Dispose();
}

}  // namespace Corvane::DispatchVehicleViewSystem
