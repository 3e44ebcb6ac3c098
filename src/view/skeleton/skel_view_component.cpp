/*
 * Plays clips, changes skins and sets parts on a Host::Skeleton. SkelViewComponentSystem works on
 * the skeleton that Load has found and passes over a missing one, while SkelViewHelper mostly
 * takes the skeleton itself. Fades of skins share one state, skinFade, so starting a fade or
 * changing skins through ChangeSkin ends the fade that runs, even if it belongs to another
 * skeleton.
 */
#include "view/skeleton/skel_view_component.h"

#include <algorithm>

#include "host/scene/tween.h"

namespace Corvane {

namespace SkelViewComponentSystem {

void Load(SkelViewComponent& self, Host::Node root) {
    self.skeletonAnimation = root ? root.GetInChildren<Host::Skeleton>() : Host::Part<Host::Skeleton>();
}

float PlayAnim(SkelViewComponent& self, const std::string& name, float timeScale, bool loop) {
    // Leaves before the speed is set, so an unknown name doesn't change the pace of the clip that
    // runs now.
    if (!HasAnim(self, name)) return 0;
    SetAnimSpeed(self, timeScale);
    return self.skeletonAnimation->PlayAnim(name, loop);
}

void PlayAnim(SkelViewComponent& self, const std::string& name, bool loop) {
    // Leaves timeScale alone, so a speed set for an earlier clip still holds for this one.
    if (self.skeletonAnimation) self.skeletonAnimation->PlayAnim(name, loop);
}

void StopAnim(SkelViewComponent& self, const std::string& name) {
    PlayAnim(self, name, false);
}

bool HasAnim(const SkelViewComponent& self, const std::string& name) {
    return self.skeletonAnimation && self.skeletonAnimation->Has(name);
}

float GetAnimDuration(const SkelViewComponent& self, const std::string& name) {
    return self.skeletonAnimation ? SkelViewHelper::GetAnimDuration(*self.skeletonAnimation, name) : 0;
}

void SetAnimSpeed(SkelViewComponent& self, float speed) {
    if (self.skeletonAnimation) self.skeletonAnimation->timeScale = speed;
}

void SetAnimLoop(SkelViewComponent& self, bool loop) {
    if (self.skeletonAnimation) self.skeletonAnimation->loopsByDefault = loop;
}

void SetMix(SkelViewComponent& self, const std::string& next, float seconds) {
    if (self.skeletonAnimation) SkelViewHelper::SetMix(*self.skeletonAnimation, next, seconds);
}

float GetAnimTime(const SkelViewComponent& self) {
    // One value for the whole clip set, whichever clip runs; 0 without a skeleton or a clip set.
    return self.skeletonAnimation && self.skeletonAnimation->clips ? self.skeletonAnimation->clips->mix : 0;
}

void FlipX(SkelViewComponent& self, bool right) {
    if (self.skeletonAnimation) self.skeletonAnimation->FaceRight(right);
}

void SetSkin(SkelViewComponent& self, const std::string& skin) {
    if (self.skeletonAnimation) SkelViewHelper::SetSkin(*self.skeletonAnimation, skin);
}

Host::Node FindBone(SkelViewComponent& self, const std::string& bone) {
    return self.skeletonAnimation ? self.skeletonAnimation->FindPart(bone) : Host::Node();
}

void BoneRotate(SkelViewComponent& self, const std::string& bone, float angle) {
    if (self.skeletonAnimation) self.skeletonAnimation->SetPartAngle(bone, angle);
}

Host::Node FindSlot(SkelViewComponent& self, const std::string& slot) {
    return FindBone(self, slot);  // the host's parts are both
}

void SetSlotActive(SkelViewComponent& self, const std::string& slot, bool active) {
    // Works through alpha alone; the node of the slot isn't switched off here.
    if (self.skeletonAnimation) self.skeletonAnimation->SetPartAlpha(slot, active ? 1 : 0);
}

}  // namespace SkelViewComponentSystem

namespace SkelViewHelper {

namespace {

// State of the last fade. currentAlpha is what its latest step has set, and hasReachTarget tells
// whether it ran to its end, which decides where the next fade begins.
struct SkinFade {
    Host::Tween tween;
    bool hasReachTarget = false;
    float currentAlpha = 1;
};
SkinFade skinFade;

}  // namespace

float UISkelPlayAnim(Host::Skeleton& skeleton, const std::string& name, float timeScale, bool loop) {
    if (name.empty()) return 0;
    // Has to come before PlayAnim, for SetMix reads the clip that still runs and sets the time
    // from that one to the new one.
    SetMix(skeleton, name, 0);
    skeleton.timeScale = timeScale;
    return skeleton.PlayAnim(name, loop);
}

void SetMix(Host::Skeleton& skeleton, const std::string& next, float seconds) {
    std::string now = skeleton.Current();
    // A mix belongs to a pair of clips, so with nothing playing there is nothing to set.
    if (!now.empty() && !next.empty()) skeleton.SetMix(now, next, seconds);
}

float GetAnimDuration(const Host::Skeleton& skeleton, const std::string& name) {
    return skeleton.Duration(name);
}

void SetSkin(Host::Skeleton& skeleton, const std::string& skin) {
    skeleton.SetSkin(skin);
    skeleton.Reset();
}

void ChangeSkin(SkelViewComponent& self, const std::vector<std::string>& skins) {
    if (self.skeletonAnimation) ChangeSkin(*self.skeletonAnimation, skins);
}

void ChangeSkin(Host::Skeleton& skeleton, const std::vector<std::string>& skins) {
    // A fade still running would overwrite the full alpha set below with its next step.
    skinFade.tween.Kill();
    skeleton.SetSkins(skins);
    skeleton.SetAlpha(1, {});
}

void ChangeSkinWithAlphaControl(SkelViewComponent& self, const std::vector<std::string>& skins,
                                const std::vector<std::string>& opaqueSkins, float startAlpha, float targetAlpha,
                                float seconds) {
    skinFade.tween.Kill();
    // The tween's function copies this handle and the slots but not `self`, so it doesn't depend
    // on the component living as long as the fade.
    Host::Part<Host::Skeleton> skeleton = self.skeletonAnimation;
    if (!skeleton) return;
    std::vector<std::string> opaqueSlots;
    for (const std::string& skin : skins) {
        // Both lists must name a skin: with skins "body" and "hat" and opaqueSkins "body" and
        // "coat", only the parts of "body" stay opaque.
        if (std::ranges::count(opaqueSkins, skin)) {
            std::ranges::copy(skeleton->PartsOf(skin), std::back_inserter(opaqueSlots));
        }
    }
    // A fade from 1 to 0 that is cut off halfway leaves 0.5, and the next begins there whatever
    // startAlpha says. startAlpha counts only after a fade has ended; the very first one begins at
    // 1.
    float start = skinFade.hasReachTarget ? startAlpha : skinFade.currentAlpha;
    skinFade.tween = Host::Tween::Start(skeleton, seconds, [=](float part) {
        // Cleared in each step, so that a fade killed on its way counts as unfinished.
        skinFade.hasReachTarget = false;
        skinFade.currentAlpha = Host::Lerp(start, targetAlpha, part);
        ChangeSkinWithAlpha(opaqueSlots, *skeleton, skinFade.currentAlpha);
    });
    skinFade.tween.SetEase(Host::Ease::Linear).OnCompleted([] { skinFade.hasReachTarget = true; });
}

void ChangeSkinWithAlpha(const std::vector<std::string>& opaqueSlots, Host::Skeleton& skeleton, float alpha) {
    skeleton.SetAlpha(alpha, opaqueSlots);
}

}  // namespace SkelViewHelper

}  // namespace Corvane
