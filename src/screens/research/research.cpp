/*
 * Runs the research window, its tabs and project cards, the two film offers, the main-screen
 * button and the announcement of a claimed project. Opening the window fetches the current
 * research, picks a page and loads its projects into the cards. From then on a change of the list
 * goes through LoadItems, which ends in Refresh, while Refresh alone redraws what is already
 * there. Hiding drops the data, after which the window's refresh calls do nothing. Taps on a card
 * change the model only.
 */
#include "screens/research/research.h"

#include <cmath>

#include "config/rows/ad.h"
#include "config/rows/research.h"
#include "screens/announcements.h"
#include "shell/assets.h"
#include "shell/game_stats.h"
#include "shell/rich_text.h"
#include "ui/main/main_screen.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

// Climbs two parents, from the ad to its ad component to the research. Both must exist, as neither
// is checked.
ResearchComponent& TreeOf(const ResearchAd& ad) {
    return *ad.GetParent<ResearchAdComponent>()->GetParent<ResearchComponent>();
}

// "+20 %" without what single precision adds to it.
double PercentOf(const DocResearchItem& row) {
    // Rounds to a tenth of a percent: 0.125 becomes 125 and then 12.5, while 0.1234 becomes 123.4,
    // is rounded to 123 and ends as 12.3.
    return std::round(row.AddValue * 1000) / 10;
}

void OnBuy(ESResearchItem& self) {
    PlayUpgradeSound();
    ResearchItemSystem::LevelUp(*self.data);
}

}  // namespace

bool ESResearchBtn::IsOffered() const {
    // Both are needed: the research must be active and the player must have got coins once.
    return ResearchComponentSystem::IsActivate(*ResearchHelper::GetCurrent(*DomainScene())) &&
           HasDone(GameStatsType::HasGotCoin);
}

bool ESResearchBtn::HasRedDot() const {
    return ResearchComponentSystem::HasRedDot(*ResearchHelper::GetCurrent(*DomainScene()));
}

// The flag goes up before the common tap handling, so a redraw caused by it already finds the
// finger held back.
void ESResearchBtn::OnTap() {
    isOpenUI = true;
    MainButton::OnTap();
}

// Called when the research window hides. The flag has to fall before Refresh, or the finger would
// stay away although there is something to do.
void ESResearchBtnSystem::OnCloseUI(ESResearchBtn& self) {
    self.isOpenUI = false;
    self.Refresh();
}

void ESResearchPageBtn::Refresh() {
    SetActive(E_BtnButton, data->isUnlock);
    SetActive(EG_LockRectTransform, !data->isUnlock);
    SetActive(E_RedDotRectTransform, ResearchPageSystem::HasRedDot(*data));
    auto item = ResearchPageSystem::GetCurrentResearchItem(*data);
    SetActive(EG_DoneRectTransform, !item);
    // Both pictures follow whether a project is left, not whether the tab is chosen; the choice is
    // shown by PlayAnim alone.
    SetActive(E_SelectImage, !!item);
    SetActive(E_UnSelectImage, !!item);
    // The pictures are loaded only when another project has come up. A finished page returns here
    // as well and keeps its old pictures, which are hidden by now.
    if (!item || item == currentItem) return;
    currentItem = item;
    const DocResearchItem& row = item->DocData();
    // The page's own icon is optional; without one the project's icon is used.
    auto picture =
        AssetManagementHelper::LoadAsset<Host::Picture>(row.PageIconPath.empty() ? row.IconPath : row.PageIconPath);
    E_SelectImage->picture = picture;
    E_UnSelectImage->picture = picture;
}

