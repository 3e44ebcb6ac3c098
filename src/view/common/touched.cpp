/*
 * Tells what the input has selected by climbing from that node to its parents.
 */
#include "view/common/touched.h"

#include "host/input/input.h"
#include "host/ui/canvas.h"

namespace Corvane {

bool IsTouched(Host::Node branch) {
    // Starts at the node itself, so the branch counts as part of itself.
    for (Host::Node node = Host::Input::Selected(); node; node = node.Parent()) {
        if (node == branch) return true;
    }
    return false;
}

bool IsWindowTouched() {
    Host::Node touched = Host::Input::Selected();
    const auto& fingers = Host::Input::ActiveFingers();
    // With nothing selected, what lies under the first finger decides.
    if (!touched && !fingers.empty()) touched = Host::Input::ElementAt(fingers.front()->screenPosition);
    if (touched && touched.Get<CoversWorldScript>()) return false;
    auto canvas = touched ? touched.GetInParents<Host::Canvas>() : Host::Part<Host::Canvas>();
    return canvas && canvas->space == Host::Canvas::Space::Screen;
}

}  // namespace Corvane
