#pragma once

#include "features/ocean_trade/ocean_trade.h"
#include "ui/kit/progress_bars.h"

namespace Corvane {

// The clock of the play, and how near the next gem is.
struct ESOceanTradeGameInfo : WidgetOf<OceanTradeComponent> {
    LabelElement E_RemainTimeRichTextPanel{this, "BG/TimeBg/E_RemainTime"};
    WidgetElement<ESProgressBar> esProgressBar{this, "BG/ProgressBg/ES_ProgressBar"};
    LabelElement E_ProgressRichTextPanel{this, "BG/ProgressBg/E_Progress"};

    Host::Color originalTimeColor;
    int lastDisplaySecond = 0;
    Host::CancelToken token;  // of the wait for the next gem

    void RegisterUIEvent() override;
    void Refresh() override;
    void Update() override;
};

namespace ESOceanTradeGameInfoSystem {

// A ship has scored: the bar rises, and when it is full, a gem flies from it.
Host::Task<> AddPoint(Ref<ESOceanTradeGameInfo> self);

}  // namespace ESOceanTradeGameInfoSystem

}  // namespace Corvane
