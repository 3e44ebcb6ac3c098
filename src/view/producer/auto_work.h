#pragma once

#include <vector>

#include "host/base/task.h"
#include "host/clips/skeleton.h"

namespace Corvane {

// Decoration that moves around a producer while it works. It changes nothing in the game.
class AutoWorkScript : public Host::Script {
public:
    Host::Node car;
    float speed = 1;  // world units per second
    bool isStart = false;

    virtual void StartWork() = 0;
    virtual void StopWork() = 0;

protected:
    bool Drive(Host::Vec3 target, float distance) const;  // true once there
};

// Drives from tree to tree and works each, and the trees grow back.
class AutoWorkTree : public AutoWorkScript {
public:
    Host::Node trees;  // its children

    void StartWork() override;
    void StopWork() override;

    void OnCreated() override;
    void OnFrame() override;
    void OnDestroyed() override { token_.Cancel(); }

private:
    static Host::Task<> Work(Host::Part<AutoWorkTree> self, Host::Node tree);
    void GrowTrees();

    std::vector<Host::Node> targetList_;
    std::vector<Host::Node> idleList_;  // worked, the oldest first
    Host::Node target_;
    int totalTarget_ = 0;
    Host::CancelToken token_;
};

// Drives round and round.
class AutoWorkVehicle : public AutoWorkScript {
public:
    Host::Node path;
    float speedMul = 1;

    void StartWork() override;
    void StopWork() override { isStart = false; }

    void OnFrame() override;

private:
    Host::Node target_;
};

}  // namespace Corvane
