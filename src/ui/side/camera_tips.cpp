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

namespace ESNewProductionLineUnlockInfoSystem {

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

void Refresh(ESNewProductionLineUnlockInfo& self) {
    auto line = NextLine(*self.DomainScene());
    SetActive(self, line && CanOpen(*line));
    self.EG_GuideRectTransform.ShowFinger(!HasDone(GameStatsType::HasClickUnlockProductionLineBtn));
}

void OnNew(ESNewProductionLineUnlockInfo& self) {
    auto line = NextLine(*self.DomainScene());
    if (!line) return;
    PlayUpgradeSound();
    SetDone(GameStatsType::HasClickUnlockProductionLineBtn);
    Refresh(self);
    SetActive(self, false);  // until the next refresh
    CameraHelper::MovePosition(FirstOf(*line)->GetComponent<ProducerView>()->templateObjTransform.WorldPosition());
}

void RegisterUIEvent(ESNewProductionLineUnlockInfo& self) {
    OnClick(self.E_NewProductionLineUnlockInfoButtonButton, self, OnNew);
}

}  // namespace

}  // namespace ESNewProductionLineUnlockInfoSystem

namespace ESSpeedRoadTipBtnSystem {

namespace {

Ref<SpeedRoad> NextRoad(const EntityScene& scene) {
    auto world = WorldHelper::GetCurrent(scene);
    return world ? ProducerHelper::GetCanUnlockSpeedRoad(*world) : nullptr;
}

void Refresh(ESSpeedRoadTipBtn& self) {
    auto road = NextRoad(*self.DomainScene());
    SetActive(self, road && !(road->DocData().IsAdUnlock && SpeedRoadSystem::HasTimer(*road)));
}

void OnBtn(ESSpeedRoadTipBtn& self) {
    auto road = NextRoad(*self.DomainScene());
    if (road) CameraHelper::MovePosition(road->GetComponent<SpeedRoadView>()->templateObjTransform.WorldPosition());
}

void RegisterUIEvent(ESSpeedRoadTipBtn& self) {
    OnClick(self.E_BtnButton, self, OnBtn);
}

}  // namespace

}  // namespace ESSpeedRoadTipBtnSystem

void ListCameraTips(OverlayTable& overlays) {
    overlays.Add<ESNewProductionLineUnlockInfo>()
        .Register<ESNewProductionLineUnlockInfoSystem::RegisterUIEvent>()
        .Show<ESNewProductionLineUnlockInfoSystem::Refresh>()
        .On<OverlayCall::Refresh, ESNewProductionLineUnlockInfoSystem::Refresh>();
    overlays.Add<ESSpeedRoadTipBtn>()
        .Register<ESSpeedRoadTipBtnSystem::RegisterUIEvent>()
        .Show<ESSpeedRoadTipBtnSystem::Refresh>()
        .On<OverlayCall::Refresh, ESSpeedRoadTipBtnSystem::Refresh>();
}

}  // namespace Corvane
