/*
 * Holds the widgets of the upgrade panel and the little state it keeps between frames. What is
 * shown is read anew from the producer at each Refresh; the fields kept here are about being open,
 * being about to close and how long the price has been held. ShowWindow switches the panel from
 * one producer to another, so nothing about a single producer should be stored here without being
 * reset there.
 */
#pragma once

#include "model/production/producer.h"
#include "ui/framework/ui_button.h"
#include "ui/kit/films.h"
#include "ui/kit/progress_bars.h"
#include "ui/kit/texts.h"

namespace Corvane {

// The panel over the producer that the player has tapped: levels, vehicles and luck. There is one for the whole game.
struct ESProducerUpgradeInfo : WidgetOf<Producer> {
    // Refresh and Update do nothing while this is false. It turns false only when the hiding is
    // complete, or when ShowWindow gets no producer.
    bool isShow = false;
    // True during the short wait before hiding. ShowWindow sets it back, and the waiting Hide then
    // gives up.
    bool isClosing = false;
    // Sits on the same node as the price button and tells a click from a long press.
    // RegisterUIEvent adds it, so it is empty before that.
    Host::Part<UIButton> levelHold;  // of its price
    float sinceLevelUp = 0;          // seconds, while the button is held

    // The background whose width and offset change when help is offered. The widget's own node
    // keeps to the producer.
    GroupElement EG_BGRectTransform{this, "EG_BG"};

    ImageElement E_IconImage{this, "EG_BG/Upgrade/Top/IconBg/E_Icon"};
    LabelElement E_TitleTextRichTextPanel{this, "EG_BG/Upgrade/Top/TitleBg/E_TitleText"};
    WidgetElement<ESAdBtn> esLevelAdBtn{this, "EG_BG/Upgrade/Top/ES_LevelAdBtn"};  // two levels at once
    WidgetElement<ESLevelText> esLevelText{this, "EG_BG/Upgrade/Middle/ES_LevelText"};
    WidgetElement<ESStarBar> esStarBar{this, "EG_BG/Upgrade/Middle/ES_StarBar"};
    WidgetElement<ESProgressBar> esProgressBarUpGrade{this, "EG_BG/Upgrade/Middle/ES_ProgressBar_UpGrade"};
    WidgetElement<ESMoneyText> esMoneyText{this, "EG_BG/Upgrade/Buttom/ES_MoneyText"};
    WidgetElement<ESTimeText> esTimeText{this, "EG_BG/Upgrade/Buttom/ES_TimeText"};
    // Stands in for the price button when the level can't be paid; at the greatest level both are
    // hidden.
    WidgetElement<ESMoneyGrayBtn> esMoneyGrayBtn{this, "EG_BG/Upgrade/Buttom/Btns/ES_MoneyGrayBtn"};
    WidgetElement<ESMoneyBtn> esMoneyBtn{this, "EG_BG/Upgrade/Buttom/Btns/ES_MoneyBtn"};
    WidgetElement<ESMaxBtn> esMaxBtn{this, "EG_BG/Upgrade/Buttom/Btns/ES_MaxBtn"};
    FilmOrFree levelFilm{this, "EG_BG/Upgrade/Buttom/Btns/ES_AdBtn", "EG_BG/Upgrade/Buttom/Btns/ES_UpgradeBtn"};
    WidgetElement<ESResetBtn> esResetBtn{this, "EG_BG/Upgrade/Buttom/Btns/ES_ResetBtn"};

    ImageElement E_VehicleIconImage{this, "EG_BG/Vehicle/IconBg/E_VehicleIcon"};
    LabelElement E_VehicleCountRichTextPanel{this, "EG_BG/Vehicle/SceneNode/E_VehicleCount"};
    WidgetElement<ESMoneyBtn> esVehicleMoneyBtn{this, "EG_BG/Vehicle/ES_VehicleMoneyBtn"};
    WidgetElement<ESMoneyGrayBtn> esVehicleMoneyGrayBtn{this, "EG_BG/Vehicle/ES_VehicleMoneyGrayBtn"};
    FilmOrFree vehicleFilm{this, "EG_BG/Vehicle/ES_VehicleAdBtn", "EG_BG/Vehicle/ES_VehicleGetBtn"};

    LabelElement E_PerfectProbabilityRichTextPanel{this, "EG_BG/Perfect/SceneNode/E_PerfectProbability"};
    FilmOrFree perfectFilm{this, "EG_BG/Perfect/ES_PerfectAdBtn", "EG_BG/Perfect/ES_PerfectGetBtn"};
    // Ends the pause of luck early, whereas perfectFilm starts luck; the two are not offered
    // together.
    WidgetElement<ESAdBtn> esPerfectCoolAdBtn{this, "EG_BG/Perfect/ES_PerfectCoolAdBtn"};
    WidgetElement<ESTimeText> esCoolTimeText{this, "EG_BG/Perfect/ES_CoolTimeText"};

    GuideElement E_GuideImage{this, "EG_BG/GuIde/E_Guide"};

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& producer) override;
    void Refresh() override;
    void Update() override;  // follows its producer
};

}  // namespace Corvane
