#include "ui/types.h"

namespace Corvane {

void RegisterUiTypes(Types&) {}

void RegisterUiScripts() {}

void ListUiWindows(WindowTable&) {}

void ListUiOverlays(OverlayTable&) {}

}  // namespace Corvane
