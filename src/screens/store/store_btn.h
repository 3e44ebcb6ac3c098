#pragma once

#include "ui/kit/main_button.h"

namespace Corvane {

// Opens the store. The finger points at it twice: to the first suitcase, and to the first one that was a reward.
struct ESStoreBtn : MainButton {
    ESStoreBtn() : MainButton({.window = "UIInGameStore"}) {}

private:
    bool IsOffered() const override;
    bool HasRedDot() const override;
    bool IsKnown() const override { return false; }
    bool NeedsFinger() const override;
    void OnTap() override;
};

}  // namespace Corvane
