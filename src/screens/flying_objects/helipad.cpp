#include "screens/flying_objects/helipad.h"

#include "config/rows/ad.h"
#include "config/rows/flying_object.h"
#include "features/flying_objects/flying_object_component.h"
#include "framework/entity/scene.h"
#include "screens/flying_objects/gift.h"
#include "shell/assets.h"
#include "shell/game_stats.h"
#include "ui/kit/films.h"
#include "view/flying_objects/flying_object_view.h"
#include "view/world/upgrade_view_control.h"

namespace Corvane {

void ESFlyingObjectCountDown::Refresh() {
    SetActive(*this, FlyingObjectSystem::HasTimer(*data));
    E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(data->DocBonusInfo()->SpritePath);
}

void ESFlyingObjectCountDown::Update() {
    if (!data || !FlyingObjectSystem::HasTimer(*data)) return;
    if (data->DocData().Type == EFlyingObjectType::HelicopterResupplyTime) {
        return esTimeText->E_TimeTextRichTextPanel->SetText(std::to_string(data->bounsTimes));
    }
    SetText(esTimeText, ETimeFormatType::Five, static_cast<double>(data->actionTimer->restTime / 1000));
}

void ESFlyingObjectGroup::RegisterUIEvent() {
    OnAd(esAdBtn, *this,
         {.placement = &DocAdEventConfig::FlyingObjectSkipReward,
          .event = &DocDesignEventConfig::FlyingObjectSkipAd,
          .reward = FlyingObjectGroupSystem::SkipReappear});
}

void ESFlyingObjectGroup::Refresh() {
    bool isComing = FlyingObjectGroupSystem::HasReappearTimer(*data);
    bool isBlocked = FlyingObjectGroupSystem::HasActionTimer(*data);
    SetActive(EG_EmptyRectTransform, isComing && !isBlocked);
    SetActive(esAdBtn, true);  // looks after its ticket
    SetActive(EG_TimerRectTransform, isBlocked && !isComing);
    items.Show(std::vector<Ref<FlyingObject>>(data->actionList.begin(), data->actionList.end()));
}

void ESFlyingObjectGroup::Update() {
    if (!data || !FlyingObjectGroupSystem::HasReappearTimer(*data)) return;
    SetText(esTimeText, ETimeFormatType::Five, static_cast<double>(data->reappearTimer->restTime / 1000));
}

namespace {

Host::Task<> OnHelicopter(Ref<ESFlyingObjectGroupInfo> self) {
    SetDone(GameStatsType::HasGetFlyingObjectReward);
    auto helicopter = self->GetParent<HelicopterView>();
    bool hasLanded = co_await HelicopterViewSystem::Land(helicopter);
    if (!hasLanded) co_return;
    if (FlyingObjectGroupSystem::IsHighestUnlock(*self->data)) {
        UIComponentSystem::ShowWindow<UIFlyingObjectGiftHighest>(self->data);
    } else {
        UIComponentSystem::ShowWindow<UIFlyingObjectGift>(self->data);
    }
    HelicopterViewSystem::Hover(*helicopter);  // should the window have failed, the player asks again
}

}  // namespace

void ESFlyingObjectGroupInfo::RegisterUIEvent() {
    OnClick(*E_BtnButton, *this, [](ESFlyingObjectGroupInfo& self) { OnHelicopter(self).Forget(); });
}

void ESFlyingObjectGroupInfo::Refresh() {
    bool isWaiting = GetParent<HelicopterView>()->isWaiting;
    E_BtnButton->interactable = isWaiting;
    SetActive(EG_ReddotRectTransform, isWaiting);
    EG_GuideRectTransform.ShowFinger(isWaiting && !HasDone(GameStatsType::HasGetFlyingObjectReward));
}

bool ESFlyObjectTipBtn::IsOffered() const {
    return FlyingObjectComponentSystem::HasReddot(*FlyingObjectHelper::GetCurrent(*DomainScene()));
}

void ESFlyObjectTipBtn::OnTap() {
    for (const auto& group : FlyingObjectHelper::GetCurrent(*DomainScene())->groupChildDict) {
        auto view = group->GetComponent<FlyingObjectGroupView>();
        if (!view || !group->onApron) continue;
        return ProducerUpgrade3DViewControlSystem::LeaveFor(*DomainScene(), view->templateObjTransform.WorldPosition());
    }
}

}  // namespace Corvane
