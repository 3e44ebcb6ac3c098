/*
 * Plays the part of an advertisement mediator with the program's own films. Load puts a unit into
 * loaded_, Show takes it out and hands over to Play, and the listeners of On(format) hear of each
 * step. isShowing_ keeps a second film from starting over the first. Banners go another way: one
 * node is built hidden, then switched on and off.
 */
#include "publisher/services/stand_ins/ad_mediation.h"

#include "host/assets/template.h"
#include "host/base/device.h"
#include "host/ui/widgets.h"
#include "publisher/services/stand_ins/film.h"

namespace Brasklo {

namespace {

// Both tables are indexed by the number of the AdFormat, so they must keep its order, and a new
// format needs an entry in each.
constexpr const char* kNames[] = {"INTER", "REWARDED", "BANNER"};
constexpr double kRevenues[] = {0.004, 0.012, 0.0005};

// Takes what follows the last dash: "en-US" gives "US" and "zh-Hans-CN" gives "CN", while "en"
// gives none.
std::optional<std::string> CountryOf(const std::string& deviceLanguage) {
    std::size_t dash = deviceLanguage.rfind('-');
    return dash == std::string::npos ? std::nullopt : std::optional(deviceLanguage.substr(dash + 1));
}

}  // namespace

void AdMediationStandIn::SetHasUserConsent(bool hasConsent) {
    service_.Note("SetHasUserConsent", {{"value", hasConsent ? "true" : "false"}});
}

void AdMediationStandIn::SetDoNotSell(bool doNotSell) {
    service_.Note("SetDoNotSell", {{"value", doNotSell ? "true" : "false"}});
}

void AdMediationStandIn::InitializeSdk() {
    service_.Ask("InitializeSdk", {}, [this](bool succeeded) {
        if (!succeeded) return;
        // Set before the listeners are told, so that they can already ask for CountryCode.
        country_ = CountryOf(Host::DeviceLanguage());
        initialized.Tell();
    });
}

AdInfo AdMediationStandIn::InfoOf(AdFormat format, const std::string& unitId) const {
    int index = static_cast<int>(format);
    return {.revenue = kRevenues[index],
            .networkName = "Own films",
            .adUnitIdentifier = unitId,
            .adFormat = kNames[index],
            .revenuePrecision = "estimated"};
}

void AdMediationStandIn::Load(AdFormat format, const std::string& unitId) {
    service_.Ask("Load", {{"unit", unitId}}, [=, this](bool succeeded) {
        if (!succeeded) return On(format).loadFailed.Tell(unitId, {204, "no film to be had"});
        // Entered before the news goes out, so that a listener may call Show at once.
        loaded_.insert(unitId);
        On(format).loaded.Tell(unitId, InfoOf(format, unitId));
    });
}

bool AdMediationStandIn::IsReady(AdFormat, const std::string& unitId) const {
    // While a film is showing, no unit is ready, loaded or not.
    return loaded_.contains(unitId) && !isShowing_;
}

void AdMediationStandIn::Show(AdFormat format, const std::string& unitId) {
    // Must be read first, since the next two lines change what IsReady looks at. The flag goes up
    // before the answer comes, so a second Show meanwhile finds nothing ready. A call uses up the
    // load even if it fails.
    bool isReady = IsReady(format, unitId);
    if (isReady) isShowing_ = true;
    loaded_.erase(unitId);
    service_.Ask("Show", {{"unit", unitId}}, [=, this](bool succeeded) {
        if (isReady && succeeded) return Play(format, unitId);
        // Only the call that raised the flag lowers it; a refused one would otherwise free the way
        // while another film runs.
        if (isReady) isShowing_ = false;
        On(format).displayFailed.Tell(unitId, {-23, "not ready"});
    });
}

void AdMediationStandIn::Play(AdFormat format, const std::string& unitId) {
    AdInfo info = InfoOf(format, unitId);
    PlayFilm([=, this](bool wasWatched) {
        // Lowered before the listeners hear of the end, so that one of them can show the next
        // film. A reward comes before hidden, and a film closed early brings hidden alone.
        isShowing_ = false;
        if (wasWatched && format == AdFormat::Rewarded) On(format).receivedReward.Tell(unitId, info);
        On(format).hidden.Tell(unitId, info);
    });
    On(format).displayed.Tell(unitId, info);
    On(format).revenuePaid.Tell(unitId, info);
}

void AdMediationStandIn::CreateBanner(const std::string& unitId) {
    banner_ = Host::Instantiate("publisher/banner");
    banner_.KeepAcrossScenes();
    banner_.SetActive(false);
    banner_.FindDeep("E_Banner").Get<Host::Button>()->AddListener([=, this] {
        On(AdFormat::Banner).clicked.Tell(unitId, InfoOf(AdFormat::Banner, unitId));
    });
    Load(AdFormat::Banner, unitId);
}

void AdMediationStandIn::ShowBanner(const std::string& unitId) {
    service_.Note("ShowBanner", {{"unit", unitId}});
    // Revenue is paid only when the banner turns from hidden to visible: show, show, hide, show
    // pays 0.0005 twice.
    if (!banner_ || banner_.IsActiveSelf()) return;
    banner_.SetActive(true);
    On(AdFormat::Banner).revenuePaid.Tell(unitId, InfoOf(AdFormat::Banner, unitId));
}

void AdMediationStandIn::HideBanner(const std::string& unitId) {
    service_.Note("HideBanner", {{"unit", unitId}});
    if (banner_) banner_.SetActive(false);
}

void AdMediationStandIn::DestroyBanner(const std::string& unitId) {
    service_.Note("DestroyBanner", {{"unit", unitId}});
    if (banner_) banner_.Destroy();
}

void AdMediationStandIn::SetBannerBackgroundColor(const std::string&, Host::Color color) {
    if (banner_) banner_.FindDeep("E_Banner").Get<Host::Image>()->color = color;
}

// Phones are about so many units wide, whatever their pixels.
float AdMediationStandIn::ScreenDensity() const {
    // A screen 1200 pixels wide has a density of 3, which makes BannerLayout 400 units wide and 50
    // high.
    return Host::Screen::Size().x / 400;
}
float AdMediationStandIn::AdaptiveBannerHeight(float) const {
    return 50;
}
Host::Rect AdMediationStandIn::BannerLayout(const std::string&) const {
    if (!banner_) return {};
    return {0, 0, Host::Screen::Size().x / ScreenDensity(), AdaptiveBannerHeight(0)};
}

void AdMediationStandIn::TrackEvent(const std::string& name, const Parameters& data) {
    Parameters all{{"name", name}};
    all.insert(all.end(), data.begin(), data.end());
    service_.Note("TrackEvent", all);
}

}  // namespace Brasklo
