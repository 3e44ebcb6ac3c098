/*
 * Lets the player give up pieces of equipment to raise the quality of another. Taps on the cards
 * go to Select, which changes base and conditions, and Refresh then draws the window from these
 * two. Combine clears that choice, removes the given pieces and raises the base. A choice outlives
 * a rebuild of the list, but showing or hiding the window drops it.
 */
#include "screens/equipment/equipment_merge.h"

#include <algorithm>

#include "config/rows/equipment.h"
#include "features/equipment/ceo.h"
#include "shell/rich_text.h"
#include "ui/framework/window.h"

namespace Corvane {

namespace UIEquipmentMergeSystem {

namespace {

bool IsCondition(const UIEquipmentMerge& self, const Equipment& piece) {
    return std::count(self.conditions.begin(), self.conditions.end(), piece) > 0;
}

std::vector<Ref<Equipment>> ConditionsOf(const UIEquipmentMerge& self) {
    return {self.conditions.begin(), self.conditions.end()};
}

// Free places are ruled out first, so CanMerge gets a base and a list without gaps.
bool CanCombine(const UIEquipmentMerge& self) {
    return self.base && !std::ranges::count(self.conditions, nullptr) &&
           EquipmentSystem::CanMerge(*self.base, ConditionsOf(self));
}

// Gives conditions one place for each piece that the rule takes, all free, and no places without a
// base. A piece passed in must have a MergeRule.
void SetBase(UIEquipmentMerge& self, const Ref<Equipment>& piece) {
    self.base = piece;
    self.conditions.assign(piece ? piece->MergeRule()->Count : 0, nullptr);
}

// A tap on the base drops the whole choice; a tap on a given piece frees only its place. With a
// Count of 2, taps on A, B and C make A the base and fill the places with B, C. B again leaves
// none, C, and D then gives D, C. Once the places are full, a tap on another piece changes
// nothing.
void Select(UIEquipmentMerge& self, Equipment& piece) {
    auto& conditions = self.conditions;
    if (self.base == piece) {
        SetBase(self, nullptr);
    } else if (!self.base) {
        SetBase(self, piece);
    } else if (auto chosen = std::find(conditions.begin(), conditions.end(), piece); chosen != conditions.end()) {
        *chosen = nullptr;
    } else if (auto free = std::ranges::find(conditions, nullptr); free != conditions.end()) {
        *free = piece;
    }
    self.Refresh();
}

// The list rebuilds itself once the piece has risen.
void Combine(UIEquipmentMerge& self) {
    if (!CanCombine(self)) return;
    // Both are copied out before SetBase, which empties the fields they come from.
    Ref<Equipment> risen = self.base;
    auto given = ConditionsOf(self);
    SetBase(self, nullptr);
    for (auto& piece : given) EquipmentSystem::Remove(*piece);
    EquipmentSystem::UpgradeQuality(*risen);
}

// What was chosen may have been given away in a window above.
void ForgetGivenAway(UIEquipmentMerge& self) {
    // Losing the base also drops its places; losing a given piece only frees its own, and the
    // others keep theirs.
    if (self.base && self.base->IsDisposed()) SetBase(self, nullptr);
    for (auto& piece : self.conditions) {
        if (piece && piece->IsDisposed()) piece = nullptr;
    }
}

void ShowCard(const UIEquipmentMerge& self, ESEquipmentMerge& card) {
    const Equipment& piece = *card.data;
    bool isChosen = self.base == piece || IsCondition(self, piece);
    // With a base chosen, only it, the pieces given and those that fit it stay in sight.
    SetActive(card, !self.base || isChosen || EquipmentSystem::IsCondition(piece, *self.base));
    SetActive(card.mark, isChosen);
}

void ShowNextQuality(UIEquipmentMerge& self) {
    const Equipment& base = *self.base;
    RichTextHelper::SetTextL10N(self.E_EquipNameText, base.DocData().Name);
    ShowLook(self.next, base, base.MergeRule()->NextQuality);
    self.E_EquipCurValueText->SetText(BonusText(EquipmentSystem::GetRevenueValue(base)));
    self.E_EquipNextValueText->SetText(BonusText(EquipmentSystem::GetNextQualityRevenueValue(base)));
    SetFillAmount(self.esProgressBar, EquipmentSystem::GetExpProgress(base));
}

void ShowConditions(UIEquipmentMerge& self) {
    self.esEquipmentMergeSelect->ShowWindow(self.base);
    auto inPlaces = ConditionsOf(self);
    // Asked before the list is cut to the places on screen, so a worn piece beyond them still
    // raises the warning.
    bool givesWorn = std::ranges::any_of(inPlaces, [](const auto& piece) { return piece && piece->isEquipped; });
    SetActive(self.E_WornWarningText, givesWorn);
    int places = self.conditonItems.GetNode().ChildCount();
    if (std::ssize(inPlaces) > places) inPlaces.resize(static_cast<std::size_t>(places));  // the others only count
    self.conditonItems.Show(std::move(inPlaces), [&self](ESEquipmentConditon& place, const Ref<Equipment>& piece) {
        ShowLook(place.look, piece ? *piece : *self.base);
        SetActive(place.EG_NoneRectTransform, !piece);
    });
}

}  // namespace

void LoadAllEquipments(UIEquipmentMerge& self) {
    ForgetGivenAway(self);
    auto pieces =
        EquipmentComponentSystem::GetEquipments(*EquipmentHelper::GetComponent(self), EquipSortType::Equipment);
    // SetBase reads Count from the rule, so a piece without one must not get a card.
    std::erase_if(pieces, [](const auto& piece) { return !piece->MergeRule(); });
    self.items.Show(std::move(pieces), [&self](ESEquipmentMerge& card, const Ref<Equipment>& piece) {
        card.selectAction = [&self](Equipment& piece) { Select(self, piece); };
        card.ShowWindow(piece);
    });
    self.Refresh();
}

}  // namespace UIEquipmentMergeSystem

void UIEquipmentMerge::RegisterUIEvent() {
    OnClick(esCombineBtn, *this, UIEquipmentMergeSystem::Combine);
    OnClick(esCloseBtn, *this, [](UIEquipmentMerge& self) { UIWindowSystem::Close(self); });
}

void UIEquipmentMerge::ShowWindow(const Ref<Entity>&) {
    UIEquipmentMergeSystem::SetBase(*this, nullptr);
    UIEquipmentMergeSystem::LoadAllEquipments(*this);
}

void UIEquipmentMerge::Refresh() {
    SetActive(EG_SelectRectTransform, static_cast<bool>(base));
    SetActive(EG_UnSelectRectTransform, !base);
    bool isComplete = UIEquipmentMergeSystem::CanCombine(*this);
    SetActive(esCombineBtn, isComplete);
    SetActive(esCombineGrayBtn, !isComplete);
    for (int i = 0; i < items.Count(); ++i) UIEquipmentMergeSystem::ShowCard(*this, *items.Find(i));
    // What follows reads the base, so it runs only when there is one.
    if (base) {
        UIEquipmentMergeSystem::ShowConditions(*this);
        UIEquipmentMergeSystem::ShowNextQuality(*this);
    }
    esGemBar->Refresh();
}

void UIEquipmentMerge::HideWindow() {
    UIEquipmentMergeSystem::SetBase(*this, nullptr);
}

void UIMergeSuccessful::RegisterUIEvent() {
    OnClick(esGetBtn, *this, [](UIMergeSuccessful& self) { UIWindowSystem::Close(self); });
}

void EquipmentUpgradeQualityEventShowUI(EntityScene&, const EquipmentUpgradeQualityEvent& event) {
    UIComponentSystem::ShowWindow<UIMergeSuccessful>(event.data);
}

}  // namespace Corvane
