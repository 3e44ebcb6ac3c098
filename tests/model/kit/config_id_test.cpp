/*
 * Tests members that are linked into a chain by the ids in their table rows, and the two
 * dictionaries that their owner keeps of them: one of all members and one of those unlocked. The
 * owner's Awake follows the chain from a first id and creates a member for each row, and a member
 * takes its neighbours from its own row. The same completion runs after loading, so dictionaries
 * are filled again from the members that were saved. Prices, earlier members and ads as conditions
 * for unlocking are tested on the same chain.
 */
#include "config/rows/gate.h"
#include "config/rows/station.h"
#include "model/fixture.h"
#include "model/kit/chain_owner.h"
#include "model/kit/unlock.h"

using namespace Corvane;

// Owner and members of a chain, under the names of two types that a save knows.
namespace Corvane::ChainTest {

struct SpecialAd : Entity {
    void Saved(SavedMembers& members) { members(*this); }
};
// The id must have a row in TbDispatchPoint, since both neighbours are read from it. A neighbour
// of 0 marks an end of the chain.
void Awake(SpecialAd& self, int configId) {
    const DocDispatchPoint& row = Config().TbDispatchPoint.Get(configId);
    auto ids = self.AddComponent<ConfigIdComponent>(configId);
    ids->preConfigId = row.PreId;
    ids->nextConfigId = row.NextId;
    self.AddComponent<WrapUnlockComponent>();
}

struct SpecialAdComponent : Entity {
    using Member = SpecialAd;
    void Saved(SavedMembers& members) { members(*this); }
};
void Awake(SpecialAdComponent& self, int firstConfigId) {
    ChainOwnerSystem::CompleteChain(self, firstConfigId, ChainOf(Config().TbDispatchPoint, firstConfigId));
}

// Awake's first id is not among the saved members, so it is repeated here and has to match the 7
// that the fixture passes.
void OnDeserialize(SpecialAdComponent& self) {
    ChainOwnerSystem::CompleteChain(self, 7, ChainOf(Config().TbDispatchPoint, 7));
}

void List(Types& types) {
    types.Add<SpecialAd>(3006);
    types.Add<SpecialAdComponent>(3007).Deserialize<OnDeserialize>();
}

}  // namespace Corvane::ChainTest

namespace {

using ChainTest::SpecialAd;
using ChainTest::SpecialAdComponent;
namespace Dict = ConfigIdChildDictComponentSystem;
namespace Unlocked = ConfigIdUnlockChildDictComponentSystem;

// Returns 0 for no member, so a failed lookup shows up as a wrong id and not as a crash.
int IdOf(const Ref<Entity>& member) {
    return member ? member->GetComponent<ConfigIdComponent>()->configId : 0;
}

struct ConfigIdTest : testing::Test {
    // The rows have to be in place before the owner is added, because its Awake already reads
    // them.
    ConfigIdTest() {
        // Not by rising id: 7, 3, 5.
        tables.Add(tables->TbDispatchPoint, {{.Id = 3, .PreId = 7, .NextId = 5},
                                             {.Id = 5, .PreId = 3, .NextId = 0},
                                             {.Id = 7, .PreId = 0, .NextId = 3}});
        owner = game.Scene()->AddComponent<SpecialAdComponent>(7);
    }
    // Looks the dictionary up anew on each call, so it stays right after a test replaces the owner
    // by a loaded one.
    ConfigIdChildDictComponent& All() { return *ChainOwnerSystem::GetChildDict(*owner); }
    ConfigIdUnlockChildDictComponent& Open() { return *ChainOwnerSystem::GetUnlockChildDict(*owner); }
    WrapUnlockComponent& Gate(int configId) { return *Dict::Get(All(), configId)->GetComponent<WrapUnlockComponent>(); }

