#pragma once

#include <cstdint>

#include "host/base/task.h"
#include "host/input/input.h"

namespace Corvane {

// Tells when a finger comes to a button and when it leaves the screen, for what works while it is held. With a long
// press it also tells every frame, once the finger has rested there long enough.
class UIButton : public Host::PointerScript {
public:
    bool enableLongPress = false;
    std::int64_t longPressTime = 300;  // milliseconds

    Host::Notice<> pointDownAction, pointUpAction, longPressAction;
    bool IsLongPress() const { return isLongPress_; }

    void OnPointerDown() override;
    void OnPointerUp() override;
    void OnPointerExit() override { EndLongPress(); }
    void OnDeactivated() override { EndLongPress(); }
    void OnFrame() override;

private:
    static Host::Task<> StartLongPress(Host::Part<UIButton> self, Host::CancelToken cancel);
    void EndLongPress();

    bool isLongPress_ = false;
    Host::CancelToken longPressCancelToken_;
};

}  // namespace Corvane
