/*
 * Builds the shared callback set on first call, neutral until filled.
 */
#include "model/seams.h"

namespace Corvane {

ModelSeams& Seams() {
    static ModelSeams seams;
    return seams;
}

}  // namespace Corvane
