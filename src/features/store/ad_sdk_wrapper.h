#pragma once

#include <functional>
#include <string>
#include <vector>

#include "publisher/ads/ads_handler.h"

namespace Corvane {

// The game's way to the publisher layer. The game's short name goes before every name.
namespace ADSdkWrapper {

bool IsRewardADReady();
void ShowRewardAD(const std::string& eventName, std::function<void()> successAction,
                  std::function<void()> failAction = nullptr);
bool IsInterstitialADReady();
void ShowInterstitialAD();
bool IsPlayingAD();  // also while a film of either kind is on its way to the screen

// What becomes of a film. A listener hears of all of them until it is removed:
//
//     FilmListener listener = ADSdkWrapper::OnRewardShownEvent([] { ... });
//     listener.Remove();
struct FilmListener {
    Host::Notice<>* notice = nullptr;
    int id = 0;
    void Remove() const { notice->Remove(id); }
};
struct FilmEvent {
    Host::Notice<> Brasklo::AdsHandler::*notice;
    FilmListener operator()(std::function<void()> action) const;
};
inline constexpr FilmEvent OnRewardShownEvent{&Brasklo::AdsHandler::OnRVShownEvent};
inline constexpr FilmEvent OnRewardCloseEvent{&Brasklo::AdsHandler::OnRVCloseEvent};
inline constexpr FilmEvent OnRewardLoadFailEvent{&Brasklo::AdsHandler::OnRVLoadFailedEvent};
inline constexpr FilmEvent OnRewardFailedToShowEvent{&Brasklo::AdsHandler::OnRVFailedToShowEvent};
inline constexpr FilmEvent OnInterstitialShownEvent{&Brasklo::AdsHandler::OnInterShownEvent};
inline constexpr FilmEvent OnInterstitialCloseEvent{&Brasklo::AdsHandler::OnInterCloseEvent};
inline constexpr FilmEvent OnInterstitialLoadFailEvent{&Brasklo::AdsHandler::OnInterLoadFailEvent};
inline constexpr FilmEvent OnInterstitialFailedToShowEvent{&Brasklo::AdsHandler::OnInterFailedToShowEvent};

void TrackCustomEvent(const std::string& eventName, const std::vector<int>& arguments = {});
void LevelTotalEvent();

}  // namespace ADSdkWrapper

}  // namespace Corvane
