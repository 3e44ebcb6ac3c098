/*
 * Tests the equipment, merge, upgrade and suitcase screens by pressing their buttons and reading
 * what is shown. ListEvents ties model events to window refreshes, so a change in the model
 * reaches an open window without a call from the test. Add() gives the player a piece, Open()
 * shows a window, Tap() presses the card of a piece and Listed() reads the cards in sight. Among
 * the config ids, 1 and 2 are roles, 11 to 14 cars and 21 an office. Advance() counts milliseconds
 * here.
 */
#include "config/rows/equipment.h"

#include "features/store/ads.h"
#include "features/store/store.h"
#include "framework/events/publish.h"
#include "model/events/equipment_events.h"
#include "model/kit/feature.h"
#include "model/kit/level.h"
#include "model/seams.h"
#include "screens/equipment/equipment_info.h"
#include "screens/equipment/equipment_merge.h"
#include "screens/equipment/equipment_page.h"
#include "screens/equipment/equipment_upgrade.h"
#include "screens/equipment/open_suitcase.h"
#include "screens/equipment/suitcase_list.h"
#include "screens/types.h"
#include "shell/settings.h"
#include "ui/ui_game.h"
#include "view/audio/audio_player.h"
#include "view/types.h"

namespace Corvane {
namespace {

using enum QualityType;

// EquipmentChangeEvent has to reach three windows, since pieces can come and go while one of them
// is open.
void ListEvents(EventTable& events) {
    events.On<EquipSlotEquipChangeEvent, EquipSlotEquipChangeEventUIEuipmentRefresh>();
    events.On<EquipmentChangeEvent, refreshes<UIEquipment, UIEquipmentSystem::Reload>,
              refreshes<UIOpenSuitcase, UIOpenSuitcaseSystem::RefreshItems>,
              refreshes<UIEquipmentMerge, UIEquipmentMergeSystem::LoadAllEquipments>>();
    events.On<EquipmentLevelUpEvent, refreshes<UIEquipment>>();
    events.On<EquipmentNewEvent, refreshes<UIEquipment, UIEquipmentSystem::ShowRedDots>>();
    events.On<EquipmentUpgradeQualityEvent, refreshes<UIEquipmentMerge, UIEquipmentMergeSystem::LoadAllEquipments>,
              EquipmentUpgradeQualityEventShowUI>();
    events.On<SuitcaseRewardEvent, SuitcaseRewardEventShowUI>();
}

void ListTypes(Types& types) {
    RegisterScreenTypes(types);
    types.Add<SettingComponent>(9007);
    RegisterViewTypes(types);
}

struct EquipmentScreensTest : UiTest {
    EquipmentScreensTest() : UiTest(ListScreenWindows, ListEvents, ListTypes) {
        RegisterViewScripts();
        game.Scene()->AddComponent<SettingComponent>()->soundOn = false;
        game.Scene()->AddComponent<AudioPlayerViewComponent>();
        game.Scene()->AddComponent<CEOComponent>();
        game.Scene()->AddComponent<AdComponent>();
        game.Scene()->AddComponent<InGameStoreComponent>();
        // As for who has bought that it counts twice.
        Seams().ceoTotalRevenue = [this] { return 2 * CEOHelper::GetTotalRevenue(*game.Scene()); };
    }
    // Publishes the change itself, so that windows already open take in the new piece.
    Ref<Equipment> Add(int configId, QualityType quality = Common) {
        auto piece = EquipmentHelper::GetComponent(*game.Scene())->AddChild<Equipment>(configId, quality);
        Publish(*game.Scene(), EquipmentChangeEvent{});
        return piece;
    }
    template <class Window>
    Ref<Window> Open(Ref<Entity> shown = {}) {
        UIComponentSystem::ShowWindow<Window>(shown);
        // A window keeps its object when it is closed, so a Ref from here is still good after
        // reopening; some tests rely on that.
        return UIComponentSystem::GetWindow<Window>();
    }
    template <class Window>
    static bool IsOpen() {
        // True means that the window is in sight, however the name may be read.
        return UIComponentSystem::IsWindowInVisible(NameOf<Window>());
    }
    static bool IsShown(const Element& element) { return element.GetNode().IsActive(); }
    template <class T>
    static bool IsShown(const WidgetElement<T>& element) {
        return element->uiTransform.IsActive();
    }
    // The cards in sight, in their order.
    template <class Card>
    static std::vector<Ref<Equipment>> Listed(const RowsElement<Card>& cards) {
        std::vector<Ref<Equipment>> pieces;
        for (int i = 0; i < cards.Count(); ++i) {
            // Cards that exist but are inactive are passed over, as the player does not see them.
            if (cards.Find(i)->uiTransform.IsActive()) pieces.push_back(cards.Find(i)->data);
        }
        return pieces;
    }
    template <class Card>
    static void Tap(const RowsElement<Card>& cards, const Ref<Equipment>& piece) {
        for (int i = 0; i < cards.Count(); ++i) {
            // Leaves the loop with the click, which may rebuild the very cards being walked
            // through.
            if (cards.Find(i)->data == piece) return cards.Find(i)->E_ButtonButton->Click();
        }
        FAIL() << "no card of that piece";
    }
};

TEST_F(EquipmentScreensTest, ThePageShowsWhatIsWornAndOwned) {
    auto boss = Add(1, Rare), assistant = Add(2), car = Add(11);
    auto page = Open<UIEquipment>();
    // The page opens on the roles, so the car is owned but not listed.
    EXPECT_EQ(Listed(page->esEquipments), (std::vector{boss, assistant}));
    EXPECT_EQ(page->E_TotalRevenueText->Text(), "+0%");

    Tap(page->esEquipments, boss);
    UIComponentSystem::GetWindow<UIEquipmentInfo>()->esEquipBtn->button->Click();
    EXPECT_FALSE(IsOpen<UIEquipmentInfo>());
    EXPECT_EQ(page->E_TotalRevenueText->Text(), "+120%");
    EXPECT_TRUE(IsShown(page->E_RoleImage));
    EXPECT_FALSE(IsShown(page->E_CarImage));
    // The slots are office, role and car, in this order. An empty slot has a red dot if a piece
    // for it is owned, as the car slot does below.
    EXPECT_FALSE(IsShown(page->esEquipSlots.Find(0)->EG_EquippedRectTransform)) << "the office";
    EXPECT_TRUE(IsShown(page->esEquipSlots.Find(1)->EG_EquippedRectTransform));
    EXPECT_FALSE(IsShown(page->esEquipSlots.Find(0)->E_RedDotImage)) << "no office to put there";
    EXPECT_TRUE(IsShown(page->esEquipSlots.Find(2)->E_RedDotImage)) << "the car waits";

    Tap(page->esEquipments, boss);
    UIComponentSystem::GetWindow<UIEquipmentInfo>()->esUnEquipBtn->button->Click();
    EXPECT_EQ(page->E_TotalRevenueText->Text(), "+0%");

    EXPECT_FALSE(IsShown(page->esNoEquipment));
    ESMenuGroupSystem::OnChangePage(page->esMenuGroup, static_cast<int>(EquipmentType::Office));
    EXPECT_TRUE(IsShown(page->esNoEquipment)) << "nothing there yet";
    // The event from Add() reaches the open page, which is on the office tab by now.
    Add(21);
    EXPECT_FALSE(IsShown(page->esNoEquipment));
}

TEST_F(EquipmentScreensTest, NobodyIsLeftBeforeAnEmptyList) {
    auto car = Add(11);
    auto page = Open<UIEquipment>();
    EXPECT_EQ(Listed(page->esEquipments), std::vector{car}) << "the tab that has something";

    // The car is the sole piece and cannot be fed to itself, so there is nothing to give.
    UIComponentSystem::ShowWindow<UIEquipmentUpgrade>(car);
    auto upgrade = UIComponentSystem::GetWindow<UIEquipmentUpgrade>();
    EXPECT_TRUE(IsShown(upgrade->esNoEquipment));
    EXPECT_FALSE(IsShown(upgrade->hint)) << "it asks what to give";
    Add(1);
    // ListEvents has no refresh for this window, so it is opened anew to take in the added piece.
    UIWindowSystem::Close(*upgrade);
    UIComponentSystem::ShowWindow<UIEquipmentUpgrade>(car);
    EXPECT_FALSE(IsShown(upgrade->esNoEquipment));
}

TEST_F(EquipmentScreensTest, APieceIsNewUntilItWasSeen) {
    auto page = Open<UIEquipment>();
    // The page is open on the roles, so a new role is seen at once.
    auto seen = Add(1);
    EXPECT_FALSE(seen->isNew);
    UIWindowSystem::Close(*page);
    // With the page closed the piece stays new, until the page opens on its tab again.
    auto unseen = Add(1);
    EXPECT_TRUE(unseen->isNew);
    auto car = Add(11);
    Open<UIEquipment>();
    EXPECT_FALSE(unseen->isNew);
    auto hasDot = [&](EquipmentType type) {
        return IsShown(page->esMenuGroup->dict.at(static_cast<int>(type))->EG_RedDotRectTransform);
    };
    using enum EquipmentType;
    EXPECT_TRUE(hasDot(Car)) << "the way to it";
    EXPECT_FALSE(hasDot(Role) || hasDot(Office));
    ESMenuGroupSystem::OnChangePage(page->esMenuGroup, static_cast<int>(Car));
    EXPECT_FALSE(hasDot(Car) || car->isNew);
    auto office = Add(21);
    EXPECT_TRUE(hasDot(Office));
    // The page is still on the cars, so it is the info window that counts as seeing the office.
    Open<UIEquipmentInfo>(office);  // as from a suitcase
    EXPECT_FALSE(hasDot(Office));
}

TEST_F(EquipmentScreensTest, MergesWhatThePlayerChooses) {
    auto base = Add(11), same = Add(11), lorry = Add(12), boss = Add(1), third = Add(14), myth = Add(11, Myth);
    auto window = Open<UIEquipmentMerge>();
    EXPECT_EQ(Listed(window->items).size(), 5u) << "a myth is as good as it gets";
    Tap(window->items, base);
    // The first tap chooses the piece that rises. The list shrinks to it and the pieces that can
    // go into it, so the role drops out.
    EXPECT_EQ(Listed(window->items), (std::vector{base, same, lorry, third}));
    EXPECT_FALSE(IsShown(window->esCombineBtn));

    Tap(window->items, same);
    Tap(window->items, lorry);
    EXPECT_TRUE(IsShown(window->esCombineBtn));
    Tap(window->items, third);  // one too many
    Tap(window->items, same);   // back
    EXPECT_FALSE(IsShown(window->esCombineBtn));
    // Taking back same frees the first place while lorry keeps the second, and the next piece
    // chosen fills the gap.
    EXPECT_TRUE(IsShown(window->conditonItems.Find(0)->EG_NoneRectTransform));
    Tap(window->items, third);
    EXPECT_FALSE(IsShown(window->conditonItems.Find(0)->EG_NoneRectTransform));

    window->esCombineBtn->button->Click();
    EXPECT_EQ(base->qualityType, Uncommon);
    EXPECT_TRUE(lorry->IsDisposed() && third->IsDisposed());
    // same was taken back in time and survives. With the merge done no base is chosen, so the role
    // is listed again.
    EXPECT_EQ(Listed(window->items), (std::vector{base, same, boss}));
    auto result = UIComponentSystem::GetWindow<UIMergeSuccessful>();
    EXPECT_EQ(result->data, base);
    result->esGetBtn->button->Click();
    EXPECT_FALSE(IsOpen<UIMergeSuccessful>());
}

TEST_F(EquipmentScreensTest, MergingAwayWhatIsWornLeavesItsSlotEmptyAndTheWindowSaysSo) {
    auto base = Add(11), spare = Add(11), worn = Add(12);
    EquipmentComponentSystem::Equip(*EquipmentHelper::GetComponent(*game.Scene()), *worn);
    auto window = Open<UIEquipmentMerge>();
    auto warnsAfter = [&](const Ref<Equipment>& piece) {
        Tap(window->items, piece);
        Host::Node warning = window->uiTransform.FindDeep("E_WornWarning");
        // A warning that is not in the window counts as not shown; it must exist before it can be
        // asked.
        return warning && warning.IsActive();
    };
    // Tapped first, worn is the piece that rises, and a second tap gives up that choice. Tapped
    // after base it would be used up, which is what the warning is about.
    EXPECT_FALSE(warnsAfter(worn)) << "the piece that rises stays on";
    EXPECT_FALSE(warnsAfter(worn));
    EXPECT_FALSE(warnsAfter(base));
    EXPECT_TRUE(warnsAfter(worn));
    EXPECT_FALSE(warnsAfter(worn)) << "taken back";
    EXPECT_FALSE(warnsAfter(spare));
    EXPECT_TRUE(warnsAfter(worn));
    window->esCombineBtn->button->Click();
    EXPECT_TRUE(worn->IsDisposed());
    EXPECT_FALSE(base->isEquipped);
}

// A rule may take nothing, or more pieces than the window has places for.
TEST_F(EquipmentScreensTest, MergesByTheCountOfItsRule) {
    auto base = Add(11), other = Add(12);
    std::vector<Ref<Equipment>> given;
    for (int i = 0; i < 3; ++i) given.push_back(Add(11));
    // The rule belongs to the config and holds for other as well, which has the same quality. The
    // change is therefore undone at the end, or it could reach later tests.
    auto& count = const_cast<int&>(base->MergeRule()->Count);
    auto window = Open<UIEquipmentMerge>();
    int authored = std::exchange(count, 3);
    Tap(window->items, base);
    for (auto& piece : given) {
        EXPECT_FALSE(IsShown(window->esCombineBtn));
        Tap(window->items, piece);
    }
    // Three pieces are chosen for two places; the merge goes by the rule and uses up the third,
    // too.
    EXPECT_EQ(window->conditonItems.Count(), 2);
    window->esCombineBtn->button->Click();
    EXPECT_EQ(base->qualityType, Uncommon);
    EXPECT_TRUE(given.back()->IsDisposed());

    count = 0;
    // With a count of 0 choosing the piece is enough, and it can be merged at once.
    Tap(window->items, other);
    window->esCombineBtn->button->Click();
    EXPECT_EQ(other->qualityType, Uncommon);
    count = authored;
}

// The upgrade window opens above the merge window, too.
TEST_F(EquipmentScreensTest, WhatWasGivenAwayElsewhereCannotBeMerged) {
    auto base = Add(11), first = Add(12), second = Add(13), third = Add(14);
    auto window = Open<UIEquipmentMerge>();
    Tap(window->items, base);
    Tap(window->items, first);
    Tap(window->items, second);
    // The test publishes nothing here; Remove() itself brings the window up to date. The choice
    // loses first but keeps second, so one more piece completes it again.
    EquipmentSystem::Remove(*first);
    EXPECT_EQ(Listed(window->items), (std::vector{base, second, third}));
    EXPECT_FALSE(IsShown(window->esCombineBtn));

    Tap(window->items, third);
    EXPECT_TRUE(IsShown(window->esCombineBtn));
    // Without the piece that was to rise there is nothing to merge, and the pieces chosen for it
    // must not be lost.
    EquipmentSystem::Remove(*base);
    EXPECT_FALSE(IsShown(window->esCombineBtn));
    EXPECT_FALSE(second->IsDisposed() || third->IsDisposed());
}

TEST_F(EquipmentScreensTest, FeedsWhatThePlayerPicks) {
    auto piece = Add(1), worn = Add(2), better = Add(3, Rare);
    std::vector<Ref<Equipment>> food;
    for (int i = 0; i < 16; ++i) food.push_back(Add(11));
    EquipmentComponentSystem::Equip(*EquipmentHelper::GetComponent(*game.Scene()), *worn);

    // A common piece gives 10 experience; the levels need 10, 20, 30, 40 and 50.
    auto window = Open<UIEquipmentUpgrade>(piece);
    // The piece itself, the worn one and the rare one are not offered as food.
    EXPECT_EQ(Listed(window->items), food);
    EXPECT_FALSE(IsShown(window->esUpgradeBtn));
    Tap(window->items, food[0]);
    EXPECT_TRUE(IsShown(window->esUpgradeBtn));
    EXPECT_EQ(window->E_EquipNextValueText->Text(), "+12%");
    EXPECT_FALSE(IsShown(window->E_Progress_2Image)) << "one full layer";
    // Three pieces stay chosen after the tap back, 30 experience: 10 + 20 fill two levels exactly
    // and leave 0 for the third, so the second layer is full and the third empty. The wait lets
    // the bars finish moving.
    for (int i = 1; i < 4; ++i) Tap(window->items, food[i]);
    Tap(window->items, food[3]);  // back
    Advance(2000);
    EXPECT_TRUE(IsShown(window->E_Progress_3Image));
    EXPECT_EQ(window->E_Progress_2Image->fillAmount, 1);
    EXPECT_EQ(window->E_Progress_3Image->fillAmount, 0);

    EXPECT_EQ(window->E_EquipNextValueText->Text(), "+14%");
    window->esUpgradeBtn->button->Click();
    EXPECT_EQ(window->E_EquipCurValueText->Text(), "+14%") << "as promised";
    EXPECT_EQ(EquipmentSystem::GetLevel(*piece), 2);
    EXPECT_TRUE(food[0]->IsDisposed());
    EXPECT_EQ(Listed(window->items).size(), 13u);

    // From level 2 on 30 + 40 + 50 = 120 experience are missing, just the 12 pieces from 3 to 14.
    // One more is refused with a tip that goes away by itself.
    for (int i = 3; i < 15; ++i) Tap(window->items, food[i]);
    EXPECT_FALSE(IsShown(window->EG_MaxTipRectTransform));
    Tap(window->items, food[15]);
    EXPECT_TRUE(IsShown(window->EG_MaxTipRectTransform)) << "that is enough";
    EXPECT_EQ(window->selectItems.size(), 12u);
    Advance(1100);
    EXPECT_FALSE(IsShown(window->EG_MaxTipRectTransform));
    window->esUpgradeBtn->button->Click();
    EXPECT_TRUE(EquipmentSystem::IsMaxLevel(*piece));
    EXPECT_FALSE(IsShown(window->E_EquipNextLevelText));
    EXPECT_FALSE(IsShown(window->esUpgradeBtn));
}

TEST_F(EquipmentScreensTest, ASuitcaseGivesItsPiecesOneByOne) {
    auto suitcase = SuitcaseComponentSystem::GetChild(*SuitcaseHelper::GetComponent(*game.Scene()), 2);
    Publish(*game.Scene(), SuitcaseRewardEvent{suitcase, {}});
    EXPECT_FALSE(IsOpen<UIOpenSuitcase>()) << "nothing to show";

    std::vector pieces{Add(1), Add(2), Add(3)};
    Publish(*game.Scene(), SuitcaseRewardEvent{suitcase, pieces});
    auto window = UIComponentSystem::GetWindow<UIOpenSuitcase>();
    auto& skeleton = *window->EG_SkelSkeleton;
    // The pieces come out after three animations in a row. Their lengths are read from the
    // skeleton, so the test holds when an animation is changed.
    float seconds = skeleton.Duration("Fall") + skeleton.Duration("AlmostOpen") + skeleton.Duration("Open");
    EXPECT_GT(seconds, 1);
    auto shown = [&] {
        int count = 0;
        for (int i = 0; i < window->items.Count(); ++i) count += IsShown(window->items.Find(i)->look.bg);
        return count;
    };
    // Looks 100 ms before the animations end, then 200 and 1000 ms after: 0, 1 and 3 pieces. The
    // close button waits for the last of them.
    Advance(static_cast<int>(seconds * 1000) - 100);
    EXPECT_EQ(shown(), 0);
    EXPECT_FALSE(IsShown(window->esCloseBtn)) << "not yet";
    Advance(300);
    EXPECT_EQ(shown(), 1);
    EXPECT_FALSE(IsShown(window->esCloseBtn));
    Advance(800);
    EXPECT_EQ(shown(), 3);
    EXPECT_TRUE(IsShown(window->esCloseBtn));

    EquipmentSystem::Remove(*pieces[1]);  // a piece can be fed to another from here
    EXPECT_EQ(Listed(window->items), (std::vector{pieces[0], pieces[2]}));

    window->esCloseBtn->button->Click();
    EXPECT_FALSE(IsOpen<UIOpenSuitcase>());
    // Closing empties the list, so that no old pieces are left for the next suitcase.
    EXPECT_EQ(window->items.Count(), 0);
}

TEST_F(EquipmentScreensTest, TheNextSuitcaseTakesOverFromTheOneBefore) {
    auto suitcase = SuitcaseComponentSystem::GetChild(*SuitcaseHelper::GetComponent(*game.Scene()), 2);
    Publish(*game.Scene(), SuitcaseRewardEvent{suitcase, {Add(1), Add(2)}});
    Advance(1500);
    auto later = Add(3);
    // The window is still open from the first suitcase. If that one's sequence went on, its two
    // pieces would turn up in the list as well.
    Publish(*game.Scene(), SuitcaseRewardEvent{suitcase, {later}});
    Advance(5000);
    EXPECT_EQ(Listed(UIComponentSystem::GetWindow<UIOpenSuitcase>()->items), std::vector{later});
}

TEST_F(EquipmentScreensTest, SuitcasesShowTheWayToOpenThem) {
    auto suitcases = SuitcaseHelper::GetComponent(*game.Scene());
    auto list = Make<ESSuitcaseList>("widgets/suitcase_list");
    list->ShowWindow({});
    EXPECT_FALSE(list->uiTransform.IsActive()) << "not before the feature is there";
    FeatureSystem::Activate(*suitcases, 33, 100);
    // Nothing in ListEvents refreshes this list, so the test does it after each change it makes to
    // the data directly.
    list->Refresh();
    auto film = list->items.Find(0), gems = list->items.Find(1);

    // Names each button in sight. Two at once would run together and match none of the expected
    // words.
    auto offer = [&] {
        std::string shown;
        if (IsShown(film->esAdCountBtn)) shown += "film";
        if (IsShown(film->esAdCountGrayBtn)) shown += "no film";
        if (IsShown(film->esGetBtn)) shown += "free";
        if (IsShown(film->esGrayGetBtn)) shown += "nothing free";
        return shown;
    };
    EXPECT_EQ(offer(), "free") << "the first time";
    film->esGetBtn->button->Click();
    EXPECT_EQ(offer(), "film");
    // The free opening has used up one of the day's three.
    EXPECT_EQ(film->esAdCountBtn->text->Text(), "<sprite name=T_Ad> 2/3 ");
    film->data->dailyTimes = 0;
    list->Refresh();
    EXPECT_EQ(offer(), "no film");
    // Where no film can be shown, the openings left for the day are given free: none while
    // dailyTimes is 0, but one as soon as it is 1.
    Seams().isRewardAdEnable = [] { return false; };
    list->Refresh();
    EXPECT_EQ(offer(), "nothing free");
    film->data->dailyTimes = 1;
    list->Refresh();
    EXPECT_EQ(offer(), "free");

    auto showsEnd = [&] { return IsShown(film->esProgressBar->E_ProgressMaxImage); };
    EXPECT_TRUE(IsShown(film->E_ExpText) && !showsEnd());
    film->data->GetComponent<WrapLevelComponent>()->level = Config().TbSuitcaseConfig->MaxLevel;
    list->Refresh();
    EXPECT_TRUE(!IsShown(film->E_ExpText) && showsEnd()) << "nothing counts any more";

    EXPECT_TRUE(IsShown(gems->esGemGrayBtn));
    game.Give(CurrencyType::Gem, 80);
    list->Refresh();
    // The price is 80, so the click leaves no gems and the button turns grey again.
    gems->esGemBtn->button->Click();
    EXPECT_EQ(NumericHelper::GetGem(), 0);
    EXPECT_TRUE(IsShown(gems->esGemGrayBtn));
    // Rewards in store need no gems: with 2 of them the grey button goes, and taking one leaves 1.
    SuitcaseSystem::AddRewardCount(*gems->data, 2);
    list->Refresh();
    EXPECT_FALSE(IsShown(gems->esGemGrayBtn));
    gems->esGetRewardBtn->button->Click();
    EXPECT_EQ(gems->esGetRewardBtn->text->Text(), "1");
}

}  // namespace
}  // namespace Corvane
