#pragma once

#include "features/flying_objects/flying_object_group.h"
#include "ui/framework/rows.h"
#include "ui/framework/window.h"
#include "ui/kit/buttons.h"
#include "ui/kit/films.h"

// What the player sees after a tap on the helicopter.
namespace Corvane {

struct ESFlyingObject : WidgetOf<FlyingObjectRewardItem> {
    WidgetElement<ESGetBtn> esGetBtn{this, "BG/ES_GetBtn"};
    WidgetElement<ESGrayGetBtn> esGrayGetBtn{this, "BG/ES_GrayGetBtn"};
    GroupElement EG_SelectRectTransform{this, "BG/EG_Select"};
    LabelElement E_SelectCountRichTextPanel{this, "BG/EG_Select/E_SelectCount"};
    ImageElement E_BigImageImage{this, "BG/IconBg/E_BigImage"};
    GroupElement EG_TimeRectTransform{this, "BG/EG_Time"};
    LabelElement E_TimeTextRichTextPanel{this, "BG/EG_Time/E_TimeText"};
    LabelElement E_NameRichTextPanel{this, "BG/E_Name"};
    LabelElement E_DescRichTextPanel{this, "BG/DescBg/E_Desc"};
    LabelElement E_CurrencyRichTextPanel{this, "BG/DescBg/E_Currency"};  // in place of it for money and gems

    void RegisterUIEvent() override;
    void Refresh() override;
};

// The offers of a visit. The player takes some of them, or all for a film; only then the helicopter leaves, and the
// window closes.
struct FlyingObjectGift : WidgetOf<FlyingObjectGroup> {
    RowsElement<ESFlyingObject> items{this, "UI_Fit/Panel/EG_FlyingObject"};
    FilmOrFree reset{this, "UI_Fit/Panel/ES_ResetAdBtn", "UI_Fit/Panel/ES_ResetGetBtn"};
    FilmOrFree claimAll{this, "UI_Fit/Panel/ES_ClaimAllAdBtn", "UI_Fit/Panel/ES_ClaimAllGetBtn"};

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void HideWindow() override { items.Clear(); }
    void Refresh() override;
};
struct UIFlyingObjectGift : FlyingObjectGift {
    WidgetElement<ESGetBtn> esGoToStoreBtn{this, "UI_Fit/Panel/ES_GoToStoreBtn"};
    void RegisterUIEvent() override;
};
// Of the bigger helicopter.
struct UIFlyingObjectGiftHighest : FlyingObjectGift {};

// The one that was just taken.
struct ESGetRewardFlyingObjectItem : WidgetOf<FlyingObjectRewardItem> {
    ImageElement E_IconImage{this, "Bg/E_Icon"};
    LabelElement E_TitleRichTextPanel{this, "Bg/E_Title"};
    LabelElement E_DescRichTextPanel{this, "Bg/E_Desc"};
    void Refresh() override;
};
struct UIGetRewardFlyingObject : Widget {
    WidgetElement<ESGetRewardFlyingObjectItem> reward{this, "Panel/Bg/EG_Rewards/ES_GetRewardFlyingObjectItem"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};
    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override { reward->ShowWindow(shown); }
};

}  // namespace Corvane
