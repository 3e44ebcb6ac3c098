#pragma once

#include <string>
#include <vector>

#include "framework/entity/entity.h"
#include "host/clips/skeleton.h"

namespace Corvane {

// The character on the template of a view. Its clips go by the names that tables give; an empty or unknown one plays
// nothing and lasts 0 seconds, so that whoever waits for its end goes on at once. A template may also have none: then
// nothing happens.
struct SkelViewComponent : Entity {
    Host::Part<Host::Skeleton> skeletonAnimation;
};

namespace SkelViewComponentSystem {

void Load(SkelViewComponent& self, Host::Node root);  // the first one there or below

float PlayAnim(SkelViewComponent& self, const std::string& name, float timeScale, bool loop);  // its seconds
void PlayAnim(SkelViewComponent& self, const std::string& name, bool loop);
void StopAnim(SkelViewComponent& self, const std::string& name);  // runs it once more, to its end
bool HasAnim(const SkelViewComponent& self, const std::string& name);
float GetAnimDuration(const SkelViewComponent& self, const std::string& name);  // seconds at the present speed
void SetAnimSpeed(SkelViewComponent& self, float speed);
void SetAnimLoop(SkelViewComponent& self, bool loop);  // for what is played without saying so

void SetMix(SkelViewComponent& self, const std::string& next, float seconds);  // from the clip that runs now
float GetAnimTime(const SkelViewComponent& self);                              // seconds from any clip to another

void FlipX(SkelViewComponent& self, bool right);
void SetSkin(SkelViewComponent& self, const std::string& skin);

// Parts go by the names of their nodes. Absent ones are passed over.
Host::Node FindBone(SkelViewComponent& self, const std::string& bone);
void BoneRotate(SkelViewComponent& self, const std::string& bone, float angle);
Host::Node FindSlot(SkelViewComponent& self, const std::string& slot);
void SetSlotActive(SkelViewComponent& self, const std::string& slot, bool active);

}  // namespace SkelViewComponentSystem

namespace SkelViewHelper {

// For skeletons on windows.
float UISkelPlayAnim(Host::Skeleton& skeleton, const std::string& name, float timeScale, bool loop);  // at once
void SetMix(Host::Skeleton& skeleton, const std::string& next, float seconds);
float GetAnimDuration(const Host::Skeleton& skeleton, const std::string& name);
void SetSkin(Host::Skeleton& skeleton, const std::string& skin);

// Several skins at once, each over those before it: a body, a coat, a hat.
void ChangeSkin(SkelViewComponent& self, const std::vector<std::string>& skins);
void ChangeSkin(Host::Skeleton& skeleton, const std::vector<std::string>& skins);

// Fades all parts but those that one of the skins dresses and that `opaqueSkins` names. A fade that takes over from
// another goes on from where that one was: there is one for the whole program.
void ChangeSkinWithAlphaControl(SkelViewComponent& self, const std::vector<std::string>& skins,
                                const std::vector<std::string>& opaqueSkins, float startAlpha, float targetAlpha,
                                float seconds);
void ChangeSkinWithAlpha(const std::vector<std::string>& opaqueSlots, Host::Skeleton& skeleton, float alpha);

}  // namespace SkelViewHelper

}  // namespace Corvane
