/*
 * Passes the game's film calls on to Brasklo's ad manager and keeps no state of its own. Reward
 * films and custom events get a prefixed name, interstitials go without one. The fate of a film
 * comes back through the notices of AdsHandler, which listeners join through a FilmEvent.
 */
#include "features/store/ad_sdk_wrapper.h"

#include "publisher/ads/ad_manager.h"
#include "publisher/sdk_bundle.h"
#include "shell/global.h"

namespace Corvane {

namespace {

// With a short name of "ab", "shop" becomes "ab_shop".
std::string FullName(const std::string& eventName) {
    return Global::Instance->GameShortenedName() + "_" + eventName;
}

}  // namespace

bool ADSdkWrapper::IsRewardADReady() {
    return Brasklo::AdManager::Instance().IsRewardADReady();
}

void ADSdkWrapper::ShowRewardAD(const std::string& eventName, std::function<void()> successAction,
                                std::function<void()> failAction) {
    Brasklo::AdManager::Instance().ShowRewardAD(FullName(eventName), std::move(successAction), std::move(failAction));
}

bool ADSdkWrapper::IsInterstitialADReady() {
    return Brasklo::AdManager::Instance().IsInterstitialADReady();
}

void ADSdkWrapper::ShowInterstitialAD() {
    Brasklo::AdManager::Instance().ShowInterstitialAD();
}

bool ADSdkWrapper::IsPlayingAD() {
    return Brasklo::AdManager::Instance().IsPlayingAD();
}

// The member pointer picks this event's notice from the one handler at the time of the call.
// Letting go of the returned listener doesn't unsubscribe: only Remove with its id does.
ADSdkWrapper::FilmListener ADSdkWrapper::FilmEvent::operator()(std::function<void()> action) const {
    Host::Notice<>& told = Brasklo::AdsHandler::Instance().*notice;
    return {&told, told.Add(std::move(action))};
}

void ADSdkWrapper::TrackCustomEvent(const std::string& eventName, const std::vector<int>& arguments) {
    Brasklo::SDKBundle::TrackCustomEvent(FullName(eventName), {arguments.begin(), arguments.end()});
}

void ADSdkWrapper::LevelTotalEvent() {
    Brasklo::SDKBundle::LevelTotalEvent();
}

}  // namespace Corvane
