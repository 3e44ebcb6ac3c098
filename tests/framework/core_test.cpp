/*
 * Tests the base on which the rest of the game runs: singletons, ids, logging, time and random
 * numbers. Most tests start a RunningGame, whose clock they move by hand, so that exact ids and
 * times can be expected. The singletons write what happens to them into a shared list, whose order
 * is then compared.
 */
#include <set>

#include "framework/core/id_generator.h"
#include "framework/core/random.h"
#include "framework/core/time.h"
#include "framework/fixture.h"

namespace Corvane::CoreTest {

std::vector<std::string> steps;

struct First : Singleton<First> {
    // Fails in each frame, to show that the singletons after it are updated all the same.
    void Update() override { throw Host::Failure("stuck"); }
    void Dispose() override { steps.push_back("first"); }
};
struct Second : Singleton<Second> {
    // The instance must already be reachable from its own Awake.
    void Awake() override { Second::Instance(); }
    void Update() override { steps.push_back("update"); }
    // Writes its name only if First is still there, which proves the reverse order from the
    // inside.
    void Dispose() override { steps.push_back(First::Exists() ? "second" : ""); }
};

struct Early : Singleton<Early> {
    void Update() override { throw Host::Failure("updated after its end"); }
    void Dispose() override { steps.push_back("early"); }
};

TEST(Game, RunsSingletonsInOrderAndEndsThemInReverse) {
    steps.clear();
    {
        // Lives only in this block: its end disposes of the singletons, and the list is read after
        // that.
        RunningGame game;
        Game::AddSingleton<First>();
        Game::AddSingleton<Second>();
        EXPECT_THROW(Game::AddSingleton<First>(), Host::KeyTaken);
        game.Frame();
        EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"First: stuck"});
        Game::AddSingleton<Early>().Destroy();  // it is gone for all, and its place isn't free before the end
        EXPECT_FALSE(Early::Exists());
        game.Frame();
        EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"First: stuck"});
        EXPECT_THROW(Game::AddSingleton<Early>(), Host::KeyTaken);
    }
    // Two frames give the two updates, with "early" between them from its Destroy. The end adds
    // "second" before "first".
    EXPECT_EQ(steps, (std::vector<std::string>{"update", "early", "update", "second", "first"}));
    EXPECT_THROW(First::Instance(), Host::NoneUsed);
}

constexpr std::int64_t SecondsSince2020(std::int64_t id) {
    return id >> 34;
}

TEST(IdGenerator, AnIdIsTheSecondTheProcessAndACounter) {
    RunningGame game;
    // Start-up may have used ids of its own second. A new second begins the counter at 0, which
    // the exact values below need.
    game.Frame(1000);
    auto& ids = IdGenerator::Instance();
    std::int64_t second = (game.clock.milliseconds - 1'577'836'800'000) / 1000;
    // The seconds stand above bit 34, the process above bit 16 and the counter in the lowest 16
    // bits.
    EXPECT_EQ(ids.GenerateId(), second << 34 | 1 << 16);
    EXPECT_EQ(ids.GenerateId(), second << 34 | 1 << 16 | 1);

    // Instance ids count from a later date and keep 18 bits for the counter, so the two kinds
    // can't be compared.
    std::int64_t instanceSecond = (game.clock.milliseconds - 1'704'067'200'000) / 1000;  // 2024-01-01
    EXPECT_EQ(ids.GenerateInstanceId(), instanceSecond << 36 | 1 << 18);

    // The counters 0 and 1 are used, and the loop takes 2 to 65'534. The next id already belongs
    // to the following second, with the counter at 0 again.
    for (int i = 2; i < 65'535; ++i) ids.GenerateId();
    EXPECT_EQ(ids.GenerateId(), (second + 1) << 34 | 1 << 16);  // borrowed
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"id count per sec overflow: " + std::to_string(second) + " " +
                                                          std::to_string(second + 1)});
    // With the clock a minute back, ids stay in the borrowed second rather than repeat old ones.
    game.Frame(-60'000);
    EXPECT_EQ(SecondsSince2020(ids.GenerateId()), second + 1);
}

TEST(IdGenerator, IdsCanBeTakenApart) {
    RunningGame game;
    std::int64_t second = (game.clock.milliseconds - 1'577'836'800'000) / 1000;
    auto& ids = IdGenerator::Instance();
    std::int64_t id = ids.GenerateId(), instanceId = ids.GenerateInstanceId(), unitId = ids.GenerateUnitId(1023);
    EXPECT_EQ(IdStruct(id).Time, second);
    EXPECT_EQ(IdStruct(id).ToLong(), id);
    EXPECT_EQ(InstanceIdStruct(instanceId).ToLong(), instanceId);
    EXPECT_EQ(UnitIdStruct(unitId).ToLong(), unitId);
    EXPECT_EQ(UnitIdStruct::GetUnitZone(unitId), 1023);
    EXPECT_EQ(UnitIdStruct(ids.GenerateUnitId(1024)).Time, second);  // too wide for its place, but the time stays
    EXPECT_THROW(ids.GenerateUnitId(1025), Host::Failure);

    EXPECT_EQ(IdStruct(100, 1, 5).ToString(), "process: 1, time: 100, value: 5");
    EXPECT_EQ(InstanceIdStruct(100, 1, 5).ToString(), "process: 1, value: 5 time: 100");
    // A unit id takes one more number in front, here 3, which its text leaves out.
    EXPECT_EQ(UnitIdStruct(3, 1, 100, 5).ToString(), "ProcessMode: 1, value: 5 time: 100");
}

