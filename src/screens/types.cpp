/*
 * Enters the types of the screens into the tables that the framework works from. One function
 * registers widgets and components along with their hooks, one gives scripts the names by which
 * templates ask for them, and two list the windows with their window types and the overlays. The
 * store brings its own entries through three functions that are called in the midst of these
 * lists.
 */
#include "screens/types.h"

#include "host/assets/script_factory.h"
#include "screens/announcements.h"
#include "screens/battle_pass/battle_pass.h"
#include "screens/battle_pass/purchase.h"
#include "screens/collection/illustrated_view.h"
#include "screens/engineer/engineer.h"
#include "screens/equipment/equipment_info.h"
#include "screens/equipment/equipment_merge.h"
#include "screens/equipment/equipment_page.h"
#include "screens/equipment/equipment_upgrade.h"
#include "screens/equipment/open_suitcase.h"
#include "screens/equipment/suitcase_list.h"
#include "screens/flying_objects/air_drop.h"
#include "screens/flying_objects/gift.h"
#include "screens/flying_objects/helipad.h"
#include "screens/guide/guide_mask.h"
#include "screens/guide/guide_view.h"
#include "screens/guide/guide_windows.h"
#include "screens/ocean_trade/ocean_trade_end.h"
#include "screens/ocean_trade/ocean_trade_enter.h"
#include "screens/ocean_trade/ocean_trade_page.h"
#include "screens/ocean_trade/port_ship.h"
#include "screens/ocean_trade/port_vehicle.h"
#include "screens/progression/achievement_page.h"
#include "screens/progression/dev_evaluation_page.h"
#include "screens/progression/quest_bar.h"
#include "screens/research/research.h"
#include "screens/research/research_tip.h"
#include "screens/settings/rate.h"
#include "screens/settings/settings.h"
#include "screens/settings/slide_toggle.h"
#include "screens/store/ad_not_ready.h"
#include "screens/store/types.h"
#include "screens/turntable/lucky_turntable.h"
#include "screens/turntable/turntable_btn.h"
#include "screens/turntable/turntable_tip.h"

