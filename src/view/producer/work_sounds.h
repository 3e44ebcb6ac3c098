#pragma once

#include <string>

#include "framework/entity/entity.h"
#include "host/scene/node.h"

namespace Corvane {

struct ProducerView;

// How a workshop sounds while it works.
class WorkSoundScript : public Host::Script {
public:
    std::string sound;  // the asset key of a template with an audio source
};

// The player hears the workshop that she looks at, one at a time. It comes up softly when she gets there and steps back
// after a while, so that a game that lies on the table is nearly silent.
struct WorkSounds : Entity {
    std::string sound;
    float volume = 0;
    float secondsHeard = 0;
    float secondsToLook = 0;  // until the next look who is nearest
    std::string wanted;
    float nearness = 0;  // 0 to 1
};

namespace WorkSoundsSystem {

void Update(WorkSounds& self);

}  // namespace WorkSoundsSystem

}  // namespace Corvane
