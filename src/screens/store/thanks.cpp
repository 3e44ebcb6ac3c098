/*
 * Gives the thank-you windows one button, which closes them.
 */
#include "screens/store/thanks.h"

namespace Corvane {

void UIThanks::RegisterUIEvent() {
    ClosesWindow(esGetBtn, *this);
}

}  // namespace Corvane
