#include "ui/main/producer_unlock_info.h"

#include "framework/entity/scene.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/seams.h"
#include "model/world/world.h"
#include "ui/seams.h"

namespace Corvane::ESProducerUnlockInfoSystem {

namespace {

ProducerComponent& SiblingsOf(const Producer& producer) {
    return *producer.GetParent<ProducerComponent>();
}

bool IsFirst(const Producer& producer, const Ref<Producer>& first) {
    return first && first->ConfigId() == producer.ConfigId();
}

bool IsOffered(const Producer& producer) {
    return SeamsOfUi().isGuideFinish() &&
           !IsFirst(producer, ProducerHelper::GetFirst(*ProducerSystem::GetWorld(producer))) &&
           ProducerSystem::IsPreAllManual(producer) && ProducerSystem::IsPreReachLevel(producer) &&
           !ProducerSystem::IsUnlock(producer);
}

void RefreshGuide(ESProducerUnlockInfo& self) {
    const Producer& producer = *self.data;
    self.EG_GuideRectTransform.ShowFinger(!HasDone(GameStatsType::HasClickOpenUnlockUI) &&
                                          !ProducerSystem::IsUnlock(producer));
    self.EG_Guide1RectTransform.ShowFinger(!HasDone(GameStatsType::HasClickUnlockFirstChildBtn) &&
                                           ProducerSystem::CanUnlock(producer));
}

void SetDoneOnce(ESProducerUnlockInfo& self, GameStatsType flag) {
    if (HasDone(flag)) return;
    SetDone(flag);
    RefreshGuide(self);
}

void OnMoney(ESProducerUnlockInfo& self) {
    SetDoneOnce(self, GameStatsType::HasClickUnlockFirstChildBtn);
    if (ProducerComponentSystem::UnlockChild(SiblingsOf(*self.data), self.data->ConfigId())) PlayUpgradeSound();
}

void OnAdReward(ESProducerUnlockInfo& self) {
    PlayUpgradeSound();
    ProducerComponentSystem::DoUnlock(SiblingsOf(*self.data), self.data->ConfigId());
}

}  // namespace

void RegisterUIEvent(ESProducerUnlockInfo& self) {
    OnClick(self.esMoneyBtn, self, OnMoney);
    OnClick(self.esGetBtn, self, OnMoney);
    OnAd(self.esAdBtn, self, &DocAdEventConfig::ProducerUnlockReward, &DocDesignEventConfig::ProducerUnlock,
         OnAdReward);
    OnClick(self.E_BtnButton, self, OnOpenUnlockUI);
}

void ShowWindow(ESProducerUnlockInfo& self, Ref<Producer> producer) {
    if (!producer) return;
    self.data = producer;
    self.unlockUIShow = false;
    Refresh(self);
}

void Refresh(ESProducerUnlockInfo& self) {
    const Producer& producer = *self.data;
    RefreshGuide(self);
    SetActive(self, IsOffered(producer));
    if (!self.uiTransform.IsActiveSelf()) return;
    double price = ProducerSystem::GetUnlockCost(producer).doubleValue;
    bool canUnlock = ProducerComponentSystem::CanUnlockChild(SiblingsOf(producer), producer.ConfigId());
    bool hasAd = HasDone(GameStatsType::HasClickUnlockFirstChildBtn) && price > 0 && Seams().isRewardAdEnable();
    UnlockPanelSystem::ShowOffer(self, price, canUnlock, hasAd);
}

void OnOpenUnlockUI(ESProducerUnlockInfo& self) {
    Producer& producer = *self.data;
    if (ProducerSystem::IsUnlock(producer) || self.uiAnimPlay) return;
    if (IsFirst(producer, ProducerHelper::GetFirst(*self.DomainScene()))) {
        ProducerSystem::GuideUnlock(producer, SiblingsOf(producer));
        return;
    }
    SetDoneOnce(self, GameStatsType::HasClickOpenUnlockUI);
    UnlockPanelSystem::Toggle(Ref<UnlockPanel>(self)).Forget();
}

void HideUI(ESProducerUnlockInfo& self) {
    UnlockPanelSystem::HideUI(self);
}

}  // namespace Corvane::ESProducerUnlockInfoSystem
