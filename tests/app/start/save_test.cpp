/*
 * Checks what the save file holds after restarts, focus changes, damage, write failures and kills.
 * Most tests change the gems in the wallet, let the game save, and then read the file itself or
 * start the game again from it. Regular saves are written in the background, so these tests call
 * WaitForWriting before they look.
 */
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <random>

#include "app/start/game_test.h"
#include "framework/serialize/parcel_helper.h"
#include "model/economy/wallet.h"

namespace Corvane {

using SaveTest = GameTest;

TEST_F(SaveTest, KeepsTheGame) {
    Start();
    EXPECT_TRUE(SaveIOComponentSystem::FileExist());  // at once, not only a minute later
    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 7);
    End();
    Start();
    EXPECT_EQ(Get<PlayerInfoComponent>().gem, 7);
}

TEST_F(SaveTest, WritesEveryMinuteAndWhenThePlayerLeaves) {
    Start();
    // Reads the file, not the running game. Without a wallet in it the answer is -1, which matches
    // no expectation.
    auto gemsInFile = [] {
        auto save = ParcelHelper::Deserialize<Save>(Host::FileStore::Read(SaveIOComponentSystem::GetSaveFilePath()));
        for (const auto& entity : save->entities) {
            if (auto wallet = entity.As<PlayerInfoComponent>()) return wallet->gem;
        }
        return -1;
    };
    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 1);
    Advance(59'000);
    // After 59 seconds the file still has the 0 from the start; the next second completes the
    // minute.
    EXPECT_EQ(gemsInFile(), 0);
    Advance(1'000);
    SaveIOComponentSystem::WaitForWriting(*SaveIOComponent::Instance);
    EXPECT_EQ(gemsInFile(), 1);

    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 2);
    Host::Application::SetFocus(false);
    // No waiting here: the save must be on disk when SetFocus returns, as the program may be ended
    // right after.
    EXPECT_EQ(gemsInFile(), 2);
    Host::Application::SetFocus(true);

    PlayerInfoComponentSystem::SetGem(Get<PlayerInfoComponent>(), 3);
    Host::Application::SetPaused(true);
    EXPECT_EQ(gemsInFile(), 3);
    Host::Application::SetPaused(false);
}

TEST_F(SaveTest, ADamagedOneStaysUntilThePlayerStartsAnew) {
    // The game has not started yet, so the test makes the folder for the damaged file itself.
    std::filesystem::create_directories(folder);
    std::ofstream(SaveIOComponentSystem::GetSaveFilePath()) << "not a save";
    for (int attempt = 0; attempt < 2; ++attempt) {
        attempt == 0 ? Start() : Click("E_RetryBtn");
        Advance(200);
        // TakeErrors empties the list, so each attempt has to report exactly one error of its own.
        EXPECT_EQ(TakeErrors().size(), 1u);
        EXPECT_TRUE(Shown("E_Reason"));
        Host::Application::SetFocus(false);  // must not write half a game over it
        Host::Application::SetFocus(true);
    }
    Click("E_StartAnewBtn");
    Advance(200);
    EXPECT_FALSE(Shown("loading"));
    std::ifstream kept(folder / "SaveFile1.old1.data");
    EXPECT_EQ(std::string(std::istreambuf_iterator(kept), {}), "not a save");
    End();
    Start();
    EXPECT_FALSE(Shown("loading"));
}

