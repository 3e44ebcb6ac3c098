/*
 * Starts the game in stages: tables, language and loading screen first, then the components for
 * input, sound, camera and canvas, then the login, which reads the save. Later stages use what
 * earlier ones made, so the order matters. An exception from any stage ends up in ShowFailure,
 * which offers a restart.
 */
#include "start/loading.h"

#include "framework/core/log.h"
#include "framework/time/time_scale_component.h"
#include "host/assets/styles.h"
#include "host/storage/file_store.h"
#include "model/logistics/unit.h"
#include "shell/assets.h"
#include "shell/global.h"
#include "shell/l10n.h"
#include "shell/resources_path_wrap.h"
#include "shell/sheet_config.h"
#include "shell/world_canvas.h"
#include "start/device.h"
#include "start/game_loop.h"
#include "start/loading_screen.h"
#include "start/login_helper.h"
#include "start/parts.h"
#include "start/save.h"
#include "view/audio/audio_player.h"
#include "view/camera/camera_view_component.h"

namespace Corvane {

namespace {

Host::Task<> Load(Ref<EntityScene> scene) {
    scene->AddComponent<UIComponent>(ListWindows);
    Host::Task<> tables = SheetConfigComponentSystem::Load(scene->AddComponent<SheetConfigComponent>(), false);
    co_await tables;
    AssetManagementHelper::LoadAsset<Host::Styles>(ResourcesPathWrap::RTextSettings);
    auto& global = *GlobalComponent::Instance->Global;
    // Needed before the save is read, because the loading screen and the messages about an
    // unreadable save already need a language. ChooseLanguage sets it again later.
    global.languageType = L10NHelper::InitLanguageBySystem();  // the player's own stands in the save
    SheetConfigComponentSystem::SwitchLanguage(global.languageType);
    UIComponent::Instance->AddComponent<CatalogComponent>();
    LoadingScreen::Show();
    co_await LoadingScreen::Reach(0.1f);

    scene->AddComponent<TimeScaleComponent>();
    scene->AddComponent<InputViewComponent>();
    scene->AddComponent<AudioViewComponent>();
    scene->AddComponent<CameraViewComponent>();
    scene->AddComponent<UnitComponent>();
    CanvasViewComponentSystem::Load(*scene->AddComponent<CanvasViewComponent>());
    co_await LoadingScreen::Reach(0.2f);

    co_await LoginHelper::EnterGame(scene);
}

void ShowFailure(const std::string& reason) {
    LogPrinter::Error("the game can't start: " + reason);
    SaveIOComponentSystem::Forget(*SaveIOComponent::Instance);  // half a game must not replace the player's
    LoadingScreen::Failure failure{.reason = reason, .retry = GameLoop::Restart};
    // Starting anew is offered only with a save file present and the folder locked. If another
    // running game holds the folder, locking fails and the player gets only the retry, so that
    // game's file is not moved.
    if (SaveIOComponentSystem::FileExist() && Host::FileStore::IsLocked()) {
        failure.startAnew = [] {
            // Must come before the restart: LoadData then finds no file and creates a new save.
            SaveIOComponentSystem::MoveFileAside();
            GameLoop::Restart();
        };
    }
    LoadingScreen::Show(failure);
}

}  // namespace

Host::Task<> CodeLoadCompleteLoading(Ref<EntityScene> scene, CodeLoadCompleteEvent) {
    std::string reason;
    try {
        co_await Load(scene);
    } catch (const std::exception& failure) {
        // Copied, because the text of what() belongs to the exception, which ends with the
        // handler.
        reason = failure.what();
    }
    if (!reason.empty()) ShowFailure(reason);
}

}  // namespace Corvane
