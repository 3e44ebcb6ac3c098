#pragma once

#include <optional>
#include <string>

namespace Host {

// What the player's device is set to: "de", "pt-BR", "zh-TW"; empty when it doesn't say.
std::string DeviceLanguage();

// "Linux", "Android", "iOS"... What differs between phones asks for it, so that each can be played and tested anywhere.
const std::string& PlatformName();
void PretendPlatform(const std::string& name);  // an empty one ends it

// The same as long as the device's system is, also after the game was installed anew; empty when it has none. It names
// the device to everybody, so it must never leave it as it is.
std::string DeviceUniqueId();
void PretendDeviceUniqueId(std::optional<std::string> id);  // none ends it

// One short tap of the device, if it can. Strength from 0 to 1; frequency from 0, a dull knock, to 1, a sharp buzz.
void Vibrate(float strength, float frequency);

}  // namespace Host
