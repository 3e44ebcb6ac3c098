/*
 * Runs the lucky wheel. Both buttons end in Spin, directly or after a film, and Spin awaits
 * StartTurn, which draws the prize, counts the spin, turns the ring, flickers and pays. A Running
 * object sets isRunning for that time, and the buttons check it. The tasks hold Refs and ask
 * IsDisposed after waiting, since the window can go while they sleep. When no spins are left, Spin
 * closes the window.
 */
#include "screens/turntable/lucky_turntable.h"

#include "config/rows/ad.h"
#include "config/rows/turntable.h"
#include "config/tables.h"
#include "framework/core/random.h"
#include "framework/entity/scene.h"
#include "framework/events/publish.h"
#include "framework/time/time_scale_component.h"
#include "host/scene/tween.h"
#include "screens/turntable/turntable_btn.h"
#include "shell/assets.h"
#include "shell/formats.h"
#include "shell/rich_text.h"
#include "ui/main/main_screen.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

LuckyTurntable& WheelOf(const UILuckyTurntable& self) {
    return *self.data->GetComponent<LuckyTurntable>();
}

void SetInfo(ESLuckyChooseItem& self, const DocTurntableRewardProbability& entry) {
    const DocTurntableReward& prize = entry.Reward;
    constexpr float moneySize = 45, gemSize = 55;
    self.icon->picture = AssetManagementHelper::LoadAsset<Host::Picture>(prize.SpritePath);
    self.text->size = prize.Type == TurntableRewardType::Money ? moneySize : gemSize;
    self.text->SetText(NumberUnitConversion::ToUnit(TurntableHelper::GetAmount(prize)));
}

// The ring turns clockwise, some full turns and on to the prize.
float TurnTo(UILuckyTurntable& self, int prize) {
    const DocTurntableConfig& config = *Config().TbTurntableConfig;
    // The angle of one prize in whole degrees: 8 prizes give 45.
    int step = 360 / static_cast<int>(WheelOf(self).DocData().Rewards.size());
    float seconds = RandomGenerator::RandFloat(config.RotationMinTime, config.RotationMaxTime);
    // With 5 extra turns, prize 3 and a step of 45 the target is -(1800 + 135) = -1935 degrees,
    // which is five full turns and 135 degrees more.
    Host::SpinTo(self.prizes.GetNode(), -static_cast<float>(config.ExtraTurnCount * 360 + prize * step), seconds)
        .SetEase(Host::Ease::OutCirc);
    // StartTurn waits for just this long, so the prize flies when the ring stands still.
    return seconds;
}

void FlyPrize(UILuckyTurntable& self, const DocTurntableReward& prize) {
    constexpr int icons = 15;
    bool isMoney = prize.Type == TurntableRewardType::Money;
    PlayMoneySound();
    UIUtil::FlyCurrency(self.wheel.GetNode().WorldPosition(), icons, isMoney ? CurrencyType::Money : CurrencyType::Gem,
                        NameOf<UILuckyTurntable>());
}

Host::Task<> Flicker(Ref<UILuckyTurntable> self) {
    const DocTurntableConfig& config = *Config().TbTurntableConfig;
    // Each flicker is two steps, on for an even i and off for an odd one. A FlickerCount of 3
    // gives i from 0 to 5, so the light ends switched off.
    for (int i = 0; i < 2 * config.FlickerCount && !self->IsDisposed(); ++i) {
        SetActive(self->highlight, i % 2 == 0);
        co_await WaitRealTime(config.FlickerIntervalTime);
    }
}

// The window can't be closed while one of these lives.
struct Running {
    explicit Running(const Ref<UILuckyTurntable>& window) : window(window) { window->isRunning = true; }
    // Runs on every way out of StartTurn, so the window isn't left locked after an early end.
    ~Running() { UILuckyTurntableSystem::Stop(*window); }
    Ref<UILuckyTurntable> window;
};

// The first one of a day always brings the first prize.
int DrawPrize(const TurntableComponent& times, LuckyTurntable& wheel) {
    const DocTurntable& table = wheel.DocData();
    // Reads dailyTimes before AddTimes raises it, so the draw must come first in StartTurn.
    int prize = times.dailyTimes == 0 ? 0 : TurntableHelper::GetRandomReward(table);
    // Points into the config table and is kept on the wheel until StartTurn pays it.
    wheel.reward = &table.Rewards.at(static_cast<std::size_t>(prize));
    return prize;
}