namespace ESResearchPageBtnSystem {

// Whoever sets the action doesn't need the tab, so the wrapper drops that argument. The action
// lives in the click handler and must not hold references that end earlier.
void AddListener(ESResearchPageBtn& self, std::function<void()> action) {
    OnClick(self.E_BtnButton, self, [action = std::move(action)](ESResearchPageBtn&) { action(); });
}

void PlayAnim(ESResearchPageBtn& self, bool isSelected) {
    // RefreshItems calls this for each tab on each redraw; without the check the animation would
    // start over every time.
    if (self.isSelect == isSelected) return;
    self.isSelect = isSelected;
    if (self.animController) self.animController->Play(isSelected ? "Select" : "UnSelect");
}

void SetParent(ESResearchPageBtn& self, Host::Node parent) {
    self.uiTransform.SetParent(parent, true);
}

}  // namespace ESResearchPageBtnSystem

// The three currency buttons share one handler, since the item knows its own price and currency.
// Claiming a finished project goes through Unlock instead.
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

// Sets what stays the same for a project; prices, buttons and time belong to Refresh. The base
// call must come first, as data is read right after it.
void ESResearchItem::ShowWindow(const Ref<Entity>& shown) {
    WidgetOf::ShowWindow(shown);
    const DocResearchItem& row = data->DocData();
    RichTextHelper::SetTextL10N(E_TitleRichTextPanel, row.Title);
    RichTextHelper::SetTextL10N(E_DescRichTextPanel, row.Desc, {PercentOf(row)});
    E_BigImageImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(row.IconPath);
}

// Chooses the buttons from three facts: whether the item is below its maximum, whether it can be
// paid and whether a timer runs. An item at its maximum shows no price; it shows the time while
// the timer runs, and the get button after that.
void ESResearchItem::Refresh() {
    const ResearchItem& item = *data;
    bool isRunning = ResearchItemSystem::HasTimer(item);
    bool isOpen = !ResearchItemSystem::IsMax(item);
    bool canPay = ResearchItemSystem::CanCost(item);
    CurrencyInfo price = ResearchItemSystem::GetCostValue(item);

    // Only the pair of the price's own currency is shown. With a Gem price the coin and money
    // pairs are both switched off, and ShowPrice picks between the gem button and its gray twin by
    // canPay. Money takes its amount from doubleValue, the other two from value.
    auto showPrice = [&](PriceButton& payable, PriceButton& gray, CurrencyType type, double amount) {
        if (isOpen && price.type == type) return ShowPrice(payable, gray, canPay, amount);
        SetActive(payable, false);
        SetActive(gray, false);
    };
    showPrice(esCoinBtn, esCoinGrayBtn, CurrencyType::Coin, price.value);
    showPrice(esGemBtn, esGemGrayBtn, CurrencyType::Gem, price.value);
    showPrice(esMoneyBtn, esMoneyGrayBtn, CurrencyType::Money, price.doubleValue);
    // A film is offered only to those who can't pay, and only while there are films.
    SetActive(esAdBtn, isOpen && !canPay && HasFilms());
    SetActive(EG_TimeRectTransform, isRunning);
    SetActive(esGetBtn, !isOpen && !isRunning);
}

void ESResearchItem::Update() {
    // A card may be updated without an item, so data is checked before the timer.
    if (!data || !ResearchItemSystem::HasTimer(*data)) return;
    // The bar shows the rest, not the progress: 0.25 done draws 0.75.
    SetFillAmount(esProgressBar, 1 - ResearchItemSystem::GetActionProgress(*data));
    SetText(esTimeText, ETimeFormatType::Five, static_cast<double>(data->actionTimer->restTime / 1000));
}

// Without an ad the whole button hides. IsUseful comes last in the condition, because the skip
// button's version reads data and walks up its parents.
void ESResearchAdBtn::Refresh() {
    if (!data) return SetActive(*this, false);
    bool isOffered = ResearchAdSystem::IsActivate(*data) && !ResearchAdSystem::IsCooldown(*data) && IsUseful();
    SetActive(*this, isOffered);
    ShowOffer(esBtns, isOffered);
}

