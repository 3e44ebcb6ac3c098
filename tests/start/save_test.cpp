/*
 * Runs the whole game through launch, play and end, and checks what the next launch finds in the
 * save files. A typical test changes a component, calls End, which writes the game, and looks the
 * component up again after the next Start. Where the last state must be lost, Forget comes before
 * End, so that the files stay as an earlier save left them. Other tests put damaged, bare, missing
 * or locked files in the way between two launches. The timed save writes in the background, so
 * WaitForWriting has to come before a look at its file.
 */
#include <fcntl.h>
#include <signal.h>
#include <sys/file.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <random>

#include "config/rows/producer.h"
#include "config/rows/production.h"
#include "config/tables.h"
#include "features/battle_pass/battle_pass.h"
#include "features/battle_pass/battle_pass_task.h"
#include "features/ocean_trade/ocean_trade.h"
#include "framework/serialize/parcel_helper.h"
#include "model/economy/offline_revenue.h"
#include "model/economy/wallet.h"
#include "model/kit/feature.h"
#include "model/kit/level.h"
#include "model/kit/unlock.h"
#include "model/logistics/cargo_hub.h"
#include "model/production/producer.h"
#include "model/production/producer_component.h"
#include "model/world/item.h"
#include "model/world/world.h"
#include "shell/game_stats.h"
#include "start/game_test.h"
#include "ui/framework/window.h"
#include "view/world/world_view.h"

namespace Corvane {

using SaveTest = GameTest;

TEST_F(SaveTest, KeepsTheGame) {
    Start();
    EXPECT_TRUE(SaveIOComponentSystem::FileExist());  // at once, not only a minute later
    // The first file was written before this change, so the 7 read after the restart must come
    // from the save that End makes.
    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 7);
    End();
    Start();
    EXPECT_EQ(Get<PlayerInfoComponent>().gem, 7);
}

TEST_F(SaveTest, EachSlotHasAFileOfItsOwn) {
    Start();
    auto& slots = Get<SaveComponent>();
    auto first = SaveComponentSystem::GetCurrent(slots);
    auto second = SaveComponentSystem::CreateSave(slots, 2);
    // An index that is taken throws, so a second call cannot put an empty save in the place of one
    // in use.
    EXPECT_THROW(SaveComponentSystem::CreateSave(slots, 2), Host::KeyTaken);
    // The new slot is given the player's wallet by hand, because the load further down looks for
    // these gems in the slot's file.
    SaveSystem::AddEntity(*second, Ref<Entity>(Get<PlayerInfoComponent>()));
    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 7);
    // SaveImmediate takes its slot from currentIndex: with 2 it writes the second file, with 3,
    // where no save exists, it returns false.
    slots.currentIndex = 2;
    SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
    EXPECT_TRUE(SaveIOComponentSystem::FileExist(2));
    EXPECT_EQ(SaveComponentSystem::Get(slots, 1), first);

    slots.currentIndex = 3;  // an empty slot writes nothing
    EXPECT_FALSE(SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance));
    EXPECT_FALSE(SaveIOComponentSystem::FileExist(3));
    EXPECT_EQ(SaveIOComponentSystem::GetSaveFileName(3), "SaveFile3.data");

    // A file belongs to the slot that it lies in, whatever slot it was copied from.
    std::filesystem::rename(SaveIOComponentSystem::GetSaveFilePath(2), SaveIOComponentSystem::GetSaveFilePath(3));
    // With the live wallet gone, the 7 gems below can only have come out of the file.
    Scene().RemoveComponent<PlayerInfoComponent>();
    auto third = SaveIOComponentSystem::Load(*SaveIOComponent::Instance, 3);
    // currentIndex is still 3, so the loaded save has to be found under 3, although its file was
    // written for slot 2.
    EXPECT_EQ(SaveComponentSystem::GetCurrent(slots), third);
    EXPECT_EQ(Get<PlayerInfoComponent>().gem, 7);
    SaveIOComponentSystem::Forget(*SaveIOComponent::Instance);  // the rest of this game is gone
}

