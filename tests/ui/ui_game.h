/*
 * Sets up the interface for a test without a real game around it: first the content, tables,
 * canvas and layers, then a model with the window system in its scene. UiScene is the first base
 * of UiTest, so it is built before the model and torn down after it, and entities never outlive
 * the nodes and assets they stand on. Make puts a widget on the canvas, and Advance moves model
 * and host on together.
 */
#pragma once

#include "config/encoding/table_files.h"
#include "features/types.h"
#include "folders.h"
#include "host/assets/assets.h"
#include "host/scene/application.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "model/fixture.h"
#include "shell/catalog.h"
#include "shell/global.h"
#include "shell/scene_node.h"
#include "shell/scene_node_pool.h"
#include "shell/sheet_config.h"
#include "shell/types.h"
#include "ui/types.h"
#include "view/types.h"
#include "view/seams.h"

namespace Corvane {

// The authored templates and tables, and the layers of the windows.
struct UiScene {
    UiScene() {
        // The content has to be open before the tables are read from it, and the tables in use
        // before their language is chosen.
        Host::Assets::Open(InBuild("content"));
        UseConfig(Tables::Load(FilesIn(InBuild("content/Configs"))));
        SheetConfigComponentSystem::SwitchLanguage(LanguageType::English);
        Host::Screen::SetSize(Host::kDesignSize);
        RegisterShellScripts();
        RegisterViewScripts();
        RegisterUiScripts();
        canvas = Host::Node::Make("Canvas");
        canvas.Add<Host::Canvas>();
        auto global = Host::Node::Make("Global").Add<Global>();
        global->gameShortenedName = "Game";
        // Walks over the layer fields by pointers to members. Each layer becomes a child of the
        // canvas, in this order.
        for (Host::Node Global::*layer : {&Global::uiUnderRoot, &Global::uiNormalRoot, &Global::uiFixedRoot,
                                          &Global::uiPopupRoot, &Global::uiOtherRoot}) {
            Host::Node node = (*global).*layer = Host::Node::Make("Layer", canvas);
            auto rect = node.GetOrAdd<Host::RectTransform>();
            // Anchors at opposite corners and no extra size make the layer exactly as large as the
            // canvas.
            rect->SetAnchors({0, 0}, {1, 1});
            rect->SetSizeDelta({});
        }
    }
    ~UiScene() {
        // Nodes go first, while the assets and tables they may use are still there.
        Host::Scene::Clear();
        Host::Assets::Open({});
        UseConfig(nullptr);
    }
    Host::Node canvas;
};

// The interface with a wallet and no world. A test lists windows, handlers and widgets of its own.
struct UiTest : UiScene, testing::Test {
    explicit UiTest(void (*listWindows)(WindowTable&) = ListUiWindows, void (*listEvents)(EventTable&) = nullptr,
                    void (*listTypes)(Types&) = nullptr)
        : game(Parts(listWindows, listEvents, listTypes)) {
        game.Scene()->AddComponent<SceneNodePoolContainer>();
        game.Scene()->AddComponent<UIComponent>(listWindows);
    }
    // Runs before the model is destroyed, and keeps the answers of one test from reaching the
    // next.
    ~UiTest() { SeamsOfViews() = {}; }

    // A widget on a template of its own.
    template <class T>
    Ref<T> Make(const std::string& path) {
        return AddWidget<T>(*game.Scene(), Host::Instantiate(path, canvas));
    }
    // With what moves by itself, which the host drives.
    void Advance(int milliseconds) {
        // Goes in whole frames of 20 ms and so rounds up: 30 makes two frames, 0 makes none. The
        // model moves before the host in each.
        for (; milliseconds > 0; milliseconds -= 20) {
            game.Frame(20);
            Host::Application::Step(0.02f);
        }
    }

    ModelGame game;

private:
    // Static, because the lambda below becomes a plain function pointer and can't capture. The
    // next UiTest overwrites them, so they serve one test at a time.
    static inline void (*windows_)(WindowTable&);
    static inline void (*types_)(Types&);
    static GameParts Parts(void (*listWindows)(WindowTable&), void (*listEvents)(EventTable&),
                           void (*listTypes)(Types&)) {
        windows_ = listWindows;
        types_ = listTypes;
        return {.listTypes =
                    [](Types& types) {
                        types.Add<SceneNodePoolContainer>().Destroy<SceneNodePoolContainerSystem::OnDestroy>();
                        types.Add<SceneNodeComponent>();
                        types.Add<SceneNodeLoadComponent>().Destroy<SceneNodeLoadComponentSystem::OnDestroy>();
                        types.Add<CatalogComponent>().Destroy<CatalogComponentSystem::OnDestroy>();
                        RegisterFeatureTypes(types);
                        RegisterUiTypes(types);
                        RegisterWindowTypes(types, windows_);
                        // Comes last, after the common types, and may be left out.
                        if (types_) types_(types);
                    },
                .listEvents = listEvents};
    }
};

}  // namespace Corvane
