#pragma once

#include <vector>

#include "framework/time/time_scale_component.h"
#include "host/base/task.h"
#include "model/logistics/station.h"
#include "view/common/stage_nodes.h"
#include "view/seams.h"

// Cargo hubs and dispatch stations look alike, and so do their points. The templates below are that likeness; the
// systems of their views take them in.
namespace Corvane {

// Of CargoHubView and DispatchView. Each names its widgets, its points and where they are parked:
//
//     using PointView = UnloadPointView;
//     static constexpr const char* Park = "停车点";
//     static constexpr const char* UnlockInfo = "ES_CargoHubUnlockInfo";
//     static constexpr const char* ManualAvailableInfo = "ES_CargoHubManualAvailableInfo";
struct StationNodes : StageNodes {
    Link<Entity> esUnlockInfo;              // offers to unlock it
    Link<Entity> esManualAvailableInfo;     // shows how far it is built, then offers to start it
    std::vector<Host::Node> leavePathList;  // for the vehicle that is part of the picture
    Host::CancelToken genarateToken;        // of the pause before the next such vehicle comes
};

// Of UnloadPointView and DispatchPointView, which name theirs:
//
//     static constexpr const char* Template = "UnloadPoint";
//     static constexpr const char* UnlockInfo = "ES_UnloadPointUnlockInfo";
struct StationPointNodes : StageNodes {
    Link<Entity> esUnlockInfo;
};

namespace StationPointViewSystem {

template <class PointView>
void Refresh(PointView& self) {
    const auto& point = *self.data;
    SetActive(self.templateObjTransform, StationSystem::IsManualAvailable(*point.template GetParent<Entity>()));
    Tell(self.esUnlockInfo, OverlayCall::Refresh);
    SetActive(self.unlockedTransform, point.isUnlock);
    SetActive(self.lockedTransform, !point.isUnlock);
}

template <class PointView, class Point>
void Load(PointView& self, Point& point, Host::Node slot) {
    self.data = point;
    self.Bind(NeedChild(slot, PointView::Template));
    self.esUnlockInfo = AddOverlay(self, self.uiLockedTransform, PointView::UnlockInfo, point);
    Refresh(self);
}

}  // namespace StationPointViewSystem

namespace StationViewSystem {

template <class View, class Station>
void LoadStage(View& self, Station& station, Host::Node area) {
    self.data = station;
    self.Bind(NeedChild(area, station.DocData().TemplatePath));
    self.esUnlockInfo = AddOverlay(self, self.uiLockedTransform, View::UnlockInfo, station);
    self.esManualAvailableInfo = AddOverlay(self, self.uiAvailableTransform, View::ManualAvailableInfo, station);
    Host::Node paths = NeedChild(self.unlockedTransform, "运输路劲");
    for (int i = 0; i < paths.ChildCount(); ++i) self.leavePathList.push_back(paths.Child(i));
}

// The i-th child of the park holds the i-th point.
template <class View>
void LoadPoints(View& self) {
    Host::Node park = NeedChild(self.unlockedTransform, View::Park);
    int slot = 0;
    for (auto& point : PointsOf(*self.data).All()) {
        auto view = point->template AddComponent<typename View::PointView>();
        StationPointViewSystem::Load(*view, *point, park.Child(slot++));
    }
}

template <class View>
void RefreshPoints(View& self) {
    for (auto& point : PointsOf(*self.data).All()) {
        if (auto view = point->template GetComponent<typename View::PointView>())
            StationPointViewSystem::Refresh(*view);
    }
}

template <class View>
void RefreshUI(View& self) {
    const auto& station = *self.data;
    bool isActive = StationSystem::IsActivate(station);
    bool isUnlock = StationSystem::IsUnlock(station);
    bool works = FeatureGroup::IsManualAvailable(station);
    SetActive(self.wrapCanvas, isActive && StationSystem::IsPreManual(station));
    SetActive(self.uiUnlockedTransform, isActive && works);
    SetActive(self.uiLockedTransform, isActive && !isUnlock);
    SetActive(self.uiAvailableTransform, isActive && isUnlock && !works);
}

template <class View>
void RefreshStage(View& self) {
    const auto& station = *self.data;
    bool isActive = StationSystem::IsActivate(station);
    bool isUnlock = StationSystem::IsUnlock(station);
    bool works = FeatureGroup::IsManualAvailable(station);
    SetActive(self.templateObjTransform, true);
    Tell(self.esManualAvailableInfo, OverlayCall::Refresh);
    Tell(self.esUnlockInfo, OverlayCall::Refresh);
    RefreshUI(self);
    SetActive(self.unlockedTransform, isActive && isUnlock);
    SetActive(self.lockedTransform, isActive && !isUnlock);
    SetActive(self.availableWaitTransform, !works);
    SetActive(self.manualTransform, works);
    SetActive(self.waitManualTransform, !works);
    RefreshPoints(self);
}

// Ends when the smoke has hidden that the picture changes.
template <class View>
Host::Task<> SmokeVFX(Ref<View> self) {
    SetActive(self->templateObjTransform.Find("烟雾"), true);
    RefreshUI(*self);
    co_await WaitRealTime(0.5f);
}

}  // namespace StationViewSystem

}  // namespace Corvane
