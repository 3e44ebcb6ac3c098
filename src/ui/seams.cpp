/*
 * Holds the one UiSeams that callers share, built on first use.
 */
#include "ui/seams.h"

namespace Corvane {

UiSeams& SeamsOfUi() {
    static UiSeams seams;
    return seams;
}

}  // namespace Corvane
