#pragma once

#include "config/enums/language.h"
#include "framework/entity/entity.h"
#include "framework/serialize/saved_members.h"

namespace Corvane {

// What the player has chosen in the settings.
struct SettingComponent : Entity {
    bool musicOn = true;
    bool soundOn = true;
    bool vibrationOn = true;
    LanguageType languageType = LanguageType::ChineseTraditional;
    void Saved(SavedMembers& members) { members.AfterEntity(*this, musicOn, soundOn, vibrationOn, languageType); }
};

namespace VibrationViewComponentSystem {

void Play(const EntityScene& scene);  // one short tap, if the player wants any

}  // namespace VibrationViewComponentSystem

}  // namespace Corvane