// The reward works on the ad and the follow-up on the widget. The cooldown begins in the reward,
// so the Refresh that follows finds the ad cooling down and hides the button.
void ESResearchAdBtnCoin::RegisterUIEvent() {
    OnAd(esBtns, *this,
         {.placement = &DocAdEventConfig::ReseardCoinAdReward,
          .event = &DocDesignEventConfig::ReseardCoinAd,
          .reward =
              [](ResearchAd& ad) {
                  ResearchComponentSystem::AdCoinReward(TreeOf(ad));
                  ResearchAdSystem::StartCooldown(ad);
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
              ResearchComponentSystem::AdSkipResearch(TreeOf(ad));
              ResearchAdSystem::StartCooldown(ad);
          }});
}

bool ESResearchAdBtnSkip::IsUseful() const {
    // With no project on a timer there would be nothing to skip.
    return ResearchComponentSystem::HasItemHasTimer(TreeOf(*data));
}

namespace {

// Where the player goes on: the first page that has something left.
ResearchPageType FirstOpenPage(const ResearchComponent& tree) {
    // Takes the pages in the order of childDict. If One is used up and Two is unlocked with
    // projects left, the answer is Two; if no page fits, it is One.
    for (const auto& page : tree.childDict) {
        if (page->isUnlock && !page->childToUpgradeList.empty()) return page->DocData().Type;
    }
    return ResearchPageType::One;
}

// What the player sees stays where it is: otherwise two quick taps would buy two things.
std::vector<Ref<ResearchItem>> InTheirPlaces(const UIResearch& self, std::vector<Ref<ResearchItem>> shown) {
    // Works in two passes: items still on the list keep their row, then the rest fill the gaps in
    // order. With rows A B C and a new list A C D, the first pass gives A, a gap and C, and the
    // second puts D in the gap: A D C. Each kept item leaves the list, so gaps and leftovers match
    // in number, provided the list holds no item twice.
    std::vector<Ref<ResearchItem>> places(shown.size());
    for (int i = 0; auto& place : places) {
        auto row = self.items.Find(i++);
        // Erasing also answers whether the item is still on the list: a count of zero leaves the
        // place free. After a change of page that holds for every row, so the new page appears in
        // its own order.
        if (!row || !row->data || !std::erase(shown, Ref<ResearchItem>(row->data))) continue;
        place = row->data;
    }
    for (auto next = shown.begin(); auto& place : places) {
        if (!place) place = *next++;
    }
    return places;
}

// The type must be set before loading, since LoadItems finds its page by it.
void OnPage(UIResearch& self, ResearchPageType type) {
    PlayUpgradeSound();
    self.currentPageType = type;
    UIResearchSystem::LoadItems(self);
}

}  // namespace

void UIResearch::RegisterUIEvent() {
    OnClick(esCloseBtn, *this, [](UIResearch& self) {
        PlayUpgradeSound();
        // The closing animation runs on by itself; the tap handler doesn't wait for it.
        UIWindowSystem::AnimClose(self).Forget();
    });
}

void UIResearch::ShowWindow(const Ref<Entity>&) {
    data = ResearchHelper::GetCurrent(*DomainScene());
    auto ads = data->GetComponent<ResearchAdComponent>();
    esResearchAdBtnCoin->ShowWindow(ResearchAdComponentSystem::GetChild(*ads, EResearchAdType::GetCoin));
    esResearchAdBtnSkip->ShowWindow(ResearchAdComponentSystem::GetChild(*ads, EResearchAdType::AllResearchSkip));
    currentPageType = FirstOpenPage(*data);
    // The page type is captured by value, because the page reference is only good during this call
    // while the tap comes much later.
    pages.Show(data->childDict.All(), [this](ESResearchPageBtn& tab, const Ref<ResearchPage>& page) {
        tab.ShowWindow(page);
        ResearchPageType type = page->DocData().Type;
        ESResearchPageBtnSystem::AddListener(tab, [this, type] { OnPage(*this, type); });
    });
    UIResearchSystem::LoadItems(*this);
}

