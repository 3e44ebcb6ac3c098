/*
 * Asks the system and SDL for language, platform and device id, and gives short haptic taps.
 * Platform and id can each be replaced by a pretended value, which is held in a function's static
 * and looked at on every call.
 */
#include "host/base/device.h"

#include <SDL.h>

#include <fstream>
#include <utility>

namespace Host {

std::string DeviceLanguage() {
    SDL_Locale* locales = SDL_GetPreferredLocales();
    if (!locales) return "";
    // The first locale is the most preferred one. A country without a language is ignored.
    std::string language = locales->language ? locales->language : "";
    if (!language.empty() && locales->country) language += std::string("-") + locales->country;
    // The strings are copied by now; this one call frees the whole list.
    SDL_free(locales);
    return language;
}

namespace {

std::string& Pretended() {
    static std::string name;
    return name;
}

}  // namespace

const std::string& PlatformName() {
    static const std::string real = SDL_GetPlatform();
    return Pretended().empty() ? real : Pretended();
}

void PretendPlatform(const std::string& name) {
    Pretended() = name;
}

namespace {

std::optional<std::string>& PretendedId() {
    static std::optional<std::string> id;
    return id;
}

}  // namespace

std::string DeviceUniqueId() {
    // Unlike the platform's name, an empty string counts here: it pretends a device without an id.
    if (PretendedId()) return *PretendedId();
    std::string id;
    std::ifstream("/etc/machine-id") >> id;
    return id;
}

void PretendDeviceUniqueId(std::optional<std::string> id) {
    PretendedId() = std::move(id);
}

void Vibrate(float strength, float frequency) {
    constexpr Uint32 milliseconds = 30;
    // Opened at the first tap and kept. If that fails, later taps return at once without trying
    // again.
    static SDL_Haptic* haptic = [] {
        SDL_Haptic* first = nullptr;
        if (SDL_InitSubSystem(SDL_INIT_HAPTIC) == 0 && SDL_NumHaptics() > 0) first = SDL_HapticOpen(0);
        if (first && SDL_HapticRumbleInit(first) != 0) first = nullptr;
        return first;
    }();
    if (!haptic) return;
    static const bool hasTwoMotors = (SDL_HapticQuery(haptic) & SDL_HAPTIC_LEFTRIGHT) != 0;
    if (!hasTwoMotors) {
        SDL_HapticRumblePlay(haptic, strength, milliseconds);
        return;
    }
    SDL_HapticEffect tap{};
    tap.type = SDL_HAPTIC_LEFTRIGHT;
    tap.leftright.length = milliseconds;
    // Frequency shares the strength out between the motors: strength 1 and frequency 0.25 give
    // 49151 to the large one and 16383 to the small one.
    tap.leftright.large_magnitude = static_cast<Uint16>(0xFFFF * strength * (1 - frequency));
    tap.leftright.small_magnitude = static_cast<Uint16>(0xFFFF * strength * frequency);
    // Uploaded once; later taps change the same effect, so they don't use up the device's effect
    // slots.
    static int effect = SDL_HapticNewEffect(haptic, &tap);
    if (effect >= 0 && SDL_HapticUpdateEffect(haptic, effect, &tap) == 0) SDL_HapticRunEffect(haptic, effect, 1);
}

}  // namespace Host
