#pragma once

#include "features/ocean_trade/port_board.h"
#include "ui/kit/films.h"

namespace Corvane {

// A place at the quay. While it is locked a cover with its price lies over it.
struct ESPortLoadPoint : WidgetOf<PortLoadPoint> {
    GroupElement EG_LockRectTransform{this, "BG/EG_Lock"};
    FilmOrFree film{this, "BG/EG_Lock/ES_UnlockAdBtn", "BG/EG_Lock/ES_GetBtn"};
    WidgetElement<ESMoneyBtn> esMoneyBtn{this, "BG/EG_Lock/ES_MoneyBtn"};
    WidgetElement<ESMoneyGrayBtn> esMoneyGrayBtn{this, "BG/EG_Lock/ES_MoneyGrayBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
};

}  // namespace Corvane
