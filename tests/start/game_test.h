/*
 * Runs the complete game inside a test: the constructor sets up folder, content, screen, clock and
 * log sink, Start launches the game and Advance moves it in fixed steps. End and Start may follow
 * one another within a test, and as the folder stays, the second start meets what the first one
 * saved. The destructor quits the game and fails the test if an error was logged and not taken.
 * Clock and log sink point into the fixture, so both are taken back before it is gone.
 */
#pragma once

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>
#include <string>
#include <utility>
#include <vector>

#include "start/parts.h"
#include "start/save.h"
#include "features/guide/guide.h"
#include "folders.h"
#include "framework/entity/root.h"
#include "host/assets/assets.h"
#include "host/base/clock.h"
#include "host/base/log.h"
#include "host/scene/application.h"
#include "host/scene/scene.h"
#include "host/scene/visuals.h"
#include "host/storage/file_store.h"
#include "host/ui/canvas.h"
#include "host/ui/widgets.h"

namespace Corvane {

// The whole game with its own content, on a clock that a test moves and with a player's folder of its own.
class GameTest : public testing::Test {
protected:
    struct TestClock : Host::Clock {
        std::int64_t milliseconds = 1'714'564'800'000;  // 2024-05-01 12:00 UTC, and there
        // A tick is 100 ns, so a millisecond has 10,000 of them.
        std::int64_t UtcTicks() const override { return milliseconds * 10'000; }
        std::int64_t UtcOffsetMilliseconds() const override { return 0; }
        std::uint32_t NewRandomSeed() const override { return 1; }
    };

    GameTest() {
        // mkdtemp replaces the six X in place, so it needs a string that it may write to.
        std::string name = testing::TempDir() + "player_XXXXXX";
        folder = mkdtemp(name.data());
        Host::FileStore::SetFolder(folder);
        Host::Assets::Open(InBuild("content"));
        Host::Screen::SetSize(Host::kDesignSize);
        Host::SetClock(&clock);
        sink_ = Host::SetLogSink([this](Host::LogLevel level, const std::string& text) {
            if (level == Host::LogLevel::Error) errors_.push_back(text);
        });
    }
    ~GameTest() override {
        // Comes first, so that errors logged while quitting are counted too.
        End();
        EXPECT_EQ(errors_, std::vector<std::string>());
        Host::SetLogSink(sink_);
        Host::SetClock(nullptr);
        // A test may have taken rights away from the folder, and remove_all needs them.
        std::filesystem::permissions(folder, std::filesystem::perms::owner_all, std::filesystem::perm_options::add);
        std::filesystem::remove_all(folder);
    }

    void Start() {
        Launch();
        Advance(200);
    }
    // What the game holds back from a new player comes from now on.
    static void SkipGuide() { GuideComponentSystem::FinishAllGuide(Get<GuideComponent>()); }
    void End() {
        Host::Application::Quit();
        Host::Application::Reset();
    }
    void Advance(int milliseconds) {
        // Goes in whole steps and rounds up: 50 ms make three steps, 60 ms. The clock moves before
        // the step and by the same 20 ms that the step is given as 0.02 s; the two must stay
        // equal.
        for (; milliseconds > 0; milliseconds -= 20) {
            clock.milliseconds += 20;
            Host::Application::Step(0.02f);
        }
    }

    static EntityScene& Scene() { return *Root::Instance().Scene(); }
    template <class T>
    static T& Get() {
        return *Scene().GetComponent<T>();
    }
    // None while it is hidden.
    static Host::Node Shown(const std::string& name) {
        Host::Node node = Host::Node::FindRoot("/UI").FindDeep(name);
        return node && node.IsActive() ? node : Host::Node();
    }
    // Calls the button itself and not the touch input, so it doesn't tell whether something lies
    // over it.
    static void Click(const std::string& button) { Host::Need(Shown(button)).Get<Host::Button>()->Click(); }

    void WatchFilm(const std::string& button) {
        Advance(2'000);  // until there is one
        Click(button);
        Advance(6'000);
    }

    // Leaves the list empty, so errors that a test expects don't fail it in the destructor.
    std::vector<std::string> TakeErrors() { return std::exchange(errors_, {}); }

    std::filesystem::path folder;
    TestClock clock;

private:
    std::vector<std::string> errors_;
    Host::LogSink sink_;
};

}  // namespace Corvane
