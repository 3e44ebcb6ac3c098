#pragma once

#include <string>
#include <string_view>

#include "framework/core/type_name.h"
#include "framework/entity/scene.h"

namespace Corvane {

// An event after which the view of what it tells of, if there is one, shows it anew. In the table of events:
//
//     events.On<CargoHubStarEvent, refreshesView<CargoHubView, CargoHubViewSystem::Refresh>>();
//
// is the handler CargoHubStarEventViewRefresh.
template <class View, void (*Refresh)(View&)>
struct ViewRefresh {
    template <class E>
    void operator()(EntityScene&, const E& event) const {
        if (auto view = event.data.template As<Entity>()->template GetComponent<View>()) Refresh(*view);
    }
    static std::string Name(std::string_view event) { return std::string(event).append("ViewRefresh"); }
};
template <class View, void (*Refresh)(View&)>
inline constexpr ViewRefresh<View, Refresh> refreshesView;

}  // namespace Corvane
