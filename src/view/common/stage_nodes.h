#pragma once

#include "shell/node_extension.h"
#include "host/scene/node.h"

namespace Corvane {

// Producers, hubs, stations, their points and the speed roads have nodes in the world's template that show how far they
// are. Their views have these as a base, with what the template lacks left at none:
//
//     struct DispatchView : Entity, StageNodes { ... };
//     view.Bind(templateNode);
//     SetActive(view.lockedTransform, !isUnlock);
struct StageNodes {
    Host::Node templateObjTransform;
    Host::Node lockedTransform;
    Host::Node unlockedTransform;
    Host::Node availableWaitTransform;  // being built
    Host::Node waitManualTransform;     // built, the player has to start it
    Host::Node manualTransform;         // started

    Host::Node wrapCanvas;  // carries the widgets
    Host::Node uiLockedTransform;
    Host::Node uiUnlockedTransform;
    Host::Node uiAvailableTransform;

    void Bind(Host::Node root);  // throws NoneUsed without a root or a canvas
};

// A child or further below, by names. Throws NoneUsed if there is none; for what may be absent there is Node::Find.
Host::Node NeedChild(Host::Node parent, std::string_view path);

}  // namespace Corvane
