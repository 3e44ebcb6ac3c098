#pragma once

#include "model/world/item.h"
#include "ui/framework/widget.h"

namespace Corvane {

// Goods of an order, and how many.
struct ESMainOrderItem : WidgetOf<ItemCount> {
    ImageElement E_IconImage{this, "BG/E_Icon"};
    LabelElement E_CountRichTextPanel{this, "BG/E_Count"};

    void Refresh() override;
    void BeforeUnload() override;  // its node goes back to the pool
};

}  // namespace Corvane
