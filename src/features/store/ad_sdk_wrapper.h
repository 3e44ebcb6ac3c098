#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Corvane {

// The game's way to the publisher layer. The game's short name goes before every name.
namespace ADSdkWrapper {

void ShowRewardAD(const std::string& eventName, std::function<void()> successAction,
                  std::function<void()> failAction = nullptr);
bool IsInterstitialADReady();
void ShowInterstitialAD();

void TrackCustomEvent(const std::string& eventName, const std::vector<int>& arguments = {});
void LevelTotalEvent();

void ShowRate();  // the shop that the game came from asks for stars

}  // namespace ADSdkWrapper

}  // namespace Corvane
