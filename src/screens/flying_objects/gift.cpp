#include "screens/flying_objects/gift.h"

#include "app/shell/assets.h"
#include "app/shell/formats.h"
#include "app/shell/l10n.h"
#include "app/shell/rich_text.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

constexpr int iconsOfGift = 10;

bool IsCrate(EFlyingObjectType type) {
    using enum EFlyingObjectType;
    return type == SmallAirDrop || type == MediumAirDrop || type == LargeAirDrop;
}

bool IsCurrency(EFlyingObjectType type) {
    return type == EFlyingObjectType::PerSecondIncome || type == EFlyingObjectType::FreeGem;
}

// What its description says of it: an amount, a share, or nothing.
Host::FormatArguments AmountOf(const FlyingObjectRewardItem& offer) {
    const DocFlyingObjectBonusInfo& bonus = offer.DocBonusInfo();
    constexpr float percent = 100;
    switch (bonus.Type) {
        case EFlyingObjectType::PerSecondIncome:
            return {NumberUnitConversion::ToUnit(FlyingObjectRewardItemSystem::GetMoneyReward(offer))};
        case EFlyingObjectType::FreeGem:
            return {NumberUnitConversion::ToUnit(FlyingObjectRewardItemSystem::GetGemReward(offer))};
        case EFlyingObjectType::AllFacilitiesIncreased:
        case EFlyingObjectType::OceanTradeTime:
            return {bonus.RewardValue};
        default:
            if (IsCrate(bonus.Type)) return {};
            return {Host::Format("{0}%", {bonus.RewardValue * percent})};
    }
}

// How long it works, or until a crate can be opened. Empty for what is given at once.
std::string TimeOf(const DocFlyingObjectBonusInfo& bonus) {
    if (IsCurrency(bonus.Type)) return "";
    if (IsCrate(bonus.Type)) {
        return RichTextHelper::GetTimeFormat(TimeFormat::Translate(ETimeFormatType::Three, bonus.RewardDuration));
    }
    if (bonus.IsPermanently || bonus.Type == EFlyingObjectType::OceanTradeTime) {
        return RichTextHelper::GetTimeFormat(L10NHelper::GetValue("飞行物界面/永久"));
    }
    if (bonus.RewardDuration <= 0) return "";
    return RichTextHelper::GetTimeFormat(TimeFormat::Translate(ETimeFormatType::Five, bonus.RewardDuration));
}

void Fly(Host::Node from, EFlyingObjectType type) {
    if (!IsCurrency(type)) return;
    PlayMoneySound();
    bool isMoney = type == EFlyingObjectType::PerSecondIncome;
    UIUtil::FlyCurrency(from.WorldPosition(), iconsOfGift, isMoney ? CurrencyType::Money : CurrencyType::Gem);
}

void FlyAll(UIFlyingObjectGift& self, const std::vector<Link<FlyingObjectRewardItem>>& offers) {
    for (const auto& offer : offers) Fly(self.claimAll.esAdBtn->uiTransform, offer->DocData().Type);
}

void TakeChosen(UIFlyingObjectGift& self) {
    FlyAll(self, self.data->selectItems);
    FlyingObjectGroupSystem::ClaimSelectReward(*self.data);
    FlyingObjectGroupSystem::Leave(*self.data);
    UIWindowSystem::Close(self);
}

void TakeAll(FlyingObjectGroup& group) {
    FlyingObjectGroupSystem::ClaimAllReward(group);
    FlyingObjectGroupSystem::Leave(group);
}

void OnGet(ESFlyingObject& self) {
    PlayUpgradeSound();
    FlyingObjectRewardItemSystem::Select(*self.data);
    UIComponentSystem::ShowWindow<UIGetRewardFlyingObject>(self.data);
    Ref<UIFlyingObjectGift> window = self.GetParent<UIFlyingObjectGift>();
    if (FlyingObjectGroupSystem::IsMax(*window->data)) TakeChosen(*window);
}

