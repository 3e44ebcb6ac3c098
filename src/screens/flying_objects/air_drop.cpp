#include "screens/flying_objects/air_drop.h"

#include "config/rows/ad.h"
#include "features/flying_objects/flying_object_component.h"
#include "framework/entity/scene.h"
#include "shell/assets.h"
#include "shell/game_stats.h"
#include "shell/rich_text.h"
#include "ui/popups/get_reward.h"
#include "view/flying_objects/flying_object_view.h"
#include "view/seams.h"
#include "view/world/upgrade_view_control.h"

namespace Corvane {

namespace {

const AirDropComponent& PlacesOfCurrent(const Entity& widget) {
    return *FlyingObjectHelper::GetCurrent(*widget.DomainScene())->GetComponent<AirDropComponent>();
}

void ShowRestTime(const WidgetElement<ESTimeText>& text, const AirDrop& crate) {
    if (!AirDropSystem::HasTiemr(crate)) return;
    SetText(text, ETimeFormatType::Three, static_cast<double>(crate.appearTimer->restTime / 1000));
}

// The fingers on all crates go together.
void TakeFingersAway(const AirDrop& tapped, GameStatsType flag) {
    if (HasDone(flag)) return;
    SetDone(flag);
    for (const auto& place : tapped.GetParent<AirDropComponent>()->childDict) {
        if (auto view = place->GetComponent<AirDropView>()) Tell(view->esAirDropItem, OverlayCall::Refresh);
    }
}

}  // namespace

void ESAirDropItem::RegisterUIEvent() {
    OnClick(esGetBtn, *this, [](ESAirDropItem& self) {
        PlayUpgradeSound();
        TakeFingersAway(*self.data, GameStatsType::HasClickAirDropBtn);
        RewardViewHelper::ShowUIGetItems(AirDropSystem::GetRewards(*self.data));
        AirDropSystem::CliamRewards(*self.data);
    });
    OnClick(esOpenUIBtn, *this, [](ESAirDropItem& self) {
        PlayUpgradeSound();
        TakeFingersAway(*self.data, GameStatsType::HasClickAirDropOpenUIBtn);
        UIComponentSystem::ShowWindow<UIKongTou>(self.data);
    });
}

void ESAirDropItem::Refresh() {
    bool isReady = AirDropSystem::IsReady(*data);
    bool isShut = !data->isEmpty && AirDropSystem::HasTiemr(*data);
    SetActive(*this, !data->isEmpty);
    SetActive(EG_NoTimerRectTransform, isReady);
    SetActive(EG_TimerRectTransform, isShut);
    EG_GuideRectTransform.ShowFinger(isReady && !HasDone(GameStatsType::HasClickAirDropBtn));
    EG_Guide1RectTransform.ShowFinger(isShut && !HasDone(GameStatsType::HasClickAirDropOpenUIBtn));
}

void ESAirDropItem::Update() {
    if (data) ShowRestTime(esTimeText, *data);
}

bool ESAirDropTipBtn::IsOffered() const {
    return AirDropComponentSystem::HasReddot(PlacesOfCurrent(*this));
}

void ESAirDropTipBtn::OnTap() {
    auto ready = AirDropComponentSystem::GetReady(PlacesOfCurrent(*this));
    auto view = ready ? ready->GetComponent<AirDropView>() : nullptr;
    if (!view) return;
    ProducerUpgrade3DViewControlSystem::LeaveFor(*DomainScene(), view->templateObjTransform.WorldPosition());
}

void UIKongTou::RegisterUIEvent() {
    ClosesWindow(esCloseBtn, *this);
    OnAd(film, *this,
         {.placement = &DocAdEventConfig::AirDropSkipAdReward,
          .event = &DocDesignEventConfig::AirDropSkipAd,
          .reward = AirDropSystem::SkipTime});
}

void UIKongTou::Refresh() {
    bool isGolden = data->quality == FlyingObjectQualityType::Golden;
    E_BigImageImage->picture =
        AssetManagementHelper::LoadAsset<Host::Picture>(isGolden ? "crate_golden" : "crate_blue");
    ShowOffer(film, true);
    RichTextHelper::SetTextL10N(E_DescRichTextPanel, AirDropSystem::GetDescKey(*data));
}

// Once the crate can be opened, a film would bring nothing.
void UIKongTou::Update() {
    if (!data || !uiTransform.IsActive()) return;
    ShowRestTime(esTimeText, *data);
    if (AirDropSystem::IsReady(*data)) UIWindowSystem::Close(*this);
}

}  // namespace Corvane