TEST_F(SaveTest, WritesEveryMinuteAndWhenThePlayerLeaves) {
    Start();
    // Reads the count from the file and not from the running game. A save without a wallet gives
    // -1, which cannot be mistaken for a wallet with 0 gems.
    auto gemsInFile = [] {
        auto save =
            ParcelHelper::Deserialize<Save>(Host::FileStore::ReadSealed(SaveIOComponentSystem::GetSaveFilePath()));
        for (const auto& entity : save->entities) {
            if (auto wallet = entity.As<PlayerInfoComponent>()) return wallet->gem;
        }
        return -1;
    };
    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 1);
    // The save falls due at 60 seconds. After 59 the file still has the 0 gems of the save made at
    // the start; one more second brings the 1.
    Advance(59'000);
    EXPECT_EQ(gemsInFile(), 0);
    Advance(1'000);
    // The timed save is written in the background, and without this wait the old file might still
    // be read.
    SaveIOComponentSystem::WaitForWriting(*SaveIOComponent::Instance);
    EXPECT_EQ(gemsInFile(), 1);

    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 2);
    // No wait follows here or at the pause: the program may be stopped right after either event,
    // so the file must be complete when the call returns.
    Host::Application::SetFocus(false);
    EXPECT_EQ(gemsInFile(), 2);
    // The focus is given back first, so that the next write is owed to the pause alone.
    Host::Application::SetFocus(true);

    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 3);
    Host::Application::SetPaused(true);
    EXPECT_EQ(gemsInFile(), 3);
    Host::Application::SetPaused(false);
}

TEST_F(SaveTest, ADamagedOneStaysUntilThePlayerStartsAnew) {
    std::filesystem::create_directories(folder);
    std::ofstream(SaveIOComponentSystem::GetSaveFilePath()) << "not a save";
    // The first round launches and the second presses retry. Both must end alike, with one error
    // and the reason on the screen, since a retry does not mend the file.
    for (int attempt = 0; attempt < 2; ++attempt) {
        attempt == 0 ? Start() : Click("E_RetryBtn");
        Advance(200);
        EXPECT_EQ(TakeErrors().size(), 1u);
        EXPECT_TRUE(Shown("E_Reason"));
        Host::Application::SetFocus(false);  // must not write half a game over it
        Host::Application::SetFocus(true);
    }
    Click("E_StartAnewBtn");
    Advance(200);
    EXPECT_FALSE(Shown("loading"));
    // Starting anew moves the unreadable file aside under a numbered name and leaves its content
    // as it was.
    std::ifstream kept(folder / "SaveFile1.old1.data");
    EXPECT_EQ(std::string(std::istreambuf_iterator(kept), {}), "not a save");
    End();
    // The new game must have been saved under the usual name, or this launch would stop at the
    // loading screen again.
    Start();
    EXPECT_FALSE(Shown("loading"));
}

TEST_F(SaveTest, TheOneBeforeReplacesADamagedOne) {
    Start();
    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 7);
    // Two saves with the same 7 gems: whichever of them the copy was made from, it holds 7.
    for (int i = 0; i < 2; ++i) SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
    // Keeps End from writing once more. The file is broken after End, when nothing of this game
    // can replace it.
    SaveIOComponentSystem::Forget(*SaveIOComponent::Instance);
    End();
    std::filesystem::resize_file(SaveIOComponentSystem::GetSaveFilePath(), 1000);
    Start();
    // The player is not asked anything: the broken file costs one logged error, and the game goes
    // on from the copy.
    EXPECT_EQ(TakeErrors().size(), 1u);
    EXPECT_FALSE(Shown("loading"));
    EXPECT_EQ(Get<PlayerInfoComponent>().gem, 7);
}

// Nothing but the game stands in files of other programs. One that lost its end is still refused.
TEST_F(SaveTest, AFileWithoutAChecksumIsAGameToo) {
    Start();
    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 7);
    End();
    auto file = SaveIOComponentSystem::GetSaveFilePath();
    // These are the bytes of the game without their seal. Writing them back with plain Write makes
    // a file that has no checksum.
    auto bytes = Host::FileStore::ReadSealed(file);
    Start();
    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 8);
    End();  // whose copy is beside it
    // The file now says 7 and the copy beside it 8, so the gems tell which of the two was loaded.
    Host::FileStore::Write(file, bytes);
    Start();
    EXPECT_EQ(Get<PlayerInfoComponent>().gem, 7);
    // Without this, End would save the game with 7 gems, and the copy that the last part relies on
    // would no longer hold 8.
    SaveIOComponentSystem::Forget(*SaveIOComponent::Instance);
    End();

    // One missing byte is enough for a refusal. The launch logs an error and takes the copy with
    // its 8 gems.
    bytes.pop_back();
    Host::FileStore::Write(file, bytes);
    Start();
    EXPECT_EQ(TakeErrors().size(), 1u);
    EXPECT_EQ(Get<PlayerInfoComponent>().gem, 8);
}

