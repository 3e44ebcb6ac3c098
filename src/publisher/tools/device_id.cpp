#include "publisher/tools/device_id.h"

#include <cstdint>
#include <cstdio>

#include "host/base/clock.h"
#include "publisher/tools/preferences.h"

namespace Brasklo {

namespace {

constexpr const char* KEY_CUSTOM_DEVICE_ID = "AB_CUSTOM_DEVICE_ID";

std::string NewId() {
    auto random = [] { return Host::GetClock().NewRandomSeed(); };
    std::uint32_t first = random(), second = random(), third = random(), last = random();
    char text[37];
    std::snprintf(text, sizeof text, "%08x-%04x-4%03x-%04x-%04x%08x", first, second >> 16, second & 0xfff,
                  0x8000 | (third >> 16 & 0x3fff), third & 0xffff, last);
    return text;
}

}  // namespace

std::string DeviceId() {
    std::string id = Preferences::GetString(KEY_CUSTOM_DEVICE_ID);
    if (!id.empty()) return id;
    Preferences::SetString(KEY_CUSTOM_DEVICE_ID, id = NewId());
    SavePreferences();
    return id;
}

}  // namespace Brasklo
