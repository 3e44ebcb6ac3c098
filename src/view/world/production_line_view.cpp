/*
 * Builds the views of a world's production lines and keeps them in step with the model. Loading
 * goes from the top down: the component's view finds its nodes in the world and adds a view to
 * each line, and each line binds its own nodes and adds a view to each of its producers. Later
 * events redraw the line they concern, the line that is next to unlock, or both, while a change of
 * money or gems goes through the view of the current world. Lines and producers without a view are
 * skipped.
 */
#include "view/world/production_line_view.h"

#include "config/rows/ad.h"
#include "config/rows/world.h"
#include "config/tables.h"
#include "features/store/ad_sdk_wrapper.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/production_line.h"
#include "model/world/world.h"
#include "view/common/opening.h"
#include "view/producer/producer_view.h"
#include "view/scripts/entity_id_script.h"
#include "view/seams.h"
#include "view/world/world_view.h"

namespace Corvane {

namespace ProductionLineViewSystem {

void Load(ProductionLineView& self, Host::Node lines) {
    Ref<ProductionLine> line = self.GetParent<ProductionLine>();
    self.data = line;
    // Comes first, because the nodes used below are members that are filled from the line's own
    // node.
    self.Bind(NeedChild(lines, line->DocData().TemplatePath));
    // The id set here is that of the line, not of its view.
    if (auto ids = self.unlockedTransform.Get<SceneNodeEntityIdComponent>()) ids->Set(*line);
    self.esProductionLineAvailableInfo =
        AddOverlay(self, self.uiUnlockedTransform, "ES_ProductionLineAvailableInfo", *line);
    // The producers hang below the unlocked node, so they are seen only while it is active.
    Host::Node producers = NeedChild(self.unlockedTransform, "生产者");
    for (auto& producer : ProducerComponentSystem::AllOf(*line->GetComponent<ProducerComponent>())) {
        ProducerViewSystem::Load(*producer->AddComponent<ProducerView>(), producers);
    }
    Refresh(self);
}

// The waiting node is on only while the line's AvailableComponent has a timer. The component
// itself must exist.
void Refresh(ProductionLineView& self) {
    SetActive(self.availableWaitTransform,
              AvailableComponentSystem::HasTimer(*self.data->GetComponent<AvailableComponent>()));
    Tell(self.esProductionLineAvailableInfo, OverlayCall::Refresh);
}

// Does nothing when there is no next producer or it has no view.
void RefreshNextUnlockChild(ProductionLineView& self) {
    auto next = ProducerComponentSystem::GetNextUnlockChild(*self.data->GetComponent<ProducerComponent>());
    auto view = next ? next->GetComponent<ProducerView>() : nullptr;
    if (view) ProducerViewSystem::Refresh(*view);
}

}  // namespace ProductionLineViewSystem

namespace ProductionLineComponentViewSystem {

void Load(ProductionLineComponentView& self, Host::Node world) {
    self.templateObjTransform = NeedChild(world, "生产线");
    self.environmentView = world.Find("环境/生产环境");
    for (auto& line : ProductionLineComponentSystem::AllOf(*self.GetParent<ProductionLineComponent>())) {
        ProductionLineViewSystem::Load(*line->AddComponent<ProductionLineView>(), self.templateObjTransform);
    }
    Show(self);
}

// The lines and their environment are separate branches of the world, so they are switched
// together here and in Hide. Hide unloads nothing, so showing them again needs no new Load.
void Show(ProductionLineComponentView& self) {
    SetActive(self.templateObjTransform, true);
    SetActive(self.environmentView, true);
}

void Hide(ProductionLineComponentView& self) {
    SetActive(self.templateObjTransform, false);
    SetActive(self.environmentView, false);
}

// Redraws the next line itself, not the next producer in it, unlike the function of the same name
// above.
void RefreshNextUnlockChild(ProductionLineComponentView& self) {
    auto next = ProductionLineComponentSystem::GetNextUnlockChild(*self.GetParent<ProductionLineComponent>());
    auto view = next ? next->GetComponent<ProductionLineView>() : nullptr;
    if (view) ProductionLineViewSystem::Refresh(*view);
}

}  // namespace ProductionLineComponentViewSystem

namespace {

// Both wallet events end here, and nothing happens while there is no current world view.
void RefreshCurrentWorld(const EntityScene& scene) {
    if (auto view = WorldViewSystem::GetCurrent(scene)) WorldViewSystem::RefreshProductionLine(*view);
}

void RefreshView(const ProductionLine& line) {
    if (auto view = line.GetComponent<ProductionLineView>()) ProductionLineViewSystem::Refresh(*view);
}

void RefreshNextLine(const ProductionLineComponent& lines) {
    auto view = lines.GetComponent<ProductionLineComponentView>();
    if (view) ProductionLineComponentViewSystem::RefreshNextUnlockChild(*view);
}

}  // namespace

void MoneyRefreshEventProductionLineViewRefresh(EntityScene& scene, const MoneyRefreshEvent&) {
    RefreshCurrentWorld(scene);
}

void GemRefreshEventProductionLineViewRefresh(EntityScene& scene, const GemRefreshEvent&) {
    RefreshCurrentWorld(scene);
}

// Goes on to the next line only if the producer's own line is unlocked; otherwise it redraws
// nothing.
void ProducerUnlockEventProductionLineViewRefresh(EntityScene&, const ProducerUnlockEvent& event) {
    auto line = ProducerSystem::GetProductionLine(*event.data);
    if (ProductionLineSystem::IsUnlock(*line)) RefreshNextLine(*line->GetParent<ProductionLineComponent>());
}

// Only this line is redrawn, so that its waiting node follows the timer. The next line is redrawn
// by ProductionLineManuelAvailableEvent.
void ProductionLineAvailableFinishEventViewRefresh(EntityScene&, const ProductionLineAvailableFinishEvent& event) {
    RefreshView(*event.data);
    ADSdkWrapper::TrackCustomEvent(Config().TbDesignEventConfig->ProductionLineAvailable, {event.data->ConfigId()});
}

void ProductionLineManuelAvailableEventViewRefresh(EntityScene&, const ProductionLineManuelAvailableEvent& event) {
    RefreshView(*event.data);
    RefreshNextLine(*event.data->GetParent<ProductionLineComponent>());
    auto line = event.data->GetComponent<ProductionLineView>();
    // Only a line that takes time is celebrated. The task is not awaited, so the producers below
    // are redrawn without waiting for it to end.
    if (line && ProductionLineSystem::TakesTime(*event.data))
        CelebrateOpening(line, line->templateObjTransform).Forget();
    for (auto& producer : ProducerComponentSystem::AllOf(*event.data->GetComponent<ProducerComponent>())) {
        if (auto view = producer->GetComponent<ProducerView>()) ProducerViewSystem::Refresh(*view);
    }
}

// Redraws this line and the one that is next to unlock, then reports the unlock under the line's
// config id.
void ProductionLineUnlockEventProductionLineViewRefresh(EntityScene&, const ProductionLineUnlockEvent& event) {
    RefreshView(*event.data);
    RefreshNextLine(*event.data->GetParent<ProductionLineComponent>());
    ADSdkWrapper::TrackCustomEvent(Config().TbDesignEventConfig->ProductionLineUnlock, {event.data->ConfigId()});
}

}  // namespace Corvane
