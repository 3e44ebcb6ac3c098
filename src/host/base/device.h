#pragma once

#include <string>

namespace Host {

// What the player's device is set to: "de", "pt-BR", "zh-TW"; empty when it doesn't say.
std::string DeviceLanguage();

// One short tap of the device, if it can. Strength from 0 to 1.
void Vibrate(float strength);

}  // namespace Host
