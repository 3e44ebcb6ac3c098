#include "ui/framework/overlay.h"

#include "framework/entity/scene.h"

namespace Corvane {

namespace {

// "ES_CargoHubSale" is an ESCargoHubSale.
const OverlayTable::Entry* Find(const OverlayTable& overlays, std::string name) {
    std::erase(name, '_');
    auto found = overlays.All().find(name);
    return found == overlays.All().end() ? nullptr : &found->second;
}

}  // namespace

OverlayTable::Entry& OverlayTable::Add(std::string_view name, Entry entry) {
    auto [added, isNew] = entries_.emplace(name, std::move(entry));
    if (!isNew) throw Host::KeyTaken("an overlay stands twice in the table: " + std::string(name));
    return added->second;
}

void RegisterOverlayTypes(Types& types, void (*listOverlays)(OverlayTable& overlays)) {
    OverlayTable overlays;
    listOverlays(overlays);
    for (const auto& [_, entry] : overlays.All()) entry.addType(types);
}

void AnswerOverlays(void (*listOverlays)(OverlayTable& overlays)) {
    auto overlays = std::make_shared<OverlayTable>();
    listOverlays(*overlays);

    SeamsOfViews().addOverlay = [overlays](Entity& view, Host::Node node, Entity& shown) -> Ref<Entity> {
        const OverlayTable::Entry* entry = Find(*overlays, node.Name());
        if (!entry) return nullptr;
        Ref<Widget> widget = entry->make(view, node);
        bool isShown = false;
        Host::Guarded(widget->Type().name, [&] {  // a broken one must not take its world with it
            if (entry->registerUIEvent) entry->registerUIEvent(*widget);
            if (entry->show) entry->show(*widget, shown).Forget();
            isShown = true;
        });
        if (isShown) return widget;
        widget->Dispose();
        return nullptr;
    };
    SeamsOfViews().tellOverlay = [overlays](Entity& overlay, OverlayCall call) {
        const OverlayTable::Entry* entry = Find(*overlays, std::string(overlay.Type().name));
        if (!entry) return;
        auto handler = entry->on.find(call);
        if (handler == entry->on.end()) return;
        Host::Guarded(overlay.Type().name, [&] { handler->second(static_cast<Widget&>(overlay)); });
    };
}

Ref<Entity> GuestElement::Get() const {
    if (!isAsked_) {
        isAsked_ = true;
        Host::Node node = GetNode();
        guest_ = SeamsOfViews().addOverlay(Owner(), node, *Owner().DomainScene());
        if (!guest_) SetActive(node, false);
    }
    return guest_;
}

void GuestElement::Refresh() const {
    if (Ref<Entity> guest = Get()) SeamsOfViews().tellOverlay(*guest, OverlayCall::Refresh);
}

void GuestElement::AddMissing(std::vector<std::string>& missing) const {
    if (!GetNode()) missing.push_back(Describe());
}

}  // namespace Corvane
