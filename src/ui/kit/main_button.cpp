/*
 * Runs the tap of a main screen button and refreshes its visibility, red dot and finger from what
 * its owners answer.
 */
#include "ui/kit/main_button.h"

#include "ui/framework/window.h"

namespace Corvane {

void MainButton::RegisterUIEvent() {
    OnClick(button, *this, [](MainButton& self) {
        PlayUpgradeSound();
        self.OnTap();
        // Set after OnTap, which still sees the flag as before the tap, but before Refresh, which
        // reads it for the finger.
        if (self.look_.hasClicked) SetDone(*self.look_.hasClicked);
        self.Refresh();
    });
}

void MainButton::Refresh() {
    bool isOffered = IsOffered();
    SetActive(*this, isOffered);
    SetActive(E_RedDotRectTransform, isOffered && HasRedDot());
    EG_GuideRectTransform.ShowFinger(isOffered && !IsKnown() && NeedsFinger());
}

bool MainButton::IsKnown() const {
    return !look_.hasClicked || HasDone(*look_.hasClicked);
}

void MainButton::OnTap() {
    UIComponentSystem::ShowWindow(look_.window);
}

}  // namespace Corvane
