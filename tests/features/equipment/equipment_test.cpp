/*
 * Tests the equipment that a player collects, feeds, merges and wears, and the suitcases it comes
 * from. One set of small tables serves both fixtures: EquipmentTest adds the CEO component,
 * through which the owned pieces and their bonuses are reached, and SuitcaseTest builds on it and
 * adds the suitcases. A piece counts for speed and revenue only while it is worn, so most sums
 * below follow from the worn pieces' rows. Opened suitcases put new pieces among the owned ones
 * and report their number through an event that is kept apart from the recorded names.
 */
#include "config/rows/equipment.h"
#include "config/rows/gate.h"
#include "features/equipment/ceo.h"
#include "features/equipment/suitcase.h"
#include "features/types.h"
#include "framework/core/random.h"
#include "model/fixture.h"
#include "model/kit/feature.h"
#include "model/kit/level.h"

namespace Corvane {
namespace {

using enum QualityType;

struct SmallWardrobe : TestTables {
    SmallWardrobe() {
        Tables& t = *operator->();
        // The feature opens when trigger 2 reaches the value 3; the CEO and the suitcases both use
        // this row.
        Add(t.TbFeature, {{.Id = 1, .ActiveId = 2, .ActiveValue = 3}});
        Set(t.TbCeoConfig, {.FeatureId = 1});
        Add(t.TbCeoEquip, {{.Id = 1, .EquipmentType = EquipmentType::Role, .StatIds = {11, 12}},
                           {.Id = 2, .EquipmentType = EquipmentType::Car, .StatIds = {11}},
                           {.Id = 3, .EquipmentType = EquipmentType::Car},
                           {.Id = 4, .EquipmentType = EquipmentType::Office}});
        // A stat counts from its quality upwards: a Common piece 1 gives 2, a Rare one 2 + 4 = 6.
        Add(t.TbEquipStat, {{.Id = 11, .UnlockQuality = {Common}, .BonusType = BonusType::AllVehicleSpeed, .Value = 2},
                            {.Id = 12, .UnlockQuality = {Rare}, .BonusType = BonusType::AllVehicleSpeed, .Value = 4}});
        // Revenue is the base plus LevelMul for each level, so a Rare piece of level 1 brings 0.5
        // + 0.25 = 0.75.
        Add(t.TbLevelRevenue, {{.Quality = Common, .BaseRevenueValue = 0.25f, .LevelMul = 0.125f, .MaxLevel = 3},
                               {.Quality = Rare, .BaseRevenueValue = 0.5f, .LevelMul = 0.25f, .MaxLevel = 5},
                               {.Quality = Myth, .BaseRevenueValue = 1, .LevelMul = 0.5f, .MaxLevel = 9}});
        // A Common piece takes two Common ones of its type, a Rare one takes a single Common piece
        // with the same config id. Myth has no row, which ends the chain.
        Add(t.TbCeoMergeRule,
            {{.Quality = Common, .NextQuality = Rare, .NeedQualityType = Common, .Count = 2},
             {.Quality = Rare, .NextQuality = Myth, .IsSameEquip = true, .NeedQualityType = Common, .Count = 1}});

        Set(t.TbSuitcaseConfig,
            {.FeatureId = 1, .SuitcaseStartId = 101, .DailyMaxTimes = 4, .MaxLevel = 2, .LevelMaxExp = 3});
        // The suitcases form a chain from SuitcaseStartId through NextId. No row has the id 7, so
        // the chain stops after two.
        Add(t.TbSuitcase, {{.Id = 101, .NextId = 102, .IsAd = true, .Rewards = {{.Type = Common}}},
                           {.Id = 102,
                            .NextId = 7,
                            .Cost = 10,
                            .Rewards = {{.Type = Rare, .Probability = 1, .Count = 3},
                                        {.Type = Myth, .Probability = 0, .Count = 50}}}});
        // Probabilities of 1 and 0 leave nothing to chance in the number and quality of the
        // pieces, so tests can state exact results.
        Add(t.TbSuitcaseLevel, {{.Level = 1, .Rewards = {{.Type = Rare, .Probability = 1, .Count = 1}}},
                                {.Level = 2, .Rewards = {{.Type = Myth, .Probability = 1, .Count = 2}}}});
    }
};

// Shared by the tests of this file, so the fixture's constructor clears it.
std::vector<int> opened;  // how many pieces each opening gave

void HearReward(EntityScene&, const SuitcaseRewardEvent& event) {
    opened.push_back(static_cast<int>(event.rewards.size()));
}

void ListEvents(EventTable& events) {
    HearAll<CEOFeatureActivateEvent, EquipSlotEquipChangeEvent, EquipmentChangeEvent, EquipmentLevelUpEvent,
            EquipmentUpgradeQualityEvent>(events);
    // Has a handler of its own because the tests need the number of pieces; the event's name
    // therefore doesn't turn up in TakeHeard.
    events.On<SuitcaseRewardEvent, HearReward>();
}

struct EquipmentTest : testing::Test {
    EquipmentTest() : game({.listTypes = RegisterFeatureTypes, .listEvents = ListEvents}) {
        game.Scene()->AddComponent<CEOComponent>();
        opened.clear();
    }
    EquipmentComponent& Owned() { return *EquipmentHelper::GetComponent(*game.Scene()); }
    Ref<Equipment> Add(int configId, QualityType quality = Common) {
        return Owned().AddChild<Equipment>(configId, quality);
    }
    void Wear(const Ref<Equipment>& piece) { EquipmentComponentSystem::Equip(Owned(), *piece); }
    float Speed() { return CEOHelper::GetStatValue(*game.Scene(), BonusType::AllVehicleSpeed); }
    float Revenue() { return CEOHelper::GetTotalRevenue(*game.Scene()); }

