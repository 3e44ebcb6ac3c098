/*
 * Lets the player unlock a cargo hub or a dispatch station and later start it by hand, with one
 * set of templates for both. Kind supplies what differs: the unlock and start calls, the flags for
 * the guide finger and whether a station is a present. The unlock widget shows while a station is
 * activated but still locked, and the other one covers the build and the start. Handlers record a
 * step with SetDone, and RefreshGuide reads that flag to take the finger away.
 */
#include "ui/logistics/station_info.h"

#include "config/rows/ad.h"
#include "config/rows/station.h"
#include "framework/entity/scene.h"
#include "model/world/world.h"
#include "shell/game_stats.h"

namespace Corvane {

namespace {

// What the two kinds of stations do in their own ways.
template <class Station>
struct Kind;

template <>
struct Kind<CargoHub> {
    static constexpr GameStatsType HasClosedOffer = GameStatsType::HasClickCargoHubOpenUnlockUI;
    static constexpr auto DoUnlock = CargoHubSystem::DoUnlock;
    static constexpr auto ManualAvailable = CargoHubSystem::ManualAvailable;

    static bool IsFirstOfGame(const CargoHub& hub) {
        // Compares addresses: only the very hub that the scene names as its first counts.
        return CargoHubHelper::GetFirst(*hub.DomainScene()).Get() == &hub;
    }
    static GameStatsType HasStarted(const CargoHub& hub) {
        // Returns the flag to test or set, not an answer. It is chosen by the hub's world, so a
        // start in one world doesn't speak for the others.
        return FlagOfWorld(*CargoHubSystem::GetWorld(hub),
                           {GameStatsType::HasClickCargoHubManulBtn, GameStatsType::HasClickCargoHubManulWorld2Btn,
                            GameStatsType::HasClickCargoHubManulWorld3Btn});
    }
};

template <>
struct Kind<Dispatch> {
    static constexpr GameStatsType HasClosedOffer = GameStatsType::HasClickDispatchOpenUnlockUI;
    static constexpr auto DoUnlock = DispatchSystem::DoUnlock;
    static constexpr auto ManualAvailable = DispatchSystem::ManualAvailable;

    // No dispatch station is a present, so a tap on a locked one goes on to the panel.
    static bool IsFirstOfGame(const Dispatch&) { return false; }
    // One flag serves all dispatch stations, whatever their world.
    static GameStatsType HasStarted(const Dispatch&) { return GameStatsType::HasClickDispatchManulBtn; }
};

// The flag belongs to the kind of station, so closing the offer at one hub ends the finger for all
// hubs.
template <class Station>
void RefreshGuide(StationUnlockInfo<Station>& self) {
    self.EG_GuideRectTransform.ShowFinger(!HasDone(Kind<Station>::HasClosedOffer));
}
template <class Station>
void RefreshGuide(StationManualAvailableInfo<Station>& self) {
    self.EG_GuideRectTransform.ShowFinger(!HasDone(Kind<Station>::HasStarted(*self.data)));
}

template <class Station>
void OnMoney(StationUnlockInfo<Station>& self) {
    PlayUpgradeSound();
    StationSystem::Unlock(*self.data);
}

template <class Station>
void OnOpenUnlockUI(StationUnlockInfo<Station>& self) {
    Station& station = *self.data;
    // A tap can still arrive after the station was unlocked; it then gets neither a present nor a
    // panel.
    if (StationSystem::IsUnlock(station)) return;
    if (Kind<Station>::IsFirstOfGame(station)) {
        Kind<Station>::DoUnlock(station);  // a present
        return;
    }
    // This is read before Toggle, so true means that the tap is about to close the panel. The tap
    // that opens it leaves the finger in place.
    if (self.unlockUIShow) {
        SetDone(Kind<Station>::HasClosedOffer);
        RefreshGuide(self);
    }
    // Toggle runs on by itself, and the handler returns without waiting for its end.
    UnlockPanelSystem::Toggle(Ref<UnlockPanel>(self)).Forget();
}

template <class Station>
void OnManual(StationManualAvailableInfo<Station>& self) {
    Station& station = *self.data;
    Kind<Station>::ManualAvailable(station);
    // The flag has to be set before RefreshGuide reads it, or the finger would stay after the
    // start.
    SetDone(Kind<Station>::HasStarted(station));
    RefreshGuide(self);
}

}  // namespace

template <class Station>
void StationUnlockInfo<Station>::RegisterUIEvent() {
    OnClick(this->esMoneyBtn, *this, OnMoney<Station>);
    OnClick(this->esGetBtn, *this, OnMoney<Station>);
    OnAd(this->esAdBtn, *this,
         {.placement = &DocAdEventConfig::CargoHubUnlockReward,
          .event = &DocDesignEventConfig::CargoHubUnlockAd,
          .reward = Kind<Station>::DoUnlock});
    OnClick(this->E_BtnButton, *this, OnOpenUnlockUI<Station>);
}

template <class Station>
void StationUnlockInfo<Station>::Refresh() {
    const Station& station = *this->data;
    SetActive(*this, StationSystem::IsActivate(station) && !StationSystem::IsUnlock(station));
    if (!this->uiTransform.IsActiveSelf()) return;
    RefreshGuide(*this);
    CurrencyInfo price = StationSystem::GetUnlockCost(station);
    // Both amounts must be 0 or less for a present. With doubleValue 0 and value 5 it is none, and
    // the film stays on offer if there are films.
    bool isPresent = price.doubleValue <= 0 && price.value <= 0;  // nobody watches a film for that
    UnlockPanelSystem::ShowOffer(*this, price.doubleValue, StationSystem::CanUnlock(station), HasFilms() && !isPresent);
}

template <class Station>
void StationManualAvailableInfo<Station>::RegisterUIEvent() {
    OnAd(this->skip, *this,
         {.placement = &DocAdEventConfig::ProducerAvailableAdSkipReward,
          .event = &DocDesignEventConfig::ProducerUnlock,
          .reward = [](Station& station) { StationSystem::OnAdAvailable(station); }});
    OnClick(this->esManualBtn, *this, OnManual<Station>);
}

template <class Station>
void StationManualAvailableInfo<Station>::Refresh() {
    if (!StationSystem::IsActivate(*this->data)) return SetActive(*this, false);
    RefreshGuide(*this);
    BuildInfoSystem::ShowBuild(*this, *this->data, true);
}

template <class Station>
void StationManualAvailableInfo<Station>::Update() {
    // Without a station or a running timer there is no rest to show, so text and bar stay as they
    // are.
    if (!this->data || !AvailableComponentSystem::HasTimer(*this->data->template GetComponent<AvailableComponent>()))
        return;
    BuildInfoSystem::RefreshTimeText(*this, *this->data);
    SetFillAmount(this->esProgressBar, BuildInfoSystem::GetRestPart(*this->data));
}

// The bodies of these templates stand in this file alone, so each kind must be instantiated here.
// Another kind of station needs its own Kind and two more of these lines, or the program won't
// link.
template struct StationUnlockInfo<CargoHub>;
template struct StationUnlockInfo<Dispatch>;
template struct StationManualAvailableInfo<CargoHub>;
template struct StationManualAvailableInfo<Dispatch>;

}  // namespace Corvane
