#include "view/flying_objects/flying_object_view.h"

#include "app/shell/scene_node_pool.h"
#include "framework/core/random.h"
#include "framework/time/time_scale_component.h"
#include "model/kit/feature.h"
#include "model/seams.h"
#include "model/world/world.h"
#include "view/common/movement.h"
#include "view/common/stage_nodes.h"
#include "view/seams.h"
#include "view/skeleton/skel_view_component.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace {

void LoadAirDrop(AirDrop& drop, Host::Node places) {
    auto view = drop.AddComponent<AirDropView>();
    view->templateObjTransform = NeedChild(places, drop.DocData().TemplatePath);
    view->esAirDropItem = AddOverlay(*view, NeedChild(view->templateObjTransform, "3DCanvas"), "ES_AirDropItem", drop);
    AirDropViewSystem::Refresh(*view);
}

void LoadHelipad(FlyingObjectGroup& group, Host::Node root) {
    auto view = group.AddComponent<FlyingObjectGroupView>();
    view->templateObjTransform = NeedChild(root, group.DocData().TemplatePath);
    view->esFlyingObjectGroup =
        AddOverlay(*view, NeedChild(view->templateObjTransform, "3DCanvas"), "ES_FlyingObjectGroup", group);
}

}  // namespace

void FlyingObjectComponentViewSystem::Load(World& world, Host::Node root) {
    auto component = FlyingObjectHelper::GetComponent(world);
    if (!component) return;
    auto view = component->AddComponent<FlyingObjectComponentView>();
    view->templateObjTransform = root;
    Host::Node places = NeedChild(root, "空投/空投位置");
    for (const auto& drop : component->GetComponent<AirDropComponent>()->childDict.All()) LoadAirDrop(*drop, places);
    for (const auto& group : component->groupChildDict.All()) {
        LoadHelipad(*group, root);
        if (group->hasInfo) FlyingObjectGroupViewSystem::Start(*group, true);  // it came before its world was shown
    }
    Refresh(*view);
}

void FlyingObjectComponentViewSystem::Refresh(FlyingObjectComponentView& self) {
    auto component = self.GetParent<FlyingObjectComponent>();
    SetActive(self.templateObjTransform, FeatureSystem::IsActivate(*component));
    for (const auto& group : component->groupChildDict.All()) {
        if (auto view = group->GetComponent<FlyingObjectGroupView>()) FlyingObjectGroupViewSystem::Refresh(*view);
    }
}

void AirDropViewSystem::Refresh(AirDropView& self) {
    SetActive(self.templateObjTransform, AirDropSystem::IsActivate(*self.GetParent<AirDrop>()));
    Tell(self.esAirDropItem, OverlayCall::Refresh);
}

