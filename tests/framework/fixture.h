#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <memory>
#include <string>
#include <vector>

#include "framework/core/log.h"
#include "framework/entity/root.h"
#include "framework/systems/code_loader.h"
#include "framework/time/time_scale_component.h"
#include "host/base/clock.h"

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

struct RecordedLog : ILogOutput {
    std::vector<std::string> warnings;
    std::vector<std::string> errors;

    void Info(std::string_view) override {}
    void Warning(std::string_view message) override { warnings.emplace_back(message); }
    void Error(std::string_view message) override { errors.emplace_back(message); }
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
        LogPrinter::Setup(log_);
        start = StartGame(parts);
    }
    ~RunningGame() {
        start = {};
        Game::Close();
        EXPECT_EQ(log_->errors, std::vector<std::string>());
        LogPrinter::Setup(nullptr);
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

    std::vector<std::string> TakeErrors() { return std::exchange(log_->errors, {}); }

    FakeClock clock;
    Host::Task<> start;

private:
    std::shared_ptr<RecordedLog> log_ = std::make_shared<RecordedLog>();
};

}  // namespace Corvane