TEST_F(SaveTest, TheCopyAloneIsAGame) {
    Start();
    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 7);
    End();
    // With the main file gone, the launch has to find the copy. It still logs an error, because a
    // game without its main file is not the normal case.
    std::filesystem::remove(SaveIOComponentSystem::GetSaveFilePath());
    Start();
    EXPECT_EQ(TakeErrors().size(), 1u);
    EXPECT_EQ(Get<PlayerInfoComponent>().gem, 7);
    End();
    // The copy must move along with the file. If it stayed, the next launch would bring back the 7
    // gems instead of a new game with 0.
    SaveIOComponentSystem::MoveFileAside();
    EXPECT_FALSE(SaveIOComponentSystem::FileExist());
    EXPECT_TRUE(std::filesystem::exists(folder / "SaveFile1.old1.copy"));
    Start();
    EXPECT_EQ(Get<PlayerInfoComponent>().gem, 0);
    End();
    // The number 1 is taken by the files moved before, so this one gets 2 and the older ones are
    // not overwritten.
    EXPECT_EQ(SaveIOComponentSystem::MoveFileAside().filename(), "SaveFile1.old2.data");
}

TEST_F(SaveTest, CoinsOfThePortOutlastTheProgram) {
    Start();
    // The pass has to be active before the coins are earned, because its coin task is compared
    // with them at the end.
    BattlePassComponentSystem::Activate(Get<BattlePassComponent>(), 100, 100);
    // Brings the port to a finished play: the feature is opened, a play started, points added for
    // one colour and the reward doubled.
    auto start = [&] {
        auto& trade = Get<OceanTradeComponent>();
        WrapFeatureComponentSystem::DoActivate(FeatureSystem::GateOf(trade));
        OceanTradeComponentSystem::Start(trade);
        OceanTradeComponentSystem::AddPoint(trade, ColorType::Red, 100);
        OceanTradeComponentSystem::DoubleReward(trade);
    };
    start();
    // Showing the result is what gets the coins into the file. Nothing is claimed yet: the wallet
    // still has 0 and the pause before the next play has not begun.
    UIComponentSystem::ShowWindow("UIOceanTradeResult");
    int coins = OceanTradeComponentSystem::GetTotalCoinReward(Get<OceanTradeComponent>());
    // With a reward of 0 the comparisons below would hold even if nothing were paid.
    ASSERT_GT(coins, 1);
    SaveIOComponentSystem::WaitForWriting(*SaveIOComponent::Instance);
    EXPECT_EQ(Get<PlayerInfoComponent>().coin, 0);
    EXPECT_FALSE(OceanTradeComponentSystem::HasTimer(Get<OceanTradeComponent>()));
    SaveIOComponentSystem::Forget(*SaveIOComponent::Instance);  // killed
    End();
    // The launch pays what the killed game still owed. It also starts the pause and notes that
    // coins were got, as if the player had claimed them.
    Start();
    EXPECT_EQ(Get<PlayerInfoComponent>().coin, coins);
    EXPECT_TRUE(OceanTradeComponentSystem::HasTimer(Get<OceanTradeComponent>()));  // no way around the pause
    EXPECT_TRUE(HasDone(GameStatsType::HasGotCoin));

    End();  // they are paid once
    Start();
    EXPECT_EQ(Get<PlayerInfoComponent>().coin, coins);
    // The task must have counted the same amount: more would mean a second payment, less that the
    // payment at launch passed it by.
    auto tasks = Get<BattlePassComponent>().GetComponent<BattlePassTaskComponent>();
    EXPECT_EQ(BattlePassTaskComponentSystem::GetChild(*tasks, TaskType::Coin)->count, coins);
}

