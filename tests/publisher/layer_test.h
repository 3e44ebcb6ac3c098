/*
 * Gives each test a world of its own: a temporary folder, a clock that stands still until it is
 * moved, and a log sink that collects errors. Tests set up settings with Use, let time pass with
 * Advance, and read with Told what the services wrote into their log.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <map>
#include <string>
#include <vector>

#include "host/assets/assets.h"
#include "host/base/clock.h"
#include "host/base/device.h"
#include "host/base/log.h"
#include "host/scene/application.h"
#include "host/scene/scene.h"
#include "host/storage/file_store.h"
#include "host/storage/preferences.h"
#include "publisher/services/stand_ins/stand_in.h"
#include "publisher/settings/settings.h"

namespace Brasklo {

using testing::ElementsAre;
using testing::IsEmpty;
using Mood = StandIn::Mood;

// The layer on a clock that a test moves, with the player's preferences, settings of its own, and all that it tells
// the services outside as lines.
class LayerTest : public testing::Test {
protected:
    struct TestClock : Host::Clock {
        // Ticks are 100 nanoseconds long, so a second has 10 million, counted from 1970.
        std::int64_t ticks = 17'145'648'000'000'000;  // 2024-05-01 12:00 UTC
        std::int64_t UtcTicks() const override { return ticks; }
        // The same seed every time, so that random draws can be repeated.
        std::uint32_t NewRandomSeed() const override { return 1; }
    };

    LayerTest() {
        std::string name = testing::TempDir() + "player_XXXXXX";
        // mkdtemp replaces the X's in the buffer itself and creates the folder, which is why it
        // needs a string it may write to.
        folder_ = mkdtemp(name.data());
        Host::FileStore::SetFolder(folder_);
        Host::Preferences::Open();
        Host::SetClock(&clock);
        Host::PretendDeviceUniqueId("");
        Host::Assets::Open(folder_);
        sink_ = Host::SetLogSink([this](Host::LogLevel level, const std::string& text) {
            if (level == Host::LogLevel::Error) errors.push_back(text);
        });
        Use({});
    }
    ~LayerTest() override {
        // The program ends first, while its clock, log sink and folder still exist. The clock and
        // the sink's target are members of this object, so the host must let go of both before
        // they are destroyed.
        Host::Application::Reset();
        StandIn::ForgetMoods();
        Host::PretendPlatform("");
        Host::PretendDeviceUniqueId(std::nullopt);
        Host::Assets::Open({});
        Host::SetLogSink(sink_);
        Host::SetClock(nullptr);
        std::filesystem::remove_all(folder_);
    }

    void Use(SDKBundleSettings settings) {
        settings.EnsureAdBehaviorScoreDefaults();
        auto file = std::make_shared<SettingsFile>();
        file->path = "SDKBundle/Settings";
        file->settings = settings;
        // The previous settings sit under the same path and have to go before the new ones are
        // kept.
        Host::Assets::Unload(file->path);
        Host::Assets::Keep(file);
    }
    // The program ends and starts again; the preferences stay.
    void Restart() { Host::Application::Reset(); }

    void Advance(double seconds) {
        // Steps of 0.1 seconds move the clock and the program together. The small limit absorbs
        // rounding, so 0.2 gives two steps and not three; a part of a step counts as a whole one.
        for (; seconds > 1e-6; seconds -= 0.1) {
            clock.ticks += 1'000'000;
            Host::Application::Step(0.1f);
        }
    }
    // Moves the clock alone, without a step of the program, so what runs by steps waits for the
    // next Advance.
    void AdvanceDays(int days) { clock.ticks += days * std::int64_t{864'000'000'000}; }

    // What a service was told since the last question, without its name.
    std::vector<std::string> Told(const std::string& service) {
        // Reads the whole log again and skips what this service has already had: after a match in
        // row 3, counted from 0, the next call begins at row 4. The space after the name keeps out
        // services whose names merely start alike.
        std::vector<std::string> told;
        std::ifstream log(folder_ / "services.log");
        std::string line;
        for (int i = 0; std::getline(log, line); ++i) {
            if (!line.starts_with(service + " ") || i < seen_[service]) continue;
            told.push_back(line.substr(service.size() + 1));
            seen_[service] = i + 1;
        }
        return told;
    }

    const std::filesystem::path& Folder() const { return folder_; }

    std::vector<std::string> errors;
    TestClock clock;

private:
    std::filesystem::path folder_;
    std::map<std::string, int> seen_;  // lines
    Host::LogSink sink_;
};

}  // namespace Brasklo
