#pragma once

#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "ui/kit/build_info.h"
#include "ui/kit/unlock_panel.h"

namespace Corvane {

// On cargo hubs and dispatch stations that are still locked, and until the player has started them. Both are alike but
// for a few words in their tables.
template <class Station>
struct StationUnlockInfo : WidgetOf<Station, UnlockPanel> {
    void RegisterUIEvent() override;
    void Refresh() override;
};
struct ESCargoHubUnlockInfo : StationUnlockInfo<CargoHub> {};
struct ESDispatchUnlockInfo : StationUnlockInfo<Dispatch> {};

template <class Station>
struct StationManualAvailableInfo : WidgetOf<Station, BuildInfo> {
    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};
struct ESCargoHubManualAvailableInfo : StationManualAvailableInfo<CargoHub> {};
struct ESDispatchManualAvailableInfo : StationManualAvailableInfo<Dispatch> {};

}  // namespace Corvane
