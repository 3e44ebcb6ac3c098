#pragma once

#include "host/ui/widgets.h"

namespace Corvane {

// A toggle whose knob slides over a track, which fills behind it.
class SlideToggleController : public Host::Script {
public:
    Host::Part<Host::RectTransform> handleRect, isOffRect;  // the knob and its track
    Host::Part<Host::Image> isOnImage;                      // may be left out
    Host::Part<Host::Label> isOnText;                       // as well
    float animationSpeed = 10;

    void OnCreated() override;
    void OnFrame() override;

private:
    float Travel() const { return isOffRect->Size().x - handleRect->Size().x; }
    void OnToggleValueChanged(bool isOn) { targetPosition_.x = isOn ? Travel() : 0; }
    void MoveTo(Host::Vec2 position);

    Host::Vec2 targetPosition_;
};

}  // namespace Corvane
