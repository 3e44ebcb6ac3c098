#include "screens/types.h"

#include "host/assets/script_factory.h"
#include "screens/settings/settings.h"
#include "screens/settings/slide_toggle.h"

namespace Corvane {

void RegisterScreenTypes(Types& types) {
    AddWidgets<ESSwitchLanguageItem>(types);
}

void RegisterScreenScripts() {
    using Host::Field;
    using Slide = SlideToggleController;
    Host::ScriptFactory::Add<Slide>(
        "slide_toggle",
        {Field("handle", &Slide::handleRect), Field("track", &Slide::isOffRect), Field("fill", &Slide::isOnImage),
         Field("text", &Slide::isOnText), Field("speed", &Slide::animationSpeed)},
        true);
}

void ListScreenWindows(WindowTable& windows) {
    windows.Add<UISetting>(UIWindowType::PopUp);
    windows.Add<UISwitchLanguage>(UIWindowType::PopUp);
}

void ListScreenOverlays(OverlayTable&) {}

}  // namespace Corvane
