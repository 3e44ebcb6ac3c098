#include "ui/logistics/station_info.h"

#include "framework/entity/scene.h"
#include "model/logistics/cargo_hub.h"
#include "model/logistics/dispatch.h"
#include "model/seams.h"
#include "model/world/world.h"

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
        return CargoHubHelper::GetFirst(*hub.DomainScene()).Get() == &hub;
    }
    static GameStatsType HasStarted(const CargoHub& hub) {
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

    static bool IsFirstOfGame(const Dispatch&) { return false; }
    static GameStatsType HasStarted(const Dispatch&) { return GameStatsType::HasClickDispatchManulBtn; }
};

}  // namespace

namespace StationUnlockInfoSystem {

namespace {

template <class Station>
void RefreshGuide(StationUnlockInfo<Station>& self) {
    self.EG_GuideRectTransform.ShowFinger(!HasDone(Kind<Station>::HasClosedOffer));
}

template <class Station>
void Refresh(StationUnlockInfo<Station>& self) {
    const Station& station = *self.data;
    SetActive(self, StationSystem::IsActivate(station) && !StationSystem::IsUnlock(station));
    if (!self.uiTransform.IsActiveSelf()) return;
    RefreshGuide(self);
    UnlockPanelSystem::ShowOffer(self, StationSystem::GetUnlockCost(station).doubleValue,
                                 StationSystem::CanUnlock(station), Seams().isRewardAdEnable());
}

template <class Station>
void ShowWindow(StationUnlockInfo<Station>& self, Ref<Station> station) {
    if (!station) return;
    self.data = station;
    self.unlockUIShow = false;
    Refresh(self);
}

template <class Station>
void OnMoney(StationUnlockInfo<Station>& self) {
    PlayUpgradeSound();
    StationSystem::Unlock(*self.data);
}

template <class Station>
void OnAdReward(StationUnlockInfo<Station>& self) {
    PlayUpgradeSound();
    Kind<Station>::DoUnlock(*self.data);
}

template <class Station>
void OnOpenUnlockUI(StationUnlockInfo<Station>& self) {
    Station& station = *self.data;
    if (StationSystem::IsUnlock(station)) return;
    if (Kind<Station>::IsFirstOfGame(station)) {
        Kind<Station>::DoUnlock(station);  // a present
        return;
    }
    if (self.unlockUIShow) {
        SetDone(Kind<Station>::HasClosedOffer);
        RefreshGuide(self);
    }
    UnlockPanelSystem::Toggle(Ref<UnlockPanel>(self)).Forget();
}

template <class Station>
void RegisterUIEvent(StationUnlockInfo<Station>& self) {
    OnClick(self.esMoneyBtn, self, OnMoney<Station>);
    OnClick(self.esGetBtn, self, OnMoney<Station>);
    OnAd(self.esAdBtn, self, &DocAdEventConfig::CargoHubUnlockReward, &DocDesignEventConfig::CargoHubUnlockAd,
         OnAdReward<Station>);
    OnClick(self.E_BtnButton, self, OnOpenUnlockUI<Station>);
}

}  // namespace

}  // namespace StationUnlockInfoSystem

namespace StationManualAvailableInfoSystem {

namespace {

template <class Station>
void RefreshGuide(StationManualAvailableInfo<Station>& self) {
    self.EG_GuideRectTransform.ShowFinger(!HasDone(Kind<Station>::HasStarted(*self.data)));
}

template <class Station>
void Refresh(StationManualAvailableInfo<Station>& self) {
    if (!StationSystem::IsActivate(*self.data)) return SetActive(self, false);
    RefreshGuide(self);
    BuildInfoSystem::Refresh(self, *self.data, true);
}

template <class Station>
void ShowWindow(StationManualAvailableInfo<Station>& self, Ref<Station> station) {
    if (!station) return;
    self.data = station;
    Refresh(self);
}

template <class Station>
void Update(StationManualAvailableInfo<Station>& self) {
    if (!self.data || !AvailableComponentSystem::HasTimer(*self.data->template GetComponent<AvailableComponent>()))
        return;
    BuildInfoSystem::RefreshTimeText(self, *self.data);
    SetFillAmount(self.esProgressBar, BuildInfoSystem::GetRestPart(*self.data));
}

template <class Station>
void SkipBuild(StationManualAvailableInfo<Station>& self) {
    StationSystem::OnAdAvailable(*self.data);
}

template <class Station>
void OnManual(StationManualAvailableInfo<Station>& self) {
    Station& station = *self.data;
    Kind<Station>::ManualAvailable(station);
    SetDone(Kind<Station>::HasStarted(station));
    RefreshGuide(self);
}

template <class Station>
void RegisterUIEvent(StationManualAvailableInfo<Station>& self) {
    OnAd(self.esAdSkipBtn, self, &DocAdEventConfig::ProducerAvailableAdSkipReward,
         &DocDesignEventConfig::ProducerUnlock, SkipBuild<Station>);
    OnClick(self.esSkipBtn, self, SkipBuild<Station>);
    OnClick(self.esManualBtn, self, OnManual<Station>);
}

}  // namespace

}  // namespace StationManualAvailableInfoSystem

namespace {

template <class UnlockInfo, class ManualAvailableInfo, class Station>
void ListOverlaysOf(OverlayTable& overlays) {
    overlays.Add<UnlockInfo>()
        .template Register<StationUnlockInfoSystem::RegisterUIEvent<Station>>()
        .template Show<StationUnlockInfoSystem::ShowWindow<Station>>()
        .template On<OverlayCall::Refresh, StationUnlockInfoSystem::Refresh<Station>>()
        .template On<OverlayCall::HideUI, UnlockPanelSystem::HideUI>();
    overlays.Add<ManualAvailableInfo>()
        .template Register<StationManualAvailableInfoSystem::RegisterUIEvent<Station>>()
        .template Show<StationManualAvailableInfoSystem::ShowWindow<Station>>()
        .template Update<StationManualAvailableInfoSystem::Update<Station>>()
        .template On<OverlayCall::Refresh, StationManualAvailableInfoSystem::Refresh<Station>>();
}

}  // namespace

void ListStationOverlays(OverlayTable& overlays) {
    ListOverlaysOf<ESCargoHubUnlockInfo, ESCargoHubManualAvailableInfo, CargoHub>(overlays);
    ListOverlaysOf<ESDispatchUnlockInfo, ESDispatchManualAvailableInfo, Dispatch>(overlays);
}

}  // namespace Corvane