    TestTables tables;
    ModelGame game{{.listTypes = ChainTest::List}};
    Ref<SpecialAdComponent> owner;
};

TEST_F(ConfigIdTest, FindsNeighboursAlongTheChain) {
    EXPECT_EQ(IdOf(Dict::GetFirst(All())), 7);
    EXPECT_EQ(IdOf(Dict::GetNext(All(), 7)), 3);
    EXPECT_EQ(IdOf(Dict::GetPre(All(), 5)), 3);
    EXPECT_FALSE(Dict::GetPre(All(), 7));
    EXPECT_FALSE(Dict::GetNext(All(), 5));
    // An unknown id is treated differently by direction: GetNext returns nothing, while GetPre
    // throws.
    EXPECT_FALSE(Dict::GetNext(All(), 99));
    EXPECT_THROW(Dict::GetPre(All(), 99), Host::NoneUsed);
    EXPECT_THROW(Dict::AddToDict(All(), Dict::Get(All(), 3)), Host::KeyTaken);

    All().current = Dict::GetFirst(All());
    // The current member goes from 7 to 3, back to 7, and then off the front of the chain, which
    // leaves none.
    Dict::SetNextAsCurrent(All());
    EXPECT_EQ(IdOf(All().current), 3);
    Dict::SetPreAsCurrent(All());
    Dict::SetPreAsCurrent(All());
    EXPECT_FALSE(All().current);

    // Removing an id that is not there changes nothing. Removing 5 also ends the member itself, so
    // the owner goes from three children to two.
    Dict::Remove(All(), 99);
    Dict::Remove(All(), 5);
    EXPECT_EQ(owner->ChildCount(), 2);
    EXPECT_FALSE(Dict::Get(All(), 5));
}

TEST_F(ConfigIdTest, UnlockedMembersKeepTheOrderOfUnlocking) {
    EXPECT_FALSE(Unlocked::GetLastUnlockChild(Open()));
    // As long as nothing is unlocked there is no next member either, not even the first of the
    // chain.
    EXPECT_FALSE(Unlocked::GetNextUnlockChild(Open()));
    EXPECT_TRUE(Unlocked::IsPreUnlock(Open(), 7));
    // Member 7 has nothing before it and counts as ready, while 3 waits for 7.
    EXPECT_FALSE(Unlocked::IsPreUnlock(Open(), 3));

    CurrencyInfo price{.type = CurrencyType::Gem, .value = 10};
    // The wallet is empty, so the gate stays shut and the member does not enter the dictionary.
    // With 12 gems the same call pays 10 and leaves 2.
    EXPECT_FALSE(WrapUnlockComponentSystem::Unlock(Gate(7), *owner, price));
    EXPECT_EQ(Open().dict.Count(), 0);
    game.Give(CurrencyType::Gem, 12);
    EXPECT_TRUE(WrapUnlockComponentSystem::Unlock(Gate(7), *owner, price));
    EXPECT_EQ(NumericHelper::GetGem(), 2);
    EXPECT_FALSE(WrapUnlockComponentSystem::Unlock(Gate(7), *owner));

    EXPECT_EQ(IdOf(Unlocked::GetLastUnlockChild(Open())), 7);
    EXPECT_EQ(IdOf(Unlocked::GetNextUnlockChild(Open())), 3);
    // Unlock does not insist on the order of the chain: 5 opens while 3 is still locked, and it
    // becomes the last one because it was opened most recently.
    WrapUnlockComponentSystem::Unlock(Gate(5), *owner);
    EXPECT_EQ(IdOf(Unlocked::GetLastUnlockChild(Open())), 5);
    EXPECT_FALSE(Unlocked::IsAllUnlock(Open()));
    WrapUnlockComponentSystem::Unlock(Gate(3), *owner);
    EXPECT_TRUE(Unlocked::IsAllUnlock(Open()));
}

TEST_F(ConfigIdTest, LoadingFindsTheMembersAgain) {
    All().current = Dict::GetFirst(All());
    WrapUnlockComponentSystem::Unlock(Gate(7), *owner);
    WrapUnlockComponentSystem::Unlock(Gate(3), *owner);

    owner = game.Reload<SpecialAdComponent>();
    // The current member is not saved, whereas the unlocked ones are found again through their
    // gates.
    EXPECT_FALSE(All().current);
    EXPECT_EQ(IdOf(Dict::GetFirst(All())), 7);
    EXPECT_EQ(IdOf(Dict::GetNext(All(), 3)), 5);
    EXPECT_EQ(Open().dict.Count(), 2);
    // The next one follows the last unlocked member, so 5 here means that 3 still counts as the
    // last after loading.
    EXPECT_EQ(IdOf(Unlocked::GetNextUnlockChild(Open())), 5);
}

TEST_F(ConfigIdTest, ChainThatRunsIntoItselfEnds) {
    // The rows lead 1, 2, 3 and back to 2. The walk stops at the repeated id with three rows and
    // one logged error. A first id without a row gives an empty chain.
    tables.Add(tables->TbUnloadPoint, {{.Id = 1, .NextId = 2}, {.Id = 2, .NextId = 3}, {.Id = 3, .NextId = 2}});
    EXPECT_EQ(ChainOf(Config().TbUnloadPoint, 1).size(), 3);
    EXPECT_EQ(game.TakeErrors().size(), 1);
    EXPECT_EQ(ChainOf(Config().TbUnloadPoint, 4).size(), 0);
}

TEST_F(ConfigIdTest, WhatIsNotSavedHasTheSameDictionary) {
    using namespace ConfigIdChildDictNotSerializeComponentSystem;
    auto parent = game.Scene()->AddChild<UnitComponent>();
    auto dict = parent->AddComponent<ConfigIdChildDictNotSerializeComponent>();
    // Creates the member as well as listing it, so 3 must be an id with a row. Remove later
    // disposes it and does not merely forget it.
    Ref<SpecialAd> member = AddToDict<SpecialAd>(*dict, *parent, 3);
    EXPECT_EQ(Get(*dict, 3), member);
    EXPECT_TRUE(ContainsKey(*dict, 3));
    Remove(*dict, 7);
    EXPECT_EQ(GetValueCount(*dict), 1);
    Remove(*dict, 3);
    EXPECT_TRUE(member->IsDisposed());
    EXPECT_FALSE(ContainsKey(*dict, 3));
}

TEST_F(ConfigIdTest, ARowSaysWhatUnlockingNeeds) {
    const DocCurrency price{.Type = CurrencyType::Gem, .Value = 10};
    auto can = [this](const DocUnlockCondition& condition) {
        return WrapUnlockComponentSystem::CanUnlock(Gate(5), *owner, condition);
    };
    EXPECT_TRUE(can({}));
    EXPECT_FALSE(can({.Cost = price}));
    EXPECT_FALSE(can({.PreUnlockId = 3}));  // the one before 3 is locked
    // Ads are enabled at this point, so allowing an ad does not make up for the missing gems.
    EXPECT_FALSE(can({.Cost = price, .AdBool = {.IsAd = true}}));
    // With ads off, a row that allows an ad is met even with an empty wallet, while the same price
    // without the ad still has to be covered. ~ModelGame puts the seams back.
    Seams().isRewardAdEnable = [] { return false; };
    EXPECT_TRUE(can({.Cost = price, .AdBool = {.IsAd = true}}));
    EXPECT_FALSE(can({.Cost = price}));
    game.Give(CurrencyType::Gem, 10);
    // Opening 7 without a price keeps the 10 gems, so the earlier member and the cost are both
    // satisfied below.
    WrapUnlockComponentSystem::Unlock(Gate(7), *owner);
    EXPECT_TRUE(can({.PreUnlockId = 3, .Cost = price}));

    auto gate = game.Scene()->AddComponent<WrapUnlockComponent>(DocUnlockCondition{.IsFree = true});
    EXPECT_TRUE(gate->isUnlock);
}

}  // namespace