TEST_F(SaveTest, AFullDiskIsToldAndSavingGoesOn) {
    Start();
    auto file = SaveIOComponentSystem::GetSaveFilePath();
    auto before = Host::FileStore::Read(file);
    // A folder in the way of the new file does what a full disk does.
    std::filesystem::create_directories(folder / "SaveFile1.data.new/in the way");
    auto waitForSave = [&] {
        Advance(60'000);
        SaveIOComponentSystem::WaitForWriting(*SaveIOComponent::Instance);
        // The writer is done, but the game needs a few frames to notice the result and change the
        // warning.
        Advance(40);
    };
    waitForSave();
    EXPECT_TRUE(Shown("save_warning"));
    EXPECT_EQ(TakeErrors().size(), 1u);
    // A save that fails must leave the last good file as it was.
    EXPECT_EQ(Host::FileStore::Read(file), before);

    std::filesystem::remove_all(folder / "SaveFile1.data.new");
    waitForSave();
    EXPECT_FALSE(Shown("save_warning"));
    EXPECT_NE(Host::FileStore::Read(file), before);
}

TEST_F(SaveTest, TimeAwayCountsUntilFeaturesHaveSeenIt) {
    Start();
    End();
    // The clock counts milliseconds, lastLoginTime seconds.
    std::int64_t away = clock.milliseconds / 1000;
    clock.milliseconds += 3'600'000;
    Launch();
    do Advance(20);
    while (!Scene().GetComponent<RoleComponent>());
    // Stops at the first frame that has the role, before the start is complete. A save made now
    // must keep the old time, or the hour away would be lost to the features that have not seen
    // it. After 200 more milliseconds the new time may be written.
    Host::Application::SetFocus(false);
    Host::Application::SetFocus(true);
    EXPECT_NEAR(Get<RoleComponent>().lastLoginTime, away, 1);
    Advance(200);
    Host::Application::SetFocus(false);
    Host::Application::SetFocus(true);
    EXPECT_NEAR(Get<RoleComponent>().lastLoginTime, away + 3600, 1);
}

// Whenever the program is killed, the file holds one whole game: the last one saved, or the one that was being saved.
TEST_F(SaveTest, SurvivesBeingKilledAtAnyMoment) {
    Start();
    // Gives the first round a whole file to find, and the number of roots that every later file
    // must have.
    SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
    std::size_t roots = SaveIOComponent::Instance->save->entities.Count();
    std::mt19937 random(1);
    int last = 0;
    for (int kills = 0; kills < 40; ++kills) {
        int saved[2];  // the writer tells of every save that is done
        ASSERT_EQ(pipe(saved), 0);
        // The child is a copy of the running game and saves without end; the parent only kills it
        // and looks at the file.
        pid_t writer = fork();
        ASSERT_GE(writer, 0);
        if (writer == 0) {
            auto& wallet = Get<PlayerInfoComponent>();
            for (wallet.gem = last + 1;; ++wallet.gem) {
                // Both fields carry the same number, so a file mixed from two saves would show
                // itself.
                wallet.coin = wallet.gem;
                SaveIOComponentSystem::SaveImmediate(*SaveIOComponent::Instance);
                if (write(saved[1], &wallet.gem, sizeof wallet.gem) < 0) _exit(1);
            }
        }
        // The parent must close its own writing end, or the reading loop below would never see the
        // end of the pipe.
        close(saved[1]);
        // Waits for the first finished save, so the kill comes somewhere in the saves after it.
        ssize_t told = read(saved[0], &last, sizeof last);
        usleep(random() % 10'000);
        kill(writer, SIGKILL);
        waitpid(writer, nullptr, 0);
        ASSERT_EQ(told, ssize_t(sizeof last)) << "the writer died by itself";
        // Empties the pipe, leaving in last the newest number told; at the end of the pipe last
        // stays unchanged.
        while (read(saved[0], &last, sizeof last) > 0) {
        }
        close(saved[0]);

        auto save = ParcelHelper::Deserialize<Save>(Host::FileStore::Read(SaveIOComponentSystem::GetSaveFilePath()));
        ASSERT_EQ(save->entities.Count(), roots);
        int found = -1;
        for (const auto& entity : save->entities) {
            auto wallet = entity.As<PlayerInfoComponent>();
            if (!wallet) continue;
            found = wallet->gem;
            EXPECT_EQ(wallet->coin, found);
        }
        // If 7 was told last, the file holds 7, or 8 when the kill came after that save was in
        // place but before it was told.
        EXPECT_TRUE(found == last || found == last + 1) << found << " after " << last;
        last = found;
    }
}

}  // namespace Corvane
