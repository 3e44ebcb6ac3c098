#pragma once

#include <string>

#include "host/clips/skeleton.h"

namespace Corvane {

// Plays the sounds that TbSoundEvent names for the events of a skeleton's clips.
class SkelSoundEventScript : public Host::Script {
public:
    void OnCreated() override { skeletonAnimation_ = GetNode().Get<Host::Skeleton>(); }
    void OnActivated() override;
    void OnDeactivated() override;

private:
    void PlaySoundOf(const std::string& event) const;

    Host::Part<Host::Skeleton> skeletonAnimation_;
    int listener_ = 0;
};

}  // namespace Corvane
