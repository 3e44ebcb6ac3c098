#pragma once

#include <vector>

#include "host/base/task.h"
#include "screens/collection/illustrated_page.h"

// The collection as a scene in the world: its pages stand in two columns, and people stroll between them.
namespace Corvane {

// Component of a page.
struct IllustratedView : Entity {
    Host::Node templateObjTransform;
    Host::Node peopleTransform;  // its children are places to stand at
    Link<ESIllustratedInfo> esIllustratedInfo;
};

namespace IllustratedViewSystem {

void Load(IllustratedView& self, Host::Node parent, Host::Vec3 position, bool flip);
void Refresh(IllustratedView& self);
void LookAt(const IllustratedView& self);  // the camera glides there

}  // namespace IllustratedViewSystem

struct IllustratedPeopleView : Entity {
    Host::Node templateObjTransform;
    float speed = 0;                      // world units a second
    Host::CancelToken cancellationToken;  // of its route
};

namespace IllustratedPeopleViewSystem {

void OnDestroy(IllustratedPeopleView& self);

// Each ends with the person gone.
Host::Task<> StartMove(Ref<IllustratedPeopleView> self, Host::Vec3 start, Host::Vec3 end);
Host::Task<> WaitInTankAndLeave(Ref<IllustratedPeopleView> self, Host::Vec3 tank, Host::Vec3 place, Host::Vec3 end,
                                float seconds);

}  // namespace IllustratedPeopleViewSystem

// Component of the collection.
struct IllustratedComponentView : Entity {
    Host::Node templateObjTransform;
    Host::Node environmentView;
    Host::Node peopleTransform;
    bool isShown = false;
    Host::CancelToken cancellationToken;  // of the loop that brings people
    Link<ESIllustratedInfo> finger;       // the page that the tutorial's hand points at
};

namespace IllustratedComponentViewSystem {

void OnDestroy(IllustratedComponentView& self);
void Load(IllustratedComponentView& self, Host::Node parent);  // hidden at first
void Show(IllustratedComponentView& self);
void Hide(IllustratedComponentView& self);
int GetMaxLine(const IllustratedComponentView& self);  // the last row with an open page, and at least 1

}  // namespace IllustratedComponentViewSystem

void IllustratedUnlockEventViewRefresh(EntityScene& scene, const IllustratedUnlockEvent& event);
void IllustratedGetRewardEventViewRefresh(EntityScene& scene, const IllustratedGetRewardEvent& event);

}  // namespace Corvane
