/*
 * Plays one helicopter visit: Start flies it in from a random place, or skips the flight, and
 * Hover makes it ready for a tap. Land answers the tap, and Leave takes off, flies to a random
 * place and disposes the view. The flags isWaiting and isLeave guard this order, and the token,
 * which Leave replaces, separates the stay from the departure.
 */
#include "view/flying_objects/helicopter_view.h"

#include "framework/core/random.h"
#include "model/world/world.h"
#include "view/common/stage_nodes.h"
#include "view/seams.h"
#include "view/world/world_view.h"

namespace Corvane::HelicopterViewSystem {

namespace {

constexpr const char* kFly = "FeiXingZhong";
constexpr const char* kHover = "FeiXingZhong2";
constexpr const char* kLand = "JiangLuo";
constexpr const char* kTakeOff = "QiFei";
constexpr float kSpeed = 2;

// Where it comes from and goes to.
Host::Node RandomTarget(const HelicopterView& self) {
    Host::Node places =
        FlyingObjectGroupSystem::GetWorld(*self.data)->GetComponent<WorldView>()->flyingObjectGroupTransform;
    return places.Child(RandomGenerator::RandomNumber(0, places.ChildCount()));
}

void SetWaiting(HelicopterView& self, bool isWaiting) {
    self.isWaiting = isWaiting;
    Tell(self.esFlyingObjectGroupInfo, OverlayCall::Refresh);
}

Host::Task<> FlyTo(HelicopterView& self, Host::Node place) {
    PlayAnim(self, kFly, true);
    return DriveTo(self, place);
}

}  // namespace

Host::Task<> Start(Ref<HelicopterView> self, Host::Node apron, bool skip) {
    self->speed = kSpeed;
    LoadTemplate(*self, "FlyingObjectGroup", apron);
    Host::Node node = self->templateObjTransform;
    self->esFlyingObjectGroupInfo =
        AddOverlay(*self, NeedChild(node, "3DCanvas"), "ES_FlyingObjectGroupInfo", *self->data);
    if (!skip) {
        node.SetWorldPosition(RandomTarget(*self).WorldPosition());
        TurnToward(node, apron.WorldPosition() - node.WorldPosition(), 360);
        co_await FlyTo(*self, apron);
        if (self->IsDisposed()) co_return;
    }
    Hover(*self);
    FlyingObjectGroupSystem::SetArrived(*self->data, true);
}

void Hover(HelicopterView& self) {
    // Leave may have begun during the flight in; without this check the hover clip would replace
    // the take-off and taps would count again.
    if (self.isLeave) return;
    PlayAnim(self, kHover, true);
    SetWaiting(self, true);
}

Host::Task<bool> Land(Ref<HelicopterView> self) {
    // The flag is cleared right below, so a second tap during the landing ends here.
    if (!self->isWaiting) co_return false;
    SetWaiting(*self, false);
    // Copied because Leave cancels this token and puts a new one in the field; read from there,
    // the landing would seem undisturbed.
    Host::CancelToken token = self->token;
    co_await PlayAnimOnce(self, kLand);
    co_return !token.IsCancelled();
}

Host::Task<> Leave(Ref<HelicopterView> self) {
    if (self->isLeave) co_return;
    self->isLeave = true;
    SetWaiting(*self, false);
    // Calls off what still waits on the old token; the departure gets its own, which is not
    // cancelled.
    self->token.Cancel();
    self->token = Host::CancelToken::Make();
    co_await PlayAnimOnce(self, kTakeOff);
    if (self->IsDisposed()) co_return;
    co_await FlyTo(*self, RandomTarget(*self));
    if (!self->IsDisposed()) self->Dispose();
}

}  // namespace Corvane::HelicopterViewSystem
