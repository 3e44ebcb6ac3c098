/*
 * Declares the research window with its tabs, project cards and film offers, the button that opens
 * it and the window for a claimed project. The research window holds a link to the research and
 * the chosen page type, and its cards and tabs are each bound to one item or page of that
 * research. Data flows from the model into the widgets by Refresh, and taps go back through the
 * handlers set in RegisterUIEvent. The free functions beside the types are the calls that one
 * widget makes on another.
 */
#pragma once

#include "features/research/research.h"
#include "features/research/research_ad.h"
#include "host/clips/clip_player.h"
#include "shell/game_stats.h"
#include "ui/framework/overlay.h"
#include "ui/framework/rows.h"
#include "ui/framework/window.h"
#include "ui/kit/currency_bars.h"
#include "ui/kit/films.h"
#include "ui/kit/main_button.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// In the main window.
struct ESResearchBtn : MainButton {
    bool isOpenUI = false;  // its window is; the finger waits

    ESResearchBtn() : MainButton({.window = "UIResearch", .hasClicked = GameStatsType::HasClickResearchBtn}) {}

private:
    bool IsOffered() const override;
    bool HasRedDot() const override;
    // The finger needs a red dot and a closed window. OnTap sets the flag and OnCloseUI clears it,
    // so both calls must stay paired or the finger is lost.
    bool NeedsFinger() const override { return !isOpenUI && HasRedDot(); }
    void OnTap() override;
};

namespace ESResearchBtnSystem {

void OnCloseUI(ESResearchBtn& self);

}  // namespace ESResearchBtnSystem

// A page of the research as a tab: the picture of what comes next there, or a lock. Whoever owns it says what a tap
// does.
struct ESResearchPageBtn : WidgetOf<ResearchPage> {
    Link<ResearchItem> currentItem;  // whose picture it shows
    // The last state given to PlayAnim. It starts as false, so a tab that is not chosen plays
    // nothing at first.
    bool isSelect = false;

    // May be absent; PlayAnim then only records the state.
    PartElement<Host::Animator> animController{this, "E_Btn"};
    ButtonElement E_BtnButton{this, "E_Btn"};
    ImageElement E_SelectImage{this, "E_Btn/Chosen/E_Select"};
    ImageElement E_UnSelectImage{this, "E_Btn/Quiet/E_UnSelect"};
    GroupElement EG_DoneRectTransform{this, "E_Btn/EG_Done"};
    GroupElement E_RedDotRectTransform{this, "E_Btn/E_RedDot"};
    GroupElement EG_LockRectTransform{this, "EG_Lock"};

    void Refresh() override;
};

namespace ESResearchPageBtnSystem {

void AddListener(ESResearchPageBtn& self, std::function<void()> action);
void PlayAnim(ESResearchPageBtn& self, bool isSelected);
void SetParent(ESResearchPageBtn& self, Host::Node parent);  // it stays where it is in the world

}  // namespace ESResearchPageBtnSystem

