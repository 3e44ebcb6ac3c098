#pragma once

#include "features/store/side_bar_ads.h"
#include "features/store/special_ad.h"
#include "ui/kit/buttons.h"
#include "ui/kit/main_button.h"
#include "ui/kit/texts.h"

namespace Corvane {

// Unfolds what can be had at any time for a film or real money, as soon as there are several boosts.
struct ESOffersBtn : MainButton {
    ESOffersBtn() : MainButton({}) {}
    static bool AreFolded(const Widget& self);

private:
    bool IsOffered() const override;
    void OnTap() override;
};

// A boost for watching a film: the offer, then the time it still runs.
struct ESSideBarAd : Widget {
    const ESideBarAdType type;

    WidgetElement<ESAdCountBtn> esAdCountBtnSideBarAd{this, "ES_AdCountBtnSideBarAd"};
    GroupElement EG_TimeInfoRectTransform{this, "EG_TimeInfo"};
    WidgetElement<ESTimeText> esTimeText{this, "EG_TimeInfo/Bg/ES_TimeText"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;

protected:
    explicit ESSideBarAd(ESideBarAdType type) : type(type) {}
};
struct ESSideBarAdDoubleIncome : ESSideBarAd {
    ESSideBarAdDoubleIncome() : ESSideBarAd(ESideBarAdType::DoubleIncome) {}
};
struct ESSideBarAdDoubleSpeed : ESSideBarAd {
    ESSideBarAdDoubleSpeed() : ESSideBarAd(ESideBarAdType::DoubleSpeed) {}
};
struct ESSideBarAdVehicleSpeed : ESSideBarAd {
    ESSideBarAdVehicleSpeed() : ESSideBarAd(ESideBarAdType::VehicleSpeed) {}
};
struct ESSideBarAdUnloadSpeed : ESSideBarAd {
    ESSideBarAdUnloadSpeed() : ESSideBarAd(ESideBarAdType::UnloadSpeed) {}
};

// How long an engineer whom a visitor lent still stays.
struct ESSpecialAd : Widget {
    Link<SpecialAd> data;

    ButtonElement E_SpecialAdsBtnButton{this, "E_SpecialAdsBtn"};
    LabelElement E_TimeTextRichTextPanel{this, "E_SpecialAdsBtn/E_TimeText"};
    ImageElement E_AdImgImage{this, "E_SpecialAdsBtn/E_AdImg"};
    GroupElement EG_SpecialAdsEffectRectTransform{this, "EG_SpecialAdsEffect"};
    LabelElement E_ActionTimeTextRichTextPanel{this, "EG_SpecialAdsEffect/E_ActionTimeText"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};

}  // namespace Corvane
