/*
 * Runs the gem page of the store: a daily gift, one highlighted offer and the rows of the others.
 * ShowWindow deals out the offers, and Refresh brings the cards up to date. An offer is had for
 * real money, for a film, or by a plain tap when there are no films; the last two end in
 * GemStoreItemSystem::Buy. Cooldown times can be renewed on their own, without a full Refresh.
 */
#include "screens/store/gem_list.h"

#include "config/rows/ad.h"
#include "config/rows/store.h"
#include "config/tables.h"
#include "features/store/shelf.h"
#include "features/store/store.h"
#include "screens/store/store_window.h"
#include "shell/formats.h"
#include "shell/rich_text.h"
#include "ui/kit/films.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

DailyGemRewardComponent& DailyGems(const Widget& self) {
    return *InGameStoreHelper::Get<DailyGemRewardComponent>(self);
}

// The reward is granted before the icons fly, so the flight is mere show. It ends at the store's
// gem bar, so the store window has to exist.
void OnGet(ESDailyGemItem& self) {
    constexpr int icons = 5;
    DailyGemRewardComponentSystem::GetReward(DailyGems(self));
    auto store = UIComponentSystem::GetWindow<UIInGameStore>();
    UIUtil::FlyCurrency(self.E_IconImage.GetNode().WorldPosition(), store->esGemBar->E_FlyImageImage.GetNode(), icons,
                        CurrencyType::Gem, "UIInGameStore");
    PlayMoneySound();
    self.Refresh();
}

}  // namespace

// Both buttons are bound once, and Refresh shows at most one of them. The button for real money
// isn't bound here, as ShowProduct sets it up.
void ESGemItem::RegisterUIEvent() {
    OnAd(esAdCountBtn, *this,
         {.placement = &DocAdEventConfig::InformationAdReward,
          .event = &DocDesignEventConfig::OrderAd,
          .reward = GemStoreItemSystem::Buy});
    OnClick(esGetBtn, *this, [](ESGemItem& self) {
        PlayUpgradeSound();
        CountFilm();
        GemStoreItemSystem::Buy(*self.data);
    });
}

void ESGemItem::Refresh() {
    const GemStoreItem& offer = *data;
    const DocGemStoreItem& row = offer.DocData();
    bool isForMoney = GemStoreItemSystem::IsForMoney(offer);
    bool isCooldown = GemStoreItemSystem::IsCooldown(offer);
    bool hasFilms = HasFilms();
    // With 3 a day and 1 bought, 2 are left. The floor of 0 keeps the text from going negative if
    // more were bought than the table allows.
    int left = std::max(row.DayTimes - offer.dayBuyCount, 0);

    ShowCount(row.GemCount, GemStoreItemSystem::CanDiscount(offer));
    // Other offers skip this, as picture and price are both looked up by the product id; their
    // picture stays as it is.
    if (isForMoney) ShowProduct(row.IapDataId);
    // The three conditions exclude each other, so one button is visible at a time, and none during
    // a cooldown.
    SetActive(esRealCurrencyBtn, isForMoney && !isCooldown);
    SetActive(esAdCountBtn, !isForMoney && !isCooldown && hasFilms);
    SetActive(esGetBtn, !isForMoney && !isCooldown && !hasFilms);
    SetText(esAdCountBtn, left, row.DayTimes);
    esGetBtn->text->SetText(Host::Format(TextFormat::splashFormat, {left, row.DayTimes}));

    bool isSoldOut = GemStoreItemSystem::IsDayMax(offer);
    // The group covers both a cooldown and a spent day; the two backgrounds below tell them apart,
    // and a cooldown wins if both hold.
    SetActive(EG_SoldOutRectTransform, isCooldown || isSoldOut);
    SetActive(EG_XingXingLightRectTransform, !isCooldown && !isSoldOut);
    SetActive(E_CooldownBgImage, isCooldown);
    SetActive(E_SoldOutBgImage, !isCooldown);  // the time says it
    ESGemItemSystem::RefreshCooldown(*this);
}

void ESGemItemSystem::RefreshCooldown(ESGemItem& self) {
    constexpr int secondsPerHour = 3600;
    auto seconds = static_cast<double>(self.data->cooldownTimer->restTime / 1000);
    // Hours and minutes would stand still in the last hour, and say 00:00 for a whole minute.
    auto format = seconds < secondsPerHour ? TimeFormat::MinuteSecondFormat : TimeFormat::HourMinuteFormat;
    self.E_CooldownRichTextPanel->SetText(format(seconds));
}

void ESDailyGemItem::RegisterUIEvent() {
    OnClick(esGetBtn, *this, OnGet);
}

// The two buttons share one place: the gray one stands in once today's gift is taken. OnGet calls
// this directly, so the change shows at once.
void ESDailyGemItem::Refresh() {
    bool hasGet = DailyGemRewardComponentSystem::HasGetReward(DailyGems(*this));
    SetActive(esGetBtn, !hasGet);
    SetActive(esGrayGetBtn, hasGet);
    E_CountTextRichTextPanel->SetText(NumberUnitConversion::ToUnit(Config().TbInGameStoreConfig->DailyGemReward));
}

void ESDailyGemItem::Update() {
    // Spares the work while the card is hidden.
    if (!uiTransform.IsActive()) return;
    SetText(esTimeText, ETimeFormatType::Three,
            static_cast<double>(DailyGemRewardComponentSystem::GetRemainTime(DailyGems(*this))));
}

// The first offer goes to the highlighted card and is then erased, so it doesn't appear twice: of
// three offers, two become rows. With no offers the highlighted card is hidden and old rows are
// cleared, since front() needs at least one.
void ESGemList::ShowWindow(const Ref<Entity>&) {
    auto offers = Shelf::Offers<GemStoreItem>(*InGameStoreHelper::Get<GemStoreComponent>(*this));
    SetActive(esGemItemAd, !offers.empty());
    if (offers.empty()) return cards.Clear();
    esGemItemAd->ShowWindow(offers.front());
    offers.erase(offers.begin());
    cards.Show(std::move(offers));
}

void ESGemListSystem::RefreshCooldown(ESGemList& self, const GemStoreItem& offer) {
    for (auto& card : self.Children<ESGemItem>()) {
        // Compares addresses, so the caller must pass the very offer the card holds; an equal copy
        // would match nothing.
        if (card->data.Get() == &offer) ESGemItemSystem::RefreshCooldown(*card);
    }
}

void ESGemList::Refresh() {
    esDailyGemItem->Refresh();
    // The highlighted card has no data if there has been no offer to show yet, and its Refresh
    // reads data unchecked.
    if (esGemItemAd->data) esGemItemAd->Refresh();
    cards.Refresh();
}

}  // namespace Corvane
