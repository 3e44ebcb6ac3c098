#pragma once

#include "config/currency.h"
#include "model/events/battle_pass_events.h"
#include "ui/framework/overlay.h"
#include "ui/framework/window.h"
#include "ui/kit/buttons.h"
#include "ui/kit/currency_bars.h"

namespace Corvane {

struct DocReward;

// The strip at the top of the screen. The main window opens it and nothing closes it.
struct UICurrencyBar : Widget {
    WidgetElement<ESSettingBtn> esSettingBtn{this, "UIFit/Image/ES_SettingBtn"};
    WidgetElement<ESCurrencyBar> esCurrencyBar{this, "UIFit/Image/ES_CurrencyBar"};
    GuestElement esBattlePassBar{this, "UIFit/Image/ES_BattlePassBar"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

namespace UICurrencyBarSystem {

void RefreshBattlePassBar(UICurrencyBar& self);
void RefreshPerSecondTotalIncome(UICurrencyBar& self);

}  // namespace UICurrencyBarSystem

void WorldAddExpEventUICurrencyBarRefresh(EntityScene& scene, const BattlePassAddExpEvent& event);

namespace UIUtil {

// Icons burst out of a point and fly to their counter. They only decorate: the wallet was changed by whoever calls.
// The burst is drawn on the layer of `window`.
void FlyCurrency(Host::Vec3 start, int count, CurrencyType type, std::string_view window = "UIMain");
void FlyCurrency(Host::Vec3 start, Host::Node target, int count, CurrencyType type, std::string_view window = "UIMain");
// Suitcases fly to the store, where they are opened. What has no place on the main screen stays.
void FlyReward(Host::Vec3 start, const DocReward& reward, int count, std::string_view window = "UIMain");

}  // namespace UIUtil

}  // namespace Corvane
