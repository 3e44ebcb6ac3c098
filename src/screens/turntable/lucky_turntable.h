#pragma once

#include "features/turntable/turntable.h"
#include "ui/framework/rows.h"
#include "ui/framework/window.h"
#include "ui/kit/films.h"

namespace Corvane {

// A prize on the wheel.
struct ESLuckyChooseItem : Widget {
    ImageElement icon{this, "E_ItemIcon"};
    LabelElement text{this, "E_ItemText"};
};

// The lucky wheel. It stays until the prize is paid.
struct UILuckyTurntable : Widget {
    Link<TurntableComponent> data;
    bool isRunning = false;

    GroupElement wheel{this, "Panel/EG_Turntable"};
    RowsElement<ESLuckyChooseItem> prizes{this, "Panel/EG_Turntable/EG_TurntableItemList"};
    GroupElement highlight{this, "Panel/EG_Turntable/E_Highlight"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};
    WidgetElement<ESAdBtn> esAdBtn{this, "Panel/ES_AdBtn"};
    WidgetElement<ESCloseBtn> esCloseBtn{this, "Panel/ES_CloseBtn"};
    GroupElement count{this, "Panel/EG_Count"};
    LabelElement countText{this, "Panel/EG_Count/E_CountText"};

    void RegisterUIEvent() override;
    void ShowWindow(const Ref<Entity>& shown) override;
    void Refresh() override;
};

namespace UILuckyTurntableSystem {
void Stop(UILuckyTurntable& self);  // it can be spun and closed again
}

}  // namespace Corvane
