#include "screens/store/thanks.h"

namespace Corvane {

void UIThanks::RegisterUIEvent() {
    OnClick(esGetBtn, *this, [](UIThanks& self) {
        PlayUpgradeSound();
        UIWindowSystem::Close(self);
    });
}

}  // namespace Corvane
