/*
 * Plays the opening of a suitcase and shows its pieces as cards. The event shows the window and
 * starts ShowRewarded, which plays three clips, reveals the cards and only then lets the player
 * close the window. The token belongs to one run: a new opening or HideWindow cancels it, and the
 * older run stops at its next check.
 */
#include "screens/equipment/open_suitcase.h"

#include "config/rows/equipment.h"
#include "framework/time/time_scale_component.h"
#include "screens/store/store_window.h"
#include "shell/game_stats.h"
#include "ui/framework/window.h"
#include "view/skeleton/skel_view_component.h"

namespace Corvane {

namespace {

using Pieces = std::vector<Ref<Equipment>>;

// False when another opening has begun meanwhile, or the window is gone.
Host::Task<bool> Play(Ref<UIOpenSuitcase> self, std::string clip, Host::CancelToken token) {
    float seconds = SkelViewHelper::UISkelPlayAnim(*self->EG_SkelSkeleton, clip, 1, false);
    co_await WaitGameTime(seconds, token);
    co_return !token.IsCancelled() && !self->IsDisposed();
}

// The pieces are held by value, as the task goes on after the event has been handled. A cancelled
// run returns without touching isPlayAnim or the close button, which a newer run may already be
// using.
Host::Task<> ShowRewarded(Ref<UIOpenSuitcase> self, Pieces pieces) {
    self->token.Cancel();
    Host::CancelToken token = self->token = Host::CancelToken::Make();
    self->isPlayAnim = true;
    SetActive(self->esCloseBtn, false);
    self->items.Clear();
    for (const char* clip : {"Fall", "AlmostOpen", "Open"}) {
        bool goesOn = co_await Play(self, clip, token);
        if (!goesOn) co_return;
    }
    // Pieces may have gone while the clips played.
    std::erase_if(pieces, [](const auto& piece) { return piece->IsDisposed(); });
    self->items.Show(pieces, [](ESEquipment& card, const Ref<Equipment>& piece) {
        card.ShowWindow(piece);
        SetActive(card.look.bg, false);
    });
    // The cards are all there but hidden. Three of them appear at 0, 0.3 and 0.6 seconds, and the
    // close button comes at 0.9.
    for (int i = 0; i < self->items.Count(); ++i) {
        SetActive(self->items.Find(i)->look.bg, true);
        co_await WaitGameTime(0.3f, token);
        if (token.IsCancelled() || self->IsDisposed()) co_return;
    }
    self->isPlayAnim = false;
    SetActive(self->esCloseBtn, true);
}

void Close(UIOpenSuitcase& self) {
    if (self.isPlayAnim) return;
    PlayUpgradeSound();
    SetDone(GameStatsType::HasGetEquipmentOpenEquip);
    // Its finger shows the way out after the first suitcase.
    if (auto store = UIComponentSystem::GetWindow<UIInGameStore>()) store->Refresh();
    UIWindowSystem::Close(self);
}

}  // namespace

void UIOpenSuitcase::RegisterUIEvent() {
    OnClick(esCloseBtn, *this, Close);
}

void UIOpenSuitcase::Refresh() {
    SkelViewHelper::SetSkin(*EG_SkelSkeleton, data->DocData().SkinPath);
    // An opening that was cut short leaves this set, which would keep Close from working.
    isPlayAnim = false;
}

void UIOpenSuitcase::HideWindow() {
    token.Cancel();
    items.Clear();
}

void UIOpenSuitcaseSystem::RefreshItems(UIOpenSuitcase& self) {
    self.items.Refresh();
}

void SuitcaseRewardEventShowUI(EntityScene&, const SuitcaseRewardEvent& event) {
    if (event.rewards.empty()) return;
    UIComponentSystem::ShowWindow<UIOpenSuitcase>(event.data);
    if (auto window = UIComponentSystem::GetWindow<UIOpenSuitcase>()) ShowRewarded(window, event.rewards).Forget();
}

}  // namespace Corvane
