/*
 * Checks the widgets of the kit, and the popups and effects built with them, by making each from
 * its template, calling the functions that fill it and reading back texts, fill amounts and active
 * flags. What a widget shows can depend on the wallet, which tests fill with game.Give, and on
 * whether rewarded films are enabled, which they switch through Seams. Animations move only with
 * Advance, so many tests look once right after a call and again after a wait.
 */
#include "config/rows/reward.h"
#include "features/store/ad_interstitial.h"
#include "features/store/ads.h"
#include "model/seams.h"
#include "shell/assets.h"
#include "shell/resources_path_wrap.h"
#include "ui/framework/effects.h"
#include "ui/framework/scale_to_fit_parent.h"
#include "ui/kit/button_group.h"
#include "ui/kit/currency_bars.h"
#include "ui/kit/menu.h"
#include "ui/kit/progress_bars.h"
#include "ui/popups/currency_bar.h"
#include "ui/popups/get_reward.h"
#include "ui_game.h"
#include "view/types.h"

namespace Corvane {
namespace {

// "ESAdCountBtn" is made by kit/ad_count_btn.
std::string TemplateOf(std::string_view type) {
    std::string path = "kit/";
    // The first two letters are dropped, and each later capital starts a new word. The check for
    // the slash keeps the first word free of an underscore: "AdCountBtn" gives "kit/a", then
    // "kit/ad_c" at the second capital, and ends as "kit/ad_count_btn".
    for (char letter : type.substr(2)) {
        if (std::isupper(letter) && !path.ends_with('/')) path += '_';
        path += static_cast<char>(std::tolower(letter));
    }
    return path;
}

// Makes one widget of each type and expects that no element is missing in its template. The path
// is derived from the type's name, so a type fits here only if its template follows that naming.
// The name in the message tells which of the many types has failed, as they all share one line.
template <class... Widgets>
void ExpectWhole(UiTest& test) {
    auto expect = [&](const Widget& widget) {
        EXPECT_EQ(Element::MissingIn(widget), std::vector<std::string>()) << widget.Type().name;
    };
    (expect(*test.Make<Widgets>(TemplateOf(NameOf<Widgets>()))), ...);
}

TEST_F(UiTest, TemplatesOfTheKitAreWhole) {
    ExpectWhole<ESGetBtn, ESGrayGetBtn, ESMaxBtn, ESResetBtn, ESCloseBtn, ESSettingBtn, ESNoThanksBtn, ESMoneyBtn,
                ESMoneyGrayBtn, ESGemBtn, ESGemGrayBtn, ESCoinBtn, ESCoinGrayBtn, ESRealCurrencyBtn, ESAdBtn,
                ESAdCountBtn, ESAdCurrencyValueBtn, ESMoneyText, ESLevelText, ESTimeText, ESTimeImg, ESShadowText,
                ESStarBar, ESProgressBar, ESProgressBarMul, ESMenu, ESGreatBtn, ESFreeBtn, ESCanNotUnlockBtn,
                ESMoneyUnlockBtn, ESMoneyUnlockGrayBtn, ESSaleBtn, ESAdCountGrayBtn, ESAdGetBtn, ESAdSkipBtn, ESGemText,
                ESCoinText, ESAdTicketText, ESCurrencyText, ESIncomeText, ESIrrigationVolumeText>(*this);
}

TEST_F(UiTest, PricesShowThePayableButton) {
    auto pay = Make<ESMoneyBtn>("kit/money_btn");
    auto gray = Make<ESMoneyGrayBtn>("kit/money_gray_btn");
    // One call settles both buttons: the flag picks which of them gets the price, and the other is
    // hidden. 1000 is still written out, while 2.5e6 is shortened to 2.5M.
    ShowPrice(*pay, *gray, true, 1000);
    EXPECT_EQ(pay->text->Text(), "<sprite name=T_Money> 1000 ");
    EXPECT_FALSE(gray->uiTransform.IsActive());
    ShowPrice(*pay, *gray, false, 2.5e6);
    EXPECT_EQ(gray->text->Text(), "<sprite name=T_Money> 2.5M ");
    EXPECT_FALSE(pay->uiTransform.IsActive());

    auto dollars = Make<ESRealCurrencyBtn>("kit/real_currency_btn");
    SetText(*dollars, 4.99f);
    EXPECT_EQ(dollars->text->Text(), "$4.99");
}

TEST_F(UiTest, SomeButtonsKeepTheirRoom) {
    auto free = Make<ESFreeBtn>("kit/free_btn");
    // Only the inner button is switched off. The widget's own node stays active, so it goes on
    // taking up its place.
    SetActive(*free, false);
    EXPECT_TRUE(free->uiTransform.IsActive());
    EXPECT_FALSE(free->button.GetNode().IsActive());
}

TEST_F(UiTest, AGroupShowsOneKindOfButton) {
    auto get = Make<ESGetBtn>("kit/get_btn");
    auto money = Make<ESMoneyBtn>("kit/money_btn");
    auto gem = Make<ESGemBtn>("kit/gem_btn");
    auto ad = Make<ESAdBtn>("kit/ad_btn");
    using enum EUIButtonGroupPattern;
    // Applies a pattern to the same four buttons and names those that are active afterwards. The
    // buttons aren't reset between calls, so each result also depends on the calls before it.
    auto shown = [&](EUIButtonGroupPattern pattern) {
        UIButtonGroupHelper::SetGroupPattern(
            pattern, {.esGetBtn = &*get, .esMoneyBtn = &*money, .esGemBtn = &*gem, .esAdBtn = &*ad});
        std::string names;
        if (get->uiTransform.IsActive()) names += "get ";
        if (money->uiTransform.IsActive()) names += "money ";
        if (gem->uiTransform.IsActive()) names += "gem ";
        if (ad->uiTransform.IsActive()) names += "ad ";
        return names;
    };
    // The money button starts out active and this pattern leaves it so. After Get has hidden it,
    // the same pattern gives an empty string, because it hides the others but doesn't switch a
    // price on; that is left to ShowPrice.
    EXPECT_EQ(shown(Money), "money ") << "as it was";
    EXPECT_EQ(shown(Get), "get ");
    EXPECT_EQ(shown(Money), "") << "a price shows itself";
    EXPECT_EQ(shown(GemAndAd), "gem ad ");
    // The group was given no button for this pattern, so all four are hidden and nothing takes
    // their place.
    EXPECT_EQ(shown(Max), "");
    // A value outside the known patterns is refused with an exception instead of being ignored.
    EXPECT_THROW(shown(static_cast<EUIButtonGroupPattern>(7)), Host::ArgumentOutOfRange);
}

TEST_F(UiTest, TicketsTakeThePlaceOfAdvertisements) {
    auto ad = Make<ESAdBtn>("kit/ad_btn");
    auto count = Make<ESAdCountBtn>("kit/ad_count_btn");
    // The first round gives 0 tickets and shows the film's picture; the second gives 1 and shows
    // the ticket. The widgets are the same in both rounds, so the switch from one state to the
    // other is tested too.
    for (int tickets : {0, 1}) {
        game.Give(CurrencyType::AdTicket, tickets);
        SetActive(*ad, true);
        EXPECT_EQ(ad->E_UseAdTicketRichTextPanel.GetNode().IsActive(), tickets == 1);
        EXPECT_EQ(ad->E_AdImgImage.GetNode().IsActive(), tickets == 0);
        EXPECT_EQ(ad->text.GetNode().IsActive(), tickets == 0) << "what takes a ticket isn't free";
        SetText(*count, 3, 5);
        EXPECT_EQ(count->text->Text(), tickets ? "<sprite name=T_AdTicket> 3/5 " : "<sprite name=T_Ad> 3/5 ");
    }
    auto textPlace = [&] { return ad->text.GetNode().Get<Host::RectTransform>()->AnchoredPosition().x; };
    EXPECT_GT(textPlace(), 0);
    // The ticket is still in the wallet, but without films there is nothing for it to replace. The
    // text then moves from its place beside the icon to 0.
    Seams().isRewardAdEnable = [] { return false; };
    // Films were switched off behind the button's back, so it is set active once more to lay
    // itself out anew.
    SetActive(*ad, true);
    EXPECT_EQ(textPlace(), 0) << "nothing beside it any more";
    EXPECT_TRUE(ad->text.GetNode().IsActive());
}

TEST_F(UiTest, RefusingComesLate) {
    auto& breaks = AdComponentSystem::GetAdInterstitial(*game.Scene()->AddComponent<AdComponent>());
    // The feature is activated before the click, as its counter is what the refusal is checked
    // against.
    WrapFeatureComponentSystem::DoActivate(*breaks.GetComponent<WrapFeatureComponent>());
    auto window = UIComponentSystem::ShowWindow<UIGetReward>()->GetComponent<UIGetReward>();
    auto refuse = Make<ESNoThanksBtn>("kit/no_thanks_btn");
    ClosesWindow(*refuse, *window);
    Appear(*refuse);
    // The button can't be used after 1400 but can after 1600, so the delay ends somewhere between
    // the two.
    Advance(1400);
    EXPECT_FALSE(refuse->button->interactable);
    Advance(200);
    EXPECT_TRUE(refuse->button->interactable);
    // One click does two things: it counts as a refusal for the interstitial films and it closes
    // the window.
    refuse->button->Click();
    EXPECT_EQ(breaks.noThanksAdInterCounterComponent->GetComponent<WrapCounter>()->currentCount, 1);
    EXPECT_FALSE(window->uiTransform.IsActive());
}

TEST_F(UiTest, CountersAppearWithTheFirstOfTheirCurrency) {
    auto tickets = Make<ESAdTicketBar>("kit/ad_ticket_bar");
    auto coins = Make<ESCoinBar>("kit/coin_bar");
    // With no coins in the wallet, a refresh hides the bar.
    coins->Refresh();
    EXPECT_FALSE(coins->uiTransform.IsActive());
    game.Give(CurrencyType::Coin, 1000);
    game.Give(CurrencyType::AdTicket, 1);
    coins->Refresh();
    tickets->Refresh();
    EXPECT_TRUE(coins->uiTransform.IsActive());
    EXPECT_EQ(coins->esCoinText->label->Text(), "1000");
    EXPECT_TRUE(tickets->uiTransform.IsActive());
    // The ticket given above is still there, yet its bar goes away, since tickets are of no use
    // without films.
    Seams().isRewardAdEnable = [] { return false; };
    tickets->Refresh();
    EXPECT_FALSE(tickets->uiTransform.IsActive());
}

TEST_F(UiTest, BarsRiseAndWrap) {
    auto bar = Make<ESProgressBar>("kit/progress_bar");
    // Too large a value ends as a full bar: 1.7 becomes 1.
    SetFillAmount(*bar, 1.7f);
    EXPECT_EQ(bar->E_ProgressImage->fillAmount, 1);
    // Going down happens at once and going up takes time. From 1 the bar is at 0.3 straight away;
    // on the way to 0.9 it still stands at 0.3 until time passes, and has arrived after 600.
    SetFillAmountAnim(*bar, 0.3f, true);
    EXPECT_EQ(bar->E_ProgressImage->fillAmount, 0.3f);
    SetFillAmountAnim(*bar, 0.9f, true);
    EXPECT_EQ(bar->E_ProgressImage->fillAmount, 0.3f);
    Advance(600);
    EXPECT_EQ(bar->E_ProgressImage->fillAmount, 0.9f);

    auto layers = Make<ESProgressBarMul>("kit/progress_bar_mul");
    // The first layer goes from 1 to 0.4 and the second follows it later. After 520 the first has
    // arrived while the second is still below 0.2; after 1120 both are at 0.4.
    SetFillAmount(*layers, 1, 0.4f);
    EXPECT_EQ(layers->E_Progress1Image->fillAmount, 1);
    Advance(520);
    EXPECT_EQ(layers->E_Progress1Image->fillAmount, 0.4f);
    EXPECT_LT(layers->E_Progress2Image->fillAmount, 0.2f);
    Advance(600);
    EXPECT_EQ(layers->E_Progress2Image->fillAmount, 0.4f);
}

TEST_F(UiTest, LevelsFillABarOneByOne) {
    auto bar = Make<ESProgressBar>("kit/progress_bar");
    // The bar starts at level 3, filled to 0.2.
    auto levels = game.Scene()->AddChild<WidgetLevelUpProgressImage>(bar->E_ProgressImage.Part(), 3, 0.2f);
    int steps = 0;
    levels->oneLevelUpAction = [&] { ++steps; };
    using WidgetLevelUpProgressImageSystem::RefreshProgress;
    // Nobody waits for the returned task, so it runs on by itself while Advance moves the time.
    RefreshProgress(levels, 5, 0.4f).Forget();
    Advance(480);
    EXPECT_EQ(steps, 1);
    Advance(200);
    // The first run is still on its way to level 5 when the new target comes. The new run has to
    // take over from level 4 rather than start again at 3 or run beside the old one.
    RefreshProgress(levels, 6, 0.4f).Forget();
    EXPECT_EQ(levels->currentLevel, 4) << "the new one goes on from there";
    Advance(2000);
    // One step for each level from 3 to 6. A level passed twice because of the interruption would
    // make it more.
    EXPECT_EQ(steps, 3);
    EXPECT_EQ(levels->currentLevel, 6);
    EXPECT_FLOAT_EQ(bar->E_ProgressImage->fillAmount, 0.4f);
}

TEST_F(UiTest, AmountsAndTitles) {
    auto gems = Make<ESGemText>("kit/gem_text");
    // The flag asks for the icon in front of the amount; the number is shortened either way.
    SetText(*gems, 1500, true);
    EXPECT_EQ(gems->label->Text(), "<sprite name=T_Gem> 1.5K ");
    SetText(*gems, 1500, false);
    EXPECT_EQ(gems->label->Text(), "1.5K");

    auto either = Make<ESCurrencyText>("kit/currency_text");
    // Money is given as doubleValue and gems as value, so the right field has to be filled for the
    // type.
    SetText(*either, CurrencyInfo{.type = CurrencyType::Money, .doubleValue = 250});
    EXPECT_EQ(either->E_CurrencyValueTextRichTextPanel->Text(), "<sprite name=T_Money> 250 ");
    SetText(*either, CurrencyInfo{.type = CurrencyType::Gem, .value = 3});
    // An empty info changes nothing, so the 3 gems set before are still shown. A type that this
    // widget can't show, such as Coin below, throws instead.
    SetText(*either, CurrencyInfo{});
    EXPECT_EQ(either->E_CurrencyValueTextRichTextPanel->Text(), "<sprite name=T_Gem> 3 ");
    EXPECT_THROW(SetText(*either, CurrencyInfo{.type = CurrencyType::Coin}), Host::ArgumentOutOfRange);

    auto title = Make<ESShadowText>("kit/shadow_text");
    // The title is made of two labels, one of them the shadow, and both must get the same text.
    // The key's value is the pattern before 7 is filled in, which is why GetKeyValue still gives
    // "Level {0}".
    SetTextL10N(*title, "ui/equipment/level", {7});
    EXPECT_EQ(title->E_ShadowTextRichTextPanel->Text(), "Level 7");
    EXPECT_EQ(title->E_TextRichTextPanel->Text(), "Level 7");
    EXPECT_EQ(GetKeyValue(*title), "Level {0}");
    SetText(*title, "Hello");
    EXPECT_EQ(title->E_ShadowTextRichTextPanel->Text(), "Hello");
}

TEST_F(UiTest, PanelsFitIntoTheirParent) {
    Host::Node parent = Host::Node::Make("Parent", canvas);
    // Half of 1242 by 2688 in both directions, so the panel keeps that size and is scaled by 0.5.
    parent.GetOrAdd<Host::RectTransform>()->SetSize({621, 1344});
    Host::Node panel = Host::Node::Make("Panel", parent);
    panel.GetOrAdd<Host::RectTransform>();
    auto fit = panel.Add<UIScaleToFitParent>();
    EXPECT_EQ(panel.LocalScale(), (Host::Vec2{0.5f, 0.5f}));
    EXPECT_EQ(panel.Get<Host::RectTransform>()->Size(), (Host::Vec2{1242, 2688}));
    // Changing the margin doesn't move the panel by itself; FitToParent has to be called for it.
    fit->top = 100;
    fit->FitToParent();
    // Rectangles start at their lower edge, so y plus height is the top. The margin of 100 shows
    // up as a gap of 1 in world units, and the lower edges still meet.
    Host::Rect inWorld = panel.Get<Host::RectTransform>()->WorldRect(),
               all = parent.Get<Host::RectTransform>()->WorldRect();
    EXPECT_NEAR(all.y + all.height - inWorld.y - inWorld.height, 1, 0.01) << "free at the top";
    EXPECT_NEAR(inWorld.y, all.y, 0.01);
}

TEST_F(UiTest, StarsAndTimes) {
    auto stars = Make<ESStarBar>("kit/star_bar");
    // Counts outside 0 to 5 are brought back into that range: -1 lights no star and 9 lights five.
    for (int count : {-1, 3, 9}) {
        ShowStars(*stars, count);
        int lit = 0;
        Host::Node places = stars->EG_StarGroupRectTransform.GetNode();
        // The first child of each place is the lit star, so adding up the active ones gives the
        // count.
        for (int i = 0; i < places.ChildCount(); ++i) lit += places.Child(i).Child(0).IsActive();
        EXPECT_EQ(lit, std::clamp(count, 0, 5));
    }
    auto time = Make<ESTimeText>("kit/time_text");
    // 3700 seconds are one hour, one minute and 40 seconds; this format leaves out the hour.
    SetText(*time, ETimeFormatType::Five, 3700);
    EXPECT_EQ(time->E_TimeTextRichTextPanel->Text(), "01:40");
    // 59.6 is rounded up to 60 and stays in seconds rather than turning into a minute.
    SetText(*time, 59.6);
    EXPECT_EQ(time->E_TimeTextRichTextPanel->Text(), "60s");
}

TEST_F(UiTest, TabsShowTheirPages) {
    using namespace ESMenuGroupSystem;
    Host::Node bar = Host::Node::Make("Bar", canvas);
    auto group = AddWidget<ESMenuGroup>(*game.Scene(), bar);
    Host::Node page = Host::Node::Make("Page", canvas);
    int changes = 0;
    group->changeAction = [&] { ++changes; };
    // The nodes must be there first, because AddMenu looks for a child of the bar by name. "Third"
    // has no such child and so fails, and key 2 can't be added twice.
    for (const char* name : {"First", "Second"}) Host::Instantiate("kit/menu", bar).SetName(name);
    Ref<ESMenu> first = AddMenu(*group, "First", 1, page);
    AddMenu(*group, "Second", 2);
    EXPECT_THROW(AddMenu(*group, "Second", 2), Host::KeyTaken);
    EXPECT_THROW(AddMenu(*group, "Third", 3), Host::NoneUsed);

    // The page belongs to key 1, so choosing key 2 hides it and the click on the first tab brings
    // it back. Those are the two changes counted below; adding menus didn't count as one.
    SetPage(*group, 2);
    EXPECT_FALSE(page.IsActive());
    first->E_ButtonButton->Click();
    EXPECT_TRUE(page.IsActive());
    EXPECT_TRUE(first->uiTransform.FindDeep("EG_Select").IsActive());
    EXPECT_EQ(group->curKey, 1);
    EXPECT_EQ(changes, 2);

    // Clearing disposes of the widgets but leaves their nodes under the bar, so the same name and
    // key can be added again.
    Clear(*group);
    EXPECT_TRUE(first->IsDisposed());
    AddMenu(*group, "First", 1, page);
    EXPECT_EQ(group->curKey, 1);
}

TEST_F(UiTest, RewardsTakeThePlaceOfEarlierOnes) {
    // An amount of 0 still gets a cell, but its count is hidden.
    RewardViewHelper::ShowUIGetItems({{ERewardType::Gem, 1500}, {ERewardType::AdTicket, 0}});
    auto popup = UIComponentSystem::GetWindow<UIGetReward>();
    Host::Node cells = popup->rewards.GetNode();
    ASSERT_EQ(cells.ChildCount(), 2);
    EXPECT_EQ(cells.Child(0).FindDeep("E_Count").Get<Host::Label>()->Text(), "1.5K");
    EXPECT_FALSE(cells.Child(0).FindDeep("E_Desc").IsActive());
    EXPECT_FALSE(cells.Child(1).FindDeep("E_Count").IsActive());

    DocReward cheese;  // also as what a window is shown with
    cheese.Image = "item_3";
    cheese.Desc = "Smelly";
    // The popup is still open here. Its two cells must give way to one instead of becoming three.
    RewardViewHelper::ShowUIGetItems(std::vector{cheese});
    ASSERT_EQ(cells.ChildCount(), 1);
    EXPECT_EQ(cells.Child(0).FindDeep("E_Desc").Get<Host::Label>()->Text(), "Smelly");
    popup->esGetBtn->button->Click();
    // The same reward given twice makes two cells; equal ones aren't merged.
    UIComponentSystem::ShowWindow<UIGetReward>(UIGetRewardImportDataFactory::New(*game.Scene(), {cheese, cheese}));
    EXPECT_EQ(cells.ChildCount(), 2);
    popup->esGetBtn->button->Click();
    EXPECT_FALSE(popup->uiTransform.IsActive());
    // The cells go when the window closes, so the next showing starts empty.
    EXPECT_EQ(cells.ChildCount(), 0);
    EXPECT_EQ(NumericHelper::GetGem(), 0) << "it only shows";
}

TEST_F(UiTest, TextsAndPointsRiseAndAreParkedAgain) {
    RegisterViewScripts();
    Host::Node combo = Host::Node::Make("Combo", canvas), price = Host::Node::Make("Price", canvas);
    combo.GetOrAdd<Host::RectTransform>();
    price.GetOrAdd<Host::RectTransform>();
    UIUtil::PopupComboText(combo, 3, {100, 100}).Forget();
    UIUtil::CreatMoneyText(price, 2, 1500).Forget();
    UIUtil::FlyBpPoint({}, {3, 3}, 4).Forget();
    // No time has passed yet, so the texts must be set before the effects first wait.
    EXPECT_EQ(combo.GetInChildren<Host::Label>()->Text(), "Combo ×3");
    EXPECT_EQ(price.GetInChildren<Host::Label>()->Text(), "<sprite name=T_Gem> +1.5K ");
    // The four points fly under the common root, while the two texts hang under their own parents.
    EXPECT_EQ(Global::Instance->uiOtherRoot.ChildCount(), 4);
    Advance(2100);
    // Counts can't be negative, so a sum of 0 means that all three parents are empty.
    EXPECT_EQ(combo.ChildCount() + price.ChildCount() + Global::Instance->uiOtherRoot.ChildCount(), 0);
}

TEST_F(UiTest, IconsFlyToTheirCounterAndAreParkedAgain) {
    UIComponentSystem::ShowWindow<UIGetReward>();
    Host::Node target = Host::Node::Make("Target", canvas);
    // No window of this name is open, so no icons are started. The same call with the name of the
    // open window starts them.
    UIUtil::FlyCurrency({}, target, 10, CurrencyType::Gem, "UINowhere");
    EXPECT_FALSE(Global::Instance->uiOtherRoot.FindDeep("flying_currency"));
    UIUtil::FlyCurrency({}, target, 10, CurrencyType::Gem, "UIGetReward");
    auto icons = Global::Instance->uiOtherRoot.GetInChildren<Host::ParticleSystem>();
    EXPECT_TRUE(icons->IsPlaying());
    EXPECT_EQ(icons->picture, AssetManagementHelper::LoadAsset<Host::Picture>(ResourcesPathWrap::GemSpritePath));
    // Once the flight is over, the particles no longer hang under the root.
    Advance(2100);
    EXPECT_FALSE(Global::Instance->uiOtherRoot.GetInChildren<Host::ParticleSystem>());
}

}  // namespace
}  // namespace Corvane
