#pragma once

#include "host/base/task.h"
#include "host/input/input.h"

namespace Corvane {

// Tells when a finger comes to a button and when it leaves the screen, for what works while it is held. With `hold:
// {long_press: true}` in a template it also tells every frame of one that stays on the button for a while.
class UIButton : public Host::PointerScript {
public:
    bool enableLongPress = false;
    int longPressTime = 300;  // ms
    Host::Notice<> pointDownAction, pointUpAction, longPressAction;

    bool IsLongPress() const { return isLongPress_; }
    // The press that has just ended was a long one and has told so; its click may better do nothing.
    bool WasLongPress() const { return wasLongPress_; }

    void OnPointerDown() override;
    void OnPointerUp() override;
    void OnPointerExit() override { EndLongPress(); }
    void OnDeactivated() override { EndLongPress(); }
    void OnFrame() override;

private:
    static Host::Task<> BeginLongPress(Host::Part<UIButton> self, Host::CancelToken token);
    void EndLongPress();

    Host::CancelToken longPressCancelToken_;
    bool isLongPress_ = false, wasLongPress_ = false;
};

}  // namespace Corvane
