#pragma once

#include "framework/entity/entity.h"
#include "model/events/producer_events.h"
#include "model/events/wallet_events.h"
#include "view/common/stage_nodes.h"

namespace Corvane {

struct ProductionLine;

struct ProductionLineView : Entity, StageNodes {
    Link<ProductionLine> data;
    Link<Entity> esProductionLineAvailableInfo;  // shows how far it is built, then offers to open it
};

namespace ProductionLineViewSystem {

void Load(ProductionLineView& self, Host::Node lines);  // with its producers
void Refresh(ProductionLineView& self);
void RefreshNextUnlockChild(ProductionLineView& self);  // the producer that can be unlocked next

}  // namespace ProductionLineViewSystem

// The production lines of a world.
struct ProductionLineComponentView : Entity {
    Host::Node templateObjTransform;
    Host::Node environmentView;
};

namespace ProductionLineComponentViewSystem {

void Load(ProductionLineComponentView& self, Host::Node world);
void Show(ProductionLineComponentView& self);
void Hide(ProductionLineComponentView& self);
void RefreshNextUnlockChild(ProductionLineComponentView& self);  // the line that can be unlocked next

}  // namespace ProductionLineComponentViewSystem

void MoneyRefreshEventProductionLineViewRefresh(EntityScene& scene, const MoneyRefreshEvent& event);
void GemRefreshEventProductionLineViewRefresh(EntityScene& scene, const GemRefreshEvent& event);
void ProducerUnlockEventProductionLineViewRefresh(EntityScene& scene, const ProducerUnlockEvent& event);
void ProductionLineAvailableFinishEventViewRefresh(EntityScene& scene, const ProductionLineAvailableFinishEvent& event);
void ProductionLineManuelAvailableEventViewRefresh(EntityScene& scene, const ProductionLineManuelAvailableEvent& event);
void ProductionLineUnlockEventProductionLineViewRefresh(EntityScene& scene, const ProductionLineUnlockEvent& event);

}  // namespace Corvane
