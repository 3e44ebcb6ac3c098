#include "view/skeleton/skel_view_component.h"

namespace Corvane {

namespace SkelViewComponentSystem {

void Load(SkelViewComponent& self, Host::Node root) {
    self.skeletonAnimation = root ? root.GetInChildren<Host::Skeleton>() : Host::Part<Host::Skeleton>();
}

float PlayAnim(SkelViewComponent& self, const std::string& name, float timeScale, bool loop) {
    auto& skeleton = self.skeletonAnimation;
    if (!skeleton || !skeleton->Has(name)) return 0;
    skeleton->timeScale = timeScale;
    return skeleton->PlayAnim(name, loop);
}

void PlayAnim(SkelViewComponent& self, const std::string& name, bool loop) {
    if (self.skeletonAnimation) self.skeletonAnimation->PlayAnim(name, loop);
}

void SetMix(SkelViewComponent& self, const std::string& next, float seconds) {
    if (self.skeletonAnimation) SkelViewHelper::SetMix(*self.skeletonAnimation, next, seconds);
}

void FlipX(SkelViewComponent& self, bool right) {
    if (self.skeletonAnimation) self.skeletonAnimation->FaceRight(right);
}

void SetSkin(SkelViewComponent& self, const std::string& skin) {
    if (self.skeletonAnimation) SkelViewHelper::SetSkin(*self.skeletonAnimation, skin);
}

}  // namespace SkelViewComponentSystem

namespace SkelViewHelper {

float UISkelPlayAnim(Host::Skeleton& skeleton, const std::string& name, float timeScale, bool loop) {
    if (name.empty()) return 0;
    SetMix(skeleton, name, 0);
    skeleton.timeScale = timeScale;
    return skeleton.PlayAnim(name, loop);
}

void SetMix(Host::Skeleton& skeleton, const std::string& next, float seconds) {
    std::string now = skeleton.Current();
    if (!now.empty() && !next.empty()) skeleton.SetMix(now, next, seconds);
}

void SetSkin(Host::Skeleton& skeleton, const std::string& skin) {
    skeleton.SetSkin(skin);
    skeleton.Reset();
}

}  // namespace SkelViewHelper

}  // namespace Corvane
