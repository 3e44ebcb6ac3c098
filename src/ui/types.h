#pragma once

#include "framework/systems/types.h"
#include "ui/framework/overlay.h"
#include "ui/framework/window.h"

namespace Corvane {

// The widgets that others are made of. Windows and overlays come with their tables.
void RegisterUiTypes(Types& types);

// The scripts that templates can name.
void RegisterUiScripts();

void ListUiWindows(WindowTable& windows);
void ListUiOverlays(OverlayTable& overlays);

void AnswerUpgradePanel();  // from now on the views can show and hide the panel over a workshop

}  // namespace Corvane
