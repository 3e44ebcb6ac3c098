/*
 * Shows the remaining time of a play and the progress towards the next gem. While the play runs,
 * Update redraws the clock at each frame and makes it beat in the last seconds; the bar changes
 * only through Refresh and AddPoint, which a scoring ship calls for.
 */
#include "screens/ocean_trade/game_info.h"

#include <algorithm>
#include <cmath>

#include "shell/formats.h"
#include "framework/time/time_scale_component.h"
#include "screens/ocean_trade/ocean_trade_page.h"
#include "ui/framework/effects.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

constexpr float lastSeconds = 15;  // in which the clock is red and beats

float GetProgress(const ESOceanTradeGameInfo& self) {
    // Points beyond the mark must not overfill the bar: 1.2 becomes 1 and reads as 100%.
    return std::clamp(OceanTradeComponentSystem::GetProgress(*self.data), 0.f, 1.f);
}

void RefreshProgressText(ESOceanTradeGameInfo& self) {
    self.E_ProgressRichTextPanel->SetText(Host::Format("{0:0}%", {GetProgress(self) * 100}));
}

void RefreshTime(ESOceanTradeGameInfo& self) {
    float time = self.data->gameTime;
    self.E_RemainTimeRichTextPanel->SetText(TimeFormat::MinuteSecondFormat(time));
    // Chosen at each call, so the clock loses its red again when the time is extended.
    self.E_RemainTimeRichTextPanel->color =
        time <= lastSeconds ? Host::Color{1, 0.25f, 0.2f, 1} : self.originalTimeColor;
}

void Beat(ESOceanTradeGameInfo& self) {
    // Rounded up, the value changes once a second: 14.9 and 14.2 both give 15, so the clock beats
    // once for them.
    int second = static_cast<int>(std::ceil(self.data->gameTime));
    if (second == self.lastDisplaySecond) return;
    self.lastDisplaySecond = second;
    if (self.data->gameTime <= lastSeconds) ParticleHelper::Punch(self.E_RemainTimeRichTextPanel.GetNode());
}

}  // namespace

void ESOceanTradeGameInfo::RegisterUIEvent() {
    // Has to be kept before RefreshTime first paints the clock red.
    originalTimeColor = E_RemainTimeRichTextPanel->color;
}

void ESOceanTradeGameInfo::Refresh() {
    RefreshProgressText(*this);
    SetFillAmount(esProgressBar, GetProgress(*this));
    RefreshTime(*this);
}

void ESOceanTradeGameInfo::Update() {
    if (!data || !data->isStart) return;
    RefreshTime(*this);
    Beat(*this);
}

namespace ESOceanTradeGameInfoSystem {

Host::Task<> AddPoint(Ref<ESOceanTradeGameInfo> self) {
    self->token.Cancel();  // an earlier ship has its gem at once
    // The old token is cancelled before it is replaced, since afterwards nothing here could reach
    // the earlier wait.
    Host::CancelToken token = self->token = Host::CancelToken::Make();
    Host::Node bar = self->esProgressBar->uiTransform;
    ParticleHelper::Punch(bar);
    SetFillAmountAnim(self->esProgressBar, GetProgress(*self), true);
    RefreshProgressText(*self);
    co_await WaitGameTime(0.5f, token);
    if (self->IsDisposed() || !OceanTradeComponentSystem::CanGetGemReward(*self->data)) co_return;
    Host::Node counter = self->GetParent<UIOceanTrade>()->esGemBar->E_FlyImageImage.GetNode();
    UIUtil::FlyCurrency(bar.WorldPosition(), counter, 1, CurrencyType::Gem);
    // Reads the progress again now that the gem has been taken.
    self->Refresh();
}

}  // namespace ESOceanTradeGameInfoSystem

}  // namespace Corvane
