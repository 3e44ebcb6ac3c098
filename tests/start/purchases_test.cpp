/*
 * Buys through the purchase service's own dialogs and checks that goods are granted once, even if
 * files are damaged or the game ends at a bad moment. A small game with one handler counts each
 * granted purchase as a gem. The account of purchases and the save are separate files in a
 * temporary folder, and the tests bring them out of step on purpose. Calling Start again stands
 * for a restart: the game is built anew while the folder stays.
 */
#include "start/purchases.h"

#include "config/encoding/table_files.h"
#include "config/tables.h"
#include "folders.h"
#include "framework/fixture.h"
#include "host/assets/assets.h"
#include "host/scene/application.h"
#include "host/scene/scene.h"
#include "host/storage/file_store.h"
#include "host/storage/preferences.h"
#include "host/ui/widgets.h"
#include "model/economy/wallet.h"
#include "model/events/store_events.h"
#include "publisher/purchases/purchase_service.h"
#include "shell/game_stats.h"
#include "shell/types.h"
#include "start/parts.h"
#include "start/save.h"

namespace Corvane {

namespace {

using Brasklo::PurchaseService;
namespace fs = std::filesystem;

// Stands outside the fixture because GrantGem, a plain function, needs it too.
fs::path folder;

// What the shop has written of the purchase by the time that the goods are handed out.
fs::path AccountAtGrant() {
    return folder / "account_at_grant";
}

void GrantGem(EntityScene& scene, const IAPPurchaseSuccessEvent&) {
    // Each grant overwrites the copy, so it shows the account as it was at the latest one.
    fs::copy_file(folder / "purchases.data", AccountAtGrant(), fs::copy_options::overwrite_existing);
    scene.GetComponent<PlayerInfoComponent>()->gem++;
}

class PurchasesTest : public testing::Test {
protected:
    PurchasesTest() {
        std::string name = testing::TempDir() + "player_XXXXXX";
        // mkdtemp writes the final name over the six X, so it needs a string that it may change.
        folder = mkdtemp(name.data());
        Host::FileStore::SetFolder(folder);
        Host::Preferences::Open();
        Host::Assets::Open(InBuild("content"));
        UseConfig(Tables::Load(FilesIn(InBuild("content/Configs"))));
        RegisterShellScripts();
        Start();
    }
    ~PurchasesTest() override {
        // The game goes first and the folder last, so nothing that still runs loses its files.
        game_.reset();
        Host::Application::Reset();
        fs::remove_all(folder);
    }

    void Start() {
        // The old game must be gone before the next one is built on the same files.
        game_.reset();
        Host::Preferences::Open();
        game_ = std::make_unique<RunningGame>(
            GameParts{.listTypes = AllParts().listTypes,
                      .listEvents = [](EventTable& events) { events.On<IAPPurchaseSuccessEvent, GrantGem>(); }});
        auto saves = game_->Scene()->AddComponent<SaveIOComponent>();
        saves->SaveComponent = game_->Scene()->AddComponent<SaveComponent>();
        if (SaveIOComponentSystem::FileExist()) {
            SaveIOComponentSystem::Load(*saves, 1);
        } else {
            auto save = SaveComponentSystem::CreateSave(*saves->SaveComponent, 1);
            SaveSystem::AddEntity(*save, game_->Scene()->AddComponent<PlayerInfoComponent>());
            SaveSystem::AddEntity(*save, game_->Scene()->AddComponent<GameStatsComponent>());
            // Written at once, so that the next Start finds a file and loads it.
            SaveIOComponentSystem::SaveImmediate(*saves);
        }
        // Comes last, because a purchase left unfinished is granted now and needs the loaded
        // player to receive it.
        StartPurchases();
    }

    void Buy(const std::string& product, const std::string& button = "E_PayBtn") {
        PurchaseService::Purchase(product);
        Host::Node::FindRoot("/purchase").FindDeep(button).GetInChildren<Host::Button>()->Click();
        // Twenty steps of 0.1 give the purchase two seconds to be carried out.
        for (int frame = 0; frame < 20; ++frame) Host::Application::Step(0.1f);
    }
    void CloseMessage(const std::string& button) {
        Host::Node::FindRoot("/purchase").FindDeep(button).GetInChildren<Host::Button>()->Click();
        EXPECT_FALSE(PurchaseService::IsAsking());
    }

    int Gems() { return game_->Scene()->GetComponent<PlayerInfoComponent>()->gem; }

