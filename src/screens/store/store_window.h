/*
 * Declares the store window, its elements and the entry points that open it at a certain shelf.
 * The elements are bound by paths below the window's root, and their order here follows the three
 * pages of the scroll view. Gems and suitcases share the first page, and the two pack lists share
 * the third, so reaching one of these lists takes a page and a scroll position.
 */
#pragma once

#include "model/events/store_events.h"
#include "screens/equipment/suitcase_list.h"
#include "screens/store/ad_ticket_list.h"
#include "screens/store/gem_list.h"
#include "screens/store/packs_list.h"
#include "screens/store/remove_ad.h"
#include "ui/framework/window.h"
#include "ui/kit/currency_bars.h"
#include "ui/kit/main_button.h"
#include "ui/kit/menu.h"

namespace Corvane {

// The store. Shown with a part of it, such as its GemStoreComponent, it opens there:
//
//     UIComponentSystem::ShowWindow("UIInGameStore", InGameStoreHelper::Get<GemStoreComponent>(self));
struct UIInGameStore : Widget {
    // The three bars stand outside the scroll view, so they stay in place while the pages move.
    // Refresh updates them together with the lists.
    WidgetElement<ESMoneyBar> esMoneyBar{this, "UIFit/Panel/Bg/Bars/ES_MoneyBar"};
    WidgetElement<ESGemBar> esGemBar{this, "UIFit/Panel/Bg/Bars/ES_GemBar"};
    WidgetElement<ESAdTicketBar> esAdTicketBar{this, "UIFit/Panel/Bg/Bars/ES_AdTicketBar"};
    ScrollElement scroll{this, "UIFit/Panel/Scroll View"};
    // The page groups are handed to the menu as the nodes that belong to its tabs; the lists hang
    // below them, as their paths show.
    GroupElement EG_Page1RectTransform{this, "UIFit/Panel/Scroll View/Viewport/EG_Content/EG_Page1"};
    WidgetElement<ESSuitcaseList> esSuitcaseList{
        this, "UIFit/Panel/Scroll View/Viewport/EG_Content/EG_Page1/ES_SuitcaseList"};
    WidgetElement<ESGemList> esGemList{this, "UIFit/Panel/Scroll View/Viewport/EG_Content/EG_Page1/ES_GemList"};
    GroupElement EG_Page2RectTransform{this, "UIFit/Panel/Scroll View/Viewport/EG_Content/EG_Page2"};
    WidgetElement<ESAdTicketList> esAdTicketList{
        this, "UIFit/Panel/Scroll View/Viewport/EG_Content/EG_Page2/ES_AdTicketList"};
    GroupElement EG_Page3RectTransform{this, "UIFit/Panel/Scroll View/Viewport/EG_Content/EG_Page3"};
    WidgetElement<ESOtherPacksList> esOtherPacksList{
        this, "UIFit/Panel/Scroll View/Viewport/EG_Content/EG_Page3/ES_OtherPacksList"};
    WidgetElement<ESAdRemoveList> esAdRemoveList{
        this, "UIFit/Panel/Scroll View/Viewport/EG_Content/EG_Page3/ES_AdRemoveList"};
    WidgetElement<ESMenuGroup> esMenuGroup{this, "UIFit/Panel/E_TabBg/ES_MenuGroup"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "UIFit/Panel/E_TabBg/ES_CloseBtn"};
    // Sits beside the tabs and points out the way to close the store, until the close button has
    // been used once.
    GuideElement EG_GuideRectTransform{this, "UIFit/Panel/E_TabBg/EG_Guide"};

    // True from ShowWindow to HideWindow. Refresh and RefreshCooldown do nothing without it.
    bool isShow = false;

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& part) override;
    void HideWindow() override;
    void Refresh() override;
};

namespace UIInGameStoreSystem {

// Where other things lead
void SetGemPage(UIInGameStore& self);
// This and the next one open the same page and differ in the shelf they scroll to.
void SetRemoveAdPage(UIInGameStore& self);
void SetOtherPackagePage(UIInGameStore& self);

void RefreshCooldown(UIInGameStore& self, const GemStoreItemCooldownTimerEvent& event);

}  // namespace UIInGameStoreSystem

}  // namespace Corvane
