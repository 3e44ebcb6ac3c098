#include "screens/flying_objects/gift.h"

#include <cmath>

#include "config/rows/ad.h"
#include "config/rows/flying_object.h"
#include "features/store/packs.h"
#include "features/store/store.h"
#include "framework/events/publish.h"
#include "model/events/app_events.h"
#include "shell/assets.h"
#include "shell/game_stats.h"
#include "shell/l10n.h"
#include "shell/rich_text.h"
#include "ui/kit/texts.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

using Offers = std::vector<Link<FlyingObjectRewardItem>>;

bool IsCurrency(const FlyingObjectRewardItem& offer) {
    EFlyingObjectType type = offer.DocData().Type;
    return type == EFlyingObjectType::PerSecondIncome || type == EFlyingObjectType::FreeGem;
}

std::string AmountOf(const FlyingObjectRewardItem& offer) {
    float value = offer.DocBonusInfo().RewardValue;
    switch (offer.DocData().Type) {
        case EFlyingObjectType::PerSecondIncome:
            return NumberUnitConversion::ToUnit(FlyingObjectRewardItemSystem::GetMoneyReward(offer));
        case EFlyingObjectType::FreeGem:
            return NumberUnitConversion::ToUnit(FlyingObjectRewardItemSystem::GetGemReward(offer));
        case EFlyingObjectType::HelicopterResupplyTime:
            return TimeFormat::MinFormat(static_cast<double>(FlyingObjectGroupSystem::GetShortenedInterval(value)) /
                                         1000);
        case EFlyingObjectType::OceanTradeTime:
        case EFlyingObjectType::AllFacilitiesIncreased:
            return Host::Format("{0}", {value});
        default:
            return L10NHelper::GetValueParam("ui/percent", {std::round(value * 1000) / 10});
    }
}

void ShowWorth(Host::Part<Host::Label> label, const FlyingObjectRewardItem& offer) {
    RichTextHelper::SetTextL10N(label, offer.DocBonusInfo().UIDesc, {AmountOf(offer)});
}

void ShowTime(ESFlyingObject& self) {
    const FlyingObjectRewardItem& offer = *self.data;
    const DocFlyingObjectBonusInfo& bonus = offer.DocBonusInfo();
    Host::Part<Host::Label> label = self.E_TimeTextRichTextPanel;
    bool isForGood = bonus.IsPermanently || bonus.Type == EFlyingObjectType::OceanTradeTime;
    SetActive(self.EG_TimeRectTransform, !IsCurrency(offer) && (isForGood || bonus.RewardDuration > 0));
    if (isForGood) {
        RichTextHelper::SetTextL10N(label, "飞行物界面/永久");
    } else if (IsAirDrop(offer.DocData())) {
        label->SetText(TimeFormat::Translate(ETimeFormatType::Three, bonus.RewardDuration));
    } else {
        RichTextHelper::SetTextL10N(label, "ui/helicopter/time", {TimeFormat::MinFormat(bonus.RewardDuration)});
    }
}

void ShowPicture(const ImageElement& image, const FlyingObjectRewardItem& offer) {
    image->picture = AssetManagementHelper::LoadAsset<Host::Picture>(offer.DocBonusInfo().SpritePath);
}

// Their icons fly to the counters.
void FlyCurrency(FlyingObjectGift& self, const Offers& taken) {
    SetDone(GameStatsType::HasGetFlyingObjectReward);
    for (const auto& offer : taken) {
        if (!IsCurrency(*offer)) continue;
        PlayMoneySound();
        bool isMoney = offer->DocData().Type == EFlyingObjectType::PerSecondIncome;
        UIUtil::FlyCurrency(self.claimAll.esAdBtn.GetNode().WorldPosition(), 10,
                            isMoney ? CurrencyType::Money : CurrencyType::Gem);
    }
}

void OnLeave(FlyingObjectGift& self) {
    FlyCurrency(self, self.data->selectItems);
    FlyingObjectGroupSystem::ClaimSelectReward(*self.data);
    FlyingObjectGroupSystem::Leave(*self.data);
    UIWindowSystem::Close(self);
}

}  // namespace

