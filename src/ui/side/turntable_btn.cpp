#include "ui/side/turntable_btn.h"

#include "ui/framework/window.h"
#include "ui/seams.h"

namespace Corvane {

namespace ESSlewingBtnSystem {

namespace {

void Refresh(ESSlewingBtn& self) {
    bool isUnlock = SeamsOfUi().isTurntableUnlock();
    SetActive(self, isUnlock && SeamsOfUi().canTurntableSpin());
    self.EG_GuideRectTransform.ShowFinger(isUnlock && !HasDone(GameStatsType::HasClickTurntableBtn));
}

void OnOpenLuckyTurntable(ESSlewingBtn& self) {
    PlayUpgradeSound();
    SetDone(GameStatsType::HasClickTurntableBtn);
    Refresh(self);
    UIComponentSystem::ShowWindow("UILuckyTurntable");
}

void RegisterUIEvent(ESSlewingBtn& self) {
    OnClick(self.E_SlewingButtonButton, self, OnOpenLuckyTurntable);
}

}  // namespace

}  // namespace ESSlewingBtnSystem

void ListTurntableBtn(OverlayTable& overlays) {
    overlays.Add<ESSlewingBtn>()
        .Register<ESSlewingBtnSystem::RegisterUIEvent>()
        .Show<ESSlewingBtnSystem::Refresh>()
        .On<OverlayCall::Refresh, ESSlewingBtnSystem::Refresh>();
}

}  // namespace Corvane
