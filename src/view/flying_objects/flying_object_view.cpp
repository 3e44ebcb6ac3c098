/*
 * Shows the flying objects of a world: helipads with their visiting helicopters, and places where
 * crates drop. The world's Load builds all of it below one root and attaches each view as a
 * component to the model object it shows, so later calls find the view from the model. Start and
 * Leave of a helipad pass a visit on to its helicopter, while the events at the end just refresh
 * the helipad's overlay. Crates follow the model's state at each Refresh.
 */
#include "view/flying_objects/flying_object_view.h"

#include "config/rows/flying_object.h"
#include "features/flying_objects/air_drop.h"
#include "features/flying_objects/flying_object_component.h"
#include "model/kit/feature.h"
#include "model/world/world.h"
#include "view/common/stage_nodes.h"
#include "view/seams.h"

namespace Corvane {

namespace FlyingObjectGroupViewSystem {

namespace {

void Load(FlyingObjectGroup& group, Host::Node aprons) {
    auto view = group.AddComponent<FlyingObjectGroupView>();
    view->data = group;
    view->templateObjTransform = NeedChild(aprons, group.DocData().TemplatePath);
    view->esFlyingObjectGroup =
        AddOverlay(*view, NeedChild(view->templateObjTransform, "3DCanvas"), "ES_FlyingObjectGroup", group);
}

void RefreshViewOf(const Ref<FlyingObjectGroup>& group) {
    if (auto view = group->GetComponent<FlyingObjectGroupView>()) Refresh(*view);
}

}  // namespace

void Refresh(FlyingObjectGroupView& self) {
    Tell(self.esFlyingObjectGroup, OverlayCall::Refresh);
}

void Start(FlyingObjectGroup& group, bool skip) {
    auto view = group.GetComponent<FlyingObjectGroupView>();
    // Without a view the visit is not lost: when the world is loaded, hasInfo tells Load to start
    // it then.
    if (!view) return;
    auto helicopter = view->AddChild<HelicopterView>();
    helicopter->data = group;
    // Replaces the link to an earlier helicopter, which may still be flying off and disposes
    // itself at the end.
    view->helicopterView = helicopter;
    HelicopterViewSystem::Start(helicopter, view->templateObjTransform, skip).Forget();
}

void Leave(FlyingObjectGroup& group) {
    auto view = group.GetComponent<FlyingObjectGroupView>();
    if (view && view->helicopterView) HelicopterViewSystem::Leave(view->helicopterView).Forget();
}

}  // namespace FlyingObjectGroupViewSystem

namespace AirDropViewSystem {

namespace {

float ScaleOf(EFlyingObjectType size) {
    switch (size) {
        case EFlyingObjectType::LargeAirDrop:
            return 1.3f;
        case EFlyingObjectType::MediumAirDrop:
            return 1.1f;
        // Takes in every size that is not named above.
        default:
            return 0.9f;
    }
}

void ShowLook(AirDropView& self) {
    float scale = ScaleOf(self.data->type);
    self.crate.SetLocalScale({scale, scale});
    bool isGolden = self.data->quality == FlyingObjectQualityType::Golden;
    SkelViewComponentSystem::SetSkin(*self.GetComponent<SkelViewComponent>(), isGolden ? "golden" : "blue");
}

void RefreshCrate(AirDropView& self) {
    const AirDrop& place = *self.data;
    SkelViewComponent& skeleton = *self.GetComponent<SkelViewComponent>();
    // Must be read before SetActive changes it: a filled place whose crate is still switched off
    // has just received it, so the fall plays once. The crate's own switch is asked, so hiding the
    // whole place does not make the crate fall again.
    bool isNew = !place.isEmpty && !self.crate.IsActiveSelf();
    SetActive(self.crate, !place.isEmpty);
    if (isNew) {
        ShowLook(self);
        SkelViewComponentSystem::PlayAnim(skeleton, "fall", false);
    }
    // Comes after the fall, so a crate that is ready at once goes on to this clip.
    if (AirDropSystem::IsReady(place)) SkelViewComponentSystem::PlayAnim(skeleton, "ready", true);
}

void Load(AirDrop& place, Host::Node places) {
    auto view = place.AddComponent<AirDropView>();
    view->data = place;
    view->templateObjTransform = NeedChild(places, place.DocData().TemplatePath);
    view->crate = NeedChild(view->templateObjTransform, "Crate");
    // With the switch already matching the model, the Refresh below does not take the crate for a
    // new one.
    SetActive(view->crate, !place.isEmpty);  // it has fallen before
    // Must precede ShowLook, which sets the skin on this component.
    SkelViewComponentSystem::Load(*view->AddComponent<SkelViewComponent>(), view->crate);
    // Refresh would leave this out, as it sets the look just for a crate that has newly appeared.
    ShowLook(*view);
    view->esAirDropItem = AddOverlay(*view, NeedChild(view->templateObjTransform, "3DCanvas"), "ES_AirDropItem", place);
    Refresh(*view);
}

}  // namespace

void Refresh(AirDropView& self) {
    SetActive(self.templateObjTransform, FeatureSystem::IsActivate(*self.data));
    RefreshCrate(self);
    Tell(self.esAirDropItem, OverlayCall::Refresh);
}

}  // namespace AirDropViewSystem

void AirDropComponentViewSystem::Load(AirDropComponent& places, Host::Node root) {
    auto view = places.AddComponent<AirDropComponentView>();
    view->templateObjTransform = NeedChild(root, "空投位置");
    for (auto& place : places.childDict.All()) AirDropViewSystem::Load(*place, view->templateObjTransform);
}

namespace FlyingObjectComponentViewSystem {

void Load(World& world, Host::Node root) {
    auto component = FlyingObjectHelper::GetComponent(world);
    if (!component) return;
    auto view = component->AddComponent<FlyingObjectComponentView>();
    view->templateObjTransform = NeedChild(root, "飞行物");
    AirDropComponentViewSystem::Load(*component->GetComponent<AirDropComponent>(),
                                     NeedChild(view->templateObjTransform, "空投"));
    for (auto& group : component->groupChildDict.All()) {
        FlyingObjectGroupViewSystem::Load(*group, view->templateObjTransform);
        // With true the helicopter starts in a hover at its helipad instead of flying in.
        if (group->hasInfo) FlyingObjectGroupViewSystem::Start(*group, true);  // it came before its world was shown
    }
    Refresh(*view);
}

void Refresh(FlyingObjectComponentView& self) {
    // Switches the common root, so helipads and crates vanish together while the feature is not
    // active.
    SetActive(self.templateObjTransform, FeatureSystem::IsActivate(*self.GetParent<FlyingObjectComponent>()));
}

}  // namespace FlyingObjectComponentViewSystem

void FlyingObjectReappearEventViewRefresh(EntityScene&, const FlyingObjectGroupStartReappearEvent& event) {
    FlyingObjectGroupViewSystem::RefreshViewOf(event.data);
}

void FlyingObjectFinishReappearEventViewRefresh(EntityScene&, const FlyingObjectGroupFinishReappearEvent& event) {
    FlyingObjectGroupViewSystem::RefreshViewOf(event.data);
}

void FlyingObjectGroupActionChangeEventReloadInfo(EntityScene&, const FlyingObjectGroupActionChangeEvent& event) {
    FlyingObjectGroupViewSystem::RefreshViewOf(event.data);
}

}  // namespace Corvane
