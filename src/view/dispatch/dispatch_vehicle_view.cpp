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

Host::Task<> Enter(Ref<DispatchVehicleView> self, Host::Node place) {
    auto station = self->GetParent<DispatchView>();
    self->data = station->data;
    const DocDispatch& row = self->data->DocData();
    Host::Node start = NeedChild(place, "进入路劲/起点");
    self->speed = Config().TbDispatchConfig->DispatchVehicleSpeed;
    LoadTemplate(*self, row.VehicleTemplatePath, place);
    self->templateObjTransform.SetWorldPosition(start.WorldPosition());
    if (Host::Node next = NextWaypoint(start.Parent(), start)) {
        TurnToward(self->templateObjTransform, next.WorldPosition() - start.WorldPosition(), 360);
    }
    PlayAnim(*self, row.MoveAnim, true);
    co_await Drive(*self, start);

    co_await Glide(*self, row.LandAnim, NeedChild(place, "降落点"));
    if (self->IsDisposed()) co_return;
    PlayAnim(*self, row.IdleAnim);
    co_await WaitGameTime(Config().TbDispatchConfig->VehicleLeaveDuration, self->token);
    if (self->IsDisposed()) co_return;
    co_await Glide(*self, row.TakeOffAnim, NeedChild(place, "起飞点"));
    if (self->IsDisposed()) co_return;

    Host::Node path = RandomGenerator::RandomArray(station->leavePathList);
    PlayAnim(*self, row.MoveAnim, true);
    DispatchViewSystem::Leave(*station);
    co_await Drive(*self, path.Child(0));
    self->Dispose();
}

}  // namespace Corvane::DispatchVehicleViewSystem
