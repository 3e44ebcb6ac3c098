#pragma once

#include <functional>
#include <nlohmann/json.hpp>
#include <string>

namespace Host {

// A game to run in a window, or without one when a test or a tool drives it.
struct Program {
    std::string name;                       // of the folder that keeps the player's data
    std::string title;                      // of the window
    std::function<void()> start;            // makes the first scene
    std::function<nlohmann::json()> state;  // what `state` answers without a window
    // Only with --dev: more to show, and what `do` does without a window.
    std::function<void()> startTools;
    std::function<void(const std::string& name, const std::string& text)> command;
};

// The whole life of the program; gives its exit code.
int Run(const Program& program, int argc, char** argv);

}  // namespace Host
