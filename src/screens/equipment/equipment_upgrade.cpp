/*
 * Raises the level of a piece by using up others as experience. Taps on the cards go to Select,
 * which edits selectItems; Refresh sums what the picks provide and from that draws the next level,
 * the layered progress bar, the marks and the button. Upgrade removes the picks, adds their sum to
 * the piece and loads the list anew, which also clears the picks.
 */
#include "screens/equipment/equipment_upgrade.h"

#include <algorithm>
#include <cmath>

#include "config/rows/equipment.h"
#include "features/equipment/ceo.h"
#include "framework/time/time_scale_component.h"
#include "host/scene/tween.h"
#include "shell/rich_text.h"
#include "ui/framework/window.h"

namespace Corvane {

namespace {

using Bar = Host::Part<Host::Image>;

// SetProgress goes round in this order, so a level keeps its colour while the picks grow.
constexpr std::array barColors{Host::Color{250 / 255.f, 221 / 255.f, 116 / 255.f, 1},
                               Host::Color{76 / 255.f, 253 / 255.f, 149 / 255.f, 1},
                               Host::Color{1, 105 / 255.f, 105 / 255.f, 1}};

std::array<Bar, 3> BarsOf(const UIEquipmentUpgrade& self) {
    return {self.E_Progress_1Image.Part(), self.E_Progress_2Image.Part(), self.E_Progress_3Image.Part()};
}

bool IsPicked(const UIEquipmentUpgrade& self, const Equipment& piece) {
    return std::count(self.selectItems.begin(), self.selectItems.end(), piece) > 0;
}

float GetAddExp(const UIEquipmentUpgrade& self) {
    float exp = 0;
    for (const auto& piece : self.selectItems) exp += EquipmentSystem::GetProvideExp(*piece);
    return exp;
}

// For a second after the last tap.
Host::Task<> ShowMaxTip(Ref<UIEquipmentUpgrade> self) {
    self->token.Cancel();
    // Each wait keeps its own token, as a later tap puts a new one into the window. With taps at 0
    // and 0.6 seconds the first wait is cancelled, and the tip goes at 1.6, not at 1.
    Host::CancelToken token = self->token = Host::CancelToken::Make();
    SetActive(self->EG_MaxTipRectTransform, true);
    co_await WaitGameTime(1, token);
    if (!token.IsCancelled() && !self->IsDisposed()) SetActive(self->EG_MaxTipRectTransform, false);
}

// The pick that reaches the highest level is the last one.
bool IsFull(const UIEquipmentUpgrade& self, const Equipment& piece) {
    if (EquipmentSystem::IsMaxLevel(*self.data)) return true;
    // A picked piece is let through even at the limit, or the player couldn't take it back.
    return !IsPicked(self, piece) && EquipmentSystem::TargetLevelIsMax(*self.data, GetAddExp(self));
}

void Select(UIEquipmentUpgrade& self, Equipment& piece) {
    if (IsFull(self, piece)) return ShowMaxTip(self).Forget();
    if (IsPicked(self, piece)) {
        std::erase(self.selectItems, piece);
    } else {
        self.selectItems.push_back(piece);
    }
    self.Refresh();
}

void LoadEquipments(UIEquipmentUpgrade& self) {
    // The picks belong to the old list, and after Upgrade they point to removed pieces, so they go
    // before the new cards come.
    self.selectItems.clear();
    self.items.Show(EquipmentComponentSystem::GetExpEquipments(*EquipmentHelper::GetComponent(self), *self.data),
                    [&self](ESEquipmentUpgrade& card, const Ref<Equipment>& piece) {
                        card.selectAction = [&self](Equipment& piece) { Select(self, piece); };
                        card.ShowWindow(piece);
                    });
    bool hasNone = self.items.Count() == 0;
    SetActive(self.hint, !hasNone);
    SetActive(self.esNoEquipment, hasNone);
    self.Refresh();
}

void Upgrade(UIEquipmentUpgrade& self) {
    if (self.selectItems.empty() || self.data->IsDisposed()) return;
    // Summed before the pieces are removed. The loop then goes over a copy, which stays whole
    // whatever happens to selectItems.
    float exp = GetAddExp(self);
    for (auto& piece : std::vector<Ref<Equipment>>(self.selectItems.begin(), self.selectItems.end())) {
        EquipmentSystem::Remove(*piece);
    }
    EquipmentSystem::AddExp(*self.data, exp);
    LoadEquipments(self);
}

void ResetProgress(const UIEquipmentUpgrade& self) {
    for (const Bar& bar : BarsOf(self)) {
        // A tween still running would write over the zero.
        Host::Tween::KillAll(bar);
        bar->fillAmount = 0;
    }
}

// Gives the seconds until it is there. It falls at once.
float Fill(const Bar& bar, float amount, float seconds, float delay) {
    Host::Tween::KillAll(bar);
    // A bar at 0.6 that is asked for 0.4 jumps back and takes no time, so the next layer needn't
    // wait for it.
    if (amount <= bar->fillAmount) {
        bar->fillAmount = amount;
        return 0;
    }
    Host::FillTo(bar, amount, seconds).SetEase(Host::Ease::Linear).SetDelay(delay);
    // The delay isn't counted in, as SetProgress adds up the results to find when the next layer
    // starts.
    return seconds;
}

// One layer for each level that the picks complete, three at most, and the last one for the rest.
void SetProgress(const UIEquipmentUpgrade& self, float exp) {
    float progress = EquipmentSystem::GetExpProgress(*self.data, exp);
    int more = EquipmentSystem::GetTargetLevel(*self.data, exp) - EquipmentSystem::GetLevel(*self.data);
    // Picks that end exactly on a level would otherwise give a full layer with an empty one over
    // it.
    if (std::abs(1 - progress) < 1e-6f * std::max(progress, 1.f)) more = 0;  // one full layer
    auto bars = BarsOf(self);
    // Beyond three layers only the last three are drawn. With 4 levels completed and 0.3 of the
    // next, last and shift are both 2: the layers take colours 2, 0, 1 and fill to 1, 1, 0.3. With
    // 3 completed the colours are 1, 2, 0, so the layers that both cases share look the same.
    std::size_t last = std::min(more, 2), shift = more < 3 ? 0 : (more - 2) % 3;
    float rest = more == 0 ? std::min(progress, 1.f) : EquipmentSystem::GetTargetExpProgress(*self.data, exp);
    float seconds = last == 2 ? 0.25f : last == 1 || rest == 1 ? 0.3f : 0.5f;
    float delay = 0;
    for (std::size_t i = 0; i < bars.size(); ++i) {
        bars[i]->color = barColors[(i + shift) % barColors.size()];
        SetActive(bars[i].GetNode(), i <= last);
        // A hidden layer is stopped and then emptied, so that it grows from zero when it is needed
        // again.
        if (i > last) Host::Tween::KillAll(bars[i]);
        if (i > last) bars[i]->fillAmount = 0;
        if (i <= last) delay += Fill(bars[i], i < last ? 1 : rest, seconds, delay);
    }
}

// What the upgrade will bring, or the next level while the picks don't complete one.
void ShowNext(const UIEquipmentUpgrade& self, float exp) {
    const Equipment& piece = *self.data;
    // At level 4 without enough picks this gives 5; picks that reach level 7 give 7.
    int next = std::max(EquipmentSystem::GetTargetLevel(piece, exp), EquipmentSystem::GetLevel(piece) + 1);
    RichTextHelper::SetTextByKey(self.E_EquipNextLevelText, {next});
    self.E_EquipNextValueText->SetText(BonusText(EquipmentSystem::GetRevenueValueForLevel(piece, next)));
}

}  // namespace

void UIEquipmentUpgrade::RegisterUIEvent() {
    OnClick(esUpgradeBtn, *this, Upgrade);
    LeadsToStore(esNoEquipment, *this);
    OnClick(esCloseBtn, *this, [](UIEquipmentUpgrade& self) { UIWindowSystem::Close(self); });
}

void UIEquipmentUpgrade::ShowWindow(const Ref<Entity>& shown) {
    auto piece = shown.As<Equipment>();
    if (!piece) return;
    data = piece;
    SetActive(EG_MaxTipRectTransform, false);
    // Comes before LoadEquipments, whose Refresh fills the bars; otherwise they would start from
    // what the last piece left.
    ResetProgress(*this);
    LoadEquipments(*this);
}

void UIEquipmentUpgrade::Refresh() {
    float exp = GetAddExp(*this);
    bool isMax = EquipmentSystem::IsMaxLevel(*data);
    ShowLook(look, *data);
    RichTextHelper::SetTextL10N(E_EquipNameText, data->DocData().Name);
    RichTextHelper::SetTextByKey(E_EquipCurLevelText, {EquipmentSystem::GetLevel(*data)});
    E_EquipCurValueText->SetText(BonusText(EquipmentSystem::GetRevenueValue(*data)));
    for (const Element* element : std::initializer_list<const Element*>{&E_EquipNextLevelText, &E_EquipNextValueText,
                                                                        &E_BounsArrowImage, &E_LevelArrowImage}) {
        SetActive(*element, !isMax);
    }
    if (isMax) {
        E_Progress_1Image->fillAmount = 1;
    } else {
        ShowNext(*this, exp);
        SetProgress(*this, exp);
    }
    for (int i = 0; i < items.Count(); ++i) {
        auto card = items.Find(i);
        SetActive(card->mark, IsPicked(*this, *card->data));
    }
    // The picks must complete at least one level: a progress of 0.8 leaves the gray button, 1.3
    // brings the real one.
    bool canUpgrade = !isMax && EquipmentSystem::GetExpProgress(*data, exp) >= 1;
    SetActive(esUpgradeBtn, canUpgrade);
    SetActive(esUpgradeGrayBtn, !canUpgrade);
    esGemBar->Refresh();
}

}  // namespace Corvane
