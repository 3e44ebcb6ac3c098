/*
 * Shows a reminder button while there is something to do and no timer runs. Start begins a new
 * wait, which hides the button, and is called when the window is shown and on a tap. Stop ends the
 * wait, and its refresh lets the button come up if the conditions still hold.
 */
#include "ui/kit/tip_button.h"

#include "config/rows/offer.h"
#include "config/tables.h"
#include "ui/framework/window.h"

namespace Corvane {

namespace TipButtonSystem {

void Start(TipButton& self) {
    // Ends a wait already running, so the new one counts from the beginning.
    WrapRepeatedTimerSystem::Stop(*self.timer);
    constexpr std::int64_t millisecondsInSecond = 1000;
    // The config gives seconds and the timer takes milliseconds: 30 becomes 30000.
    std::int64_t interval = Config().TbSideBarInformationConfig->SideBarTipInformationInterval * millisecondsInSecond;
    if (self.CanStart()) WrapRepeatedTimerSystem::Start(*self.timer, self.timerInvokeType, interval);
    self.Refresh();
}

void Stop(TipButton& self) {
    WrapRepeatedTimerSystem::Stop(*self.timer);
    self.Refresh();
}

}  // namespace TipButtonSystem

void TipButton::RegisterUIEvent() {
    // Start, Stop and Refresh all dereference the timer, so it has to exist before any of them
    // runs.
    timer = AddChild<WrapRepeatedTimer>();
    OnClick(button, *this, [](TipButton& self) {
        PlayUpgradeSound();
        TipButtonSystem::Start(self);
        UIComponentSystem::ShowWindow(self.window);
    });
}

void TipButton::ShowWindow(const Ref<Entity>&) {
    TipButtonSystem::Start(*this);
}

void TipButton::Refresh() {
    SetActive(*this, IsKnown() && CanStart() && !WrapRepeatedTimerSystem::HasTimer(*timer));
}

}  // namespace Corvane
