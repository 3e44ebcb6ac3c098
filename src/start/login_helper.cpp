/*
 * Takes the player from a save file, or from none, to the running game. The save comes first,
 * because the language, ad, guide and world code all fetch components that are sure to exist only
 * after LoadData. Then the main screen and the world are built behind the loading screen, and the
 * services start once it is gone. Exceptions from loading go up to the caller, which shows their
 * text to the player.
 */
#include "start/login_helper.h"

#include "features/battle_pass/battle_pass_task.h"
#include "features/guide/guide.h"
#include "features/store/ad_interstitial.h"
#include "features/store/ad_view.h"
#include "features/store/ads.h"
#include "framework/time/time_scale_component.h"
#include "host/storage/file_store.h"
#include "model/economy/formulas.h"
#include "model/economy/offline_revenue.h"
#include "model/economy/wallet.h"
#include "model/feature_context.h"
#include "model/world/world.h"
#include "publisher/purchases/purchase_service.h"
#include "screens/announcements.h"
#include "screens/guide/guide_view.h"
#include "screens/store/ad_interstitial_view.h"
#include "screens/store/offline_revenue.h"
#include "shell/game_stats.h"
#include "shell/global.h"
#include "shell/l10n.h"
#include "shell/resources_path_wrap.h"
#include "shell/settings.h"
#include "shell/sheet_config.h"
#include "start/daily_midnight_cycle.h"
#include "start/device.h"
#include "start/features.h"
#include "start/loading_screen.h"
#include "start/purchases.h"
#include "start/save.h"
#include "ui/framework/window.h"
#include "ui/main/main_screen.h"
#include "view/audio/audio_player.h"
#include "view/world/world_view.h"

namespace Corvane::LoginHelper {

namespace {

// A root that an older save lacks begins anew.
void CheckSave(EntityScene& scene, Save& save) {
    for (const SavedRoot& root : SavedRoots()) {
        // A component added to the scene alone would not be in the save, so it is listed there
        // too. With a save that lacks only OceanTradeComponent, this adds that one and leaves the
        // rest untouched.
        if (auto added = root.addMissing(scene)) SaveSystem::AddEntity(save, added);
    }
}

Ref<Save> LoadFile(SaveIOComponent& saves, int index) {
    try {
        return SaveIOComponentSystem::Load(saves, index);
    } catch (const std::exception& failure) {
        // The player sees this text instead of the technical one. It comes in the system's
        // language, as the player's own could not be read.
        throw Host::Failure(L10NHelper::GetValue("start/unreadable"));
    }
}

void LockSave() {
    try {
        // Only a folder in use gets its own wording; other failures pass through unchanged.
        Host::FileStore::Lock();
    } catch (const Host::FolderInUse&) {
        throw Host::Failure(L10NHelper::GetValue("start/in_use"));
    }
}

void LoadData(EntityScene& scene) {
    // Before any look at the files, so that two running games don't read and write the same save.
    LockSave();
    auto& saves = *SaveIOComponent::Instance;
    auto& slots = *saves.SaveComponent;
    int index = slots.currentIndex;
    // Asked before a save is created, and kept, since the answer also decides about the first
    // write below.
    bool isNew = !SaveIOComponentSystem::FileExist(index);
    Ref<Save> save = isNew ? SaveComponentSystem::CreateSave(slots, index) : LoadFile(saves, index);
    // Only after loading: before it, the saved components would seem to be missing and be added
    // empty.
    CheckSave(scene, *save);
    if (!isNew) return;
    // Reached with a new save only. The guard lets the first file be written even if restoring
    // purchases fails.
    LogPrinter::Guarded("purchases", Brasklo::PurchaseService::Restore);
    SaveIOComponentSystem::SaveImmediate(saves);
}

void ChooseLanguage(EntityScene& scene) {
    auto& setting = *scene.GetComponent<SettingComponent>();
    auto& stats = *scene.GetComponent<GameStatsComponent>();
    // The first time in the game, the system's language goes into the settings. On later starts
    // the flag is set, and the language in the save is kept, even if the system's has changed
    // since.
    if (!GameStatsComponentSystem::GetBool(stats, GameStatsType::HasEnterGame)) {
        GameStatsComponentSystem::SetBool(stats, GameStatsType::HasEnterGame);
        setting.languageType = L10NHelper::InitLanguageBySystem();
    }
    GlobalComponent::Instance->Global->languageType = setting.languageType;
    SheetConfigComponentSystem::SwitchLanguage(setting.languageType);
}

// Each of them on its own: none may keep the game from being saved.
void StartServices(EntityScene& scene) {
    auto& saves = *SaveIOComponent::Instance;
    LogPrinter::Guarded("daily cycle", [&] {
        auto day = scene.GetComponent<TimeCycleComponent>()->GetComponent<DailyMidnightCycleComponent>();
        DailyMidnightCycleComponentSystem::CheckExpired(*day);
    });
    LogPrinter::Guarded("offline revenue", [&] {
        auto view = scene.GetComponent<OfflineRevenueComponent>()->AddComponent<OfflineRevenueViewComponent>();
        OfflineRevenueViewComponentSystem::ShowOfflineRevenue(*view);
    });
    RunInScene<AdInterstitialLoopComponentSystem::Start, AdComponent, AdInterstitialComponent,
            AdInterstitialLoopComponent>(scene);
    SaveIOComponentSystem::StartSaveTimer(saves);
    LogPrinter::Guarded("music", [&] {
        auto player = scene.AddComponent<AudioPlayerViewComponent>();
        AudioPlayerViewComponentSystem::PlayBgm(*player, ResourcesPathWrap::BGM);
    });
    // Counts this start as one login for the battle pass tasks.
    BattlePassHelper::AddTask(scene, TaskType::Login, 1);
    ContinueFeatures(scene);
    saves.refreshesLoginTime = true;
    LogPrinter::Guarded("purchases", StartPurchases);
}

}  // namespace

Host::Task<> EnterGame(Ref<EntityScene> scene) {
    // LoadData reads the current slot through this reference, so it has to be set first.
    SaveIOComponent::Instance->SaveComponent = scene->AddComponent<SaveComponent>();
    LoadData(*scene);
    // AdComponent is one of the saved roots, so its views can be attached only after LoadData.
    AdComponent::Instance->AddComponent<AdViewComponent>();
    AdComponent::Instance->AddComponent<AdInterstitialViewComponent>();
    scene->AddComponent<AnnouncementsComponent>();
    scene->AddComponent<NumericalCalculationComponent>();
    ChooseLanguage(*scene);
    DeviceViewComponentSystem::SetFrameRate();
    TimeScaleComponentSystem::RefreshTimeScale(*TimeScaleComponent::Instance);
    co_await LoadingScreen::Reach(0.4f);

    MainScreen::Show();
    auto guide = scene->GetComponent<GuideComponent>();
    // The check runs before the guide gets its view.
    GuideComponentSystem::CheckFinish(*guide);
    guide->AddComponent<GuideComponentView>();
    WorldComponentViewSystem::Load(*scene->GetComponent<WorldComponent>()->AddComponent<WorldComponentView>());
    // Waits a frame with the full bar, so that the player sees it complete before the screen goes.
    co_await LoadingScreen::Reach(1);
    LoadingScreen::Hide();
    // Runs with the loading screen gone, so the offline revenue appears over the finished game.
    StartServices(*scene);
}

}  // namespace Corvane::LoginHelper
