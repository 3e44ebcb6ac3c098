/*
 * Decides when to offer the next production line or speed road, and sends the camera there on a
 * tap. Both buttons look up their target afresh on each call, so nothing stored can go stale. The
 * production line button also remembers that the camera is on its way and stays hidden until it
 * arrives.
 */
#include "ui/side/camera_tips.h"

#include "config/rows/speed_road.h"
#include "framework/entity/scene.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/production/speed_road.h"
#include "model/world/production_line.h"
#include "model/world/world.h"
#include "view/camera/camera_helper.h"
#include "view/producer/producer_view.h"
#include "view/road/speed_road_view.h"
#include "view/world/upgrade_view_control.h"

namespace Corvane {

using ProducerUpgrade3DViewControlSystem::LeaveFor;

namespace {

Ref<ProductionLine> NextLine(const EntityScene& scene) {
    auto lines = ProducerHelper::GetComponent(scene);
    return lines ? ProductionLineComponentSystem::GetNextUnlock(*lines) : nullptr;
}

Ref<Producer> FirstOf(const ProductionLine& line) {
    return ProducerComponentSystem::GetFirstChild(*line.GetComponent<ProducerComponent>());
}

// A producer that has no view yet counts as out of sight.
bool IsInSight(const Producer& producer) {
    auto view = producer.GetComponent<ProducerView>();
    constexpr float margin = 0.1f;  // the counters lie there
    return view && CameraHelper::IsInSight(view->templateObjTransform.WorldPosition(), margin);
}

bool CanOpen(const ProductionLine& line) {
    // A line that is ready needs no further test; otherwise its first producer must pass all three
    // below.
    if (ProductionLineSystem::IsReady(line)) return true;
    const Producer& first = *FirstOf(line);
    return ProducerSystem::IsPreReachLevel(first) && ProducerSystem::IsPreAllManual(first) &&
           ProducerSystem::CanUnlock(first);
}

Ref<SpeedRoad> NextRoad(const EntityScene& scene) {
    auto world = WorldHelper::GetCurrent(scene);
    return world ? ProducerHelper::GetCanUnlockSpeedRoad(*world) : nullptr;
}

}  // namespace

void ESNewProductionLineUnlockInfo::Refresh() {
    auto line = NextLine(*DomainScene());
    // The journey is over when the line is in sight or there is none left to open. This is settled
    // before the base class refreshes, because IsOffered reads the flag.
    if (!line || IsInSight(*FirstOf(*line))) isOnItsWay_ = false;
    MainButton::Refresh();
}

// In sight it would cover what it leads to.
bool ESNewProductionLineUnlockInfo::IsOffered() const {
    auto line = NextLine(*DomainScene());
    return line && !isOnItsWay_ && CanOpen(*line) && !IsInSight(*FirstOf(*line));
}

void ESNewProductionLineUnlockInfo::OnTap() {
    auto line = NextLine(*DomainScene());
    // The line may have gone since the button was drawn.
    if (!line) return;
    isOnItsWay_ = true;
    LeaveFor(*DomainScene(), FirstOf(*line)->GetComponent<ProducerView>()->templateObjTransform.WorldPosition());
}

bool ESSpeedRoadTipBtn::IsOffered() const {
    auto road = NextRoad(*DomainScene());
    // A road unlocked by a film isn't offered while it has a timer; a road of another kind is
    // offered regardless.
    return road && !(road->DocData().IsAdUnlock && SpeedRoadSystem::HasTimer(*road));
}

void ESSpeedRoadTipBtn::OnTap() {
    auto road = NextRoad(*DomainScene());
    if (!road) return;
    LeaveFor(*DomainScene(), road->GetComponent<SpeedRoadView>()->templateObjTransform.WorldPosition());
}

}  // namespace Corvane
