/*
 * Fills one cell of an order from its data: the picture is loaded by the item's main sprite name,
 * and the count goes through a text format.
 */
#include "ui/logistics/order_item.h"

#include "shell/assets.h"
#include "shell/rich_text.h"
#include "shell/scene_node_pool.h"

namespace Corvane {

void ESMainOrderItem::Refresh() {
    E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(ItemCountSystem::GetMainSpriteName(*data));
    E_CountRichTextPanel->SetText(Host::Format(TextFormat::mulFormat, {data->count}));
}

void ESMainOrderItem::BeforeUnload() {
    SceneNodePoolContainerSystem::Recycle(uiTransform);
}

}  // namespace Corvane
