/*
 * Shows for each speed road of a producer whether it is unlocked. Loading goes from the producer's
 * road component to its roads, giving each a view that binds its own template node. After that,
 * events about levels, manual work and unlocked roads lead back to Refresh, which reads isUnlock
 * from the model and stores nothing itself.
 */
#include "view/road/speed_road_view.h"

#include "config/rows/speed_road.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/speed_road.h"
#include "model/world/world.h"
#include "view/scripts/entity_id_script.h"
#include "view/seams.h"

namespace Corvane {

namespace SpeedRoadViewSystem {

void Load(SpeedRoadView& self, Host::Node roads) {
    Ref<SpeedRoad> road = self.GetParent<SpeedRoad>();
    self.data = road;
    // All roads of a producer get the same parent node; TemplateIndex picks the child that belongs
    // to this one, so it has to be unique among them and within the number of children.
    self.Bind(roads.Child(road->DocData().TemplateIndex));
    // Its zones tell vehicles by whom they are sped up.
    for (auto& ids : self.templateObjTransform.AllInChildren<SceneNodeEntityIdComponent>()) ids->Set(self);
    self.esSpeedRoadUnlockInfo = AddOverlay(self, self.uiLockedTransform, "ES_SpeedRoadUnlockInfo", *road);
    Refresh(self);
}

void Refresh(SpeedRoadView& self) {
    bool isUnlock = self.data->isUnlock;
    SetActive(self.uiUnlockedTransform, isUnlock);
    SetActive(self.unlockedTransform, isUnlock);
    SetActive(self.uiLockedTransform, !isUnlock);
    SetActive(self.lockedTransform, !isUnlock);
    // The overlay is told even when the road itself hasn't changed, since its offer may depend on
    // other roads.
    Tell(self.esSpeedRoadUnlockInfo, OverlayCall::Refresh);
}

}  // namespace SpeedRoadViewSystem

namespace SpeedRoadComponentViewSystem {

void Load(SpeedRoadComponentView& self, Host::Node producer) {
    auto roads = self.GetParent<SpeedRoadComponent>()->chidDict.All();
    for (auto& road : roads) {
        SpeedRoadViewSystem::Load(*road->AddComponent<SpeedRoadView>(), NeedChild(producer, "加速带"));
    }
}

void Refresh(SpeedRoadComponentView& self) {
    for (const auto& road : self.GetParent<SpeedRoadComponent>()->chidDict) {
        // A road without a view is passed over.
        if (auto view = road->GetComponent<SpeedRoadView>()) SpeedRoadViewSystem::Refresh(*view);
    }
}

}  // namespace SpeedRoadComponentViewSystem

namespace {

void RefreshRoadsOf(const Ref<Producer>& producer) {
    // ProducerViewSystem::Load adds this view, so an event that comes before it finds none and has
    // nothing to refresh.
    auto view = producer->GetComponent<SpeedRoadComponent>()->GetComponent<SpeedRoadComponentView>();
    if (view) SpeedRoadComponentViewSystem::Refresh(*view);
}

}  // namespace

void ProducerLevelUpEventSpeedRoadViewRefresh(EntityScene&, const ProducerLevelUpEvent& event) {
    RefreshRoadsOf(event.data);
}

void ProducerManualAvailableEventSpeedRoadViewRefresh(EntityScene&, const ProducerManualAvailableEvent& event) {
    RefreshRoadsOf(event.data);
}

// The roads of a world unlock one after the other, so the next offer may be at another producer.
void SpeedRoadUnlockEventViewRefresh(EntityScene& scene, const SpeedRoadUnlockEvent&) {
    auto world = WorldHelper::GetCurrent(scene);
    if (!world) return;
    for (const auto& producer : ProducerHelper::GetAll(*world)) RefreshRoadsOf(producer);
}

}  // namespace Corvane
