#pragma once

#include <vector>

#include "features/equipment/suitcase.h"
#include "host/base/task.h"
#include "host/clips/skeleton.h"
#include "screens/equipment/equipment_card.h"
#include "ui/framework/rows.h"
#include "ui/kit/buttons.h"

namespace Corvane {

// A suitcase falls down, trembles, springs open and gives its pieces one by one. Only then may it be closed.
struct UIOpenSuitcase : WidgetOf<Suitcase> {
    WidgetElement<ESCloseBtn> esCloseBtn{this, "UI_Fit/Panel/ES_CloseBtn"};
    PartElement<Host::Skeleton> EG_SkelSkeleton{this, "UI_Fit/Panel/EG_Skel"};
    RowsElement<ESEquipment> items{this, "UI_Fit/Panel/EG_Content", "ES_EquipmentStore"};

    bool isPlayAnim = false;
    Host::CancelToken token;  // of the latest opening

    void RegisterUIEvent() override;
    void Refresh() override;
    void HideWindow() override;
};

namespace UIOpenSuitcaseSystem {

void RefreshItems(UIOpenSuitcase& self);  // from here pieces can be worn, raised and fed

}  // namespace UIOpenSuitcaseSystem

void SuitcaseRewardEventShowUI(EntityScene& scene, const SuitcaseRewardEvent& event);

}  // namespace Corvane
