/*
 * Times short effects by their tweens: an income text that reports how long it lasts, and ghosts
 * that a tail fetches from a pool and that return there once faded.
 */
#include "view/scripts/effect_scripts.h"

#include <algorithm>

#include "host/base/clock.h"
#include "shell/scene_node_pool.h"

namespace Corvane {

void ShowIncomeText::OnCreated() {
    for (const auto& component : GetNode().AllComponents()) {
        auto* tween = dynamic_cast<Host::TweenAnimation*>(component.get());
        if (!tween) continue;
        tweens_.emplace_back(*tween);
        // The tweens run side by side, so the one that ends last counts: 0.5 s after a delay of
        // 0.25 and 1 s without delay give 1, or 1000 ms.
        duration = std::max(duration, tween->duration + tween->delay);
    }
    lDuration = static_cast<std::int64_t>(duration * 1000);
}

void ShowIncomeText::ReStart() {
    for (auto& tween : tweens_) tween->Restart();
}

void ShowIncomeText::ReWind() {
    for (auto& tween : tweens_) tween->Rewind();
}

void SpriteGhost::OnCreated() {
    for (auto& tween : GetNode().AllInChildren<Host::TweenAnimation>()) fadeDuration += tween->duration + tween->delay;
}

void SpriteGhost::ShowGhost() {
    // Ghosts are used again, so the time of the last showing must go.
    currentTime = 0;
    isShow = true;
}

void SpriteGhost::OnFrame() {
    if (!isShow) return;
    currentTime += Host::GetClock().frameDelta;
    if (currentTime <= fadeDuration) return;
    isShow = false;
    SceneNodePoolContainerSystem::Recycle(GetNode());
}

void SpriteGhostTail::OnCreated() {
    // One root is shared by all tails; the first makes it.
    if (!ghostRoot) ghostRoot = Host::Node::Make("GhostRoot");
    spawnTime_ = spawnDuration;
}

void SpriteGhostTail::OnFrame() {
    if (!isActive) {
        spawnTime_ = 0;  // so that the first ghost comes at once
    } else if (spawnTime_ > 0) {
        spawnTime_ -= Host::GetClock().frameDelta;
    } else {
        // The ghost comes on the frame after the countdown has run out.
        spawnTime_ = spawnDuration;
        Spawn();
    }
}

void SpriteGhostTail::Spawn() const {
    if (ghostPrefabPath.empty()) return;
    Host::Node ghost = SceneNodePoolContainerSystem::Fetch(ghostPrefabPath, ghostRoot);
    ghost.SetWorldPosition(GetNode().WorldPosition());
    ghost.SetFlipped(isRotateYDirection);
    ghost.GetInChildren<SpriteGhost>()->ShowGhost();
}

}  // namespace Corvane