namespace Corvane {

// A type whose hook is given here is added singly, because the hook is chained to the result of
// Add; types without one go through AddWidgets in groups.
void RegisterScreenTypes(Types& types) {
    AddWidgets<ESSwitchLanguageItem>(types);
    AddWidgets<ESPortLoadPoint, ESPortVehicle, ESOceanTradeGameInfo, ESDeliverInfoItem>(types);
    AddWidgets<ESIllustratedInfo, ESIllustratedUnlockInfo>(types);
    types.Add<IllustratedView>();
    // The hook ties the view's clean-up to its type. Moved into an AddWidgets group, the type
    // would lose the OnDestroy that is named here.
    types.Add<IllustratedPeopleView>().Destroy<IllustratedPeopleViewSystem::OnDestroy>();
    types.Add<IllustratedComponentView>().Destroy<IllustratedComponentViewSystem::OnDestroy>();
    types.Add<ESPortShip>().Destroy<ESPortShipSystem::OnDestroy>();
    AddWidgets<ESAchievemenInfo, ESDevEvaluationPointItem, ESDevEvaluationRewardItem>(types);
    AddWidgets<ESEquipment, ESEquipSlot, ESEquipStat, ESEquipmentMerge, ESEquipmentMergeSelect, ESEquipmentConditon,
               ESEquipmentUpgrade, ESNoEquipment, ESSuitcaseList, ESSuitcaseItem>(types);
    RegisterStoreWidgets(types);
    AddWidgets<ESEngineer, ESSeniorEngineer>(types);
    // These two tips are registered as widgets. ESFlyObjectTipBtn and ESAirDropTipBtn are overlays
    // instead and stand in ListScreenOverlays, so a new tip belongs in one place or the other.
    AddWidgets<ESResearchTipBtn, ESTurnTableTipBtn>(types);
    AddWidgets<ESResearchItem, ESResearchPageBtn, ESResearchAdBtnCoin, ESResearchAdBtnSkip>(types);
    AddWidgets<ESBattlePassItem, ESBattlePassRewardItem, ESBattlePassTaskItem, ESBattlePassPurchaseRewardItem,
               ESLevelPurchaseItem>(types);
    AddWidgets<ESFlyingObjectCountDown, ESFlyingObject, ESGetRewardFlyingObjectItem, ESLuckyChooseItem, ESGuideInfo,
               ESUnmask>(types);
    // Announcements are driven by Update and the guide view below by LateUpdate, so swapping the
    // hooks would change the point in the frame at which each acts.
    types.Add<AnnouncementsComponent>().Update<AnnouncementsComponentSystem::Update>();
    types.Add<GuideComponentView>().LateUpdate<GuideComponentViewSystem::LateUpdate>();
}

void RegisterScreenScripts() {
    using Host::Field;
    using Slide = SlideToggleController;
    // The string is what a template names, so it has to change together with the templates that
    // use it; the class can be renamed freely.
    Host::ScriptFactory::Add<ShipContainerScript>("ship_containers");
    // Each Field ties a name for templates to a member of the controller. The two needn't match:
    // "track" fills isOffRect and "fill" fills isOnImage. Renaming a member is therefore harmless
    // to templates, while renaming a string isn't.
    Host::ScriptFactory::Add<Slide>(
        "slide_toggle",
        {Field("handle", &Slide::handleRect), Field("track", &Slide::isOffRect), Field("fill", &Slide::isOnImage),
         Field("text", &Slide::isOnText), Field("speed", &Slide::animationSpeed)},
        true);
}

void ListScreenWindows(WindowTable& windows) {
    windows.Add<UIIllustrated>(UIWindowType::Normal);
    windows.Add<UIOceanTrade>(UIWindowType::Normal);
    windows.Add<UIOceanTradeEnter>(UIWindowType::Normal);
    windows.Add<UIOceanTradeExtendTime>(UIWindowType::Normal);
    windows.Add<UIOceanTradeUnlockPoint>(UIWindowType::Normal);
    windows.Add<UIOceanTradeOver>(UIWindowType::Normal);
    windows.Add<UIOceanTradeResult>(UIWindowType::Normal);
    windows.Add<UIAdNotReady>(UIWindowType::Other);
    windows.Add<UIAchievement>(UIWindowType::PopUp);
    windows.Add<UIDevEvaluation>(UIWindowType::Normal);
    windows.Add<UIGetRewardDevEvaluation>(UIWindowType::Normal);
    windows.Add<UIEquipment>(UIWindowType::Normal);
    windows.Add<UIEquipmentInfo>(UIWindowType::Normal);
    windows.Add<UIEquipmentMerge>(UIWindowType::Normal);
    windows.Add<UIEquipmentUpgrade>(UIWindowType::Normal);
    windows.Add<UIMergeSuccessful>(UIWindowType::Normal);
    windows.Add<UIOpenSuitcase>(UIWindowType::Normal);
    windows.Add<UISetting>(UIWindowType::PopUp);
    windows.Add<UISwitchLanguage>(UIWindowType::PopUp);
    ListStoreWindows(windows);
    windows.Add<UIEngineer>(UIWindowType::Normal);
    windows.Add<UIResearch>(UIWindowType::PopUp);
    windows.Add<UIResearchSuccess>(UIWindowType::Other);
    windows.Add<UIBattlePass>(UIWindowType::Normal);
    windows.Add<UIBattlePassPurchase>(UIWindowType::Normal);
    windows.Add<UIBattlePassLevelPurchase>(UIWindowType::Normal);
    windows.Add<UIBattlePassUpgrade>(UIWindowType::PopUp);
    windows.Add<UIRate>(UIWindowType::PopUp);
    windows.Add<UIGuide>(UIWindowType::PopUp);
    // Of the windows added directly here this is the one of type Fixed. UIAdNotReady and
    // UIResearchSuccess are Other, and the rest are Normal or PopUp.
    windows.Add<UIBeginGuideMask>(UIWindowType::Fixed);
    windows.Add<UIGuideResearch>(UIWindowType::Normal);
    // ESTurnTableTipBtn refers to this window by the string "UIGuideSpin", so a new name has to be
    // carried over there.
    windows.Add<UIGuideSpin>(UIWindowType::Normal);
    windows.Add<UIFlyingObjectGift>(UIWindowType::PopUp);
    windows.Add<UIFlyingObjectGiftHighest>(UIWindowType::Normal);
    windows.Add<UIGetRewardFlyingObject>(UIWindowType::PopUp);
    windows.Add<UIKongTou>(UIWindowType::Normal);
    // ESSlewingBtn refers to this one by a string too, "UILuckyTurntable", which the compiler
    // doesn't compare with the class.
    windows.Add<UILuckyTurntable>(UIWindowType::PopUp);
}

// Overlays are added by type alone, without a window type. The store's buttons come after ESCeoBtn
// and before ESSlewingBtn, and moving that call changes the order in which the table receives
// them.
void ListScreenOverlays(OverlayTable& overlays) {
    overlays.Add<ESCeoBtn>();
    ListStoreButtons(overlays);
    overlays.Add<ESSlewingBtn>();
    overlays.Add<ESQuestBar>();
    overlays.Add<ESAchievementBtn>();
    overlays.Add<ESIllustratedBtn>();
    overlays.Add<ESOceanTradeBtn>();
    overlays.Add<ESDevEvaBtn>();
    overlays.Add<ESEngineerBtn>();
    overlays.Add<ESResearchBtn>();
    overlays.Add<ESBattlePassBar>();
    overlays.Add<ESFlyingObjectGroup>();
    overlays.Add<ESFlyingObjectGroupInfo>();
    overlays.Add<ESFlyObjectTipBtn>();
    overlays.Add<ESAirDropItem>();
    overlays.Add<ESAirDropTipBtn>();
}

}  // namespace Corvane
