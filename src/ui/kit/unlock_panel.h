#pragma once

#include "host/base/task.h"
#include "ui/kit/films.h"

namespace Corvane {

// Lies on something locked: a button that opens a panel with the ways to unlock it. Its owners derive from it.
struct UnlockPanel : Widget {
    ButtonElement E_BtnButton{this, "E_Btn"};
    GuideElement EG_GuideRectTransform{this, "E_Btn/EG_Guide"};
    GroupElement EG_Reddot2RectTransform{this, "E_Btn/EG_Reddot2"};
    GroupElement EG_Reddot1RectTransform{this, "BG/SceneNode/EG_Reddot1"};
    WidgetElement<ESMoneyBtn> esMoneyBtn{this, "BG/Btns/ES_MoneyBtn"};
    WidgetElement<ESMoneyGrayBtn> esMoneyGrayBtn{this, "BG/Btns/ES_MoneyGrayBtn"};
    WidgetElement<ESGetBtn> esGetBtn{this, "BG/Btns/ES_GetBtn"};  // when it costs nothing
    WidgetElement<ESAdBtn> esAdBtn{this, "BG/Btns/ES_AdBtn"};

    bool unlockUIShow = false;
    bool uiAnimPlay = false;

    void Hear(OverlayCall call) override;
};

namespace UnlockPanelSystem {

void ShowOffer(UnlockPanel& self, double price, bool canUnlock, bool hasAd);

Host::Task<> ShowAnim(Ref<UnlockPanel> self);
Host::Task<> HideAnim(Ref<UnlockPanel> self);
Host::Task<> Toggle(Ref<UnlockPanel> self);

}  // namespace UnlockPanelSystem

}  // namespace Corvane
