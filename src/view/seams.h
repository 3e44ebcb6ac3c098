#pragma once

#include <string_view>

#include "framework/entity/entity.h"
#include "host/base/task.h"
#include "host/scene/node.h"

namespace Corvane {

struct Producer;
struct Vehicle;
struct World;

// What the views ask of the widgets that lie on them.
enum class OverlayCall {
    Refresh,
    HideUI,
    SetFillAmount,
    PlayAvailableTimerRunProgressAnim,
    StartRush,
    AddTime,
    StartEmj,
    StopEmj,
};

// What the views ask of the interface above them. Each answer is neutral until the owner fills it at
// start, so the economy also runs without them.
struct ViewSeams {
    template <class Signature>
    using Ask = std::function<Signature>;

    // Widgets. The node's name says which: "ES_CargoHubSale" is an ESCargoHubSale, a child of the view, bound to that
    // node and shown with its entity.
    Ask<Ref<Entity>(Entity& view, Host::Node node, Entity& shown)> addOverlay = [](auto&&...) { return nullptr; };
    Ask<void(Entity& overlay, OverlayCall)> tellOverlay = [](auto&&...) {};

    // The panel that raises a producer
    Ask<bool(Entity& panel)> isUpgradePanelShown = [](auto&&...) { return false; };
    Ask<void(Entity& panel, Producer&)> showUpgradePanel = [](auto&&...) {};
    Ask<Host::Task<>(Ref<Entity> panel)> hideUpgradePanel = [](auto&&...) { return Host::CompletedTask(); };
};

ViewSeams& SeamsOfViews();

// The widget on the node of that name below `group`; none if the template has none.
Ref<Entity> AddOverlay(Entity& view, Host::Node group, std::string_view name, Entity& shown);

// For a field that holds such a widget.
inline void Tell(const Link<Entity>& overlay, OverlayCall call) {
    if (overlay) SeamsOfViews().tellOverlay(*overlay, call);
}

}  // namespace Corvane
