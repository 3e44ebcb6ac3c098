/*
 * Keeps the program's one ViewSeams, made at the first call, and asks for a widget only where the
 * named node exists.
 */
#include "view/seams.h"

namespace Corvane {

ViewSeams& SeamsOfViews() {
    static ViewSeams seams;
    return seams;
}

Ref<Entity> AddOverlay(Entity& view, Host::Node group, std::string_view name, Entity& shown) {
    Host::Node node = group ? group.Find(name) : Host::Node();
    return node ? SeamsOfViews().addOverlay(view, node, shown) : nullptr;
}

}  // namespace Corvane
