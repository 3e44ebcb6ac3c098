#pragma once

#include "features/research/research.h"
#include "features/research/research_ad.h"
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
    ESResearchBtn() : MainButton({.window = "UIResearch", .hasClicked = GameStatsType::HasClickResearchBtn}) {}

private:
    bool IsOffered() const override;
    bool HasRedDot() const override;
    bool NeedsFinger() const override { return HasRedDot(); }
};

// A project and the one thing to do next: buy it, wait or claim it.
struct ESResearchItem : WidgetOf<ResearchItem> {
    LabelElement E_TitleRichTextPanel{this, "E_Title"};
    LabelElement E_DescRichTextPanel{this, "E_Desc"};
    ImageElement E_BigImageImage{this, "Picture/E_BigImage"};
    GroupElement EG_TimeRectTransform{this, "Btns/EG_Time"};
    WidgetElement<ESProgressBar> esProgressBar{this, "Btns/EG_Time/ES_ProgressBar"};
    WidgetElement<ESTimeText> esTimeText{this, "Btns/EG_Time/ES_TimeText"};
    WidgetElement<ESCoinBtn> esCoinBtn{this, "Btns/ES_CoinBtn"};
    WidgetElement<ESCoinGrayBtn> esCoinGrayBtn{this, "Btns/ES_CoinGrayBtn"};
    WidgetElement<ESGemBtn> esGemBtn{this, "Btns/ES_GemBtn"};
    WidgetElement<ESGemGrayBtn> esGemGrayBtn{this, "Btns/ES_GemGrayBtn"};
    WidgetElement<ESMoneyBtn> esMoneyBtn{this, "Btns/ES_MoneyBtn"};
    WidgetElement<ESMoneyGrayBtn> esMoneyGrayBtn{this, "Btns/ES_MoneyGrayBtn"};
    WidgetElement<ESAdBtn> esAdBtn{this, "Btns/ES_AdBtn"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Btns/ES_GetBtn"};

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
    void Update() override;
};

// What a film brings.
struct ESResearchAdBtn : WidgetOf<ResearchAd> {
    FilmOrFree esBtns{this, "Btns/ES_AdBtn", "Btns/ES_GetBtn"};
    void Refresh() override;

private:
    virtual bool IsUseful() const { return true; }
};
struct ESResearchAdBtnCoin : ESResearchAdBtn {
    void RegisterUIEvent() override;
};
struct ESResearchAdBtnSkip : ESResearchAdBtn {
    void RegisterUIEvent() override;

private:
    bool IsUseful() const override;
};

struct UIResearch : Widget {
    Link<ResearchComponent> data;  // none while it is hidden

    GroupElement EG_CoinBgRectTransform{this, "Panel/Bg/EG_CoinBg"};
    WidgetElement<ESCoinBar> esCoinBar{this, "Panel/Bg/EG_CoinBg/ES_CoinBar"};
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

void LoadItems(UIResearch& self);  // the list itself has changed
void RefreshItems(UIResearch& self);
void RefreshAdBtns(UIResearch& self);

}  // namespace UIResearchSystem

}  // namespace Corvane
