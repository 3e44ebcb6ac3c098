#pragma once

#include <string>

#include "host/scene/node.h"

namespace Corvane {

// A wheel that clicks while it turns, between one prize and the next.
class TicksScript : public Host::Script {
public:
    float every = 60;   // degrees from one click to the next
    std::string sound;  // the asset key of a template with an audio source

    void OnActivated() override;
    void OnFrame() override;

private:
    int Passed() const;

    int passed_ = 0;
    float pause_ = 0;  // seconds: a fast wheel doesn't click in every frame
};

}  // namespace Corvane
