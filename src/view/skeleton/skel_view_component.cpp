#include "view/skeleton/skel_view_component.h"

#include <algorithm>

#include "host/scene/tween.h"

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

namespace {

// The one fade of the program.
struct Fade {
    Host::Tween tween;
    float alpha = 1;
    bool hasEnded = false;
};
Fade fade;

}  // namespace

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

void ChangeSkin(Host::Skeleton& skeleton, const std::vector<std::string>& skins) {
    fade.tween.Kill();
    skeleton.SetSkins(skins);
}

void ChangeSkinWithAlphaControl(Host::Skeleton& skeleton, const std::vector<std::string>& skins,
                                const std::vector<std::string>& opaqueSkins, float startAlpha, float targetAlpha,
                                float seconds) {
    fade.tween.Kill();
    std::vector<std::string> opaqueParts;
    for (const std::string& skin : skins) {
        if (!std::ranges::count(opaqueSkins, skin)) continue;
        std::ranges::copy(skeleton.PartsOf(skin), std::back_inserter(opaqueParts));
    }
    float start = fade.hasEnded ? startAlpha : fade.alpha;
    Host::Part<Host::Skeleton> faded(skeleton);
    fade.tween = Host::Tween::Start(faded, seconds, [=](float part) {
        fade.hasEnded = false;
        fade.alpha = Host::Lerp(start, targetAlpha, part);
        faded->SetAlpha(fade.alpha, opaqueParts);
    });
    fade.tween.SetEase(Host::Ease::Linear).OnCompleted([] { fade.hasEnded = true; });
}

}  // namespace SkelViewHelper

}  // namespace Corvane
