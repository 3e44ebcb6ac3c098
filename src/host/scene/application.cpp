/*
 * Runs the frame loop and keeps its state in one Loop that all functions share. Step sets the
 * clock first, because input, scripts and tweens read their frame time from it, and then runs them
 * in a fixed order. Losing focus or being paused makes Step return at once and marks the next
 * frame as a first one.
 */
#include "host/scene/application.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "host/base/clock.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/scene/triggers.h"
#include "host/scene/tween.h"

namespace Host {

namespace {

constexpr float kLongestFrame = 0.1f;
constexpr float kUsualFrame = 1.0f / 60;

struct Loop {
    float timeScale = 1;
    int targetFrameRate = 60;
    double seconds = 0;
    bool isFocused = true, isPaused = false, hasQuit = false;
    bool isFirstFrame = true;  // since the loop stood still
    std::vector<std::function<void()>> jobs;
};

Loop loop;

}  // namespace

void Application::Step(float seconds) {
    if (!IsRunning() || loop.hasQuit) return;
    // A stall of 3 seconds counts as 0.1, or as 1/60 in the first frame after standing still.
    // Negative time counts as 0.
    float delta = std::clamp(seconds, 0.0f, std::exchange(loop.isFirstFrame, false) ? kUsualFrame : kLongestFrame);
    loop.seconds += delta;
    GetClock().unscaledFrameDelta = delta;
    GetClock().frameDelta = delta * loop.timeScale;

    Scene::FreeDestroyed();
    // The list is taken out first, so a job that asks for the next frame waits for it instead of
    // running in this one.
    for (const auto& job : std::exchange(loop.jobs, {})) Guarded("job", job);
    Input::Step();
    Scene::RunStarts();
    Scene::RunFrames();
    Tween::Step();
    StepTriggers();
    Scene::RunAfterFrames();
}

void Application::SetTimeScale(float scale) {
    loop.timeScale = scale;
}

void Application::SetTargetFrameRate(int framesPerSecond) {
    loop.targetFrameRate = std::max(1, framesPerSecond);
}

float Application::ShortestFrame(bool waitsForScreen) {
    constexpr float fasterScreen = 1.25f;
    // For a target of 60 this is 1/60 of a second, or 1/75 when waiting for the screen.
    return 1 / (loop.targetFrameRate * (waitsForScreen ? fasterScreen : 1));
}

double Application::Seconds() {
    return loop.seconds;
}

void Application::RunNextFrame(std::function<void()> job) {
    loop.jobs.push_back(std::move(job));
}

Task<> Application::NextFrame() {
    TaskSource<> begin;
    RunNextFrame([begin] { begin.Complete(); });
    return begin.Wait();
}

void Application::SetFocus(bool focused) {
    if (std::exchange(loop.isFocused, focused) == focused) return;
    loop.isFirstFrame = true;
    // Comes before TellFocus, so presses and drags have ended when the scripts hear of the lost
    // focus.
    if (!focused) Input::LiftAll();
    Scene::TellFocus(focused);
}

void Application::SetPaused(bool paused) {
    if (std::exchange(loop.isPaused, paused) == paused) return;
    loop.isFirstFrame = true;
    Scene::TellPause(paused);
}

bool Application::IsRunning() {
    return loop.isFocused && !loop.isPaused;
}

void Application::Quit() {
    if (!std::exchange(loop.hasQuit, true)) Scene::TellQuit();
}

bool Application::HasQuit() {
    return loop.hasQuit;
}

void Application::Reset() {
    Scene::Clear();
    loop = {};
}

}  // namespace Host
