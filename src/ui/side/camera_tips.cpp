#include "ui/side/camera_tips.h"

#include "framework/entity/scene.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/speed_road.h"
#include "model/world/production_line.h"
#include "model/world/world.h"
#include "view/camera/camera_helper.h"
#include "view/producer/producer_view.h"
#include "view/road/speed_road_view.h"

namespace Corvane {

namespace {

Ref<ProductionLine> NextLine(const EntityScene& scene) {
    auto lines = ProducerHelper::GetComponent(scene);
    return lines ? ProductionLineComponentSystem::GetNextUnlock(*lines) : nullptr;
}

Ref<Producer> FirstOf(const ProductionLine& line) {
    return ProducerComponentSystem::GetFirstChild(*line.GetComponent<ProducerComponent>());
}

bool CanOpen(const ProductionLine& line) {
    const Producer& first = *FirstOf(line);
    return ProducerSystem::IsPreReachLevel(first) && ProducerSystem::IsPreAllManual(first) &&
           ProducerSystem::CanUnlock(first);
}

// Clear of the counters above and the buttons below.
bool IsInSight(Host::Node place) {
    Host::Vec2 screen = Host::Screen::Size(), point = Host::Camera::Main()->WorldToScreen(place.WorldPosition());
    constexpr float below = 0.16f, above = 0.1f;
    return Host::Rect{0, screen.y * below, screen.x, screen.y * (1 - below - above)}.Contains(point);
}

Ref<SpeedRoad> NextRoad(const EntityScene& scene) {
    auto world = WorldHelper::GetCurrent(scene);
    return world ? ProducerHelper::GetCanUnlockSpeedRoad(*world) : nullptr;
}

}  // namespace

Host::Node ESNewProductionLineUnlockInfo::Place() const {
    auto line = NextLine(*DomainScene());
    if (!line || !CanOpen(*line)) return {};
    auto view = FirstOf(*line)->GetComponent<ProducerView>();
    return view ? view->templateObjTransform : Host::Node();
}

void ESNewProductionLineUnlockInfo::Refresh() {
    Host::Node place = Place();
    if (!place || IsInSight(place)) isOnItsWay_ = false;
    MainButton::Refresh();
}

// It must not lie over the very thing it leads to.
bool ESNewProductionLineUnlockInfo::IsOffered() const {
    Host::Node place = Place();
    return place && !isOnItsWay_ && !IsInSight(place);
}

void ESNewProductionLineUnlockInfo::OnTap() {
    Host::Node place = Place();
    if (!place) return;
    isOnItsWay_ = true;
    CameraHelper::MovePosition(place.WorldPosition());
}

bool ESSpeedRoadTipBtn::IsOffered() const {
    auto road = NextRoad(*DomainScene());
    return road && !(road->DocData().IsAdUnlock && SpeedRoadSystem::HasTimer(*road));
}

void ESSpeedRoadTipBtn::OnTap() {
    auto road = NextRoad(*DomainScene());
    if (road) CameraHelper::MovePosition(road->GetComponent<SpeedRoadView>()->templateObjTransform.WorldPosition());
}

}  // namespace Corvane
