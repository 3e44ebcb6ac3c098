#pragma once

#include "features/store/piggy_bank.h"
#include "framework/entity/scene.h"
#include "host/clips/clip_player.h"
#include "shell/game_stats.h"
#include "ui/kit/buttons.h"
#include "ui/kit/main_button.h"
#include "ui/kit/texts.h"

namespace Corvane {

// Fills with the stars of the workshops, and wobbles once it is full.
struct ESPiggyBankBtn : MainButton {
    ESPiggyBankBtn() : MainButton({.hasClicked = GameStatsType::HasClickPiggyBankBtn, .button = "E_PiggybanButton"}) {}
    PartElement<Host::Animator> animator{this, "E_PiggybanButton"};
    ImageElement E_BgLight1Image{this, "E_BgLight1"};
    LabelElement E_CountRichTextPanel{this, "E_Bg/E_Count"};

    void Refresh() override;

private:
    bool IsOffered() const override;
    bool HasRedDot() const override;
    void OnTap() override;
};

// Pays the contents, or more of them for a film.
struct UIPiggyBank : WidgetOf<PiggyBankComponent> {
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/Btns/ES_GetBtn"};
    WidgetElement<ESGrayGetBtn> esGrayGetBtn{this, "Panel/Btns/ES_GrayGetBtn"};
    WidgetElement<ESAdCurrencyValueBtn> esAdCurrencyValueBtn{this, "Panel/Btns/ES_AdCurrencyValueBtn"};
    WidgetElement<ESStarBar> esStarBarPiggyBank{this, "Panel/Bg/ES_StarBarPiggyBank"};
    ImageElement E_BigImageImage{this, "Panel/Bg/E_BigImage"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

// The star flies from the workshop to the button, which counts it when it arrives.
Host::Task<> PiggyBankAddStarRefresh(Ref<EntityScene> scene, PiggyBankAddStar event);

}  // namespace Corvane