// The main-screen button is told first so its finger may return. Clearing the rows also makes the
// next opening start in list order.
void UIResearch::HideWindow() {
    if (auto button = MainScreen::Find<ESResearchBtn>()) ESResearchBtnSystem::OnCloseUI(*button);
    data = nullptr;
    items.Clear();
}

void UIResearch::Refresh() {
    if (!data) return;
    UIResearchSystem::RefreshItems(*this);
    UIResearchSystem::RefreshAdBtns(*this);
    // The bar follows the research's current page, which need not be the tab that is open. It
    // shows only if another page comes after it and it isn't at its maximum yet.
    auto filling = ResearchComponentSystem::GetCurPage(*data);
    bool isNextLocked = ResearchPageSystem::GetNext(*filling) && !ResearchPageSystem::IsMax(*filling);
    SetActive(EG_NextPageRectTransform, isNextLocked);
    SetFillAmountAnim(esProgressBar, ResearchPageSystem::GetProgress(*filling), true);
    SetActive(EG_CoinBgRectTransform, HasDone(GameStatsType::HasGotCoin));
    esCoinBar->Refresh();
}

namespace UIResearchSystem {

Ref<ResearchPage> GetCurrentPage(const UIResearch& self) {
    return ResearchComponentSystem::GetPage(*self.data, self.currentPageType);
}

// The cards are the child nodes under items, so their number is the limit: with 5 projects and 3
// nodes only the first 3 are shown. The cut comes before InTheirPlaces, which therefore hands back
// exactly as many items as are shown, and the old rows are read before Show overwrites them.
void LoadItems(UIResearch& self) {
    if (!self.data) return;
    auto page = GetCurrentPage(self);
    std::vector<Ref<ResearchItem>> shown(page->childToUpgradeList.begin(), page->childToUpgradeList.end());
    std::size_t places = self.items.GetNode().ChildCount();
    if (shown.size() > places) shown.resize(places);  // the others come into their places
    self.items.Show(InTheirPlaces(self, std::move(shown)));
    SetActive(self.EG_EmptyRectTransform, self.items.Count() == 0);
    self.Refresh();
}

// Redraws rows and tabs without choosing items anew. Find gives null past the last tab, which ends
// the loop.
void RefreshItems(UIResearch& self) {
    if (!self.data) return;
    self.items.Refresh();
    self.pages.Refresh();
    for (int i = 0; auto tab = self.pages.Find(i); i++) {
        ESResearchPageBtnSystem::PlayAnim(*tab, tab->data->DocData().Type == self.currentPageType);
    }
}

void RefreshAdBtns(UIResearch& self) {
    if (!self.data) return;
    self.esResearchAdBtnCoin->Refresh();
    self.esResearchAdBtnSkip->Refresh();
}

}  // namespace UIResearchSystem

void UIResearchSuccess::RegisterUIEvent() {
    ClosesWindow(esGetBtn, *this);
}

void UIResearchSuccess::Refresh() {
    const DocResearchItem& row = data->DocData();
    E_IconImage->picture = AssetManagementHelper::LoadAsset<Host::Picture>(row.IconPath);
    RichTextHelper::SetTextL10N(E_NameRichTextPanel, row.Title);
    RichTextHelper::SetTextL10N(E_DescRichTextPanel, row.Desc, {PercentOf(row)});
}

// Those of the first page are small and many, and would only be in the way.
void ResearchItemUnlockEventUIResearchSuccessShow(EntityScene& scene, const ResearchItemUnlockEvent& event) {
    if (event.data->GetParent<ResearchPage>()->DocData().Type == ResearchPageType::One) return;
    Announce(scene, NameOf<UIResearchSuccess>(), NameOf<UIResearch>(), event.data);
}

}  // namespace Corvane
