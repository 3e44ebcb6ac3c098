#pragma once

#include <string>

namespace Corvane::SaveWarning {

// Tells the player for a few seconds that the game could not be saved, and why.
void Show(const std::string& reason);

}  // namespace Corvane::SaveWarning
