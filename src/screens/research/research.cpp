#include "screens/research/research.h"

#include <cmath>

#include "config/rows/ad.h"
#include "config/rows/research.h"
#include "shell/assets.h"
#include "shell/rich_text.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

ResearchComponent& TreeOf(const ResearchAd& ad) {
    return *ad.GetParent<ResearchAdComponent>()->GetParent<ResearchComponent>();
}

void OnBuy(ESResearchItem& self) {
    PlayUpgradeSound();
    ResearchItemSystem::LevelUp(*self.data);
}

}  // namespace

bool ESResearchBtn::IsOffered() const {
    return ResearchComponentSystem::IsActivate(*ResearchHelper::GetCurrent(*DomainScene())) &&
           HasDone(GameStatsType::HasGotCoin);
}

bool ESResearchBtn::HasRedDot() const {
    return ResearchComponentSystem::HasRedDot(*ResearchHelper::GetCurrent(*DomainScene()));
}

void ESResearchItem::RegisterUIEvent() {
    OnClick(esCoinBtn, *this, OnBuy);
    OnClick(esGemBtn, *this, OnBuy);
    OnClick(esMoneyBtn, *this, OnBuy);
    OnClick(esGetBtn, *this, [](ESResearchItem& self) {
        PlayUpgradeSound();
        ResearchItemSystem::Unlock(*self.data);
    });
    OnAd(esAdBtn, *this,
         {.placement = &DocAdEventConfig::ResearchAdReward,
          .event = &DocDesignEventConfig::ResearchAd,
          .reward = [](ResearchItem& item) {
              if (!ResearchItemSystem::IsMax(item)) ResearchItemSystem::DoLevelUp(item);  // bought during the film
          }});
}

void ESResearchItem::ShowWindow(const Ref<Entity>& shown) {
    WidgetOf::ShowWindow(shown);
    const DocResearchItem& row = data->DocData();
    RichTextHelper::SetTextL10N(E_TitleRichTextPanel, row.Title);
    RichTextHelper::SetTextL10N(E_DescRichTextPanel, row.Desc, {std::round(row.AddValue * 1000) / 10});
    E_BigImageImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(row.IconPath);
}

void ESResearchItem::Refresh() {
    const ResearchItem& item = *data;
    bool isRunning = ResearchItemSystem::HasTimer(item);
    bool isOpen = !ResearchItemSystem::IsMax(item);
    bool canPay = ResearchItemSystem::CanCost(item);
    CurrencyInfo price = ResearchItemSystem::GetCostValue(item);

    auto showPrice = [&](PriceButton& payable, PriceButton& gray, CurrencyType type, double amount) {
        if (isOpen && price.type == type) return ShowPrice(payable, gray, canPay, amount);
        SetActive(payable, false);
        SetActive(gray, false);
    };
    showPrice(esCoinBtn, esCoinGrayBtn, CurrencyType::Coin, price.value);
    showPrice(esGemBtn, esGemGrayBtn, CurrencyType::Gem, price.value);
    showPrice(esMoneyBtn, esMoneyGrayBtn, CurrencyType::Money, price.doubleValue);
    SetActive(esAdBtn, isOpen && !canPay && HasFilms());
    SetActive(EG_TimeRectTransform, isRunning);
    SetActive(esGetBtn, !isOpen && !isRunning);
}

void ESResearchItem::Update() {
    if (!data || !ResearchItemSystem::HasTimer(*data)) return;
    SetFillAmount(esProgressBar, 1 - ResearchItemSystem::GetActionProgress(*data));
    SetText(esTimeText, ETimeFormatType::Five, static_cast<double>(data->actionTimer->restTime / 1000));
}

void ESResearchAdBtn::Refresh() {
    bool isOffered = ResearchAdSystem::IsActivate(*data) && !ResearchAdSystem::IsCooldown(*data) && IsUseful();
    SetActive(*this, isOffered);
    ShowOffer(esBtns, isOffered);
}

void ESResearchAdBtnCoin::RegisterUIEvent() {
    OnAd(esBtns, *this,
         {.placement = &DocAdEventConfig::ReseardCoinAdReward,
          .event = &DocDesignEventConfig::ReseardCoinAd,
          .reward =
              [](ResearchAd& ad) {
                  ResearchAdSystem::StartCooldown(ad);
                  ResearchComponentSystem::AdCoinReward(TreeOf(ad));
              },
          .then =
              [](ESResearchAdBtnCoin& self) {
                  PlayMoneySound();
                  UIUtil::FlyCurrency(self.uiTransform.WorldPosition(), 10, CurrencyType::Coin, NameOf<UIResearch>());
                  self.Refresh();
              }});
}

void ESResearchAdBtnSkip::RegisterUIEvent() {
    OnAd(esBtns, *this,
         {.placement = &DocAdEventConfig::ReseardSkipAdReward,
          .event = &DocDesignEventConfig::ReseardSkipAd,
          .reward = [](ResearchAd& ad) {
              ResearchAdSystem::StartCooldown(ad);
              ResearchComponentSystem::AdSkipResearch(TreeOf(ad));
          }});
}

bool ESResearchAdBtnSkip::IsUseful() const {
    return ResearchComponentSystem::HasItemHasTimer(TreeOf(*data));
}

void UIResearch::RegisterUIEvent() {
    OnClick(esCloseBtn, *this, [](UIResearch& self) {
        PlayUpgradeSound();
        UIWindowSystem::AnimClose(self).Forget();
    });
}

void UIResearch::ShowWindow(const Ref<Entity>&) {
    data = ResearchHelper::GetCurrent(*DomainScene());
    auto ads = data->GetComponent<ResearchAdComponent>();
    esResearchAdBtnCoin->ShowWindow(ResearchAdComponentSystem::GetChild(*ads, EResearchAdType::GetCoin));
    esResearchAdBtnSkip->ShowWindow(ResearchAdComponentSystem::GetChild(*ads, EResearchAdType::AllResearchSkip));
    UIResearchSystem::LoadItems(*this);
}

void UIResearch::HideWindow() {
    data = nullptr;
    items.Clear();
}

void UIResearch::Refresh() {
    if (!data) return;
    UIResearchSystem::RefreshItems(*this);
    UIResearchSystem::RefreshAdBtns(*this);
    SetActive(EG_CoinBgRectTransform, HasDone(GameStatsType::HasGotCoin));
    esCoinBar->Refresh();
}

namespace UIResearchSystem {

void LoadItems(UIResearch& self) {
    if (!self.data) return;
    auto page = ResearchComponentSystem::GetPage(*self.data, ResearchPageType::One);
    std::vector<Ref<ResearchItem>> shown(page->childToUpgradeList.begin(), page->childToUpgradeList.end());
    std::size_t places = self.items.GetNode().ChildCount();
    if (shown.size() > places) shown.resize(places);  // the others come into their places
    self.items.Show(shown);
    SetActive(self.EG_EmptyRectTransform, shown.empty());
    self.Refresh();
}

void RefreshItems(UIResearch& self) {
    if (self.data) self.items.Refresh();
}

void RefreshAdBtns(UIResearch& self) {
    if (!self.data) return;
    self.esResearchAdBtnCoin->Refresh();
    self.esResearchAdBtnSkip->Refresh();
}

}  // namespace UIResearchSystem

}  // namespace Corvane
