#pragma once

#include <map>
#include <string>

#include "ui/framework/widget.h"
#include "view/seams.h"

// The widgets that lie on workshops, hubs and vehicles. The views make them where the template has their node.
namespace Corvane {

// The list of overlays: ESCargoHubSale stands on a node "ES_CargoHubSale", and is shown with the hub.
//
//     overlays.Add<ESCargoHubSale>();
class OverlayTable {
public:
    struct Entry {
        void (*addType)(Types& types) = nullptr;
        Ref<Widget> (*make)(Entity& view) = nullptr;
    };

    template <std::derived_from<Widget> T>
    void Add() {
        Add(NameOf<T>(),
            {.addType = AddWidgets<T>, .make = [](Entity& view) -> Ref<Widget> { return view.AddChild<T>(); }});
    }

    const std::map<std::string_view, Entry>& All() const { return entries_; }

private:
    void Add(std::string_view name, Entry entry);  // throws KeyTaken

    std::map<std::string_view, Entry> entries_;
};

void RegisterOverlayTypes(Types& types, void (*listOverlays)(OverlayTable& overlays));

// From now on the views get their overlays.
void AnswerOverlays(void (*listOverlays)(OverlayTable& overlays));

// A widget of the features above the interface, with a row in the same table: the buttons of the store or the battle
// pass in the main window. Its node is hidden while no row names it. It is shown with the scene.
class GuestElement : public Element {
public:
    using Element::Element;

    Ref<Entity> Get() const;  // made at its first use; none without a row
    void Refresh() const { Tell(OverlayCall::Refresh); }
    void Tell(OverlayCall call) const;

private:
    void AddMissing(std::vector<std::string>& missing) const override;
    void WakeGuest() const override;
    mutable Link<Entity> guest_;
    mutable bool isAsked_ = false;
};

}  // namespace Corvane