void ESFlyingObject::RegisterUIEvent() {
    OnClick(esGetBtn, *this, [](ESFlyingObject& self) {
        PlayUpgradeSound();
        FlyingObjectRewardItemSystem::Select(*self.data);
        UIComponentSystem::ShowWindow<UIGetRewardFlyingObject>(self.data);
        auto window = self.GetParent<FlyingObjectGift>();
        if (FlyingObjectGroupSystem::IsMax(*window->data)) OnLeave(*window);
        Publish(self, RewardShownEvent{});
    });
}

void ESFlyingObject::Refresh() {
    const FlyingObjectGroup& group = *FlyingObjectRewardItemSystem::GetGroup(*data);
    bool isMax = FlyingObjectGroupSystem::IsMax(group);
    SetActive(esGetBtn, !data->isSelect && !isMax);
    SetActive(esGrayGetBtn, !data->isSelect && isMax);
    SetActive(EG_SelectRectTransform, data->isSelect);
    E_SelectCountRichTextPanel->SetText(Host::Format(
        "({0}/{1})", {static_cast<int>(group.selectItems.size()), FlyingObjectGroupSystem::GetMaxRewardCount(group)}));

    ShowPicture(E_BigImageImage, *data);
    RichTextHelper::SetTextL10N(E_NameRichTextPanel, data->DocBonusInfo().UITitle);
    ShowTime(*this);
    bool isCurrency = IsCurrency(*data);
    SetActive(E_CurrencyRichTextPanel, isCurrency);
    SetActive(E_DescRichTextPanel, !isCurrency);
    ShowWorth(isCurrency ? E_CurrencyRichTextPanel : E_DescRichTextPanel, *data);
}

void FlyingObjectGift::RegisterUIEvent() {
    OnAd(reset, *this,
         {.placement = &DocAdEventConfig::FlyingObjectResetReward,
          .event = &DocDesignEventConfig::FlyingObjectResetAd,
          .reward = FlyingObjectGroupSystem::Reset});
    OnAd(claimAll, *this,
         {.placement = &DocAdEventConfig::FlyingObjectClaimAllReward,
          .event = &DocDesignEventConfig::FlyingObjectClaimAllAd,
          .reward =
              [](FlyingObjectGroup& group) {
                  if (!group.hasInfo) return;  // the player has chosen during the film
                  FlyingObjectGroupSystem::ClaimAllReward(group);
                  FlyingObjectGroupSystem::Leave(group);
              },
          .then =
              [](FlyingObjectGift& self) {
                  FlyCurrency(self, self.data->list);
                  UIWindowSystem::Close(self);
              }});
}

void FlyingObjectGift::ShowWindow(const Ref<Entity>& shown) {
    data = shown.As<FlyingObjectGroup>();
    std::vector<Ref<FlyingObjectRewardItem>> offers(data->list.begin(), data->list.end());
    std::size_t places = items.GetNode().ChildCount();
    if (offers.size() > places) offers.resize(places);
    items.Show(offers);
    Refresh();
}

void FlyingObjectGift::Refresh() {
    if (!data) return;
    ShowOffer(claimAll, true);
    ShowOffer(reset, FlyingObjectGroupSystem::CanReset(*data));
    for (const LabelElement* text : {&reset.esAdBtn->text, &reset.esGetBtn->text}) {
        RichTextHelper::SetTextByKey(*text, {data->resetCount, FlyingObjectGroupSystem::GetMaxResetCount()});
    }
    items.Refresh();
}

void UIFlyingObjectGift::RegisterUIEvent() {
    FlyingObjectGift::RegisterUIEvent();
    OnClick(esGoToStoreBtn, *this, [](UIFlyingObjectGift& self) {
        PlayUpgradeSound();
        UIComponentSystem::ShowWindow("UIInGameStore",
                                      InGameStoreHelper::Get<OtherPackComponent>(self));  // at the packs
        OnLeave(self);
    });
}

void ESGetRewardFlyingObjectItem::Refresh() {
    ShowPicture(E_IconImage, *data);
    RichTextHelper::SetTextL10N(E_TitleRichTextPanel, data->DocBonusInfo().UITitle);
    ShowWorth(E_DescRichTextPanel, *data);
}

void UIGetRewardFlyingObject::RegisterUIEvent() {
    ClosesWindow(esGetBtn, *this);
}

}  // namespace Corvane
