#pragma once

#include <string>

#include "config/rows/app.h"
#include "host/scene/visuals.h"

namespace Corvane {

// The fixed parts of the scene "Game", named in its template.
class Global : public Host::Script {
public:
    static inline Host::Part<Global> Instance;

    std::string gameShortenedName;  // before the names of advertisements and notices
    Host::Part<Host::Camera> mainCam, uiCam;
    // The layers of the windows, from the back to the front.
    Host::Node uiUnderRoot, uiNormalRoot, uiFixedRoot, uiPopupRoot, uiOtherRoot;

    void OnCreated() override { Instance = Host::Part<Global>(*this); }
};

}  // namespace Corvane
