#pragma once

#include <functional>
#include <string>

#include "ui/framework/widget.h"

namespace Corvane {

// Covers the game while it starts, and says so when it can't.
struct UILoading : Widget {
    bool isShow = false;

    GroupElement EG_LoadingRectTransform{this, "EG_Loading"};
    ImageElement E_ProgressImage{this, "EG_Loading/E_Progress"};
    GroupElement cart{this, "EG_Loading/Cart"};
    ImageElement E_WhiteLightImage{this, "E_WhiteLight"};
    GroupElement EG_FailureRectTransform{this, "EG_Failure"};
    LabelElement reason{this, "EG_Failure/E_Reason"};
    ButtonElement retry{this, "EG_Failure/E_RetryBtn"};
    ButtonElement startAnew{this, "EG_Failure/E_StartAnewBtn"};

    void ShowWindow(const Ref<Entity>& shown) override;
    void HideWindow() override;
};

namespace UILoadingSystem {

Host::Task<> DoFadeWindow(Ref<UILoading> self);  // into white, with a full bar

}  // namespace UILoadingSystem

// What the start does with it.
namespace LoadingScreen {

void Show();
void Hide();
bool IsShown();

// How much is done, from 0 to 1. Ends when the player sees it.
Host::Task<> Reach(float part);

struct Failure {
    std::string reason;
    std::function<void()> retry;
    std::function<void()> startAnew;  // none: not offered
};
void Show(const Failure& failure);

}  // namespace LoadingScreen

}  // namespace Corvane
