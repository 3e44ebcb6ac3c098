#pragma once

#include "features/ocean_trade/ocean_trade.h"
#include "ui/framework/rows.h"
#include "ui/kit/currency_bars.h"
#include "ui/kit/films.h"

// The windows at the end of a play. The first three hold it and let the player go on, if there is a way, or go home.
namespace Corvane {

struct OceanTradeEnd : WidgetOf<OceanTradeComponent> {
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};
    void RegisterUIEvent() override;
};

struct UIOceanTradeExtendTime : OceanTradeEnd {
    WidgetElement<ESAdBtn> esAdBtn{this, "Panel/ES_AdBtn"};
    void RegisterUIEvent() override;
    void Refresh() override { SetActive(esAdBtn, true); }
};
struct UIOceanTradeUnlockPoint : OceanTradeEnd {
    WidgetElement<ESAdBtn> esUnlockAdBtn{this, "Panel/ES_UnlockAdBtn"};
    void RegisterUIEvent() override;
    void Refresh() override { SetActive(esUnlockAdBtn, true); }
};
struct UIOceanTradeOver : OceanTradeEnd {};

// What the ships of one colour brought, or the gems.
struct ESDeliverInfoItem : Widget {
    LabelElement E_TitleRichTextPanel{this, "BG/E_Title"};
    ImageElement E_IconImage{this, "BG/E_Icon"};
    LabelElement E_CountRichTextPanel{this, "BG/E_Count"};
    LabelElement E_CoinCountRichTextPanel{this, "BG/E_CoinCount"};
};

// Pays the coins, once doubled if the player likes, and ends the play.
struct UIOceanTradeResult : WidgetOf<OceanTradeComponent> {
    RowsElement<ESDeliverInfoItem> items{this, "UIFit/Panel/Bg/EG_Deliver"};
    WidgetElement<ESCoinBtn> esCoinBtn{this, "UIFit/Panel/Bg/ES_CoinBtn"};
    FilmOrFree twice{this, "UIFit/Panel/Bg/ES_AdBtn", "UIFit/Panel/Bg/ES_GetBtn"};
    WidgetElement<ESCoinBar> esCoinBar{this, "UIFit/Panel/Bg/ES_CoinBar"};
    int oldCoin = 0;  // shown before the counter runs
    int newCoin = 0;

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
};

}  // namespace Corvane
