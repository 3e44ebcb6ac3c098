#pragma once

#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"
#include "model/kit/feature.h"

namespace Corvane {

struct DocSideBarInformation;

namespace TimerInvokeType {
constexpr int SideBarInformationSpawn = 1234;
}  // namespace TimerInvokeType

// Somebody who turns up at the edge of the screen with a gift or with news.
struct SideBarInformation : Entity {
    int configId = 0;
    bool isShow = false;  // until the player has sent them away

    const DocSideBarInformation& DocData() const;
};
void Awake(SideBarInformation& self, int configId);

namespace SideBarInformationSystem {

double GetRewardValue(const SideBarInformation& self);
double GetAdRewardValue(const SideBarInformation& self);  // for a film

bool CanGetBtnShow(const SideBarInformation& self);
bool CanAdBtnShow(const SideBarInformation& self);
bool CanNoThkBtnShow(const SideBarInformation& self);

}  // namespace SideBarInformationSystem

struct SideBarInformationComponent : Entity {
    ConfigIdMap<SideBarInformation> childDict;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(SideBarInformationComponent& self);
void SideBarInformationComponentSpawnTimer(SideBarInformationComponent& self);

namespace SideBarInformationComponentSystem {

void Complete(SideBarInformationComponent& self);
void Activate(SideBarInformationComponent& self, int producerId, int producerLevel);
void StartSpawn(SideBarInformationComponent& self);               // from now on they come, if the feature is on
float GetSpawnInterval(const SideBarInformationComponent& self);  // seconds
void Spawn(SideBarInformationComponent& self, bool limitCount);   // the next one, if there is room

}  // namespace SideBarInformationComponentSystem

}  // namespace Corvane
