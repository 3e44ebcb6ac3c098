#pragma once

#include <functional>
#include <string>

#include "host/base/task.h"

// Covers the game while it starts.
namespace Corvane::LoadingScreen {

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

}  // namespace Corvane::LoadingScreen
