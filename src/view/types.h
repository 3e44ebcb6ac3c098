#pragma once

#include "framework/systems/types.h"

namespace Corvane {

void RegisterViewTypes(Types& types);

// The scripts that templates can name.
void RegisterViewScripts();

// Fills what the model asks of the views.
void AnswerModel();

}  // namespace Corvane
