#pragma once

#include "features/flying_objects/flying_object_group.h"
#include "ui/framework/rows.h"
#include "ui/framework/window.h"
#include "ui/kit/films.h"

namespace Corvane {

// An offer of the helicopter.
struct ESFlyingObject : WidgetOf<FlyingObjectRewardItem> {
    WidgetElement<ESGetBtn> esGetBtn{this, "BG/ES_GetBtn"};
    WidgetElement<ESGrayGetBtn> esGrayGetBtn{this, "BG/ES_GrayGetBtn"};  // enough is chosen
    GroupElement selected{this, "BG/EG_Select"};
    LabelElement selectCount{this, "BG/EG_Select/E_SelectCount"};
    ImageElement icon{this, "BG/IconBg/E_BigImage"};
    GroupElement time{this, "BG/EG_Time"};
    LabelElement timeText{this, "BG/EG_Time/E_TimeText"};
    LabelElement name{this, "BG/E_Name"};
    LabelElement desc{this, "BG/DescBg/E_Desc"};
    LabelElement currency{this, "BG/DescBg/E_Currency"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// What a helicopter brings. It leaves when the player has chosen, or taken everything.
struct UIFlyingObjectGift : WidgetOf<FlyingObjectGroup> {
    RowsElement<ESFlyingObject> items{this, "Panel/EG_FlyingObject"};
    FilmOrFree reset{this, "Panel/ES_ResetAdBtn", "Panel/ES_ResetGetBtn"};
    FilmOrFree claimAll{this, "Panel/ES_ClaimAllAdBtn", "Panel/ES_ClaimAllGetBtn"};
    WidgetElement<ESGetBtn> esGoToStoreBtn{this, "Panel/ES_GoToStoreBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};
// The same for who owns the bigger helicopter.
struct UIFlyingObjectGiftHighest : UIFlyingObjectGift {};

struct ESGetRewardFlyingObjectItem : WidgetOf<FlyingObjectRewardItem> {
    ImageElement icon{this, "Bg/E_Icon"};
    LabelElement title{this, "Bg/E_Title"};
    LabelElement desc{this, "Bg/E_Desc"};

    void Refresh() override;
};

// Shows what the player has just chosen.
struct UIGetRewardFlyingObject : WidgetOf<FlyingObjectRewardItem> {
    WidgetElement<ESGetRewardFlyingObjectItem> item{this, "Panel/Bg/EG_Rewards/ES_GetRewardFlyingObjectItem"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

}  // namespace Corvane
