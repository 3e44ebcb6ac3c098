#include "ui/main/producer_reset.h"

#include "app/shell/assets.h"
#include "app/shell/rich_text.h"
#include "config/tables.h"
#include "model/production/producer.h"
#include "model/seams.h"
#include "ui/framework/window.h"

namespace Corvane::UIProducerResetSystem {

namespace {

// For an advertisement or free the producer goes on above its old cap, for gems it begins anew.
void OnGet(UIProducerReset& self) {
    if (self.data) ProducerSystem::DoReset(*self.data);
    UIWindowSystem::Close(self);
}

void OnGem(UIProducerReset& self) {
    PlayUpgradeSound();
    if (self.data) ProducerSystem::Reset(*self.data);
    UIWindowSystem::Close(self);
}

void ShowGain(UIProducerReset& self, const Producer& producer) {
    int reset = ProducerSystem::GetReset(producer);
    constexpr double percent = 100;
    double gain =
        ProducerSystem::GetResetMulValue(producer, reset + 1) - ProducerSystem::GetResetMulValue(producer, reset);
    RichTextHelper::SetTextL10N(self.E_StageRichTextPanel, "生产者重置/当前重置等级", {reset});
    RichTextHelper::SetTextL10N(self.E_NextStageRichTextPanel, "生产者重置/下个重置等级", {reset + 1});
    self.E_IncomeRichTextPanel->SetText(Host::Format(TextFormat::percentageAddFormat, {gain * percent}));
    self.E_CurIconImage->picture =
        AssetManagementHelper::LoadAsset<Host::Picture>(producer.DocItem().SpriteList.front());
}

void ShowOffers(UIProducerReset& self, const Producer& producer) {
    bool isFirst = producer.ConfigId() == 1 && ProducerSystem::GetReset(producer) == 0;
    bool hasAds = Seams().isRewardAdEnable();
    SetActive(self.esAdBtn, !isFirst && hasAds);
    SetActive(self.esGetBtn, isFirst || !hasAds);
    ShowPrice(self.esGemBtn, self.esGemGrayBtn, ProducerSystem::CanGemReset(producer),
              ProducerSystem::GetResetCost(producer).value);
    if (!isFirst) return;
    SetActive(self.esGemBtn, false);
    SetActive(self.esGemGrayBtn, false);
}

}  // namespace

void RegisterUIEvent(UIProducerReset& self) {
    ClosesWindow(self.esCloseBtn, self);
    OnClick(self.esAdBtn, self, [](UIProducerReset& self) {
        PlayUpgradeSound();
        ShowRewarded(self, &DocAdEventConfig::ProducerResetReward, nullptr, OnGet);
    });
    OnClick(self.esGetBtn, self, [](UIProducerReset& self) {
        PlayUpgradeSound();
        OnGet(self);
    });
    OnClick(self.esGemBtn, self, OnGem);
}

void ShowWindow(UIProducerReset& self, Ref<Producer> producer) {
    if (!producer) return;
    self.data = producer;
    ShowGain(self, *producer);
    ShowOffers(self, *producer);
}

}  // namespace Corvane::UIProducerResetSystem
