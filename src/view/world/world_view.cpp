/*
 * Builds the scene of each world from its template, switches worlds on and off, and aims the
 * camera at what is on show. WorldComponentViewSystem::Load gives every world a view but loads
 * only the unlocked ones, then shows the current one; Show loads a view that is not loaded yet.
 * The isLoad flag marks a view whose nodes exist, and GetCurrent hands out no other. The event
 * handlers at the end find the view they concern and pass the change on to fog, camera, overlays
 * or music.
 */
#include "view/world/world_view.h"

#include "config/rows/app.h"
#include "config/rows/quest.h"
#include "config/rows/world.h"
#include "config/tables.h"
#include "features/guide/guide.h"
#include "host/scene/tween.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/cargo_hub_guide.h"
#include "model/logistics/dispatch.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/production_line.h"
#include "model/world/world.h"
#include "shell/assets.h"
#include "shell/resources_path_wrap.h"
#include "view/audio/audio_player.h"
#include "view/camera/camera_helper.h"
#include "view/dispatch/dispatch_view.h"
#include "view/engineer/engineer_view.h"
#include "view/flying_objects/flying_object_view.h"
#include "view/hub/cargo_hub_view.h"
#include "view/producer/producer_view.h"
#include "view/producer/work_sounds.h"
#include "view/seams.h"
#include "view/world/production_line_view.h"
#include "view/world/upgrade_view_control.h"

