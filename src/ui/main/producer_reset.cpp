/*
 * Shows what a reset would bring and carries it out in one of two ways. Refresh fills the window
 * from the producer: the gain of the next stage, the income now and after a gem reset, and the
 * buttons that apply. The film or free button leads to ProducerSystem::DoReset and the gem button
 * to ProducerSystem::Reset, and either way the window closes afterwards.
 */
#include "ui/main/producer_reset.h"

#include "config/rows/ad.h"
#include "config/rows/item.h"
#include "model/economy/formulas.h"
#include "model/world/item.h"
#include "shell/assets.h"
#include "shell/formats.h"
#include "shell/rich_text.h"
#include "ui/framework/window.h"
#include "ui/kit/button_group.h"

namespace Corvane {

namespace {

// There is no test of the price here; ShowOffers decides by CanGemReset how the gem buttons are
// shown. The window closes even if the producer is gone.
void OnGem(UIProducerReset& self) {
    PlayUpgradeSound();
    if (self.data) ProducerSystem::Reset(*self.data);
    UIWindowSystem::Close(self);
}

void ShowGain(UIProducerReset& self, const Producer& producer) {
    // The gain compares the multiplier of the next stage with that of the current one: from 2 to 3
    // it is 3 / 2 - 1 = 0.5, shown as 50 percent.
    int reset = ProducerSystem::GetReset(producer);
    constexpr double percent = 100;
    // Of what she earns now: of the first income it would promise ever more for the same doubling.
    double gain =
        ProducerSystem::GetResetMulValue(producer, reset + 1) / ProducerSystem::GetResetMulValue(producer, reset) - 1;
    RichTextHelper::SetTextL10N(self.E_StageRichTextPanel, "生产者重置/当前重置等级", {reset});
    RichTextHelper::SetTextL10N(self.E_NextStageRichTextPanel, "生产者重置/下个重置等级", {reset + 1});
    self.E_IncomeRichTextPanel->SetText(Host::Format(TextFormat::percentageAddFormat, {gain * percent}));
    self.E_CurIconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(
        ItemHelper::EntryOrLast(producer.DocItem().SpriteList, reset + 1));
}

// The levels that go for gems may be worth far more than the new stage.
void ShowGemIncome(UIProducerReset& self, const Producer& producer) {
    using NumberUnitConversion::ToUnit;
    RichTextHelper::SetTextByKey(self.E_NowRichTextPanel, {ToUnit(Formulas::GetIncomeInSecond(producer))});
    RichTextHelper::SetTextByKey(self.E_ThenRichTextPanel,
                                 {ToUnit(Formulas::GetIncomeInSecondAfterGemReset(producer))});
}

// Exactly one of the film and the free button is shown: the free one for the gift or when there
// are no films, the other in the remaining case.
void ShowOffers(UIProducerReset& self, const Producer& producer) {
    bool isFirst = producer.ConfigId() == 1 && ProducerSystem::GetReset(producer) == 0;  // a gift
    bool hasFilms = HasFilms();
    SetActive(self.film.esAdBtn, !isFirst && hasFilms);
    SetActive(self.film.esGetBtn, isFirst || !hasFilms);
    UIButtonGroupHelper::SetGemBtnActive(self.esGemBtn, self.esGemGrayBtn, ProducerSystem::CanGemReset(producer),
                                         ProducerSystem::GetResetCost(producer).value);
    SetActive(self.EG_GemIncomeRectTransform, !isFirst);
    // The gift has no gem offer beside it. This has to follow SetGemBtnActive, which sets the same
    // two buttons and would undo the hiding.
    if (!isFirst) return;
    SetActive(self.esGemBtn, false);
    SetActive(self.esGemGrayBtn, false);
}

}  // namespace

// For an advertisement or free the producer goes on above its old cap, for gems it begins anew.
void UIProducerReset::RegisterUIEvent() {
    ClosesWindow(esCloseBtn, *this);
    OnAd(film, *this,
         {.placement = &DocAdEventConfig::ProducerResetReward,
          .reward = ProducerSystem::DoReset,
          .then = [](UIProducerReset& self) { UIWindowSystem::Close(self); }});
    OnClick(esGemBtn, *this, OnGem);
}

void UIProducerReset::Refresh() {
    ShowGain(*this, *data);
    ShowGemIncome(*this, *data);
    ShowOffers(*this, *data);
}

// With a count of 3 and 5 needed it reads (3/5). The count is not capped, so 7 of 5 stays (7/5).
void SetText(ESResetCondition& self, int count, int needed) {
    self.E_CountRichTextPanel->SetText(Host::Format("({0}/{1})", {count, needed}));
}

}  // namespace Corvane
