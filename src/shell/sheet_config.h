#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "config/enums/language.h"
#include "framework/entity/entity.h"
#include "host/assets/assets.h"
#include "host/base/task.h"

namespace Corvane {

class Tables;

// Loads the configuration tables, which everybody reads as Config(), and knows the language of all texts.
struct SheetConfigComponent : Entity {
    static inline Link<SheetConfigComponent> Instance;
    static inline LanguageType CurrentLanguageType = LanguageType::ChineseSimplified;

    bool hasLoaded = false;
    std::shared_ptr<const Tables> tables;  // none until they are loaded
};
void Awake(SheetConfigComponent& self);

namespace SheetConfigComponentSystem {

// Once; a second call does nothing. From the resources folder all is there when the call returns. What is missing or
// damaged fails the whole load.
Host::Task<> Load(Ref<SheetConfigComponent> self, bool useCatalog);
void LoadText(SheetConfigComponent& self, const std::vector<Host::AssetRef<Host::Bytes>>& files);

// Without a word to the labels: while the game starts. See also L10NEventSystem::ChangeLanguage.
void SwitchLanguage(LanguageType language);

// The text of one language, whatever the player's is.
std::string TextL10NCn(const SheetConfigComponent& self, std::string_view key, const std::string& fallback);
std::string TextL10NEn(const SheetConfigComponent& self, std::string_view key, const std::string& fallback);

}  // namespace SheetConfigComponentSystem

}  // namespace Corvane
