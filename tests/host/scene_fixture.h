/*
 * Sets up the surroundings of a scene test: the constructor puts in a log sink, an asset folder, a
 * screen size and a clock of its own, and the destructor takes sink, clock and folder away again
 * after clearing the scene. Tests write their assets below the folder and afterwards look through
 * the errors collected meanwhile. Positions that went through float arithmetic are compared with a
 * small tolerance.
 */
#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

#include "host/assets/assets.h"
#include "host/base/clock.h"
#include "host/base/log.h"
#include "host/scene/components.h"
#include "host/scene/scene.h"

namespace Host {

// An empty scene, a resources folder of its own and the log as a list.
class SceneTest : public testing::Test {
protected:
    SceneTest() {
        // The sink holds this, so the destructor has to put the old one back before errors is
        // gone.
        old_ = SetLogSink([this](LogLevel level, const std::string& text) {
            if (level == LogLevel::Error) errors.push_back(text);
        });
        // The process id keeps test processes that run side by side out of each other's files.
        folder = std::filesystem::path(testing::TempDir()) / ("scene_" + std::to_string(getpid()));
        std::filesystem::remove_all(folder);
        Write("assets.yaml", "");
        Assets::Open(folder);
        Screen::SetSize(kDesignSize);
        SetClock(&clock);
    }
    ~SceneTest() override {
        Scene::Clear();
        SetLogSink(old_);
        SetClock(nullptr);
        Assets::Open({});
        std::filesystem::remove_all(folder);
    }

    void Write(const std::string& path, const std::string& text) {
        std::filesystem::create_directories((folder / path).parent_path());
        std::ofstream(folder / path) << text;
    }
    void WritePicture(const std::string& path, int width, int height) {
        Write("pictures/" + path + ".svg", "<svg xmlns='x' width=\"" + std::to_string(width) + "\" height=\"" +
                                               std::to_string(height) + "\"></svg>");
    }

    std::filesystem::path folder;
    std::vector<std::string> errors;
    Clock clock;

private:
    LogSink old_;
};

inline void ExpectNear(Vec2 actual, Vec2 expected) {
    EXPECT_NEAR(actual.x, expected.x, 1e-3f);
    EXPECT_NEAR(actual.y, expected.y, 1e-3f);
}
// Compares only what Flat() keeps of the two.
inline void ExpectNear(Vec3 actual, Vec3 expected) {
    ExpectNear(actual.Flat(), expected.Flat());
}

}  // namespace Host
