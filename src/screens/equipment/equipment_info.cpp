/*
 * Shows one piece of equipment in detail and lets the player equip it, take it off or go on to
 * upgrade it. Each of these three buttons acts on the piece, plays the sound and closes the
 * window. Refresh builds the whole picture from the piece, including a row for each of its stats.
 */
#include "screens/equipment/equipment_info.h"

#include "config/rows/equipment.h"
#include "features/equipment/ceo.h"
#include "host/text/format.h"
#include "screens/equipment/equipment_upgrade.h"
#include "shell/game_stats.h"
#include "shell/rich_text.h"
#include "ui/framework/window.h"

namespace Corvane {

void ESEquipStat::Refresh() {
    const DocEquipStat& row = data->DocData();
    // RushOrderTime is shown as it stands, so 30 stays 30. The other bonuses are fractions shown
    // in percent: 0.15 becomes 15.
    float shown = row.BonusType == BonusType::RushOrderTime ? row.Value : row.Value * 100;
    SetActive(EG_LockRectTransform, !data->isUnlock);
    RichTextHelper::SetTextL10N(E_DescText, row.Desc, {Host::Format("{0:0.#}", {shown})});
}

void UIEquipmentInfo::RegisterUIEvent() {
    OnClick(esEquipBtn, *this, [](UIEquipmentInfo& self) {
        SetDone(GameStatsType::HasEquip);
        EquipmentComponentSystem::Equip(*EquipmentHelper::GetComponent(self), *self.data);
        PlayUpgradeSound();
        UIWindowSystem::Close(self);
    });
    OnClick(esUnEquipBtn, *this, [](UIEquipmentInfo& self) {
        EquipmentComponentSystem::Unequip(*EquipmentHelper::GetComponent(self), *self.data);
        PlayUpgradeSound();
        UIWindowSystem::Close(self);
    });
    OnClick(esUpgradeBtn, *this, [](UIEquipmentInfo& self) {
        // The upgrade window takes over the piece before this one closes.
        UIComponentSystem::ShowWindow<UIEquipmentUpgrade>(self.data);
        PlayUpgradeSound();
        UIWindowSystem::Close(self);
    });
    ClosesWindow(esCloseBtn, *this);
}

void UIEquipmentInfo::Refresh() {
    const DocCeoEquip& row = data->DocData();
    // The card gets the piece anew at each Refresh, which also clears its mark as new if the card
    // is visible.
    esEquipment->ShowWindow(data);
    RichTextHelper::SetTextL10N(E_QualityText, EquipmentHelper::GetQualityTextKey(data->qualityType));
    RichTextHelper::SetTextL10N(E_NameText, row.Name);
    SetPicture(E_TypeImage, EquipmentHelper::GetEquipmentTypeInfo(row.EquipmentType));
    SetPicture(E_TypeBgImage, EquipmentHelper::GetQualityBgInfo(data->qualityType));
    RichTextHelper::SetTextL10N(E_LevelText, "CEO装备等级",
                                {EquipmentSystem::GetLevel(*data), EquipmentSystem::GetMaxLevel(*data)});
    E_CurValueText->SetText(BonusText(EquipmentSystem::GetRevenueValue(*data)));
    E_NextValueText->SetText(BonusText(EquipmentSystem::GetNextRevenueValue(*data)));
    // At the highest level only the current value is left, without the arrow and the next one.
    bool isMax = EquipmentSystem::IsMaxLevel(*data);
    SetActive(arrow, !isMax);
    SetActive(E_NextValueText, !isMax);
    SetFillAmount(esProgressBar, EquipmentSystem::GetExpProgress(*data));
    items.Show(data->stats.All());
    SetActive(esEquipBtn, !data->isEquipped);
    SetActive(esUnEquipBtn, data->isEquipped);
    // Points until a piece has been put on from this window once; taking one off doesn't count.
    EG_GuideRectTransform.ShowFinger(!HasDone(GameStatsType::HasEquip));
}

void UIEquipmentInfo::HideWindow() {
    items.Clear();
}

}  // namespace Corvane
