#pragma once

#include <functional>

// Waiting in the host's frames, whatever the game has paused. Nothing runs any more once the layer is gone.
namespace Brasklo {

void After(float seconds, std::function<void()> action);  // slowed by the host's time scale
void AfterRealTime(float seconds, std::function<void()> action);

}  // namespace Brasklo
