#pragma once

#include <string>

namespace Host {

// What the player's device is set to: "de", "pt-BR", "zh-TW"; empty when it doesn't say.
std::string DeviceLanguage();

// "Linux", "Android", "iOS"... What differs between phones asks for it, so that each can be played and tested anywhere.
const std::string& PlatformName();
void PretendPlatform(const std::string& name);  // an empty one ends it

// One short tap of the device, if it can. Strength from 0 to 1; frequency from 0, a dull knock, to 1, a sharp buzz.
void Vibrate(float strength, float frequency);

}  // namespace Host
