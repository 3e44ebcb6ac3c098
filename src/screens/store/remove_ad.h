#pragma once

#include "features/store/remove_ads.h"
#include "framework/entity/scene.h"
#include "model/events/ad_events.h"
#include "shell/game_stats.h"
#include "ui/kit/buttons.h"
#include "ui/kit/main_button.h"

namespace Corvane {

struct ESAdRemoveItem : WidgetOf<RemoveAdStoreItem> {
    WidgetElement<ESRealCurrencyBtn> esRealCurrencyBtn{this, "BG/ES_RealCurrencyBtn"};
    ImageElement E_AdTicketBgImage{this, "BG/Gifts/E_AdTicketBg"};
    LabelElement E_AdTicketCountTextRichTextPanel{this, "BG/Gifts/E_AdTicketBg/E_AdTicketCountText"};
    ImageElement E_GemBgImage{this, "BG/Gifts/E_GemBg"};
    LabelElement E_GemCountTextRichTextPanel{this, "BG/Gifts/E_GemBg/E_GemCountText"};
    void Refresh() override;
};

// The offers to end the films: first of those that come by themselves, then of all.
struct ESAdRemoveList : Widget {
    WidgetElement<ESAdRemoveItem> esAdRemoveItem_1{this, "EG_Content/ES_AdRemoveItem_1"};
    WidgetElement<ESAdRemoveItem> esAdRemoveItem_2{this, "EG_Content/ES_AdRemoveItem_2"};

    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
};

// Shows them after films that nobody asked for.
struct UIRemoveAd : Widget {
    WidgetElement<ESAdRemoveList> esAdRemoveList{this, "UI_Fit/Panel/ES_AdRemoveList"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "UI_Fit/Panel/ES_CloseBtn"};

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
};

void RemoveInterstitialEventHideUIRemoveAd(EntityScene& scene, const RemoveInterstitialEvent& event);
void RemoveRewardEventHideUIRemoveAd(EntityScene& scene, const RemoveRewardEvent& event);

// Leads from the main screen to the same offers in the store.
struct ESRemoveAdBtn : MainButton {
    ESRemoveAdBtn() : MainButton({.hasClicked = GameStatsType::HaslickRemoveAdBtn}) {}

private:
    bool IsOffered() const override;
    void OnTap() override;
};

}  // namespace Corvane