namespace Corvane {

// The view must be added to a World, since its data link is taken from the parent. No scene node
// exists yet after this; that is left to Load.
void Awake(WorldView& self) {
    self.data = self.GetParent<World>();
    self.audioPlayerViewComponent = self.AddComponent<AudioPlayerViewComponent>();
}

namespace WorldViewSystem {

Ref<WorldView> GetCurrent(const EntityScene& scene) {
    auto world = WorldHelper::GetCurrent(scene);
    auto view = world ? world->GetComponent<WorldView>() : nullptr;
    // A view is there from AddComponent on, but its nodes are not. Asking for isLoad here spares
    // the callers that check.
    return view && view->isLoad ? view : nullptr;
}

// Runs once for a view, as a second run would instantiate the template again; Show asks isLoad
// first for that reason. The model components of the world must exist, because the views are added
// to them.
void Load(WorldView& self) {
    World& world = *self.data;
    Host::Node root = AssetManagementHelper::Instantiate(world.DocData().TemplatePath);
    self.templateObjTransform = root;
    self.flyingObjectGroupTransform = root.Find("飞行物生成点");
    ProductionLineComponentViewSystem::Load(
        *world.GetComponent<ProductionLineComponent>()->AddComponent<ProductionLineComponentView>(), root);
    CargoHubComponentViewSystem::Load(*CargoHubHelper::GetComponent(world)->AddComponent<CargoHubComponentView>(),
                                      root);
    DispatchComponentViewSystem::Load(*DispatchHelper::GetComponent(world)->AddComponent<DispatchComponentView>(),
                                      root);
    WorldEnvironmentViewSystem::Load(*self.AddComponent<WorldEnvironmentView>(), root.Find("环境"));
    self.wrapCanvas = NeedChild(root, "3DCanvas");
    self.esUnlockFirstChild = AddOverlay(self, self.wrapCanvas, "ES_UnlockFirstChild", world);
    EngineerComponentViewSystem::Load(world);
    FlyingObjectComponentViewSystem::Load(world, root);
    self.isLoad = true;
    // A loaded world starts hidden, so loading all unlocked worlds at the start does not put them
    // over each other. Show switches the node on again.
    Hide(self);
}

void OnDestroy(WorldView& self) {
    // A view that was never loaded, such as that of a locked world, has no node to destroy.
    if (self.templateObjTransform) self.templateObjTransform.Destroy();
}

void Show(WorldView& self) {
    if (!WorldSystem::IsUnlock(*self.data)) return;
    // A world that was locked when the game started is loaded here, the first time it is shown
    // after its unlocking.
    if (!self.isLoad) Load(self);
    SetActive(self.templateObjTransform, true);
    WorldSystem::Show(*self.data);
    ShowProductionLine(self);
    if (auto guide = self.DomainScene()->GetComponent<GuideComponent>()) GuideComponentSystem::Action(*guide);
    SetCurCameraPos(self);
    // Comes last because it may move the camera to the first hub; SetCurCameraPos after it would
    // take the camera away again.
    CheckCargoHub(self);
}

// Takes back the two switches of Show, the node and the model. The camera is left as it is.
void Hide(WorldView& self) {
    SetActive(self.templateObjTransform, false);
    WorldSystem::Hide(*self.data);
}

// Also the way back from ShowIllustrated. It sets the camera's range, size and speed but not its
// position; Show does that afterwards with SetCurCameraPos.
void ShowProductionLine(WorldView& self) {
    if (auto lines = self.data->GetComponent<ProductionLineComponent>()->GetComponent<ProductionLineComponentView>()) {
        ProductionLineComponentViewSystem::Show(*lines);
    }
    RefreshProducer(self);
    RefreshProductionLineCameraMoveRange(self);
}

void ShowIllustrated(WorldView& self) {
    // A workshop's panel lies over the world, not in it.
    ProducerUpgrade3DViewControlSystem::Hide(*self.DomainScene());
    if (auto lines = self.data->GetComponent<ProductionLineComponent>()->GetComponent<ProductionLineComponentView>()) {
        ProductionLineComponentViewSystem::Hide(*lines);
    }
    // Must be read before the next call, which moves the camera at once.
    self.placeBefore = Host::Camera::Main().GetNode().WorldPosition();
    RefreshIllustratedCameraMoveRange();
}

// The view follows the progress: the row of the last unlocked line counts, and the world's own row
// only while no line is unlocked.
const DocCamera& GetCurDocCamera(const WorldView& self) {
    auto line = ProductionLineComponentSystem::GetLastUnlockChild(*self.data->GetComponent<ProductionLineComponent>());
    return Config().TbCamera.Get(line ? line->DocData().TbCameraId : self.data->DocData().TbCameraId);
}

// Each range in the row needs two entries, the two ends. The position is not touched, so this can
// run while the player looks around.
void RefreshCameraMoveRange(const DocCamera& row) {
    CameraHelper::RefreshRange(row.XRange.at(0), row.XRange.at(1), row.YRange.at(0), row.YRange.at(1),
                               row.SizeRange.at(0), row.SizeRange.at(1));
    CameraHelper::SetSize(row.Size);
    CameraHelper::SetSpeed(row.CameraMoveSpeed);
}

void RefreshProductionLineCameraMoveRange(WorldView& self) {
    RefreshCameraMoveRange(GetCurDocCamera(self));
}

void RefreshIllustratedCameraMoveRange() {
    const DocCamera& row = Config().TbCamera.Get(Config().TbIllustratedConfig->TbCameraId);
    RefreshCameraMoveRange(row);
    // The collection has one camera row for all worlds. Only the height comes from it; x is always
    // 0.
    CameraHelper::SetPosition({0, row.PosY});
}

void SetCurCameraPos(WorldView& self) {
    const DocCamera& row = GetCurDocCamera(self);
    CameraHelper::SetPosition({row.PosX, row.PosY});
}

void CheckCargoHub(WorldView& self) {
    auto first = ProducerHelper::GetFirst(*self.data);
    // All three must hold: a first producer exists, it can be worked by hand, and the hub guide is
    // still pending. Otherwise the camera stays where SetCurCameraPos put it.
    if (!first || !ProducerSystem::IsManualAvailable(*first) || !CargoHubHelper::IsGuidePending(*self.data)) return;
    auto hub = CargoHubComponentSystem::GetFirstChild(*CargoHubHelper::GetComponent(*self.data));
    auto view = hub ? hub->GetComponent<CargoHubView>() : nullptr;
    if (!view) return;
    // The camera may still be held from an earlier call, since each one that gets this far ends
    // with CanMove(false). It is let go for the jump and then held on the offer.
    CameraHelper::CanMove(true);
    CameraHelper::SetPosition(CargoHubViewSystem::GetUnlockOffer(*view).WorldPosition());
    CameraHelper::CanMove(false);
}

// Producers without a view are passed over, so this can also be called for a world that is not
// loaded.
void RefreshProducer(WorldView& self) {
    for (const auto& producer : ProducerHelper::GetAll(*self.data)) {
        if (auto view = producer->GetComponent<ProducerView>()) ProducerViewSystem::Refresh(*view);
    }
}

void RefreshProductionLine(WorldView& self) {
    for (const auto& line : ProductionLineComponentSystem::AllOf(*self.data->GetComponent<ProductionLineComponent>())) {
        if (auto view = line->GetComponent<ProductionLineView>()) ProductionLineViewSystem::Refresh(*view);
    }
}

}  // namespace WorldViewSystem

namespace WorldEnvironmentViewSystem {

namespace {

// The layer over what comes after the last line that is done.
int GetFogLayer(const WorldEnvironmentView& self) {
    // With FogIndex 2 the answer is 3, and with nothing unlocked it is 0. It is not compared with
    // the number of layers: past the last one no layer matches, and the whole sky is clear.
    auto line = ProducerHelper::GetLastUnlock(*self.GetParent<WorldView>()->data);
    return line ? line->DocData().FogIndex + 1 : 0;
}

// A layer and what goes on with it at the sides of wide screens.
std::vector<Host::Part<Host::Graphic>> FogLayer(const WorldEnvironmentView& self, int index) {
    Host::Node node = self.fogTransform.Child(index);
    std::vector<Host::Part<Host::Graphic>> clouds;
    if (auto middle = node.Get<Host::Graphic>()) clouds.push_back(middle);
    // The layer's own node may lack a graphic, but each of its direct children needs one, because
    // the callers use every entry unchecked.
    for (Host::Node side : node.Children()) clouds.push_back(side.Get<Host::Graphic>());
    return clouds;
}

}  // namespace

// A template without an environment is allowed: fogTransform stays empty then, and Refresh and
// SetFog do nothing.
void Load(WorldEnvironmentView& self, Host::Node environment) {
    self.templateObjTransform = environment;
    self.fogTransform = environment ? environment.Find("迷雾") : Host::Node();
    Refresh(self);
}

void Refresh(WorldEnvironmentView& self) {
    if (!self.fogTransform) return;
    for (int i = 0; i < self.fogTransform.ChildCount(); ++i) {
        for (auto& clouds : FogLayer(self, i)) clouds->color.a = i == GetFogLayer(self) ? 1 : 0;
    }
}

// Made for a step of one layer. If 3 is to be shown, layer 3 fades in over 0.3, layer 2 fades out
// over the longer 1, and the others are cleared at once. The old clouds are thus still thinning
// out when the new ones are full.
void SetFog(WorldEnvironmentView& self) {
    int shown = GetFogLayer(self);
    // Layer 0 has none before it that could fade out, so it is set without a fade.
    if (shown == 0) return Refresh(self);
    if (!self.fogTransform) return;
    for (int i = 0; i < self.fogTransform.ChildCount(); ++i) {
        for (auto& clouds : FogLayer(self, i)) {
            if (i == shown) {
                Host::FadeTo(clouds, 1, 0.3f);
            } else if (i == shown - 1) {
                Host::FadeTo(clouds, 0, 1);
            } else {
                clouds->color.a = 0;
            }
        }
    }
}

}  // namespace WorldEnvironmentViewSystem

namespace WorldComponentViewSystem {

void Load(WorldComponentView& self) {
    ProducerUpgrade3DViewControlSystem::Load(*self.AddComponent<ProducerUpgrade3DViewControl>());
    self.AddComponent<WorkSounds>();
    Ref<WorldComponent> worlds = self.GetParent<WorldComponent>();
    for (auto& world : WorldComponentSystem::AllOf(*worlds)) {
        // Locked worlds get a view too, so that Show has something to load once they are unlocked.
        auto view = world->AddComponent<WorldView>();
        if (WorldSystem::IsUnlock(*world)) WorldViewSystem::Load(*view);
    }
    WorldViewSystem::Show(*WorldComponentSystem::GetCurrent(*worlds)->GetComponent<WorldView>());
}

// Goes over locked worlds as well. Their producers and hubs have no views yet and are skipped, but
// each world must have its hub component.
void Refresh(WorldComponentView& self) {
    for (auto& world : WorldComponentSystem::AllOf(*self.GetParent<WorldComponent>())) {
        if (auto view = world->GetComponent<WorldView>()) WorldViewSystem::RefreshProducer(*view);
        auto hubs = CargoHubHelper::GetComponent(*world)->GetComponent<CargoHubComponentView>();
        if (hubs) CargoHubComponentViewSystem::Refresh(*hubs);
    }
}

}  // namespace WorldComponentViewSystem

namespace {

// Unlike GetCurrent, this asks neither whether the view is loaded nor whether its world is the one
// on show.
Ref<WorldView> WorldViewOf(const Producer& producer) {
    return ProducerSystem::GetWorld(producer)->GetComponent<WorldView>();
}

void RefreshWorlds(const Ref<WorldComponent>& worlds) {
    if (auto view = worlds->GetComponent<WorldComponentView>()) WorldComponentViewSystem::Refresh(*view);
}

// The prices of locked stations follow the wallet.
template <class View, class Stations>
void RefreshOffers(const Stations& stations) {
    for (const auto& station : stations) {
        // The word template is needed because the type of station depends on the template
        // parameter.
        if (auto view = station->template GetComponent<View>()) Tell(view->esUnlockInfo, OverlayCall::Refresh);
    }
}

void PlayMusic(const EntityScene& scene) {
    auto player = scene.GetComponent<AudioPlayerViewComponent>();
    if (player) AudioPlayerViewComponentSystem::PlayBgm(*player, ResourcesPathWrap::BGM);
}

}  // namespace

// Only the current world follows the wallet: its first unlock offer, its hubs and its dispatch
// stations.
void MoneyRefreshEventWorldViewRefresh(EntityScene& scene, const MoneyRefreshEvent&) {
    auto view = WorldViewSystem::GetCurrent(scene);
    if (!view) return;
    Tell(view->esUnlockFirstChild, OverlayCall::Refresh);
    RefreshOffers<CargoHubView>(CargoHubHelper::GetComponent(*view->data)->chidDict.All());
    RefreshOffers<DispatchView>(DispatchHelper::GetComponent(*view->data)->chidDict.All());
}

void ProducerManualAvailableEventWorldViewRefresh(EntityScene&, const ProducerManualAvailableEvent& event) {
    auto view = WorldViewOf(*event.data);
    if (!view) return;
    // Range, size and speed may follow a new line, while the position stays, so the player's view
    // does not jump.
    WorldViewSystem::RefreshProductionLineCameraMoveRange(*view);
    Tell(view->esUnlockFirstChild, OverlayCall::Refresh);
}

void ProducerUnlockEventWorldViewRefresh(EntityScene&, const ProducerUnlockEvent& event) {
    auto view = WorldViewOf(*event.data);
    if (!view) return;
    // The producer must already count as unlocked in the model when the event comes, because
    // SetFog asks the model for the last unlocked one.
    if (auto environment = view->GetComponent<WorldEnvironmentView>()) WorldEnvironmentViewSystem::SetFog(*environment);
    Tell(view->esUnlockFirstChild, OverlayCall::Refresh);
}

void RemoveAdOnGetStartCoolEventViewRefresh(EntityScene&, const RemoveAdOnGetStartCoolEvent& event) {
    RefreshWorlds(event.data);
}

void RemoveAdOnGetStopCoolEventViewRefresh(EntityScene&, const RemoveAdOnGetStopCoolEvent& event) {
    RefreshWorlds(event.data);
}

void SettingMusicEventWorldMusicRefresh(EntityScene& scene, const SettingMusicEvent& event) {
    if (event.data) return PlayMusic(scene);
    AudioPlayerViewComponentSystem::StopBgm(*scene.GetComponent<AudioPlayerViewComponent>());
}

void ShowWorldEventViewRefresh(EntityScene& scene, const ShowWorldEvent&) {
    PlayMusic(scene);
}

}  // namespace Corvane
