/*
 * Fills the store's page of packs. Opening the list builds its rows from the current offers;
 * Refresh then redraws three fixed items and those rows, and the items hide themselves once
 * bought, some of them also until their feature is active. The list reads the active flags back to
 * decide whether to show its empty group. The vehicle item also has an Update, as its timers move
 * between refreshes.
 */
#include "screens/store/packs_list.h"

#include "config/rows/reward.h"
#include "config/rows/store.h"
#include "config/rows/vehicle.h"
#include "features/equipment/ceo.h"
#include "features/flying_objects/flying_object_component.h"
#include "features/store/shelf.h"
#include "features/store/store.h"
#include "shell/l10n.h"
#include "ui/kit/products.h"

namespace Corvane {

namespace {

VehicleSpeedUpComponent& SpeedUpOf(const Widget& self) {
    return *InGameStoreHelper::Get<VehicleSpeedUpComponent>(self);
}

bool HasEquipment(const Widget& self) {
    return CEOComponentSystem::IsActivate(*CEOHelper::GetComponent(self));
}

bool HasHelicopters(const Widget& self) {
    return FlyingObjectHelper::IsActivate(*self.DomainScene());
}

// Reads the children's own flags, so the answer doesn't depend on whether the group's parents are
// shown. A group without children gives false.
bool HasShownChild(Host::Node group) {
    for (int i = 0; i < group.ChildCount(); ++i) {
        if (group.Child(i).IsActiveSelf()) return true;
    }
    return false;
}

// Takes a fraction and keeps at most one decimal: 0.25 gives +25% and 0.125 gives +12.5%.
std::string PercentText(float fraction) {
    return Host::Format("+{0:0.#}%", {fraction * 100});
}

}  // namespace

void ESVehicleSpeedUpStoreItem::RegisterUIEvent() {
    OnClick(esGetBtn, *this, [](ESVehicleSpeedUpStoreItem& self) {
        PlayUpgradeSound();
        VehicleSpeedUpComponentSystem::StartAction(SpeedUpOf(self));
    });
}

void ESVehicleSpeedUpStoreItem::Refresh() {
    const VehicleSpeedUpComponent& offer = SpeedUpOf(*this);
    // Free while neither the action nor the wait for its return has a timer. Once either is set,
    // the button for real money takes the place of the free one.
    bool isFree = !offer.actionTimer->hasTimer && !offer.reappearTimer->hasTimer;
    SetActive(*this, !offer.hasBuy);
    SetActive(EG_NormalRectTransform, isFree);
    SetActive(EG_RealCurrencyRectTransform, !isFree);
    SetActive(esRealCurrencyBtn, !isFree);
    SellsProduct(esRealCurrencyBtn, offer.DocData().IapDataId);
}

void ESVehicleSpeedUpStoreItem::Update() {
    using namespace VehicleSpeedUpComponentSystem;
    // A hidden item has no timers worth drawing, so it skips the work.
    if (!uiTransform.IsActive()) return;
    const VehicleSpeedUpComponent& offer = SpeedUpOf(*this);
    bool isRunning = HasTimer(offer);
    SetActive(EG_RunningRectTransform, isRunning);
    SetActive(E_ReappearRectTransform, !isRunning);
    // The progress is asked for while the action runs; during the wait the bar is set to empty.
    SetFillAmount(esProgressBar, isRunning ? WrapRepeatedRestTimerSystem::GetProgress(*offer.actionTimer) : 0);
    SetText(esActionTime, ETimeFormatType::Five, static_cast<double>(GetActionRemainTime(offer)));
    SetText(esReappearTime, ETimeFormatType::Three, static_cast<double>(GetReappearRemainTime(offer)));
}

// Sold once, and not before the equipment feature is active, since the figures below come from it.
void ESDoubleRevenueStoreItem::Refresh() {
    auto pack = InGameStoreHelper::Get<DoubleRevenueComponent>(*this);
    bool isOffered = HasEquipment(*this) && !pack->hasBuy;
    SetActive(*this, isOffered);
    if (!isOffered) return;
    SellsProduct(esRealCurrencyBtn, pack->DocData().IapDataId);
    float revenue = CEOHelper::GetTotalRevenue(*this);
    // Shows the bonus now and after the purchase: a total of 0.5 reads +50% and then +100%.
    E_CurValueRichTextPanel->SetText(PercentText(revenue));
    E_NextValueRichTextPanel->SetText(PercentText(revenue * 2));
}

void ESHelicopterStoreItem::Refresh() {
    auto pack = InGameStoreHelper::Get<HelicopterComponent>(*this);
    SetActive(*this, HasHelicopters(*this) && !pack->hasBuy);
    SellsProduct(esRealCurrencyBtn, pack->DocData().IapDataId);
}

void ESOtherPackItem::Refresh() {
    const DocOtherPack& row = data->DocData();
    SetActive(*this, HasEquipment(*this) && !data->hasBuy);
    rewards.Show(row.Rewards,
                 [](ESGetRewardItem& cell, const DocReward& reward) { ESGetRewardItemSystem::SetInfo(cell, reward); });
    // Off is a fraction, so 0.5 is passed on as 50, with the minus sign put in front of the
    // finished text.
    E_OffRichTextPanel->SetText("-" + L10NHelper::GetValueParam("ui/percent", {row.Off * 100}));
    E_OriginCurrencyRichTextPanel->SetText(row.Cost);
    SellsProduct(esRealCurrencyBtn, row.IapDataId);
}

// The set of rows is chosen here, when the page opens. Refresh redraws these rows without asking
// for the offers again.
void ESOtherPacksList::ShowWindow(const Ref<Entity>&) {
    packs.Show(Shelf::Offers<OtherPackItem>(*InGameStoreHelper::Get<OtherPackComponent>(*this)));
}

// The items must be refreshed before hasOffer is worked out, because their Refresh sets the flags
// it reads. In the other order the empty group would follow the state of the previous refresh.
void ESOtherPacksList::Refresh() {
    esVehicleSpeedUpStoreItem->Refresh();
    esDoubleRevenueStoreItem->Refresh();
    esHelicopterStoreItem->Refresh();
    packs.Refresh();
    bool hasOffer = esVehicleSpeedUpStoreItem->uiTransform.IsActiveSelf() ||
                    esDoubleRevenueStoreItem->uiTransform.IsActiveSelf() ||
                    esHelicopterStoreItem->uiTransform.IsActiveSelf() || HasShownChild(packs.GetNode());
    SetActive(EG_EmptyRectTransform, !hasOffer);
}

}  // namespace Corvane