struct Notes : ILogOutput {
    // Keeps only a reference, so the list must outlive the output.
    explicit Notes(std::vector<std::string>& lines) : lines(lines) {}
    void Info(const LogEntry& entry) override { lines.push_back("i " + entry.text); }
    void Warning(const LogEntry& entry) override { lines.push_back("w " + entry.text); }
    void Error(const LogEntry& entry) override { lines.push_back((entry.failure ? "failure " : "e ") + entry.text); }
    std::vector<std::string>& lines;
};

TEST(LogPrinter, WritesWhereItIsTold) {
    std::vector<std::string> lines;
    LogPrinter::Setup(std::make_unique<Notes>(lines));
    LogPrinter::Info("a");
    LogPrinter::Warning("b");
    LogPrinter::Error("c");
    // The failure ends here and is logged under the given text; its own words, "lost", aren't part
    // of that text.
    LogPrinter::Guarded("d", [] { throw Host::Failure("lost"); });
    // Takes the output away while the list it writes to still exists.
    LogPrinter::Setup(nullptr);
    EXPECT_EQ(lines, (std::vector<std::string>{"i a", "w b", "e c", "failure d"}));
}

TEST(TimeFunction, FollowsTheLocalCalendar) {
    RunningGame game;
    game.clock.utcOffset = 8 * TimeHelper::Hour;
    game.clock.milliseconds = 1'714'575'600'000;  // 23:00 at UTC+8
    EXPECT_EQ(TimeFunction::GetCurrentTime() - TimeHelper::ClientNow(), 8 * TimeHelper::Hour);
    // From 23:00 it is one hour to midnight. At midnight itself, an hour later, the next one is a
    // whole day away and not 0.
    EXPECT_EQ(TimeFunction::GetTomorrowMidnightTime() - TimeFunction::GetCurrentTime(), TimeHelper::Hour);
    EXPECT_EQ(TimeFunction::GetTargetTimeStamp(0, 23), TimeFunction::GetCurrentTime());
    EXPECT_THROW(TimeFunction::GetTargetTimeStamp(0, 24), Host::ArgumentOutOfRange);
    game.clock.milliseconds += TimeHelper::Hour;
    EXPECT_EQ(TimeFunction::GetTomorrowMidnightTime() - TimeFunction::GetCurrentTime(), TimeHelper::OneDay);
    EXPECT_NE(TimeHelper::ClientFrameTime(), TimeHelper::ClientNow());  // until the next frame

    DateTime midnight = TimeFunction::GetMidnight();
    EXPECT_EQ(midnight.Date(), std::chrono::year{2024} / 5 / 2);
    TimeInfo& time = TimeInfo::Instance();
    EXPECT_EQ(TimeFunction::GetDateTime(time.Transition(midnight)).ticks, midnight.ticks);
    // Ticks are 100 ns long, 10'000 to a millisecond. Parts of a millisecond are cut towards zero,
    // so one tick before 1970 is still 0.
    EXPECT_EQ(time.Transition(TimeInfo::dt1970.AddTicks(-1)), 0);
    EXPECT_EQ(time.Transition(TimeInfo::dt1970.AddTicks(-10'000)), -1);
    time.SetTimeZone(2);
    EXPECT_EQ(time.ToDateTime(0), TimeInfo::dt1970.AddHours(2));
    time.ServerMinusClientTime = 500;
    EXPECT_EQ(TimeHelper::ServerNow(), TimeHelper::ClientNow() + 500);
}

TEST(RandomGenerator, DrawsWithinItsBounds) {
    using namespace RandomGenerator;
    // A fixed seed gives the same draws in every run.
    Seed(7);
    std::set<int> drawn;
    for (int i = 0; i < 200; ++i) {
        drawn.insert(RandomNumber(-1, 2));
        float value = RandFloat(0.5f, 0.6f);
        EXPECT_TRUE(0.5f <= value && value < 0.6f);
        EXPECT_LT(RandFloat01(), 1);
    }
    // The upper bound is never drawn: from -1 up to 2 gives -1, 0 and 1.
    EXPECT_EQ(drawn, (std::set<int>{-1, 0, 1}));
    // The highest bit of each 32-bit half stays 0.
    for (int i = 0; i < 50; ++i) EXPECT_EQ(RandUInt64() & 0x8000'0000'8000'0000, 0u);
    EXPECT_EQ(RandomNumber(3, 3), 3);
    EXPECT_THROW(RandomNumber(4, 3), Host::ArgumentOutOfRange);
    // Floats just below 2e6 lie 0.125 apart, so a draw close to the bound may be rounded onto it;
    // hence <= here and < above.
    float large = RandFloat(1e6f, 2e6f);
    EXPECT_TRUE(1e6f <= large && large <= 2e6f);

    std::vector<int> list{1, 2, 3, 4, 5};
    BreakRank(list);
    // Five different values afterwards mean that shuffling neither lost nor doubled one.
    EXPECT_EQ(std::set<int>(list.begin(), list.end()).size(), 5);
    EXPECT_THROW(RandomArray(std::vector<int>()), Host::IndexOutOfRange);
}

}  // namespace Corvane::CoreTest