void OnGoToStore(UIFlyingObjectGift& self) {
    PlayUpgradeSound();
    UIComponentSystem::ShowWindow("UIInGameStore");
    TakeChosen(self);
}

}  // namespace

void ESFlyingObject::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnGet);
}

void ESFlyingObject::Refresh() {
    const FlyingObjectGroup& group = *data->GetParent<FlyingObjectGroup>();
    const DocFlyingObjectBonusInfo& bonus = data->DocBonusInfo();
    bool isMax = FlyingObjectGroupSystem::IsMax(group);
    SetActive(esGetBtn, !data->isSelect && !isMax);
    SetActive(esGrayGetBtn, !data->isSelect && isMax);
    SetActive(selected, data->isSelect);
    selectCount->SetText(
        Host::Format("({0}/{1})", {std::ssize(group.selectItems), FlyingObjectGroupSystem::GetMaxRewardCount(group)}));

    icon->picture = AssetManagementHelper::LoadAsset<Host::Picture>(bonus.SpritePath);
    RichTextHelper::SetTextL10N(name, bonus.UITitle);
    std::string duration = TimeOf(bonus);
    SetActive(time, !duration.empty());
    timeText->SetText(duration);
    bool isCurrency = IsCurrency(bonus.Type);
    SetActive(desc, !isCurrency);
    SetActive(currency, isCurrency);
    RichTextHelper::SetTextL10N(isCurrency ? currency : desc, bonus.UIDesc, AmountOf(*data));
}

void UIFlyingObjectGift::RegisterUIEvent() {
    OnAd(reset, *this,
         {.placement = &DocAdEventConfig::FlyingObjectResetReward,
          .event = &DocDesignEventConfig::FlyingObjectResetAd,
          .reward = FlyingObjectGroupSystem::Reset});
    OnAd(claimAll, *this,
         {.placement = &DocAdEventConfig::FlyingObjectClaimAllReward,
          .event = &DocDesignEventConfig::FlyingObjectClaimAllAd,
          .reward = TakeAll,
          .then = [](UIFlyingObjectGift& self) {
              FlyAll(self, self.data->list);
              UIWindowSystem::Close(self);
          }});
    OnClick(esGoToStoreBtn, *this, OnGoToStore);
}

void UIFlyingObjectGift::Refresh() {
    if (!data) return;
    std::vector<Ref<FlyingObjectRewardItem>> offers(data->list.begin(), data->list.end());
    items.Show(offers);
    bool canReset = FlyingObjectGroupSystem::CanReset(*data);
    ShowOffer(reset, canReset);
    ShowOffer(claimAll, true);
    Host::FormatArguments left{data->resetCount, FlyingObjectGroupSystem::GetMaxResetCount(*data)};
    RichTextHelper::SetTextByKey(reset.esAdBtn->text, left);
    RichTextHelper::SetTextByKey(reset.esGetBtn->text, left);
    SetActive(esGoToStoreBtn, !FlyingObjectGroupSystem::IsHighestUnlock(*data));
}

void ESGetRewardFlyingObjectItem::Refresh() {
    const DocFlyingObjectBonusInfo& bonus = data->DocBonusInfo();
    icon->picture = AssetManagementHelper::LoadAsset<Host::Picture>(bonus.SpritePath);
    RichTextHelper::SetTextL10N(title, bonus.UITitle);
    RichTextHelper::SetTextL10N(desc, bonus.UIDesc, AmountOf(*data));
}

void UIGetRewardFlyingObject::RegisterUIEvent() {
    OnClick(esGetBtn, *this, [](UIGetRewardFlyingObject& self) {
        PlayUpgradeSound();
        UIWindowSystem::Close(self);
    });
}

void UIGetRewardFlyingObject::Refresh() {
    item->ShowWindow(data);
}

}  // namespace Corvane
