#pragma once

#include "ui/framework/overlay.h"
#include "ui/kit/build_info.h"
#include "ui/kit/unlock_panel.h"

namespace Corvane {

struct CargoHub;
struct Dispatch;

// On cargo hubs and dispatch stations that are still locked, and until the player has started them. Both are alike but
// for a few words in their tables.
template <class Station>
struct StationUnlockInfo : UnlockPanel {
    Link<Station> data;
};
struct ESCargoHubUnlockInfo : StationUnlockInfo<CargoHub> {};
struct ESDispatchUnlockInfo : StationUnlockInfo<Dispatch> {};

template <class Station>
struct StationManualAvailableInfo : BuildInfo {
    Link<Station> data;
};
struct ESCargoHubManualAvailableInfo : StationManualAvailableInfo<CargoHub> {};
struct ESDispatchManualAvailableInfo : StationManualAvailableInfo<Dispatch> {};

void ListStationOverlays(OverlayTable& overlays);

}  // namespace Corvane
