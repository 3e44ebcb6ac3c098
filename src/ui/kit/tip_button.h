#pragma once

#include "model/kit/timers.h"
#include "ui/framework/widget.h"

namespace Corvane {

// A reminder that comes up after a while as long as there is something to do. A tap opens its window and begins the
// next while.
struct TipButton : Widget {
    ButtonElement button;
    Ref<WrapRepeatedTimer> timer;
    const char* const window;
    const int timerInvokeType;

    virtual bool CanStart() const = 0;             // there is something to do
    virtual bool IsKnown() const { return true; }  // the player has been there before

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;

protected:
    TipButton(const char* button, const char* window, int timerInvokeType)
        : button(this, button), window(window), timerInvokeType(timerInvokeType) {}
};

namespace TipButtonSystem {

void Start(TipButton& self);
void Stop(TipButton& self);  // the while is over

}  // namespace TipButtonSystem

}  // namespace Corvane
