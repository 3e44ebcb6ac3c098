/*
 * Finds or makes the layer's root node and remembers it, so later calls needn't search.
 */
#include "publisher/tools/singleton.h"

namespace Brasklo {

Host::Node LayerNode() {
    static Host::Node node;
    if (node) return node;
    node = Host::Node::FindRoot("/SDKBundle");
    if (!node) node = Host::Node::Make("SDKBundle");
    node.KeepAcrossScenes();
    return node;
}

}  // namespace Brasklo
