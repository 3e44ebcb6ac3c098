#include "screens/flying_objects/helipad.h"

#include <algorithm>

#include "app/shell/assets.h"
#include "framework/entity/scene.h"
#include "model/world/world.h"
#include "screens/flying_objects/gift.h"
#include "view/camera/camera_helper.h"
#include "view/flying_objects/flying_object_view.h"

namespace Corvane {

namespace {

constexpr double millisecondsInSecond = 1000;

void ShowRest(ESTimeText& text, const WrapRepeatedRestTimer& timer) {
    if (timer.hasTimer) {
        SetText(text, ETimeFormatType::Five, static_cast<double>(timer.restTime) / millisecondsInSecond);
    }
}

Host::Task<> OnHelicopter(Ref<ESFlyingObjectGroupInfo> self) {
    PlayUpgradeSound();
    SetDone(GameStatsType::HasGetFlyingObjectReward);
    self->Refresh();
    Ref<FlyingObjectGroup> group = self->data;
    Host::Task<bool> landing = HelicopterViewSystem::Land(self->GetParent<HelicopterView>());
    bool isDown = co_await landing;
    if (!isDown) co_return;
    if (FlyingObjectGroupSystem::IsHighestUnlock(*group)) {
        UIComponentSystem::ShowWindow<UIFlyingObjectGiftHighest>(group);
    } else {
        UIComponentSystem::ShowWindow<UIFlyingObjectGift>(group);
    }
}

}  // namespace

void ESFlyingObjectCountDown::Refresh() {
    SetActive(*this, FlyingObjectSystem::HasTimer(*data));
    if (auto bonus = data->DocBonusInfo())
        icon->picture = AssetManagementHelper::LoadAsset<Host::Picture>(bonus->SpritePath);
}

void ESFlyingObjectCountDown::Update() {
    if (data) ShowRest(time, *data->actionTimer);
}

void ESFlyingObjectGroup::RegisterUIEvent() {
    OnAd(skip, *this,
         {.placement = &DocAdEventConfig::FlyingObjectSkipReward,
          .event = &DocDesignEventConfig::FlyingObjectSkipAd,
          .reward = FlyingObjectGroupSystem::SkipReappear});
}

void ESFlyingObjectGroup::Refresh() {
    bool isHeldBack = FlyingObjectGroupSystem::HasActionTimer(*data);
    bool isComing = FlyingObjectGroupSystem::HasReappearTimer(*data);
    SetActive(reappear, isComing && !isHeldBack);
    SetActive(running, isHeldBack && !isComing);
    actions.Show(FlyingObjectGroupSystem::GetActions(*data));
}

void ESFlyingObjectGroup::Update() {
    if (data) ShowRest(time, *data->reappearTimer);
}

void ESFlyingObjectGroupInfo::RegisterUIEvent() {
    OnClick(button, *this, [](ESFlyingObjectGroupInfo& self) { OnHelicopter(Ref(self)).Forget(); });
}

void ESFlyingObjectGroupInfo::Refresh() {
    button->interactable = data->onApron;
    SetActive(redDot, data->onApron);
    guide.ShowFinger(data->onApron && !HasDone(GameStatsType::HasGetFlyingObjectReward));
}

namespace {

Ref<FlyingObjectComponent> FlyingObjectsOf(const Widget& self) {
    auto world = WorldHelper::GetCurrent(*self.DomainScene());
    return world ? FlyingObjectHelper::GetComponent(*world) : nullptr;
}

}  // namespace

bool ESFlyObjectTipBtn::IsOffered() const {
    auto component = FlyingObjectsOf(*this);
    return component && FlyingObjectComponentSystem::HasReddot(*component);
}

void ESFlyObjectTipBtn::OnTap() {
    const auto& groups = FlyingObjectsOf(*this)->groupChildDict;
    auto waiting = std::ranges::find_if(groups, [](const auto& group) { return group->onApron; });
    if (waiting == groups.end()) return;
    auto pad = (*waiting)->template GetComponent<FlyingObjectGroupView>();
    if (pad) CameraHelper::MovePosition(pad->templateObjTransform.WorldPosition());
}

}  // namespace Corvane
