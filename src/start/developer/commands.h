#pragma once

#include <span>
#include <string>

#include "framework/entity/scene.h"

namespace Corvane {

// Shortcuts into a running game.
struct DeveloperCommand {
    const char* name;
    const char* description;
    void (*run)(EntityScene& scene, const std::string& text);
};
std::span<const DeveloperCommand> DeveloperCommands();
void RunDeveloperCommand(const std::string& name, const std::string& text);

// An amount as players see it: "12K".
double ReadAmount(const std::string& text);

}  // namespace Corvane
