/*
 * Ties windows and overlays to the functions that run them, one chain of calls per type. Add names
 * the type, and the calls after it attach handlers given as template arguments, so each binding is
 * fixed when the program is compiled. Overlay calls beyond registering, showing and updating go
 * through On, keyed by an OverlayCall. A function added to one of these namespaces isn't reached
 * through the tables until its chain lists it.
 */
#include "ui/main/tables.h"

#include "model/production/producer.h"
#include "model/world/world.h"
#include "ui/main/main_window.h"
#include "ui/main/producer_manual_available_info.h"
#include "ui/main/producer_process_info.h"
#include "ui/main/producer_reset.h"
#include "ui/main/producer_unlock_info.h"
#include "ui/main/producer_upgrade_info.h"
#include "ui/main/unlock_first_child.h"

namespace Corvane {

void ListMainWindows(WindowTable& windows) {
    windows.Add<UIMain>(UIWindowType::Normal).Show<UIMainSystem::ShowWindow>();
    windows.Add<UIProducerReset>(UIWindowType::Normal)
        .Register<UIProducerResetSystem::RegisterUIEvent>()
        .Show<UIProducerResetSystem::ShowWindow>();
}

void ListProducerOverlays(OverlayTable& overlays) {
    overlays.Add<ESUnlockFirstChild>()
        .Register<ESUnlockFirstChildSystem::RegisterUIEvent>()
        .Show<ESUnlockFirstChildSystem::ShowWindow>()
        .On<OverlayCall::Refresh, ESUnlockFirstChildSystem::Refresh>();

    overlays.Add<ESProducerUnlockInfo>()
        .Register<ESProducerUnlockInfoSystem::RegisterUIEvent>()
        .Show<ESProducerUnlockInfoSystem::ShowWindow>()
        .On<OverlayCall::Refresh, ESProducerUnlockInfoSystem::Refresh>()
        .On<OverlayCall::HideUI, ESProducerUnlockInfoSystem::HideUI>();

    using namespace ESProducerManualAvailableInfoSystem;
    // The using directive above lets the last handler stand without its namespace. It holds to the
    // end of the function, so an unqualified name in the chains below would be looked up there
    // too.
    overlays.Add<ESProducerManualAvailableInfo>()
        .Register<ESProducerManualAvailableInfoSystem::RegisterUIEvent>()
        .Show<ESProducerManualAvailableInfoSystem::ShowWindow>()
        .Update<ESProducerManualAvailableInfoSystem::Update>()
        .On<OverlayCall::Refresh, ESProducerManualAvailableInfoSystem::Refresh>()
        .On<OverlayCall::SetFillAmount, ESProducerManualAvailableInfoSystem::SetFillAmount>()
        .On<OverlayCall::PlayAvailableTimerRunProgressAnim, PlayAvailableTimerRunProgressAnim>();

    overlays.Add<ESProducerProcessInfo>()
        .Show<ESProducerProcessInfoSystem::ShowWindow>()
        .Update<ESProducerProcessInfoSystem::Update>()
        .On<OverlayCall::Refresh, ESProducerProcessInfoSystem::Refresh>();

    // Has no Show handler, so what it displays has to come from Refresh and Update.
    overlays.Add<ESProducerUpgradeInfo>()
        .Register<ESProducerUpgradeInfoSystem::RegisterUIEvent>()
        .Update<ESProducerUpgradeInfoSystem::Update>()
        .On<OverlayCall::Refresh, ESProducerUpgradeInfoSystem::Refresh>();
}

}  // namespace Corvane