    // The tables come before the game so that they exist when it starts and are still there when
    // it ends.
    SmallWardrobe tables;
    ModelGame game;
};

TEST_F(EquipmentTest, GrowsByWhatItIsFed) {
    auto piece = Add(1);
    EXPECT_EQ(EquipmentSystem::GetLevel(*piece), 0);
    // The steps cost 25, 50 and 75. Of 80 the first two take 75, which gives level 2 with 5 of the
    // next 75, and 150 is just enough for the top level 3.
    EXPECT_EQ(EquipmentSystem::GetTargetLevel(*piece, 80), 2);
    EXPECT_FLOAT_EQ(EquipmentSystem::GetTargetExpProgress(*piece, 80), 5 / 75.f);
    // Unlike the target progress, this one stays with the present level and isn't cut off at 1: 80
    // of the 25 needed.
    EXPECT_FLOAT_EQ(EquipmentSystem::GetExpProgress(*piece, 80), 80 / 25.f);
    EXPECT_TRUE(EquipmentSystem::TargetLevelIsMax(*piece, 150));

    TakeHeard();
    EquipmentSystem::AddExp(*piece, 80);
    EXPECT_EQ(TakeHeard(), std::vector<std::string>{"EquipmentLevelUpEvent"});
    EXPECT_EQ(EquipmentSystem::GetLevel(*piece), 2);
    EXPECT_FLOAT_EQ(EquipmentSystem::GetExpProgress(*piece), 5 / 75.f);
    EXPECT_FLOAT_EQ(EquipmentSystem::GetProvideExp(*piece), 50);

    // 80 + 100 is more than the 150 that all levels take. At the top the progress reads 1, and
    // further feeding raises no event.
    EquipmentSystem::AddExp(*piece, 100);
    EXPECT_TRUE(EquipmentSystem::IsMaxLevel(*piece));
    EXPECT_EQ(EquipmentSystem::GetExpProgress(*piece), 1);
    EXPECT_EQ(EquipmentSystem::GetTargetExpProgress(*piece, 1), 1);
    TakeHeard();
    EquipmentSystem::AddExp(*piece, 100);
    EXPECT_EQ(TakeHeard(), std::vector<std::string>());
}

TEST_F(EquipmentTest, MergesByTheRuleOfItsQuality) {
    auto base = Add(2), same = Add(2), other = Add(3), person = Add(1), rare = Add(3, Rare);
    // The two pieces may differ from each other and from the base as long as type and quality fit.
    // The refusals that follow change one thing each: too few, another type, another quality.
    EXPECT_TRUE(EquipmentSystem::CanMerge(*base, {same, other}));
    EXPECT_FALSE(EquipmentSystem::CanMerge(*base, {same}));
    EXPECT_FALSE(EquipmentSystem::CanMerge(*base, {same, person}));
    EXPECT_FALSE(EquipmentSystem::CanMerge(*base, {same, rare}));
    EXPECT_FALSE(EquipmentSystem::IsCondition(*same, *rare)) << "not the same piece";
    EXPECT_TRUE(EquipmentSystem::IsCondition(*other, *rare));

    EquipmentSystem::AddExp(*base, 25);
    // Asks what the present level 1 would bring at Rare: 0.5 + 0.25.
    EXPECT_FLOAT_EQ(EquipmentSystem::GetNextQualityRevenueValue(*base), 0.75f);
    EquipmentSystem::UpgradeQuality(*base);
    EXPECT_EQ(base->qualityType, Rare);
    // The level outlasts the change of quality while the highest level rises from 3 to 5.
    EXPECT_EQ(EquipmentSystem::GetLevel(*base), 1);
    EXPECT_EQ(EquipmentSystem::GetMaxLevel(*base), 5);
    // This progress can exceed 1, as shown by 80 / 25 in the test above, so exactly 1 means that a
    // Rare piece needs 100 for the step from level 1, where a Common one needs 50.
    EXPECT_FLOAT_EQ(EquipmentSystem::GetExpProgress(*base, 100), 1);

    EquipmentSystem::UpgradeQuality(*base);
    TakeHeard();
    EquipmentSystem::UpgradeQuality(*base);
    EXPECT_EQ(base->qualityType, Myth);
    EXPECT_EQ(TakeHeard(), std::vector<std::string>()) << "nothing is above a myth";
    EXPECT_FALSE(EquipmentSystem::CanMerge(*base, {}));
    // Without a next quality the preview falls back to the present revenue.
    EXPECT_FLOAT_EQ(EquipmentSystem::GetNextQualityRevenueValue(*base), EquipmentSystem::GetRevenueValue(*base));
}

TEST_F(EquipmentTest, OnlyWhatIsWornCounts) {
    auto person = Add(1), car = Add(2), otherCar = Add(3);
    EXPECT_EQ(Speed() + Revenue(), 0);
    Wear(person);
    Wear(car);
    // Stat 11 of both pieces gives 2 + 2; stat 12 of the person waits for Rare.
    EXPECT_EQ(Speed(), 4) << "one stat is locked";
    EquipmentSystem::UpgradeQuality(*person);
    // The person now gives 2 + 4 and the car still 2. Revenue is 0.5 + 0.25.
    EXPECT_EQ(Speed(), 8);
    EXPECT_EQ(Revenue(), 0.75f);

    // A slot holds one piece, so the new car pushes the old one out. It has no stats, which takes
    // 2 off the speed, but brings the same revenue of 0.25.
    Wear(otherCar);
    EXPECT_FALSE(car->isEquipped);
    EXPECT_EQ(Speed(), 6);
    EXPECT_EQ(Revenue(), 0.75f);

    TakeHeard();
    EquipmentSystem::Remove(*person);
    EXPECT_EQ(TakeHeard(), (std::vector<std::string>{"EquipSlotEquipChangeEvent", "EquipmentChangeEvent"}));
    EXPECT_EQ(Revenue(), 0.25f);
    // Wearing a removed piece must change nothing; only the car's 0.25 is left.
    Wear(person);
    EXPECT_EQ(Revenue(), 0.25f) << "it is gone";
}

TEST_F(EquipmentTest, ListsTheBestFirst) {
    auto car = Add(3), person = Add(1), rare = Add(1, Rare), olderCar = Add(2), office = Add(4, Rare);
    using Pieces = std::vector<Ref<Equipment>>;
    using enum EquipSortType;
    // Equal qualities are ordered by type and then by the lower config id, so car 2 precedes car
    // 3. Pieces is declared before the using enum, because after it the plain name Equipment means
    // the sort order in this block and no longer the class.
    EXPECT_EQ(EquipmentComponentSystem::GetEquipments(Owned(), Quality), (Pieces{office, rare, olderCar, car, person}));
    EXPECT_EQ(EquipmentComponentSystem::GetEquipments(Owned(), EquipSortType::Equipment),
              (Pieces{office, olderCar, car, rare, person}));
    // 30 is enough for level 1, which puts the Common person ahead of the Rare one of level 0.
    EquipmentSystem::AddExp(*person, 30);
    EXPECT_EQ(EquipmentComponentSystem::GetEquipmentsByType(Owned(), EquipmentType::Role, Level),
              (Pieces{person, rare}));
    Wear(olderCar);
    // Left out are the worn car, the person who is to be fed and the two Rare pieces.
    EXPECT_EQ(EquipmentComponentSystem::GetExpEquipments(Owned(), *person), Pieces{car});
}

TEST_F(EquipmentTest, ASaveKeepsThePiecesAndWhatIsWorn) {
    auto person = Add(1), car = Add(2);
    Wear(person);
    Wear(car);
    EquipmentSystem::AddExp(*person, 30);
    EquipmentSystem::SetNew(*person, false);
    float revenue = Revenue();

    game.Reload<CEOComponent>();
    EXPECT_EQ(Revenue(), revenue);
    EXPECT_EQ(Speed(), 4);
    auto loaded = EquipSlotSystem::GetEquipment(*EquipmentComponentSystem::Get(Owned(), EquipmentType::Role));
    EXPECT_EQ(EquipmentSystem::GetLevel(*loaded), 1);
    EXPECT_FALSE(loaded->isNew);

    loaded->stats.Get(11)->Dispose();  // as if its row had gained it since
    game.Reload<CEOComponent>();
    // The reload adds a stat that the row lists and the saved piece lacks, so the speed is 2 + 2
    // again.
    EXPECT_EQ(Speed(), 4);

    loaded = EquipSlotSystem::GetEquipment(*EquipmentComponentSystem::Get(Owned(), EquipmentType::Role));
    loaded->configId = 99;  // a row that the next version of the game lacks
    game.Reload<CEOComponent>();
    // A piece whose row is gone is dropped on loading and its slot brings nothing; the worn car
    // remains with its 0.25.
    EXPECT_EQ(Owned().Children<Equipment>().size(), 1u);
    EXPECT_EQ(Revenue(), 0.25f);
}

TEST_F(EquipmentTest, SwitchesOnOnce) {
    auto& ceo = *CEOHelper::GetComponent(*game.Scene());
    // The trigger is the right one but its value is below 3.
    FeatureSystem::Activate(ceo, 2, 2);
    EXPECT_FALSE(CEOComponentSystem::IsActivate(ceo));
    TakeHeard();
    FeatureSystem::Activate(ceo, 2, 3);
    // A higher value after the opening must not raise the event again.
    FeatureSystem::Activate(ceo, 2, 4);
    EXPECT_EQ(TakeHeard(), std::vector<std::string>{"CEOFeatureActivateEvent"});
}

struct SuitcaseTest : EquipmentTest {
    // These run after the base fixture's constructor, so the CEO component is already there. The
    // two references belong to this component; after a reload the suitcases must be taken from the
    // one that Reload returns.
    Ref<SuitcaseComponent> all = game.Scene()->AddComponent<SuitcaseComponent>();
    Suitcase& film = *SuitcaseComponentSystem::GetChild(*all, 101);
    Suitcase& gems = *SuitcaseComponentSystem::GetChild(*all, 102);
};

TEST_F(SuitcaseTest, OpensForGemsOrAsAReward) {
    EXPECT_EQ(all->childDict.Count(), 2);
    game.Give(CurrencyType::Gem, 9);
    // 9 gems don't cover the price of 10, and a refused purchase must leave them untouched.
    EXPECT_FALSE(SuitcaseSystem::Cost(gems));
    EXPECT_FALSE(SuitcaseSystem::GetRewardCount(gems));
    EXPECT_EQ(opened, std::vector<int>());
    EXPECT_EQ(NumericHelper::GetGem(), 9);

    game.Give(CurrencyType::Gem, 1);
    EXPECT_TRUE(SuitcaseSystem::Cost(gems));
    EXPECT_EQ(NumericHelper::GetGem(), 0);
    // An opening given as a reward costs no gems and is used up by the first call.
    SuitcaseSystem::AddRewardCount(gems, 1);
    EXPECT_TRUE(SuitcaseSystem::GetRewardCount(gems));
    EXPECT_FALSE(SuitcaseSystem::GetRewardCount(gems));
    EXPECT_EQ(opened, (std::vector{3, 3}));
    EXPECT_EQ(Owned().Children<Equipment>().size(), 6u);
}

TEST_F(SuitcaseTest, FilmsMakeItBetter) {
    EXPECT_TRUE(SuitcaseAdItemSystem::AdCost(film));
    // The first film gives the Common type of the suitcase's own row and not the Rare one of the
    // level row.
    auto first = Owned().Children<Equipment>()[0];
    EXPECT_EQ(first->configId, 1) << "a person";
    EXPECT_EQ(first->qualityType, Common);
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(SuitcaseAdItemSystem::AdCost(film));
    // Three openings fill LevelMaxExp and lift the suitcase to level 2, so the fourth gives that
    // level's two pieces. At the highest level experience no longer gathers, hence 0.
    EXPECT_EQ(opened, (std::vector{1, 1, 1, 2}));
    EXPECT_EQ(SuitcaseAdItemSystem::GetLevel(film), 2);
    EXPECT_EQ(SuitcaseAdItemSystem::GetCurExp(film), 0);

    EXPECT_FALSE(SuitcaseAdItemSystem::AdCost(film)) << "four a day";
    SuitcaseComponentSystem::DailyTimesReset(*all);
    // dailyTimes counts down what is left today, and the reset fills it up to 4 again.
    EXPECT_EQ(film.dailyTimes, 4);

    auto loaded = game.Reload<SuitcaseComponent>();
    EXPECT_EQ(SuitcaseAdItemSystem::GetLevel(*SuitcaseComponentSystem::GetChild(*loaded, 101)), 2);
}

TEST_F(SuitcaseTest, TheDotPointsAtWhatCanBeOpened) {
    EXPECT_FALSE(SuitcaseComponentSystem::HasRedDot(*all)) << "not before they are there";
    FeatureSystem::Activate(*all, 2, 3);
    EXPECT_TRUE(SuitcaseComponentSystem::HasRedDot(*all));
    SuitcaseAdItemSystem::AdCost(film);
    // One film is enough to put the dot out, although three more are left for the day.
    EXPECT_FALSE(SuitcaseComponentSystem::HasRedDot(*all));
    SuitcaseSystem::AddRewardCount(gems, 1);
    EXPECT_TRUE(SuitcaseComponentSystem::HasRedDot(*all));
}

}  // namespace
}  // namespace Corvane
