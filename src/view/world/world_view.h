#pragma once

#include "framework/entity/entity.h"
#include "model/events/app_events.h"
#include "model/events/producer_events.h"
#include "model/events/wallet_events.h"
#include "model/events/world_events.h"
#include "view/common/stage_nodes.h"

namespace Corvane {

struct AudioPlayerViewComponent;
struct DocCamera;
struct World;
struct WorldComponent;

// A world as the player sees it: one template with everything in it. Loaded worlds that are not shown go on.
struct WorldView : Entity {
    Link<World> data;
    Host::Node templateObjTransform;
    Host::Node wrapCanvas;
    Host::Node flyingObjectGroupTransform;  // where flying objects go
    Link<AudioPlayerViewComponent> audioPlayerViewComponent;
    Link<Entity> esUnlockFirstChild;
    bool isLoad = false;
    Host::Vec3 placeBefore;  // of the camera, while it sees the collection
};
void Awake(WorldView& self);

namespace WorldViewSystem {

Ref<WorldView> GetCurrent(const EntityScene& scene);  // of the world that the player sees; none before it is loaded

void Load(WorldView& self);
void OnDestroy(WorldView& self);
void Show(WorldView& self);  // also starts its production; does nothing for a locked world
void Hide(WorldView& self);

// The camera either sees the production lines or the collection.
void ShowProductionLine(WorldView& self);
void ShowIllustrated(WorldView& self);  // the garden of the collection, until ShowProductionLine
const DocCamera& GetCurDocCamera(const WorldView& self);
void RefreshCameraMoveRange(const DocCamera& row);
void RefreshProductionLineCameraMoveRange(WorldView& self);
void RefreshIllustratedCameraMoveRange();
void SetCurCameraPos(WorldView& self);
void CheckCargoHub(WorldView& self);  // shows a new player where the first hub can be unlocked

void RefreshProducer(WorldView& self);        // all of the world
void RefreshProductionLine(WorldView& self);  // the same

}  // namespace WorldViewSystem

// The clouds over what is still to be discovered; component of the world's view.
struct WorldEnvironmentView : Entity {
    Host::Node templateObjTransform;
    Host::Node fogTransform;  // its children are the layers, of which one is seen
};

namespace WorldEnvironmentViewSystem {

void Load(WorldEnvironmentView& self, Host::Node environment);
void Refresh(WorldEnvironmentView& self);
void SetFog(WorldEnvironmentView& self);  // fades to what Refresh would show

}  // namespace WorldEnvironmentViewSystem

struct WorldComponentView : Entity {};

namespace WorldComponentViewSystem {

void Load(WorldComponentView& self);     // all unlocked worlds; shows the current one
void Refresh(WorldComponentView& self);  // producers and hubs of all worlds

}  // namespace WorldComponentViewSystem

void MoneyRefreshEventWorldViewRefresh(EntityScene& scene, const MoneyRefreshEvent& event);
void ProducerManualAvailableEventWorldViewRefresh(EntityScene& scene, const ProducerManualAvailableEvent& event);
void ProducerUnlockEventWorldViewRefresh(EntityScene& scene, const ProducerUnlockEvent& event);
void RemoveAdOnGetStartCoolEventViewRefresh(EntityScene& scene, const RemoveAdOnGetStartCoolEvent& event);
void RemoveAdOnGetStopCoolEventViewRefresh(EntityScene& scene, const RemoveAdOnGetStopCoolEvent& event);
void SettingMusicEventWorldMusicRefresh(EntityScene& scene, const SettingMusicEvent& event);
void ShowWorldEventViewRefresh(EntityScene& scene, const ShowWorldEvent& event);

}  // namespace Corvane