namespace HelicopterViewSystem {

namespace {

constexpr float speed = 2;           // world units per second
constexpr float turningSpeed = 100;  // degrees per second

FlyingObjectGroup& GroupOf(const HelicopterView& self) {
    return *self.GetParent<FlyingObjectGroupView>()->GetParent<FlyingObjectGroup>();
}

float Play(HelicopterView& self, const char* clip, bool loops) {
    return SkelViewComponentSystem::PlayAnim(*self.GetComponent<SkelViewComponent>(), clip, 1, loops);
}

// Somewhere at the edge of its world.
Host::Vec3 RandomTarget(const HelicopterView& self) {
    auto world = FlyingObjectGroupSystem::GetWorld(GroupOf(self))->GetComponent<WorldView>();
    Host::Node places = world->flyingObjectGroupTransform;
    return places.Child(RandomGenerator::RandomNumber(0, places.ChildCount())).WorldPosition();
}

void FlyTo(HelicopterView& self, Host::Vec3 target) {
    self.target = target;
    self.isStartMove = true;
    Play(self, "FeiXingZhong", true);
}

void Arrive(HelicopterView& self) {
    Play(self, "FeiXingZhong2", true);
    FlyingObjectGroupSystem::SetArrived(GroupOf(self), true);
    Tell(self.esFlyingObjectGroupInfo, OverlayCall::Refresh);
}

}  // namespace

void Update(HelicopterView& self) {
    if (!self.isStartMove) return;
    float seconds = TimeScaleComponentSystem::GetDeltaTime(*TimeScaleComponent::Instance);
    Host::Vec3 way = self.target - self.templateObjTransform.WorldPosition();
    bool isThere = MoveToward(self.templateObjTransform, self.target, speed * seconds);
    TurnToward(self.templateObjTransform, way, turningSpeed * seconds);
    if (!isThere) return;
    self.isStartMove = false;
    self.isLeave ? self.Dispose() : Arrive(self);
}

Host::Task<bool> Land(Ref<HelicopterView> self) {
    if (self->isOnBtn || self->isLeave || self->isStartMove) co_return false;
    self->isOnBtn = true;
    float seconds = Play(*self, "JiangLuo", false);
    Host::CancelToken token = self->token;
    co_await WaitGameTime(seconds, token);
    if (token.IsCancelled()) co_return false;
    self->isOnBtn = false;
    co_return true;
}

Host::Task<> Leave(Ref<HelicopterView> self) {
    if (self->isLeave) co_return;
    self->isLeave = true;
    self->isStartMove = false;
    self->token.Cancel();
    Host::CancelToken token = self->token = Host::CancelToken::Make();
    Tell(self->esFlyingObjectGroupInfo, OverlayCall::Refresh);
    float seconds = Play(*self, "QiFei", false);
    co_await WaitGameTime(seconds, token);
    if (!token.IsCancelled()) FlyTo(*self, RandomTarget(*self));
}

void OnDestroy(HelicopterView& self) {
    self.token.Cancel();
    SceneNodePoolContainerSystem::Recycle(self.templateObjTransform);
}

}  // namespace HelicopterViewSystem

namespace FlyingObjectGroupViewSystem {

void Refresh(FlyingObjectGroupView& self) {
    Tell(self.esFlyingObjectGroup, OverlayCall::Refresh);
}

void Start(FlyingObjectGroup& group, bool skip) {
    auto pad = group.GetComponent<FlyingObjectGroupView>();
    if (!pad) return;
    auto helicopter = pad->AddChild<HelicopterView>();
    pad->helicopterView = helicopter;
    Host::Node node = SceneNodePoolContainerSystem::Fetch("FlyingObjectGroup", pad->templateObjTransform);
    helicopter->templateObjTransform = node;
    SkelViewComponentSystem::Load(*helicopter->AddComponent<SkelViewComponent>(), node);
    helicopter->esFlyingObjectGroupInfo =
        AddOverlay(*helicopter, NeedChild(node, "3DCanvas"), "ES_FlyingObjectGroupInfo", group);
    if (skip) return HelicopterViewSystem::Arrive(*helicopter);
    node.SetWorldPosition(HelicopterViewSystem::RandomTarget(*helicopter));
    HelicopterViewSystem::FlyTo(*helicopter, pad->templateObjTransform.WorldPosition());
}

void Leave(FlyingObjectGroup& group) {
    auto pad = group.GetComponent<FlyingObjectGroupView>();
    Ref<HelicopterView> helicopter = pad ? pad->helicopterView : nullptr;
    if (helicopter && !helicopter->IsDisposed()) HelicopterViewSystem::Leave(helicopter).Forget();
}

}  // namespace FlyingObjectGroupViewSystem

namespace {

void RefreshHelipad(const Ref<FlyingObjectGroup>& group) {
    if (auto view = group->GetComponent<FlyingObjectGroupView>()) FlyingObjectGroupViewSystem::Refresh(*view);
}

}  // namespace

void FlyingObjectReappearEventViewRefresh(EntityScene&, const FlyingObjectGroupStartReappearEvent& event) {
    RefreshHelipad(event.data);
}

void FlyingObjectFinishReappearEventViewRefresh(EntityScene&, const FlyingObjectGroupFinishReappearEvent& event) {
    Seams().addDevEvaluationPoint(DevEvaluationPointType::Helicopter);
    RefreshHelipad(event.data);
}

void FlyingObjectGroupActionChangeEventReloadInfo(EntityScene&, const FlyingObjectGroupActionChangeEvent& event) {
    RefreshHelipad(event.data);
}

}  // namespace Corvane
