/*
 * Gives overlay and panel tests a current world, a camera and the currency bar on top of the bare
 * interface. Overlays are added and told of changes through the seams that the views use, and
 * small helpers bring workshops into the state a test needs. WorldComponent has to be added before
 * the current world is taken, because the helpers work on that world.
 */
#pragma once

#include "features/guide/guide.h"
#include "features/turntable/turntable.h"
#include "model/kit/level.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/world.h"
#include "ui/ui_game.h"
#include "view/camera/camera_view_component.h"
#include "view/camera_rig.h"
#include "view/types.h"

namespace Corvane {

// The authored worlds without their views. Overlays are made as the views make them, on templates of their own.
struct OverlayTest : UiTest {
    // Changes only the event handlers and leaves the other lists at their defaults.
    explicit OverlayTest(void (*listEvents)(EventTable&) = nullptr)
        : OverlayTest({.events = listEvents}) {}

    // Tests of layers above this one bring their own.
    struct Lists {
        // A test that replaces overlays must replace types as well: the default for types always
        // registers ListUiOverlays, as a plain function pointer can't see the other fields.
        void (*events)(EventTable&) = nullptr;
        void (*windows)(WindowTable&) = ListUiWindows;
        void (*overlays)(OverlayTable&) = ListUiOverlays;
        void (*types)(Types&) = [](Types& types) {
            RegisterViewTypes(types);
            RegisterOverlayTypes(types, ListUiOverlays);
        };
    };
    explicit OverlayTest(Lists lists) : UiTest(lists.windows, lists.events, lists.types) {
        AnswerOverlays(lists.overlays);
        game.Scene()->AddComponent<WorldComponent>();
        world = WorldHelper::GetCurrent(*game.Scene());
        AddCameraRig();
        game.Scene()->AddComponent<CameraViewComponent>();
        UIComponentSystem::ShowWindow("UICurrencyBar");
    }

    // "ESCargoHubSale" stands on a node "ES_CargoHubSale".
    template <class T>
    Ref<T> Show(const std::string& path, Entity& shown, Ref<Entity> view = {}) {
        // The node gets its name before the overlay is added to it. Without a view the scene
        // itself is the owner.
        Host::Node node = Host::Instantiate(path, canvas);
        node.SetName("ES_" + std::string(NameOf<T>().substr(2)));
        Ref<Entity> overlay = SeamsOfViews().addOverlay(view ? *view : *game.Scene(), node, shown);
        return overlay.As<T>();
    }
    static void Tell(const Ref<Entity>& overlay, OverlayCall call) { SeamsOfViews().tellOverlay(*overlay, call); }
    // Looks only at the node's own flag, so a widget under a hidden parent still counts as shown.
    static bool IsShown(const Ref<Widget>& widget) { return widget->uiTransform.IsActiveSelf(); }
    static bool IsShown(const Element& element) { return element.GetNode().IsActiveSelf(); }

    Ref<Producer> Get(int id) { return ProducerHelper::GetProducerById(*world, id); }
    // Unlocked, built and started, in this order. The wallet isn't touched.
    void StartWorking(int id) {
        ProducerSystem::GuideUnlock(*Get(id), *Get(id)->GetParent<ProducerComponent>());
        ProducerSystem::OnAdAvailable(*Get(id));
        ProducerSystem::ManualAvailable(*Get(id));
    }
    // Writes the field alone, without price, limit or event, so a panel needs a Refresh to notice.
    static void SetLevel(const Ref<Producer>& producer, int level) {
        producer->GetComponent<WrapLevelComponent>()->level = level;
    }

    Ref<World> world;
};

}  // namespace Corvane
