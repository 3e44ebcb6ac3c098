#include "screens/flying_objects/crate.h"

#include <algorithm>

#include "app/shell/rich_text.h"
#include "features/flying_objects/flying_object.h"
#include "framework/entity/scene.h"
#include "model/world/world.h"
#include "ui/popups/get_reward.h"
#include "view/camera/camera_helper.h"
#include "view/flying_objects/flying_object_view.h"

namespace Corvane {

namespace {

void ShowRest(ESTimeText& text, const AirDrop& crate) {
    constexpr double millisecondsInSecond = 1000;
    if (!AirDropSystem::HasTiemr(crate)) return;
    SetText(text, ETimeFormatType::Three, static_cast<double>(crate.appearTimer->restTime) / millisecondsInSecond);
}

// Of several alike, only the first has the finger.
bool IsFirst(const AirDrop& crate, bool (*is)(const AirDrop&)) {
    auto crates = crate.GetParent<AirDropComponent>()->childDict.All();
    auto first = std::ranges::find_if(crates, [is](const auto& other) { return is(*other); });
    return first != crates.end() && &**first == &crate;
}

void OnGet(ESAirDropItem& self) {
    SetDone(GameStatsType::HasClickAirDropBtn);
    RewardViewHelper::ShowUIGetItems(AirDropSystem::GetRewards(*self.data));
    AirDropSystem::CliamRewards(*self.data);
}

void OnOpen(ESAirDropItem& self) {
    PlayUpgradeSound();
    SetDone(GameStatsType::HasClickAirDropOpenUIBtn);
    self.Refresh();
    UIComponentSystem::ShowWindow<UIKongTou>(self.data);
}

Ref<AirDrop> ReadyCrateOf(const Widget& self) {
    auto world = WorldHelper::GetCurrent(*self.DomainScene());
    auto component = world ? FlyingObjectHelper::GetComponent(*world) : nullptr;
    return component ? AirDropComponentSystem::GetReady(*component->GetComponent<AirDropComponent>()) : nullptr;
}

}  // namespace

void ESAirDropItem::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnGet);
    OnClick(esOpenUIBtn, *this, OnOpen);
}

void ESAirDropItem::Refresh() {
    bool isWaiting = AirDropSystem::HasTiemr(*data);
    SetActive(*this, AirDropSystem::IsActivate(*data) && !data->isEmpty);
    SetActive(ready, !isWaiting);
    SetActive(waiting, isWaiting);
    guide.ShowFinger(IsFirst(*data, AirDropSystem::IsReady) && !HasDone(GameStatsType::HasClickAirDropBtn));
    waitingGuide.ShowFinger(IsFirst(*data, AirDropSystem::HasTiemr) && !HasDone(GameStatsType::HasClickAirDropOpenUIBtn));
}

void ESAirDropItem::Update() {
    if (data) ShowRest(time, *data);
}

bool ESAirDropTipBtn::IsOffered() const {
    return ReadyCrateOf(*this) != nullptr;
}

void ESAirDropTipBtn::OnTap() {
    auto crate = ReadyCrateOf(*this);
    auto view = crate ? crate->GetComponent<AirDropView>() : nullptr;
    if (view) CameraHelper::MovePosition(view->templateObjTransform.WorldPosition());
}

void UIKongTou::RegisterUIEvent() {
    ClosesWindow(esCloseBtn, *this);
    OnAd(skip, *this,
         {.placement = &DocAdEventConfig::AirDropSkipAdReward,
          .event = &DocDesignEventConfig::AirDropSkipAd,
          .reward = AirDropSystem::SkipTime,
          .then = [](UIKongTou& self) {
              AirDropSystem::HasTiemr(*self.data) ? self.Refresh() : UIWindowSystem::Close(self);
          }});
}

void UIKongTou::Refresh() {
    ShowOffer(skip, true);
    RichTextHelper::SetTextL10N(desc, AirDropSystem::GetDescKey(*data));
}

void UIKongTou::Update() {
    if (data) ShowRest(time, *data);
}

}  // namespace Corvane
