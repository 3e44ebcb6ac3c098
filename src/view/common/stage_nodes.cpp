/*
 * Looks up the nodes of a template by name once, so that views can switch them without searching.
 */
#include "view/common/stage_nodes.h"

namespace Corvane {

void StageNodes::Bind(Host::Node root) {
    templateObjTransform = root;
    lockedTransform = root.Find("未解锁");
    unlockedTransform = root.Find("已解锁");
    availableWaitTransform = root.Find("可用等待中");
    waitManualTransform = root.Find("未手动获取");
    manualTransform = root.Find("已手动获取");
    wrapCanvas = NeedChild(root, "3DCanvas");
    // The same names exist directly below the root, so these have to be searched from the canvas.
    uiLockedTransform = wrapCanvas.Find("未解锁");
    uiUnlockedTransform = wrapCanvas.Find("已解锁");
    uiAvailableTransform = wrapCanvas.Find("可用等待中");
}

Host::Node NeedChild(Host::Node parent, std::string_view path) {
    if (Host::Node child = parent.Find(path)) return child;
    throw Host::NoneUsed(parent.Path() + " has no child " + std::string(path));
}

}  // namespace Corvane