TEST_F(SaveTest, CoinsOfAPlayThatWasSavedAndThenEndedArePaidOnce) {
    Start();
    auto& trade = Get<OceanTradeComponent>();
    WrapFeatureComponentSystem::DoActivate(FeatureSystem::GateOf(trade));
    OceanTradeComponentSystem::Start(trade);
    // Read before the claim, while the play that it is worked out from is still there.
    int coins = OceanTradeComponentSystem::GetTotalCoinReward(trade);
    // The save in mid-play is followed by a claim and by the save of End. If the debt of the first
    // survived into the second, the next launch would show twice the coins.
    SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
    OceanTradeComponentSystem::ClaimRewards(trade);
    End();
    Start();
    EXPECT_EQ(Get<PlayerInfoComponent>().coin, coins);
}

TEST_F(SaveTest, ADamagedOneNeverSpoilsItsCopy) {
    Start();
    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 7);
    SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
    SaveIOComponentSystem::Forget(*SaveIOComponent::Instance);
    End();
    std::filesystem::resize_file(SaveIOComponentSystem::GetSaveFilePath(), 1000);
    // A folder that is not empty stands where the new file would be written, so each save fails
    // and the broken file stays in place.
    std::filesystem::create_directories(folder / "SaveFile1.data.new/in the way");  // as on a full disk
    // The second round matters most: had the first launch put the broken file over the copy, there
    // would be no 7 gems left to load.
    for (int start = 0; start < 2; ++start) {
        Start();
        EXPECT_FALSE(Shown("loading"));
        EXPECT_EQ(Get<PlayerInfoComponent>().gem, 7);
        EXPECT_FALSE(SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance));
        End();
    }
    EXPECT_FALSE(TakeErrors().empty());
}

