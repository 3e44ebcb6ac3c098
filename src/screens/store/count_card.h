#pragma once

#include "ui/kit/buttons.h"

namespace Corvane {

// A card of goods that are sold by number. The first purchase may give twice as many, and a day has an end.
struct CountCard : Widget {
    ImageElement E_IconImage{this, "Panel/E_Icon"};
    LabelElement E_CountTextRichTextPanel{this, "Panel/E_CountText"};
    LabelElement E_DiscountTextRichTextPanel{this, "Panel/E_DiscountText"};
    LabelElement E_DiscountOriginTextRichTextPanel{this, "Panel/E_DiscountOriginText"};
    ImageElement E_DoubleImage{this, "Panel/E_Double"};
    GroupElement EG_SoldOutRectTransform{this, "Panel/EG_SoldOut"};
    WidgetElement<ESRealCurrencyBtn> esRealCurrencyBtn{this, "Panel/ES_RealCurrencyBtn"};

protected:
    void ShowCount(int count, bool isDouble);
    void ShowProduct(int iapDataId);  // its picture and price
};

}  // namespace Corvane
