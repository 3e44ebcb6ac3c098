#pragma once

#include <string>

#include "host/scene/node.h"

namespace Corvane {

// The fixed parts of the scene "Game", named in its template.
class Global : public Host::Script {
public:
    static inline Host::Part<Global> Instance;

    std::string gameShortenedName;  // before the names of advertisements and notices
    // The layers of the windows, from the back to the front.
    Host::Node uiUnderRoot, uiNormalRoot, uiFixedRoot, uiPopupRoot, uiOtherRoot;

    void OnCreated() override { Instance = Host::Part<Global>(*this); }
};

}  // namespace Corvane
