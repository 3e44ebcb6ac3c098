/*
 * Offers a locked producer for money, free or for a film, and guides the player through the first
 * unlock. Refresh decides whether the offer is visible and then hands price and buttons to
 * UnlockPanelSystem::ShowOffer. The taps end in the parent ProducerComponent, which unlocks its
 * child by ConfigId. Two lasting flags in the game stats remember the first taps; they drive the
 * guide fingers and also hold back the film.
 */
#include "ui/main/producer_unlock_info.h"

#include "config/rows/ad.h"
#include "features/guide/guide.h"
#include "framework/entity/scene.h"
#include "model/production/producer_component.h"
#include "model/world/world.h"
#include "shell/game_stats.h"

namespace Corvane {

namespace {

ProducerComponent& SiblingsOf(const Producer& producer) {
    return *producer.GetParent<ProducerComponent>();
}

// A world without a first producer gives an empty reference, which counts as no match.
bool IsFirst(const Producer& producer, const Ref<Producer>& first) {
    return first && first->ConfigId() == producer.ConfigId();
}

// The offer needs a finished guide, a producer that isn't the world's first, both conditions on
// those before it, and that it is still locked. One failing test hides the whole widget.
bool IsOffered(const Producer& producer) {
    return GuideHelper::IsFinish(*producer.DomainScene()) &&
           !IsFirst(producer, ProducerHelper::GetFirst(*ProducerSystem::GetWorld(producer))) &&
           ProducerSystem::IsPreAllManual(producer) && ProducerSystem::IsPreReachLevel(producer) &&
           !ProducerSystem::IsUnlock(producer);
}

// The first finger points at opening the panel, the second at the price. Each goes for good once
// its flag is set; the second also waits until the producer can be unlocked.
void RefreshGuide(ESProducerUnlockInfo& self) {
    const Producer& producer = *self.data;
    self.EG_GuideRectTransform.ShowFinger(!HasDone(GameStatsType::HasClickOpenUnlockUI) &&
                                          !ProducerSystem::IsUnlock(producer));
    self.EG_Guide1RectTransform.ShowFinger(!HasDone(GameStatsType::HasClickUnlockFirstChildBtn) &&
                                           ProducerSystem::CanUnlock(producer));
}

// The fingers are redrawn only when the flag changes, so later taps cost no more than the look at
// the flag.
void SetDoneOnce(ESProducerUnlockInfo& self, GameStatsType flag) {
    if (HasDone(flag)) return;
    SetDone(flag);
    RefreshGuide(self);
}

void OnMoney(ESProducerUnlockInfo& self) {
    // The flag is set before the purchase and whatever comes of it, so the finger also goes after
    // a tap that buys nothing.
    SetDoneOnce(self, GameStatsType::HasClickUnlockFirstChildBtn);
    if (ProducerComponentSystem::UnlockChild(SiblingsOf(*self.data), self.data->ConfigId())) PlayUpgradeSound();
}

void UnlockForFilm(Producer& producer) {
    // The film has paid already, so this goes to DoUnlock and not to UnlockChild, whose result
    // OnMoney has to check.
    ProducerComponentSystem::DoUnlock(SiblingsOf(producer), producer.ConfigId());
}

void OnOpenUnlockUI(ESProducerUnlockInfo& self) {
    Producer& producer = *self.data;
    // A tap while the panel is still moving is dropped, so that two runs of Toggle don't overlap.
    if (ProducerSystem::IsUnlock(producer) || self.uiAnimPlay) return;
    // The first producer skips the panel and its price and is unlocked through GuideUnlock at
    // once.
    if (IsFirst(producer, ProducerHelper::GetFirst(*self.DomainScene()))) {
        ProducerSystem::GuideUnlock(producer, SiblingsOf(producer));
        return;
    }
    SetDoneOnce(self, GameStatsType::HasClickOpenUnlockUI);
    UnlockPanelSystem::Toggle(Ref<UnlockPanel>(self)).Forget();
}

}  // namespace

void ESProducerUnlockInfo::RegisterUIEvent() {
    OnClick(esMoneyBtn, *this, OnMoney);
    // The free button shares the handler of the price, so it sets the same flag and goes through
    // UnlockChild too.
    OnClick(esGetBtn, *this, OnMoney);
    OnAd(esAdBtn, *this,
         {.placement = &DocAdEventConfig::ProducerUnlockReward,
          .event = &DocDesignEventConfig::ProducerUnlock,
          .reward = UnlockForFilm});
    OnClick(E_BtnButton, *this, OnOpenUnlockUI);
}

void ESProducerUnlockInfo::Refresh() {
    const Producer& producer = *data;
    RefreshGuide(*this);
    SetActive(*this, IsOffered(producer));
    // A hidden widget needs no price and no buttons, so the rest is left out.
    if (!uiTransform.IsActiveSelf()) return;
    double price = ProducerSystem::GetUnlockCost(producer).doubleValue;
    bool canUnlock = ProducerComponentSystem::CanUnlockChild(SiblingsOf(producer), producer.ConfigId());
    // The film appears only after the player has once tapped the price or the free button, so the
    // first unlock is learnt without it. A price of 0 has no film either.
    bool hasAd = HasDone(GameStatsType::HasClickUnlockFirstChildBtn) && price > 0 && HasFilms();
    UnlockPanelSystem::ShowOffer(*this, price, canUnlock, hasAd);
}

}  // namespace Corvane
