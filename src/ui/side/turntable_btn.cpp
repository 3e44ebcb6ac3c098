/*
 * Offers the button only while the turntable is unlocked and can spin.
 */
#include "ui/side/turntable_btn.h"

#include "ui/seams.h"

namespace Corvane {

bool ESSlewingBtn::IsOffered() const {
    return SeamsOfUi().isTurntableUnlock() && SeamsOfUi().canTurntableSpin();
}

}  // namespace Corvane
