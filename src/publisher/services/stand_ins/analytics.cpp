#include "publisher/services/stand_ins/analytics.h"

#include <filesystem>
#include <fstream>
#include <iterator>

#include "host/storage/file_store.h"

namespace Brasklo {

namespace {

// The first list is a copy, so the caller's stays as it was. A name found in both lists stays
// twice; nothing is merged.
Parameters Joined(Parameters first, const Parameters& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

Parameters TextOf(const AdRevenue& revenue) {
    return {{"mediation", revenue.mediation},
            {"network", revenue.network},
            {"revenue", revenue.revenue},
            {"currency", revenue.currency}};
}

}  // namespace

void GameAnalyticsStandIn::NewDesignEvent(const std::string& name, std::optional<float> value) {
    Parameters event{{"name", name}};
    // Without a value the parameter is left out, so that none can be told from 0.
    if (value) event.emplace_back("value", *value);
    service_.Note("Design", event);
}

void GameAnalyticsStandIn::NewProgressionEvent(const Progression& event) {
    // Indexed by the status, which starts at 1; the empty text only fills place 0.
    static constexpr const char* names[] = {"", "Start", "Complete", "Fail"};
    service_.Note("Progression", Joined({{"status", names[static_cast<int>(event.status)]},
                                         {"progression01", event.progression01},
                                         {"progression02", event.progression02},
                                         {"progression03", event.progression03}},
                                        event.customFields));
}

void GameAnalyticsStandIn::NewBusinessEvent(const Business& event) {
    service_.Note("Business", {{"currency", event.currency},
                               {"amount", event.amount},
                               {"itemType", event.itemType},
                               {"itemId", event.itemId},
                               {"cartType", event.cartType}});
}

Host::Task<std::string> FirebaseStandIn::GetMessagingToken() {
    co_await service_.Ask("GetMessagingToken");
    co_return "stand-in";
}

// The maker's server is a folder beside the player's data, with a text for each key.
Host::Task<> FirebaseStandIn::ActivateConfig() {
    co_await service_.Ask("ActivateConfig");
    // Cleared after the wait, so the former values answer until then. A key whose file has gone
    // falls back to its default.
    active_.clear();
    // With an error code, a missing folder gives an empty walk instead of an exception.
    std::error_code missing;
    for (const auto& file : std::filesystem::directory_iterator(Host::FileStore::Folder() / "remote_config", missing)) {
        std::ifstream text(file.path());
        // The key is the file's name without its last extension: "ad_pause.txt" sets "ad_pause".
        // The whole file is the value, a line break at its end included.
        active_[file.path().stem()].assign(std::istreambuf_iterator(text), {});
    }
}

Firebase::ConfigValue FirebaseStandIn::GetConfigValue(const std::string& key) const {
    // The order decides: with "30" as default and "10" in the folder, the answer is "10" from
    // RemoteValue. A key found in neither gives an empty text from StaticValue.
    for (auto [texts, source] :
         {std::pair(&active_, ConfigSource::RemoteValue), {&defaults_, ConfigSource::DefaultValue}}) {
        if (auto found = texts->find(key); found != texts->end()) return {found->second, source};
    }
    return {};
}

void FacebookStandIn::Init(const std::string&, const std::string&, std::function<void()> completed,
                           std::function<void(bool)>) {
    service_.Ask("Init", {}, [=, this](bool succeeded) {
        // Set before completed runs, which is called after a failure too; the caller learns the
        // outcome from IsInitialized.
        isInitialized_ = succeeded;
        completed();
    });
}

void AppsFlyerStandIn::LogAdRevenue(const AdRevenue& revenue, const Parameters& parameters) {
    service_.Note("AdRevenue", Joined(TextOf(revenue), parameters));
}

void SingularStandIn::LogAdRevenue(const AdRevenue& revenue, const AdInfo& info) {
    // Of the info only the unit is added; its own revenue and network are left out.
    service_.Note("AdRevenue", Joined(TextOf(revenue), {{"unit", info.adUnitIdentifier}}));
}

void SingularStandIn::InAppPurchase(const PaidGoods& goods, const Parameters& attributes, bool isRestored) {
    service_.Note("InAppPurchase", Joined({{"product", goods.productId},
                                           {"price", goods.localizedPrice},
                                           {"restored", isRestored ? "true" : "false"}},
                                          attributes));
}

void TikTokStandIn::InitializeSdk(const Settings&, std::function<void(const std::string&)> answer) {
    // The interface reports success as an empty text, so a failure must never be empty.
    service_.Ask("InitializeSdk", {}, [=](bool succeeded) { answer(succeeded ? "" : "1_no answer"); });
}

}  // namespace Brasklo
