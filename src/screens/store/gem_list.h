/*
 * Describes the store's gem page and its two kinds of cards. ESGemItem extends the counted card
 * with a film button, a free button and a cooldown; ESDailyGemItem is a gift with a timer and
 * stands apart from the offers. ESGemList holds one of each in fixed places and the remaining
 * offers as rows.
 */
#pragma once

#include "features/store/gems.h"
#include "screens/store/count_card.h"
#include "ui/framework/rows.h"
#include "ui/kit/texts.h"

namespace Corvane {

struct ESGemItem : WidgetOf<GemStoreItem, CountCard> {
    WidgetElement<ESAdCountBtn> esAdCountBtn{this, "Panel/ES_AdCountBtn"};
    // Takes the place of the film button when there are no films.
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};
    GroupElement EG_XingXingLightRectTransform{this, "Panel/EG_XingXingLight"};  // while it can be had
    // Shown inside the sold-out group when the day's limit, not a cooldown, is the reason.
    ImageElement E_SoldOutBgImage{this, "Panel/EG_SoldOut/E_SoldOutBg"};
    ImageElement E_CooldownBgImage{this, "Panel/E_CooldownBg"};
    LabelElement E_CooldownRichTextPanel{this, "Panel/E_CooldownBg/E_Cooldown"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

namespace ESGemItemSystem {
void RefreshCooldown(ESGemItem& self);  // the time that is left
}

// Gems for nothing, again and again.
struct ESDailyGemItem : Widget {
    WidgetElement<ESTimeText> esTimeText{this, "Panel/ES_TimeText"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};
    WidgetElement<ESGrayGetBtn> esGrayGetBtn{this, "Panel/ES_GrayGetBtn"};
    ImageElement E_IconImage{this, "Panel/E_Icon"};
    LabelElement E_CountTextRichTextPanel{this, "Panel/E_CountText"};

    void RegisterUIEvent() override;
    void Refresh() override;
    // Rewrites the remaining time, which Refresh leaves alone.
    void Update() override;
};

struct ESGemList : Widget {
    WidgetElement<ESDailyGemItem> esDailyGemItem{this, "EG_Special/ES_DailyGemItem"};
    WidgetElement<ESGemItem> esGemItemAd{this, "EG_Special/ES_GemItemAd"};  // the first one
    RowsElement<ESGemItem> cards{this, "EG_Content", "ES_GemItem"};

    // Hands out the offers, and so comes before Refresh, which renews just the cards already
    // filled.
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
};

namespace ESGemListSystem {
// Renews the time on the card of this one offer and leaves its buttons and backgrounds to Refresh.
void RefreshCooldown(ESGemList& self, const GemStoreItem& offer);
}

}  // namespace Corvane