// A project and the one thing to do next: buy it, wait or claim it.
struct ESResearchItem : WidgetOf<ResearchItem> {
    LabelElement E_TitleRichTextPanel{this, "E_Title"};
    LabelElement E_DescRichTextPanel{this, "E_Desc"};
    ImageElement E_BigImageImage{this, "Picture/E_BigImage"};
    GroupElement EG_TimeRectTransform{this, "Btns/EG_Time"};
    WidgetElement<ESProgressBar> esProgressBar{this, "Btns/EG_Time/ES_ProgressBar"};
    WidgetElement<ESTimeText> esTimeText{this, "Btns/EG_Time/ES_TimeText"};
    // Each currency has a payable button and a gray twin. Refresh shows the pair of the price's
    // currency at most, and none once the item is at its maximum.
    WidgetElement<ESCoinBtn> esCoinBtn{this, "Btns/ES_CoinBtn"};
    WidgetElement<ESCoinGrayBtn> esCoinGrayBtn{this, "Btns/ES_CoinGrayBtn"};
    WidgetElement<ESGemBtn> esGemBtn{this, "Btns/ES_GemBtn"};
    WidgetElement<ESGemGrayBtn> esGemGrayBtn{this, "Btns/ES_GemGrayBtn"};
    WidgetElement<ESMoneyBtn> esMoneyBtn{this, "Btns/ES_MoneyBtn"};
    WidgetElement<ESMoneyGrayBtn> esMoneyGrayBtn{this, "Btns/ES_MoneyGrayBtn"};
    WidgetElement<ESAdBtn> esAdBtn{this, "Btns/ES_AdBtn"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Btns/ES_GetBtn"};

    void RegisterUIEvent() override;
    // Fills the title, the description and the big picture once per item; Refresh leaves them
    // alone.
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
    // Moves the bar and the time while the item has a timer, and returns early otherwise.
    void Update() override;
};

// What a film brings.
struct ESResearchAdBtn : WidgetOf<ResearchAd> {
    FilmOrFree esBtns{this, "Btns/ES_AdBtn", "Btns/ES_GetBtn"};
    void Refresh() override;

private:
    // Lets a kind of ad add its own condition to being active and off cooldown. Refresh asks it
    // only when data is set, so an override may read data.
    virtual bool IsUseful() const { return true; }
};
// Pays coins and lets them fly; it has no condition of its own and so keeps the default IsUseful.
struct ESResearchAdBtnCoin : ESResearchAdBtn {
    void RegisterUIEvent() override;
};
// Skips running research, and so is offered only while some item has a timer.
struct ESResearchAdBtnSkip : ESResearchAdBtn {
    void RegisterUIEvent() override;

private:
    bool IsUseful() const override;
};

// Its data is fetched at opening, not handed in, and the page to start with is chosen anew each
// time. The two film buttons get their ads there as well, before the first redraw.
struct UIResearch : Widget {
    Link<ResearchComponent> data;  // none while it is hidden
    // Picked at opening and changed by a tap on a tab; LoadItems must follow each change, or the
    // cards would still belong to the old page.
    ResearchPageType currentPageType{};

    GroupElement EG_CoinBgRectTransform{this, "Panel/Bg/EG_CoinBg"};
    WidgetElement<ESCoinBar> esCoinBar{this, "Panel/Bg/EG_CoinBg/ES_CoinBar"};
    RowsElement<ESResearchPageBtn> pages{this, "Panel/Bg/EG_Pages"};
    GroupElement EG_NextPageRectTransform{this, "Panel/Bg/EG_NextPage"};
    WidgetElement<ESProgressBar> esProgressBar{this, "Panel/Bg/EG_NextPage/ES_ProgressBar"};  // until it opens
    // The child nodes of this group set how many projects can be seen at once; the rest wait until
    // a place is free.
    RowsElement<ESResearchItem> items{this, "Panel/Bg/EG_Items"};
    GroupElement EG_EmptyRectTransform{this, "Panel/Bg/EG_Empty"};
    WidgetElement<ESResearchAdBtnCoin> esResearchAdBtnCoin{this, "Panel/Bg/Films/ES_ResearchAdBtnCoin"};
    WidgetElement<ESResearchAdBtnSkip> esResearchAdBtnSkip{this, "Panel/Bg/Films/ES_ResearchAdBtnSkip"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void HideWindow() override;
    void Refresh() override;
};

namespace UIResearchSystem {

Ref<ResearchPage> GetCurrentPage(const UIResearch& self);
// Ends by calling Refresh, so it must never be called from Refresh or RefreshItems: the two would
// call each other without end.
void LoadItems(UIResearch& self);  // the list itself has changed
// Keeps the cards' items, redraws them and the tabs, and sets each tab's chosen state.
void RefreshItems(UIResearch& self);
void RefreshAdBtns(UIResearch& self);

}  // namespace UIResearchSystem

// What a great project brings, at its claim.
struct UIResearchSuccess : WidgetOf<ResearchItem> {
    ImageElement E_IconImage{this, "Panel/E_Icon"};
    LabelElement E_NameRichTextPanel{this, "Panel/E_Attribute/E_Name"};
    LabelElement E_DescRichTextPanel{this, "Panel/E_Attribute/E_Desc"};
    WidgetElement<ESGetBtn> esGetBtn{this, "ES_GetBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// Opens nothing for projects of page One; for the others it announces UIResearchSuccess with the
// claimed item.
void ResearchItemUnlockEventUIResearchSuccessShow(EntityScene& scene, const ResearchItemUnlockEvent& event);

}  // namespace Corvane
