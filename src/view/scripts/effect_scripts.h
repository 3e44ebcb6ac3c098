#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "host/scene/tween.h"

namespace Corvane {

// The text that rises when money comes in. Whoever shows it gives it back after its tweens.
class ShowIncomeText : public Host::Script {
public:
    float duration = 0;          // seconds, at least
    std::int64_t lDuration = 0;  // ms

    void ReStart();
    void ReWind();
    std::int64_t GetLDuration() const { return lDuration; }

    void OnCreated() override;

private:
    std::vector<Host::Part<Host::TweenAnimation>> tweens_;
};

// A fading copy behind something fast. Parks itself when it has faded.
class SpriteGhost : public Host::Script {
public:
    float fadeDuration = 0;  // seconds, besides those of its tweens
    float currentTime = 0;
    bool isShow = false;

    void ShowGhost();

    void OnCreated() override;
    void OnFrame() override;
};

// Leaves ghosts behind its node.
class SpriteGhostTail : public Host::Script {
public:
    std::string ghostPrefabPath;  // the asset key of a template with a SpriteGhost
    bool isActive = false;
    bool isRotateYDirection = false;  // the ghosts look the other way
    float spawnDuration = 1;          // seconds between two ghosts

    void SetPrefab(std::string path) { ghostPrefabPath = std::move(path); }

    void OnCreated() override;
    void OnFrame() override;

private:
    void Spawn() const;

    static inline Host::Node ghostRoot;
    float spawnTime_ = 0;  // seconds to the next ghost
};

}  // namespace Corvane
