/*
 * Runs the piggy bank's button on the main screen and the window that empties it. The stars live
 * in PiggyBankComponent; button and window read them from there and keep no count of their own. A
 * full bank can be taken plainly or for a film, and both ways go through TakeOut, which pays and
 * then clears the stars. A new star is drawn flying to the button before the button redraws its
 * count.
 */
#include "screens/store/piggy_bank.h"

#include "config/rows/ad.h"
#include "config/rows/offer.h"
#include "config/tables.h"
#include "features/store/ad_interstitial.h"
#include "features/store/ad_view.h"
#include "framework/time/time_scale_component.h"
#include "model/economy/numeric_helper.h"
#include "model/economy/price.h"
#include "shell/resources_path_wrap.h"
#include "shell/rich_text.h"
#include "ui/framework/effects.h"
#include "ui/framework/window.h"
#include "ui/kit/films.h"
#include "ui/main/main_screen.h"
#include "ui/popups/currency_bar.h"

namespace Corvane {

namespace {

PiggyBankComponent& Bank(const Widget& self) {
    return *self.DomainScene()->GetComponent<PiggyBankComponent>();
}

// A full bank pays once, however often it is asked.
template <double (*Value)(const PiggyBankComponent&)>
void TakeOut(PiggyBankComponent& bank) {
    // This check is what makes a second call harmless: the first one clears the stars, so the bank
    // is no longer full. The value is read before ClearStar.
    if (!PiggyBankComponentSystem::IsMaxStar(bank)) return;
    NumericHelper::AddCurrency(MoneyPrice(Value(bank)));
    PiggyBankComponentSystem::ClearStar(bank);
    PlayMoneySound();
}

// Moves no money itself; TakeOut has to come first. The number of icons is fixed and says nothing
// of the sum.
void Finish(UIPiggyBank& self) {
    constexpr int icons = 10;
    UIUtil::FlyCurrency(self.E_BigImageImage.GetNode().WorldPosition(), icons, CurrencyType::Money);
    UIWindowSystem::Close(self);
}

// Who doesn't wait for a film may get one afterwards, but the money is there already.
void OnGet(UIPiggyBank& self) {
    if (IsFilmDue()) AdViewComponentSystem::ShowInterstitial();
    TakeOut<PiggyBankComponentSystem::GetValue>(*self.data);
    Finish(self);
}

}  // namespace

bool ESPiggyBankBtn::IsOffered() const {
    return PiggyBankComponentSystem::IsActivate(Bank(*this));
}

bool ESPiggyBankBtn::HasRedDot() const {
    return PiggyBankComponentSystem::IsMaxStar(Bank(*this));
}

void ESPiggyBankBtn::Refresh() {
    MainButton::Refresh();
    const PiggyBankComponent& bank = Bank(*this);
    bool isFull = PiggyBankComponentSystem::IsMaxStar(bank);
    SetActive(E_BgLight1Image, isFull);
    // Both branches must have type void, hence the cast on Play, whose result isn't needed.
    isFull ? animator->Loop("Full") : void(animator->Play("UnFull"));
    E_CountRichTextPanel->SetText(
        Host::Format(TextFormat::splashFormat, {bank.nowStarCount, PiggyBankComponentSystem::GetMaxStarCount(bank)}));
}

void ESPiggyBankBtn::OnTap() {
    UIComponentSystem::ShowWindow<UIPiggyBank>(Bank(*this));
}

void UIPiggyBank::RegisterUIEvent() {
    ClosesWindow(esCloseBtn, *this);
    OnClick(esGetBtn, *this, OnGet);
    // The film path differs from OnGet in the value it pays: TakeOut is given GetAdValue in place
    // of GetValue.
    OnAd(esAdCurrencyValueBtn, *this,
         {.placement = &DocAdEventConfig::PiggyBankAdReward,
          .event = &DocDesignEventConfig::PiggyBankAd,
          .reward = TakeOut<PiggyBankComponentSystem::GetAdValue>,
          .then = Finish});
}

void UIPiggyBank::Refresh() {
    constexpr float stars = 10;  // of the bar, whatever the bank takes
    bool isFull = PiggyBankComponentSystem::IsMaxStar(*data);
    // Rounds down, so a star lights when it is fully earned: a fill of 0.37 gives 3.7 and shows 3
    // of 10.
    ShowStars(esStarBarPiggyBank, static_cast<int>(PiggyBankComponentSystem::GetFillAmount(*data) * stars));
    // The live and the gray button swap places at the moment the bank is full, and the film button
    // needs films besides.
    SetActive(esGetBtn, isFull);
    SetActive(esGrayGetBtn, !isFull);
    SetActive(esAdCurrencyValueBtn, isFull && HasFilms());
    SetText(esGetBtn, PiggyBankComponentSystem::GetValue(*data));
    esGrayGetBtn->text->SetText(MoneyText(PiggyBankComponentSystem::GetValue(*data)));  // what a full one is worth
    SetText(esAdCurrencyValueBtn, PiggyBankComponentSystem::GetAdValue(*data));
    SetMulText(esAdCurrencyValueBtn, Config().TbPiggyBankConfig->RewardValue);
}

// The event is taken by value because the coroutine goes on after the caller has returned, when a
// reference could be left dangling.
Host::Task<> PiggyBankAddStarRefresh(Ref<EntityScene>, PiggyBankAddStar event) {
    auto bank = MainScreen::Find<ESPiggyBankBtn>();
    if (!bank) co_return;
    UIUtil::Burst star{
        .key = "飞钱", .picture = ResourcesPathWrap::StarSprite, .count = 1, .life = {1, 1}, .speed = {1, 1}};
    // The burst is started and not awaited; the wait below keeps time for the count.
    UIUtil::ShowParticle("UIMain", UIUtil::ObjectPositionMapToUICoordsFromEntity(event.transform.WorldPosition()),
                         bank->uiTransform, star)
        .Forget();
    // A little longer than the star's life of 1, so the count changes after the star has landed.
    constexpr float flight = 1.01f;
    co_await WaitGameTime(flight);
    // The button may have been disposed during the wait, so it is checked again before use.
    if (!bank->IsDisposed()) bank->Refresh();
}

}  // namespace Corvane
