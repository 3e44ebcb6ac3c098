/*
 * Joins the views to the widgets of the overlay table through two hooks in SeamsOfViews. One
 * makes, binds and shows the widget that belongs to a node's name, the other passes calls on to
 * it. GuestElement uses the same hooks for nodes inside widgets, so AnswerOverlays has to run
 * before a guest is first asked for.
 */
#include "ui/framework/overlay.h"

#include "framework/entity/scene.h"
#include "view/seams.h"

namespace Corvane {

namespace {

// "ES_CargoHubSale" is an ESCargoHubSale.
const OverlayTable::Entry* Find(const OverlayTable& overlays, std::string name) {
    std::erase(name, '_');
    auto found = overlays.All().find(name);
    return found == overlays.All().end() ? nullptr : &found->second;
}

}  // namespace

void OverlayTable::Add(std::string_view name, Entry entry) {
    // emplace leaves an entry that is already there as it was and reports false.
    bool isNew = entries_.emplace(name, std::move(entry)).second;
    if (!isNew) throw Host::KeyTaken("an overlay stands twice in the table: " + std::string(name));
}

void RegisterOverlayTypes(Types& types, void (*listOverlays)(OverlayTable& overlays)) {
    OverlayTable overlays;
    listOverlays(overlays);
    for (const auto& [_, entry] : overlays.All()) entry.addType(types);
}

void AnswerOverlays(void (*listOverlays)(OverlayTable& overlays)) {
    // Shared, because the hook below goes on using the table after this function has returned.
    auto overlays = std::make_shared<OverlayTable>();
    listOverlays(*overlays);

    SeamsOfViews().addOverlay = [overlays](Entity& view, Host::Node node, Entity& shown) -> Ref<Entity> {
        const OverlayTable::Entry* entry = Find(*overlays, node.Name());
        if (!entry) return nullptr;
        Ref<Widget> widget = entry->make(view);
        bool isShown = false;
        LogPrinter::Guarded(widget->Type().name, [&] {  // a broken one must not take its world with it
            Bind(*widget, node);
            widget->ShowWindowAsync(shown).Forget();
            isShown = true;
        });
        // Set last in the guarded part, so it is still false if something there threw. The
        // half-made widget is then disposed, and the caller gets the same null as for a name
        // without a row.
        if (isShown) return widget;
        widget->Dispose();
        return nullptr;
    };
    SeamsOfViews().tellOverlay = [](Entity& overlay, OverlayCall call) {
        LogPrinter::Guarded(overlay.Type().name, [&] { dynamic_cast<Widget&>(overlay).Hear(call); });
    };
}

Ref<Entity> GuestElement::Get() const {
    if (!isAsked_) {
        // Set before the guest is made, so that one without a row or with a failure is not tried
        // again at each call.
        isAsked_ = true;
        Host::Node node = GetNode();
        guest_ = SeamsOfViews().addOverlay(Owner(), node, *Owner().DomainScene());
        if (!guest_) SetActive(node, false);
    }
    return guest_;
}

void GuestElement::Tell(OverlayCall call) const {
    if (Ref<Entity> guest = Get()) SeamsOfViews().tellOverlay(*guest, call);
}

void GuestElement::WakeGuest() const {
    // The first wake makes the guest, which shows it as well; later ones only refresh it.
    if (isAsked_) return Refresh();  // its owner is shown again
    Get();
}

void GuestElement::AddMissing(std::vector<std::string>& missing) const {
    // Only the node is required. A missing row is no error here, it just hides the node.
    if (!GetNode()) missing.push_back(Describe());
}

}  // namespace Corvane
