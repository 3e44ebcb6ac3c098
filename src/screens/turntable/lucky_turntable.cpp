#include "screens/turntable/lucky_turntable.h"

#include "config/rows/ad.h"
#include "config/rows/turntable.h"
#include "config/tables.h"
#include "framework/core/random.h"
#include "framework/entity/scene.h"
#include "framework/time/time_scale_component.h"
#include "host/scene/tween.h"
#include "shell/assets.h"
#include "shell/formats.h"
#include "shell/rich_text.h"
#include "ui/main/main_window.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

const DocTurntable& WheelOf(const UILuckyTurntable& self) {
    return self.data->GetComponent<LuckyTurntable>()->DocData();
}

void SetInfo(ESLuckyChooseItem& self, const DocTurntableRewardProbability& entry) {
    const DocTurntableReward& prize = entry.Reward;
    self.icon->picture = AssetManagementHelper::LoadAsset<Host::Picture>(prize.SpritePath);
    self.text->SetText(NumberUnitConversion::ToUnit(TurntableHelper::GetAmount(*self.DomainScene(), prize)));
}

// The ring turns clockwise, some full turns and on to the prize.
float TurnTo(UILuckyTurntable& self, int prize) {
    const DocTurntableConfig& config = *Config().TbTurntableConfig;
    int step = 360 / static_cast<int>(WheelOf(self).Rewards.size());
    float seconds = RandomGenerator::RandFloat(config.RotationMinTime, config.RotationMaxTime);
    Host::SpinTo(self.prizes.GetNode(), -static_cast<float>(config.ExtraTurnCount * 360 + prize * step), seconds)
        .SetEase(Host::Ease::OutCirc);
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
    for (int i = 0; i < 2 * config.FlickerCount && !self->IsDisposed(); ++i) {
        SetActive(self->highlight, i % 2 == 0);
        co_await WaitRealTime(config.FlickerIntervalTime);
    }
}

// The window can't be closed while one of these lives.
struct Running {
    explicit Running(const Ref<UILuckyTurntable>& window) : window(window) { window->isRunning = true; }
    ~Running() { window->isRunning = false; }
    Ref<UILuckyTurntable> window;
};

Host::Task<> Turn(Ref<UILuckyTurntable> self) {
    Running running(self);
    Ref<TurntableComponent> wheel = self->data;
    Ref<EntityScene> scene = self->DomainScene();
    int prize = wheel->dailyTimes == 0 ? 0 : TurntableHelper::GetRandomReward(WheelOf(*self));
    const DocTurntableReward& reward = WheelOf(*self).Rewards.at(static_cast<std::size_t>(prize)).Reward;
    TurntableComponentSystem::AddTimes(*wheel);
    self->Refresh();
    if (auto main = UIComponentSystem::GetWindow<UIMain>()) main->esSlewingBtn.Refresh();
    // The prize stands: whatever happens to the window, the player gets it.
    co_await WaitRealTime(TurnTo(*self, prize));
    if (!self->IsDisposed()) FlyPrize(*self, reward);
    Host::Task<> flicker = Flicker(self);
    co_await flicker;
    TurntableHelper::AddReward(*scene, reward);
}

Host::Task<> Spin(Ref<UILuckyTurntable> self) {
    Host::Task<> turn = Turn(self);
    co_await turn;
    if (self->IsDisposed()) co_return;
    self->Refresh();
    if (!TurntableComponentSystem::HasTimes(*self->data)) UIWindowSystem::AnimClose(self).Forget();
}

void OnSpin(UILuckyTurntable& self) {
    if (self.isRunning) return;
    PlayUpgradeSound();
    Spin(Ref(self)).Forget();
}

}  // namespace

void UILuckyTurntable::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnSpin);
    OnAd(esAdBtn, *this,
         {.placement = &DocAdEventConfig::TurntableAdReward,
          .event = &DocDesignEventConfig::TurntableAd,
          .reward = [](TurntableComponent&) {},
          .then =
              [](UILuckyTurntable& self) {
                  if (!self.isRunning) Spin(Ref(self)).Forget();
              }});
    OnClick(esCloseBtn, *this, [](UILuckyTurntable& self) {
        if (self.isRunning) return;
        PlayUpgradeSound();
        UIWindowSystem::Close(self);
    });
}

void UILuckyTurntable::ShowWindow(const Ref<Entity>&) {
    data = DomainScene()->GetComponent<TurntableComponent>();
    prizes.Show(WheelOf(*this).Rewards, SetInfo);
    Refresh();
}

void UILuckyTurntable::Refresh() {
    bool hasTimes = TurntableComponentSystem::HasTimes(*data);
    bool isFree = TurntableComponentSystem::IsFree(*data);
    SetActive(esGetBtn, hasTimes && isFree);
    SetActive(esAdBtn, hasTimes && !isFree);
    SetActive(count, hasTimes);
    countText->SetText(
        Host::Format(TextFormat::splashFormat, {data->DailyMaxTimes() - data->dailyTimes, data->DailyMaxTimes()}));
}

}  // namespace Corvane
