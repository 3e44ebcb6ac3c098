#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "framework/entity/root.h"
#include "framework/systems/code_loader.h"
#include "framework/time/time_scale_component.h"
#include "host/base/clock.h"
#include "host/base/log.h"

namespace Corvane {

// 2024-05-01 12:00:00 UTC, and it stands still until a test moves it.
struct FakeClock : Host::Clock {
    std::int64_t milliseconds = 1'714'564'800'000;
    std::int64_t utcOffset = 0;
    std::uint32_t seed = 1;

    std::int64_t UtcTicks() const override { return milliseconds * 10'000; }
    std::int64_t UtcOffsetMilliseconds() const override { return utcOffset; }
    std::uint32_t NewRandomSeed() const override { return seed; }
};

// The framework running on a fake clock, with the types and handlers that the test lists. Errors that the test does
// not take with `TakeErrors` fail it.
//
//     RunningGame game({.listTypes = [](Types& types) { types.Add<Producer>(); }});
//     auto producer = game.Scene()->AddChild<Producer>(7);
//     game.Advance(1000);
class RunningGame {
public:
    explicit RunningGame(const GameParts& parts = {}) {
        Host::SetClock(&clock);
        sink_ = Host::SetLogSink([this](Host::LogLevel level, const std::string& text) {
            if (level == Host::LogLevel::Error) errors_.push_back(text);
        });
        start = StartGame(parts);
    }
    ~RunningGame() {
        start = {};
        Game::Close();
        EXPECT_EQ(errors_, std::vector<std::string>());
        Host::SetLogSink(sink_);
        Host::SetClock(nullptr);
    }
    RunningGame(const RunningGame&) = delete;
    RunningGame& operator=(const RunningGame&) = delete;

    Ref<EntityScene> Scene() const { return Root::Instance().Scene(); }

    // One frame, as the host runs it.
    void Frame(int milliseconds = 16) {
        clock.milliseconds += milliseconds;
        clock.frameDelta = clock.unscaledFrameDelta = static_cast<float>(milliseconds) / 1000;
        if (TimeScaleComponentSystem::IsGamePaused()) return;
        Game::Update();
        Game::LateUpdate();
    }
    // In frames of at most 50 ms.
    void Advance(int milliseconds) {
        for (; milliseconds > 0; milliseconds -= 50) Frame(std::min(milliseconds, 50));
    }

    std::vector<std::string> TakeErrors() { return std::exchange(errors_, {}); }

    FakeClock clock;
    Host::Task<> start;

private:
    std::vector<std::string> errors_;
    Host::LogSink sink_;
};

}  // namespace Corvane
