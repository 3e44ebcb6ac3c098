/*
 * Asks the device for one vibration, unless the scene's SettingComponent has vibration switched
 * off.
 */
#include "shell/settings.h"

#include "framework/entity/scene.h"
#include "host/base/device.h"

namespace Corvane::VibrationViewComponentSystem {

void Play(const EntityScene& scene) {
    if (scene.GetComponent<SettingComponent>()->vibrationOn) Host::Vibrate(0.2f, 0.3f);
}

}  // namespace Corvane::VibrationViewComponentSystem