// Whatever happens to the window, the player gets the prize.
Host::Task<> StartTurn(Ref<UILuckyTurntable> self) {
    Running running(self);
    // Wheel and scene are held on their own, because the payout needs them even if the window is
    // gone by then.
    Ref<LuckyTurntable> wheel = WheelOf(*self);
    Ref<EntityScene> scene = self->DomainScene();
    int prize = DrawPrize(*self->data, *wheel);
    // The spin is counted before the wheel turns, so the refreshes below already show one less.
    TurntableComponentSystem::AddTimes(*self->data);
    Publish(*scene, RewardShownEvent{});
    self->Refresh();
    if (auto button = MainScreen::Find<ESSlewingBtn>()) button->Refresh();
    co_await WaitRealTime(TurnTo(*self, prize));
    // The flying icons are for show and need the window; the payment below does not.
    if (!self->IsDisposed()) FlyPrize(*self, wheel->reward->Reward);
    Host::Task<> flicker = Flicker(self);
    co_await flicker;
    // The exchange empties wheel->reward as it is paid, so the same prize isn't left there to be
    // paid twice.
    TurntableHelper::AddReward(*scene, *std::exchange(wheel->reward, nullptr));
}

Host::Task<> Spin(Ref<UILuckyTurntable> self) {
    Host::Task<> turn = StartTurn(self);
    co_await turn;
    // The prize is paid by now, so nothing is lost by stopping here.
    if (self->IsDisposed()) co_return;
    self->Refresh();
    // With spins left the window stays open for the next one; otherwise it closes after a short
    // pause.
    if (TurntableComponentSystem::HasTimes(*self->data)) co_return;
    co_await WaitRealTime(Config().TbTurntableConfig->FlickerIntervalTime);
    if (!self->IsDisposed()) UIWindowSystem::AnimClose(self).Forget();
}

void OnSpin(UILuckyTurntable& self) {
    if (self.isRunning) return;
    CountFilm();
    PlayUpgradeSound();
    Spin(Ref(self)).Forget();
}

// No film and no ticket for nothing, while the wheel still turns.
void OnAdSpin(UILuckyTurntable& self) {
    if (self.isRunning) return;
    PlayUpgradeSound();
    ShowRewarded(self, {.placement = &DocAdEventConfig::TurntableAdReward,
                        .event = &DocDesignEventConfig::TurntableAd,
                        .reward = [](TurntableComponent&) {},
                        .then =
                            [](UILuckyTurntable& self) {
                                // Asked again, since time has passed since the tap and a spin may
                                // be running.
                                if (!self.isRunning) Spin(Ref(self)).Forget();
                            }});
}

}  // namespace

void UILuckyTurntable::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnSpin);
    OnClick(esAdBtn, *this, OnAdSpin);
    OnClick(esCloseBtn, *this, [](UILuckyTurntable& self) {
        if (self.isRunning) return;
        PlayUpgradeSound();
        UIWindowSystem::Close(self);
    });
}

void UILuckyTurntable::ShowWindow(const Ref<Entity>&) {
    // Must be set before Refresh, which reads the wheel and the counts through it.
    data = DomainScene()->GetComponent<TurntableComponent>();
    Refresh();
}

void UILuckyTurntable::Refresh() {
    prizes.Show(WheelOf(*this).DocData().Rewards, SetInfo);
    bool hasTimes = TurntableComponentSystem::HasTimes(*data);
    bool isFree = TurntableComponentSystem::IsFree(*data);
    // At most one of the two buttons shows: the free one or the one with a film. With no spins
    // left both go, and the count with them.
    SetActive(esGetBtn, hasTimes && isFree);
    SetActive(esAdBtn, hasTimes && !isFree);
    SetActive(count, hasTimes);
    // The first number is what is left: with 5 a day and 2 used, 3 and 5 are filled in.
    countText->SetText(
        Host::Format(TextFormat::splashFormat, {data->DailyMaxTimes() - data->dailyTimes, data->DailyMaxTimes()}));
}

void UILuckyTurntableSystem::Stop(UILuckyTurntable& self) {
    self.isRunning = false;
}

}  // namespace Corvane
