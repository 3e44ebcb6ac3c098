#pragma once

#include <string>
#include <vector>

#include "host/scene/node.h"

namespace Host {

// All nodes there are.
class Scene {
public:
    static const std::vector<Node>& Roots();
    // Changes whenever a node or component comes, goes, moves within the tree, is switched on or off: who keeps a list
    // of nodes renews it then.
    static unsigned Version();

    // Destroys every root that isn't kept, then makes the template "scenes/<name>" whose children become roots.
    static void Load(const std::string& name);
    static void Clear();  // kept ones too

    // The steps of a frame, called by the frame loop.
    static void RunStarts();
    static void RunFrames();
    static void RunAfterFrames();
    static void FreeDestroyed();
    static void TellFocus(bool focused);
    static void TellPause(bool paused);
    static void TellQuit();
};

}  // namespace Host
