/*
 * Gives a stable id for the device: a hash of the system's id where there is a usable one, else a
 * random id that is kept in the preferences.
 */
#include "publisher/tools/device_id.h"

#include <cstdint>
#include <cstdio>

#include "host/base/clock.h"
#include "host/base/device.h"
#include "publisher/tools/log.h"
#include "publisher/tools/md5.h"
#include "publisher/tools/preferences.h"

namespace Brasklo {

namespace {

constexpr const char* kGroupsTag = "[BKAB]";
constexpr const char* KEY_CUSTOM_DEVICE_ID = "AB_CUSTOM_DEVICE_ID";

// Laid out as a random UUID of version 4: 36 characters and the closing zero. The fourth group
// keeps 14 random bits under the fixed top bits 10, so 0xffff becomes bfff.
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
    std::string system = Host::DeviceUniqueId();
    // Comes before the stored id, so a made one is no longer used once the system supplies its
    // own. The hash has 32 digits without dashes, unlike a made id.
    if (!system.empty() && system != "00000000-0000-0000-0000-000000000000") return Md5Text("Brasklo" + system);
    std::string id = Preferences::GetString(KEY_CUSTOM_DEVICE_ID);
    if (!id.empty()) {
        BKLog::Log(kGroupsTag, "[AB] 使用缓存的自定义设备ID: " + id);
        return id;
    }
    Preferences::SetString(KEY_CUSTOM_DEVICE_ID, id = NewId());
    SavePreferences();
    BKLog::LogW(kGroupsTag, "[AB] 系统设备ID获取失败，已生成自定义ID: " + id);
    return id;
}

void ForgetDeviceId() {
    Preferences::DeleteKey(KEY_CUSTOM_DEVICE_ID);
}

}  // namespace Brasklo
