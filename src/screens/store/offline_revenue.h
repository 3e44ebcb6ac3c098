#pragma once

#include "framework/entity/scene.h"
#include "framework/events/framework_events.h"
#include "model/economy/offline_revenue.h"
#include "ui/kit/buttons.h"

namespace Corvane {

// Pays what the firm earned while the player was away: all of it now, or more for a film. Only a claim closes it.
struct UIOfflineRevenue : WidgetOf<OfflineRevenueComponent> {
    LabelElement E_DescRichTextPanel{this, "Panel/MiddleArea/E_Desc"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/Buttons/ES_GetBtn"};
    WidgetElement<ESGetBtn> esAdGetBtn{this, "Panel/Buttons/ES_AdGetBtn"};
    WidgetElement<ESAdCurrencyValueBtn> esAdCurrencyValueBtn{this, "Panel/Buttons/ES_AdCurrencyValueBtnOfflineRevenue"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

namespace UIOfflineIncomeHelper {

void ShowOfflineIncome(EntityScene& scene);  // if there is any

}  // namespace UIOfflineIncomeHelper

// When the game is entered.
struct OfflineRevenueViewComponent : Entity {};

namespace OfflineRevenueViewComponentSystem {

void ShowOfflineRevenue(OfflineRevenueViewComponent& self);  // not to a player who is still being led

}  // namespace OfflineRevenueViewComponentSystem

void AppFocusEventOfflineIncomeShow(EntityScene& scene, const AppFocusEvent& event);

}  // namespace Corvane
