/*
 * Runs the checks of the tables one after another on a shared Check, which ties the tables to the
 * Problems that the caller passed in. The asset keys are loaded once beforehand and lent to the
 * two checks that take them.
 */
#include "config/check/checker.h"

#include <optional>

#include "config/check/check.h"
#include "host/assets/yaml.h"

namespace Corvane {

namespace {

// Empty optional when there is no assets.yaml, which callers can tell from a file that lists no
// assets.
std::optional<std::set<std::string>> AssetKeys(const std::filesystem::path& content) {
    const std::filesystem::path file = content / "assets.yaml";
    if (!std::filesystem::exists(file)) return {};
    std::set<std::string> keys;
    for (const auto& [key, path] : Host::Yaml::Load(file, "assets.yaml").entries) keys.insert(key);
    return keys;
}

}  // namespace

void CheckTables(const Tables& tables, const std::filesystem::path& content, Problems& problems) {
    const Check check{tables, problems};
    const std::optional<std::set<std::string>> assetKeys = AssetKeys(content);
    // Points into assetKeys, which therefore has to live until the last check; null stands for a
    // missing file.
    const std::set<std::string>* assets = assetKeys ? &*assetKeys : nullptr;
    CheckFields(check, assets);
    CheckTexts(check);
    CheckPresentation(check);
    CheckShownNumbers(check);
    CheckWorlds(check);
    CheckStations(check);
    CheckSeason(check);
    CheckResearch(check);
    CheckEquipment(check);
    CheckOffers(check);
    CheckFlyingObjects(check);
    CheckOceanTrade(check, assets);
}

}  // namespace Corvane
