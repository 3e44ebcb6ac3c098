/*
 * Turns the raw table files into one Tables object, hands it to UseConfig and looks up texts in
 * it. Load gets the files from the catalogue by label or from the resources folder, and both ways
 * end in LoadText. The text lookups need that load to be finished, whereas the language can be
 * switched before it.
 */
#include "shell/sheet_config.h"

#include "config/rows/app.h"
#include "config/tables.h"
#include "host/text/typeface.h"
#include "shell/catalog.h"
#include "shell/l10n.h"

namespace Corvane {

void Awake(SheetConfigComponent& self) {
    SheetConfigComponent::Instance = self;
}

namespace SheetConfigComponentSystem {

Host::Task<> Load(Ref<SheetConfigComponent> self, bool useCatalog) {
    if (self->hasLoaded) co_return;
    auto loadText = [self](const std::vector<Host::AssetRef<Host::Bytes>>& files) { LoadText(*self, files); };
    if (useCatalog) {
        std::string label = AssetLabelManagement::GetLabel(EAssetFolder::Configs);
        Host::Task<> loading = CatalogComponentSystem::LoadAssetsAsyncHandle<Host::Bytes>(label, loadText);
        co_await loading;
    } else {
        ResourcesComponentSystem::LoadAll<Host::Bytes>("Configs", loadText);
    }
    // Set only when either way has succeeded. After an exception it stays false, so a later call
    // tries again.
    self->hasLoaded = true;
}

void LoadText(SheetConfigComponent& self, const std::vector<Host::AssetRef<Host::Bytes>>& files) {
    std::map<std::string, Host::AssetRef<Host::Bytes>> byName;
    for (const auto& file : files) {
        // Tables are requested by file name below, so a duplicate would leave it unclear which
        // file is meant.
        if (!byName.emplace(file->Name(), file).second) throw Host::KeyTaken("two tables are named " + file->Name());
    }
    self.tables = Tables::Load([&](const std::string& fileName) -> std::optional<std::string> {
        auto file = byName.find(fileName);
        if (file == byName.end()) return std::nullopt;
        return file->second->bytes;
    });
    // Comes after the assignment, so a failed Tables::Load leaves the former tables in use.
    UseConfig(self.tables);
}

void SwitchLanguage(LanguageType language) {
    SheetConfigComponent::CurrentLanguageType = language;
    Host::Typeface::Shared().SetLanguage(L10NHelper::DeviceCodeOf(language));
}

namespace {

// `column` selects the language within the row. Only a missing row gives the fallback; a row with
// an empty cell gives the empty text.
std::string TextIn(const SheetConfigComponent& self, std::string DocL10N::*column, std::string_view key,
                   const std::string& fallback) {
    const DocL10N* row = Host::Need(self.tables)->TbL10N.GetOrDefault(key);
    return row ? row->*column : fallback;
}

}  // namespace

std::string TextL10NCn(const SheetConfigComponent& self, std::string_view key, const std::string& fallback) {
    return TextIn(self, &DocL10N::CN, key, fallback);
}

std::string TextL10NEn(const SheetConfigComponent& self, std::string_view key, const std::string& fallback) {
    return TextIn(self, &DocL10N::EN, key, fallback);
}

}  // namespace SheetConfigComponentSystem

}  // namespace Corvane