    std::unique_ptr<RunningGame> game_;
};

TEST_F(PurchasesTest, OnlyWhoPaysGetsTheGoods) {
    Buy("corvane.gems.80", "E_CancelBtn");
    EXPECT_FALSE(PurchaseService::IsAsking());
    Buy("corvane.gems.80", "E_DeclineBtn");
    CloseMessage("E_DeclinedBtn");
    EXPECT_EQ(Gems(), 0);

    Buy("corvane.gems.80");
    Buy("corvane.gems.80");
    EXPECT_EQ(Gems(), 2);
    Buy("corvane.speed");
    EXPECT_EQ(Gems(), 3);
    PurchaseService::Purchase("corvane.speed");  // sold once
    CloseMessage("E_OwnedBtn");
    EXPECT_EQ(Gems(), 3);

    Start();
    EXPECT_EQ(Gems(), 3);
    EXPECT_TRUE(game_->Scene()->GetComponent<GameStatsComponent>()->boolDict.empty());
    // Without its save the next Start begins a new game at 0 gems. Of the three purchases only
    // corvane.speed comes back, hence 1.
    SaveIOComponentSystem::MoveFileAside();
    PurchaseService::Restore();
    Start();
    EXPECT_EQ(Gems(), 1);  // a new game has what was bought for good
}

TEST_F(PurchasesTest, WhatCannotBeWrittenIsNotBought) {
    // A folder with something in it takes the name under which the account is first written, so
    // the writing fails.
    fs::create_directories(folder / "purchases.data.new/in the way");
    Buy("corvane.speed");
    CloseMessage("E_DeclinedBtn");
    EXPECT_EQ(game_->TakeErrors().size(), 1u);
    fs::remove_all(folder / "purchases.data.new");
    // With the way free again, a restart shows that nothing of the failed purchase was left to be
    // granted later.
    Start();
    EXPECT_EQ(Gems(), 0);
    EXPECT_TRUE(PurchaseService::Unfinished().empty());
    Buy("corvane.speed");
    EXPECT_EQ(Gems(), 1);
}

TEST_F(PurchasesTest, ADamagedAccountStillKnowsWhatWasBought) {
    Buy("corvane.speed");
    auto damage = [](const char* file) {
        auto bytes = Host::FileStore::Read(folder / file);
        // Flips the lowest bit of the middle byte; the length stays the same.
        bytes[bytes.size() / 2] ^= 1;
        Host::FileStore::Write(folder / file, bytes);
    };
    for (const char* file : {"purchases.data", "purchases.copy"}) {
        damage(file);
        PurchaseService::Purchase("corvane.speed");
        CloseMessage("E_OwnedBtn");
        Buy("corvane.gems.80");  // which mends it
        // Damage to purchases.data is reported, damage to the copy is not. Taking the errors also
        // clears them for the next round.
        EXPECT_EQ(game_->TakeErrors().empty(), std::string_view(file) == "purchases.copy");
    }
    // One for corvane.speed and one for the gems of each round.
    EXPECT_EQ(Gems(), 3);
    damage("purchases.data");
    damage("purchases.copy");
    SaveIOComponentSystem::MoveFileAside();
    EXPECT_NO_THROW(PurchaseService::Restore());
    EXPECT_FALSE(game_->TakeErrors().empty());
    EXPECT_NO_THROW(Start());
    Buy("corvane.gems.80");
    // With both files damaged the earlier purchase is not known any more, so the new game has only
    // the gem just bought.
    EXPECT_EQ(Gems(), 1);
    EXPECT_FALSE(game_->TakeErrors().empty());
}

TEST_F(PurchasesTest, AKillBeforeTheSaveGrantsAtTheNextStart) {
    // The same obstacle for the save: the gem is granted in memory but cannot be saved, so the
    // purchase stays unfinished.
    fs::create_directories(folder / "SaveFile1.data.new/in the way");
    Buy("corvane.gems.80");
    EXPECT_EQ(game_->TakeErrors().size(), 1u);
    fs::remove_all(folder / "SaveFile1.data.new");
    // The first start grants the gem and saves it; the second shows that it is not granted again.
    for (int starts = 0; starts < 2; ++starts) {
        Start();
        EXPECT_EQ(Gems(), 1);
    }
}

TEST_F(PurchasesTest, AKillAfterTheSaveGrantsNothingMore) {
    Buy("corvane.gems.80");
    // Puts back the account from the moment of the grant, while the save already holds the gem.
    // The start must see that and only finish the purchase.
    fs::copy_file(AccountAtGrant(), folder / "purchases.data", fs::copy_options::overwrite_existing);
    for (int starts = 0; starts < 2; ++starts) {
        Start();
        EXPECT_EQ(Gems(), 1);
        EXPECT_TRUE(PurchaseService::Unfinished().empty());
    }
}

}  // namespace

}  // namespace Corvane
