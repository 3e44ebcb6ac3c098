/*
 * Finds a template's path by its key, instantiates it below the parent and keeps the node only if
 * the view still lives.
 */
#include "view/common/load.h"

#include "host/assets/template.h"

namespace Corvane {

Host::Task<Host::Node> FetchFor(Ref<Entity> view, std::string key, Host::Node parent) {
    auto path = Host::Assets::Keys().find(key);
    // An unknown key ends here, before a node is made.
    if (path == Host::Assets::Keys().end()) throw Host::KeyMissing("no template " + key);
    Host::Node node = Host::Instantiate(path->second, parent);
    if (!view->IsDisposed()) co_return node;
    Recycle(*view, node);
    co_return Host::Node();
}

void Recycle(const Entity&, Host::Node node) {
    node.Destroy();
}

}  // namespace Corvane
