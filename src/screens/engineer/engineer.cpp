/*
 * Shows the engineers of a world and sells their upgrades for gems or films. The button in the
 * main window opens UIEngineer, which hands its data to one panel for the engineers and one for
 * the senior engineer. The panels pass taps on to the engineer systems and read everything they
 * show back from the data in Refresh. Only the senior's countdown is written in Update.
 */
#include "screens/engineer/engineer.h"

#include <cmath>

#include "config/rows/ad.h"
#include "config/rows/engineer.h"
#include "config/tables.h"
#include "model/kit/feature.h"
#include "shell/formats.h"
#include "shell/game_stats.h"
#include "shell/rich_text.h"
#include "ui/popups/get_reward.h"

namespace Corvane {

namespace {

// How fast a vehicle is, compared with others.
std::string SpeedText(float addedSpeed) {
    // The added part counts on top of the normal speed: 0 shows as 100% and 0.25 as 125%.
    return Host::Format("{0:0.##}%", {(addedSpeed + 1) * 100});
}

void OnUpgrade(ESEngineer& self) {
    PlayUpgradeSound();
    // The sound plays even when the level stays the same; the panel is redrawn only after LevelUp
    // reports success.
    if (EngineerComponentSystem::LevelUp(*self.data)) self.Refresh();
}

}  // namespace

bool ESEngineerBtn::IsOffered() const {
    return FeatureSystem::IsActivate(*EngineerHelper::GetCurrent(*DomainScene()));
}

bool ESEngineerBtn::HasRedDot() const {
    return EngineerComponentSystem::HasRedDot(*EngineerHelper::GetCurrent(*DomainScene()));
}

void ESEngineerBtn::OnTap() {
    auto engineers = EngineerHelper::GetCurrent(*DomainScene());
    auto window = UIComponentSystem::ShowWindow<UIEngineer>(engineers);
    // Reads the statistic before it asks for the introduction, so later taps don't open that
    // window. It must still be unset when the first tap arrives here. If the introduction doesn't
    // open, the engineers' window stays visible.
    bool isIntroduced =
        !HasDone(GameStatsType::HasClickEngineerBtn) && UIComponentSystem::ShowWindow<UIGetRewardEngineer>(engineers);
    SetActive(window->UISceneNode, !isIntroduced);  // the introduction shows it when it goes
}

void ESEngineer::RegisterUIEvent() {
    OnClick(esGemBtn, *this, OnUpgrade);
    OnAd(esAdBtn, *this,
         {.placement = &DocAdEventConfig::SeniorEngineerAdReward,
          .event = &DocDesignEventConfig::SeniorEngineerAd,
          .reward = [](EngineerComponent& engineers) { EngineerComponentSystem::AdLevelUp(engineers); }});
}

void ESEngineer::Refresh() {
    using namespace EngineerComponentSystem;
    int count = static_cast<int>(data->engineers.size());
    for (int i = 0; i < EG_EngineerRectTransform.GetNode().ChildCount(); i++) {
        // The scene holds a fixed set of figures: with 3 engineers and 5 nodes the first three
        // show. Engineers beyond the last node get no figure.
        EG_EngineerRectTransform.GetNode().Child(i).SetActive(i < count);
    }
    bool isMax = IsMaxLevel(*data);
    SetActive(E_EngineerIconImage, !isMax);
    SetFillAmountAnim(esProgressBar, GetStarProgress(*data), true);
    // The speed is that of the last engineer in the list, which therefore must not be empty.
    E_TimeRichTextPanel->SetText(SpeedText(EngineerHelper::GetAddVehicleSpeed(*data->engineers.back())));
    RichTextHelper::SetTextByKey(E_LevelRichTextPanel, {std::to_string(GetLevel(*data))});
    SetActive(esMaxBtn, isMax);
    ShowPrice(esGemBtn, esGemGrayBtn, CanLevelUp(*data), GetLevelUpCost(*data).value);
    SetActive(esAdBtn, !isMax && HasFilms());
}

void ESSeniorEngineer::RegisterUIEvent() {
    OnAd(film, *this,
         {.placement = &DocAdEventConfig::SeniorEngineerAdReward,
          .event = &DocDesignEventConfig::SeniorEngineerAd,
          .reward = EngineerSeniorSystem::ClaimAdReward});
}

void ESSeniorEngineer::Refresh() {
    bool isWorking = EngineerSeniorSystem::HasTimer(*data);
    SetActive(EG_ActionRectTransform, isWorking);
    SetActive(EG_NoActionRectTransform, !isWorking);
    E_TimeTextRichTextPanel->SetText(SpeedText(EngineerHelper::GetAddVehicleSpeed(*data)));
    E_SpeedTextRichTextPanel->SetText(SpeedText(Config().TbEngineerConfig->SeniorMul));
    // The duration is held in milliseconds, so 600000 shows as 600.
    RichTextHelper::SetTextByKey(E_DurationRichTextPanel, {EngineerSeniorSystem::GetActionDuration(*data) / 1000});
    ShowOffer(film, !isWorking);
}

void ESSeniorEngineer::Update() {
    // The timer is looked at only after HasTimer confirms it. When it ends, the countdown just
    // stops changing; the groups are swapped at the next Refresh.
    if (!data || !EngineerSeniorSystem::HasTimer(*data)) return;
    auto seconds = static_cast<double>(data->actionTimer->restTime / 1000);
    E_CountDownRichTextPanel->SetText(TimeFormat::MinuteSecondFormat(seconds));
}

void UIEngineer::RegisterUIEvent() {
    OnClick(esCloseBtn, *this, [](UIEngineer& self) {
        PlayUpgradeSound();
        UIWindowSystem::AnimClose(self).Forget();
    });
}

void UIEngineer::ShowWindow(const Ref<Entity>& shown) {
    data = shown ? shown.As<EngineerComponent>() : EngineerHelper::GetCurrent(*DomainScene());
    // With no engineers given and none current, the panels receive nothing, and Refresh does
    // nothing either.
    if (!data) return;
    esEngineer->ShowWindow(data);
    esSeniorEngineer->ShowWindow(data->seniorEngineer);
}

void UIEngineer::HideWindow() {
    // Refresh takes empty data as the sign that the window is closed.
    data = nullptr;
}

void UIEngineer::Refresh() {
    if (!data) return;
    esEngineer->Refresh();
    esSeniorEngineer->Refresh();
}

}  // namespace Corvane
