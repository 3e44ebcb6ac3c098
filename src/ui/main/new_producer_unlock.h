#pragma once

#include "model/production/producer.h"
#include "ui/kit/buttons.h"
#include "ui/kit/texts.h"

namespace Corvane {

// Presents a workshop: what it is and what it earns. Whoever opens it may wait for its end:
//
//     co_await ObjectWaitSystem::Wait<Wait_UIUINewProducerUnlockHide>(scene->GetComponent<ObjectWait>());
struct UINewProducerUnlock : WidgetOf<Producer> {
    ImageElement E_IconImage{this, "Panel/Bg/EG_UnlockItem/E_Icon"};
    LabelElement E_NameRichTextPanel{this, "Panel/Bg/E_Name"};
    WidgetElement<ESMoneyText> esMoneyText{this, "Panel/Bg/ES_MoneyText"};
    WidgetElement<ESGetBtn> esGetBtn{this, "Panel/ES_GetBtn"};

    void RegisterUIEvent() override;
    void Refresh() override;
    void HideWindow() override;
};

struct Wait_UIUINewProducerUnlockHide {
    int Error = 0;
};

}  // namespace Corvane
