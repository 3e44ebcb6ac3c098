/*
 * Presents a producer with its picture, title and income until the player presses the button.
 * OnClose then sets the guide's flag and lets the camera move again, while HideWindow tells those
 * who wait.
 */
#include "ui/main/new_producer_unlock.h"

#include "config/rows/item.h"
#include "config/rows/producer.h"
#include "framework/entity/object_wait.h"
#include "framework/entity/scene.h"
#include "model/economy/formulas.h"
#include "shell/assets.h"
#include "shell/game_stats.h"
#include "ui/framework/window.h"
#include "view/camera/camera_helper.h"

namespace Corvane {

namespace {

void OnClose(UINewProducerUnlock& self) {
    PlayUpgradeSound();
    UIWindowSystem::Close(self);
    SetDone(GameStatsType::HasClickGreat);
    CameraHelper::CanMove(true);
}

}  // namespace

void UINewProducerUnlock::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnClose);
}

void UINewProducerUnlock::Refresh() {
    // The first sprite stands for the whole item, so the list must hold at least one.
    E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(data->DocItem().SpriteList.front());
    RichTextHelper::SetTextL10N(E_NameRichTextPanel, data->DocData().Title);
    SetText(esMoneyText, Formulas::GetProducerIncome(*data), true);
}

void UINewProducerUnlock::HideWindow() {
    // A scene without ObjectWait has nobody to tell.
    if (auto waits = DomainScene()->GetComponent<ObjectWait>()) {
        ObjectWaitSystem::Notify(*waits, Wait_UIUINewProducerUnlockHide{});
    }
}

}  // namespace Corvane
