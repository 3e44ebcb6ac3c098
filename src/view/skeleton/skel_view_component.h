#pragma once

#include <string>

#include "framework/entity/entity.h"
#include "host/clips/skeleton.h"

namespace Corvane {

// The character on the template of a view. Its clips go by the names that tables give; an empty or unknown one plays
// nothing and lasts 0 seconds, so that whoever waits for its end goes on at once.
struct SkelViewComponent : Entity {
    Host::Part<Host::Skeleton> skeletonAnimation;  // none for a template without one
};

namespace SkelViewComponentSystem {

void Load(SkelViewComponent& self, Host::Node root);  // the first one there or below

float PlayAnim(SkelViewComponent& self, const std::string& name, float timeScale, bool loop);  // its seconds
void PlayAnim(SkelViewComponent& self, const std::string& name, bool loop);
void SetMix(SkelViewComponent& self, const std::string& next, float seconds);  // from the clip that runs now
void FlipX(SkelViewComponent& self, bool right);
void SetSkin(SkelViewComponent& self, const std::string& skin);

}  // namespace SkelViewComponentSystem

// For skeletons on windows.
namespace SkelViewHelper {

float UISkelPlayAnim(Host::Skeleton& skeleton, const std::string& name, float timeScale, bool loop);  // at once
void SetMix(Host::Skeleton& skeleton, const std::string& next, float seconds);
void SetSkin(Host::Skeleton& skeleton, const std::string& skin);

}  // namespace SkelViewHelper

}  // namespace Corvane