TEST_F(SaveTest, AFullDiskIsToldAndSavingGoesOn) {
    Start();
    auto file = SaveIOComponentSystem::GetSaveFilePath();
    // Kept to compare byte for byte: a failed save must leave the last good file untouched.
    auto before = Host::FileStore::Read(file);
    // A folder in the way of the new file does what a full disk does.
    std::filesystem::create_directories(folder / "SaveFile1.data.new/in the way");
    // A minute makes the save fall due, the wait lets the background writer end, and the last 40
    // milliseconds give the game frames in which to notice the result and show or hide the
    // warning.
    auto waitForSave = [&] {
        Advance(60'000);
        SaveIOComponentSystem::WaitForWriting(*SaveIOComponent::Instance);
        Advance(40);
    };
    waitForSave();
    EXPECT_TRUE(Shown("save_warning"));
    EXPECT_EQ(TakeErrors().size(), 1u);
    EXPECT_EQ(Host::FileStore::Read(file), before);

    std::filesystem::remove_all(folder / "SaveFile1.data.new");
    // No restart and no tap in between: the next timed save tries again by itself, and its success
    // takes the warning away.
    waitForSave();
    EXPECT_FALSE(Shown("save_warning"));
    EXPECT_NE(Host::FileStore::Read(file), before);
}

TEST_F(SaveTest, TimeAwayCountsUntilFeaturesHaveSeenIt) {
    Start();
    End();
    // The clock in whole seconds at the moment the game ended, which is the time the next launch
    // should count from.
    std::int64_t away = clock.milliseconds / 1000;
    clock.milliseconds += 3'600'000;
    // Launch with short steps instead of Start, to stop at the first frame that has the loaded
    // role, before the features have worked out the time away.
    Launch();
    do Advance(20);
    while (!Scene().GetComponent<RoleComponent>());
    // Losing the focus saves the game. At this early point it must keep the old time, or the hour
    // away would be lost if the program ended now.
    Host::Application::SetFocus(false);
    Host::Application::SetFocus(true);
    EXPECT_NEAR(Get<RoleComponent>().lastLoginTime, away, 1);
    // By now the features have seen the absence, so the same loss of focus moves the time on by
    // 3600 seconds.
    Advance(200);
    Host::Application::SetFocus(false);
    Host::Application::SetFocus(true);
    EXPECT_NEAR(Get<RoleComponent>().lastLoginTime, away + 3600, 1);
}

TEST_F(SaveTest, MoneyAtTheHubsIsKeptInTheWallet) {
    Start();
    PlayerInfoComponentSystem::SetMoney(Get<PlayerInfoComponent>(), 100);
    auto hub = CargoHubHelper::GetFirst(Scene());
    // Two kinds of money wait at the hub: a rush item worth 20 and sales of 30. The save adds them
    // to the wallet, 100 + 20 + 30 = 150.
    auto rushOrder = hub->AddChild<Item>(1);
    rushOrder->price = 20;
    CargoHubSystem::AddRushItem(*hub, rushOrder);
    hub->saleMoney = 30;
    SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
    // The sum is made for the file alone. In the running game the wallet and the hub stay as they
    // were, or the money would be earned twice.
    EXPECT_EQ(Get<PlayerInfoComponent>().money, 100);
    EXPECT_EQ(hub->saleMoney, 30);
    EXPECT_EQ(hub->rushItems.size(), 1u);
    // Both point into the scene that End takes down, so they are let go first.
    hub = nullptr;
    rushOrder = nullptr;
    End();
    Start();
    EXPECT_EQ(Get<PlayerInfoComponent>().money, 150);
    // The hub comes back empty because its 30 are already part of the 150.
    EXPECT_EQ(CargoHubHelper::GetFirst(Scene())->saleMoney, 0);
}

TEST_F(SaveTest, MoneyOfTheAbsentWaitsUntilItIsTakenOnce) {
    Start();
    PlayerInfoComponentSystem::SetMoney(Get<PlayerInfoComponent>(), 100);
    Get<OfflineRevenueComponent>().cacheRewardValue = 50;
    // Two absences in a row: the 50 must neither slip into the wallet nor get lost or grow while
    // nobody takes them.
    for (int i = 0; i < 2; ++i) {
        Host::Application::SetFocus(false);
        End();
        Start();
        EXPECT_EQ(Get<PlayerInfoComponent>().money, 100);
        EXPECT_EQ(Get<OfflineRevenueComponent>().cacheRewardValue, 50);
    }
    OfflineRevenueComponentSystem::ClaimAdReward(Get<OfflineRevenueComponent>());
    double money = Get<PlayerInfoComponent>().money;
    // The plain sum would be 100 + 50 = 150. More than that shows that the claim multiplied the
    // reward.
    EXPECT_GT(money, 150);
    End();
    Start();
    EXPECT_EQ(Get<PlayerInfoComponent>().money, money);
    // The claim emptied the store of money, so the restart has nothing left to offer a second
    // time.
    EXPECT_EQ(Get<OfflineRevenueComponent>().cacheRewardValue, 0);
}

TEST_F(SaveTest, AGameThatRunsKeepsASecondOneOut) {
    // The test plays the other program. A flock lock belongs to the opened file, so it also shuts
    // out the game in this same process, which opens the file for itself.
    int other = open((folder / "lock").c_str(), O_RDWR | O_CREAT, 0644);
    ASSERT_EQ(flock(other, LOCK_EX), 0);
    Start();
    EXPECT_NE(TakeErrors().back().find("already running"), std::string::npos);
    EXPECT_TRUE(Shown("E_RetryBtn"));
    // A game that was refused must not write, since the save belongs to the one that runs.
    EXPECT_FALSE(SaveIOComponentSystem::FileExist());
    // Closing the file gives up the lock, and the retry gets through without a new launch.
    close(other);
    Click("E_RetryBtn");
    Advance(200);
    EXPECT_FALSE(Shown("loading"));
}

// As if someone had changed the file, or the tables of a new game allowed less.
TEST_F(SaveTest, CountsBeyondTheTablesComeBackWithinThem) {
    Start();
    auto producer = ProducerHelper::GetFirst(Scene());
    int vehicles = producer->vehicles.size();
    // The values are set straight on the fields, past the methods that would normally change them.
    // After loading, the two that are too high come down to the limits of the tables and -3
    // becomes 0.
    producer->vehicleCount = 8'000'000;
    producer->GetComponent<WrapLevelComponent>()->level = 1'000'000;
    producer->GetComponent<WrapResetComponent>()->reset = -3;
    End();
    Start();
    producer = ProducerHelper::GetFirst(Scene());
    EXPECT_EQ(producer->vehicleCount, Config().TbProducerConfig->MaxVehicleCount);
    // The vehicles themselves are made from the corrected count, so there are more of them than at
    // the start.
    EXPECT_GT(producer->vehicles.size(), vehicles);
    EXPECT_EQ(ProducerSystem::GetLevel(*producer), producer->DocData().MaxLevel);
    EXPECT_EQ(ProducerSystem::GetReset(*producer), 0);
}

TEST_F(SaveTest, EveryWorldThatWorkedGoesOn) {
    Start();
    auto& worlds = Get<WorldComponent>();
    // The second world is not the one on the screen. It is opened and its first producer set to
    // work by hand, as a visit would do it.
    auto second = WorldComponentSystem::AllOf(worlds)[1];
    second->GetComponent<WrapUnlockComponent>()->isUnlock = true;
    WorldViewSystem::Load(*second->GetComponent<WorldView>());
    WorldSystem::UnlockAllProductionLine(*second);
    auto first = ProducerHelper::GetFirst(*second);
    ProducerSystem::DoUnlock(*first, *first->GetParent<ProducerComponent>());
    ProducerSystem::OnAdAvailable(*first);
    ProducerSystem::ManualAvailable(*first);
    End();
    Start();
    second = WorldComponentSystem::AllOf(Get<WorldComponent>())[1];
    // The producer runs although its world is not shown: work after a launch does not depend on
    // being seen.
    EXPECT_FALSE(second->isShow);
    EXPECT_TRUE(ProducerHelper::GetFirst(*second)->isStart);
}

// Whenever the program is killed, the file holds one whole game: the last one saved, or the one that was being saved.
TEST_F(SaveTest, SurvivesBeingKilledAtAnyMoment) {
    Start();
    SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
    // Each file read below must have this many entities; fewer would mean that half a game was
    // written.
    std::size_t roots = SaveComponentSystem::GetCurrent(Get<SaveComponent>())->entities.Count();
    // A fixed seed gives the same row of delays in each run.
    std::mt19937 random(1);
    int last = 0;
    for (int kills = 0; kills < 40; ++kills) {
        int saved[2];  // the writer tells of every save that is done
        ASSERT_EQ(pipe(saved), 0);
        // The child gets the whole game in its memory and goes on saving it, while the parent just
        // kills it and reads the file.
        pid_t writer = fork();
        ASSERT_GE(writer, 0);
        if (writer == 0) {
            auto& wallet = Get<PlayerInfoComponent>();
            // The count grows by one with each save, so the number in the file names the save it
            // came from. The coins are set to the same number, and a file mixed from two saves
            // would show two different ones.
            for (wallet.gem = last + 1;; ++wallet.gem) {
                wallet.coin = wallet.gem;
                SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
                if (write(saved[1], &wallet.gem, sizeof wallet.gem) < 0) _exit(1);
            }
        }
        // The parent has to close its own writing end, or the loop that empties the pipe would
        // wait forever after the child is dead.
        close(saved[1]);
        // Waits until one save is complete, so that the kill cannot come before the first.
        ssize_t told = read(saved[0], &last, sizeof last);
        // Between 0 and 9999 microseconds, so that the kills strike at different points of a save.
        usleep(random() % 10'000);
        kill(writer, SIGKILL);
        waitpid(writer, nullptr, 0);
        // Checked after the kill and the wait, because a failed ASSERT leaves the test and would
        // otherwise leave the child running.
        ASSERT_EQ(told, ssize_t(sizeof last)) << "the writer died by itself";
        // Reads what was told before the kill. At the end of the pipe read returns 0 and leaves
        // the last number in place.
        while (read(saved[0], &last, sizeof last) > 0) {
        }
        close(saved[0]);

        auto save =
            ParcelHelper::Deserialize<Save>(Host::FileStore::ReadSealed(SaveIOComponentSystem::GetSaveFilePath()));
        ASSERT_EQ(save->entities.Count(), roots);
        int found = -1;
        for (const auto& entity : save->entities) {
            auto wallet = entity.As<PlayerInfoComponent>();
            if (!wallet) continue;
            found = wallet->gem;
            EXPECT_EQ(wallet->coin, found);
        }
        // If the child last told of 12, the file holds 12, or 13 when the kill fell between the
        // finished save and the telling.
        EXPECT_TRUE(found == last || found == last + 1) << found << " after " << last;
        // The next child counts on from what the file really holds, which may be one more than was
        // told.
        last = found;
    }
}

}  // namespace Corvane
