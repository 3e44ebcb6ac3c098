#include <set>

#include "framework/core/id_generator.h"
#include "framework/core/random.h"
#include "framework/core/time.h"
#include "framework/fixture.h"

namespace Corvane::CoreTest {

std::vector<std::string> steps;

struct First : Singleton<First> {
    void Update() override { throw Host::Failure("stuck"); }
    void Dispose() override { steps.push_back("first"); }
};
struct Second : Singleton<Second> {
    void Awake() override { Second::Instance(); }
    void Update() override { steps.push_back("update"); }
    void Dispose() override { steps.push_back(&First::Instance() ? "second" : ""); }
};

TEST(Game, RunsSingletonsInOrderAndEndsThemInReverse) {
    steps.clear();
    {
        RunningGame game;
        Game::AddSingleton<First>();
        Game::AddSingleton<Second>();
        EXPECT_THROW(Game::AddSingleton<First>(), Host::KeyTaken);
        game.Frame();
        EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"First: stuck"});
    }
    EXPECT_EQ(steps, (std::vector<std::string>{"update", "second", "first"}));
    EXPECT_THROW(First::Instance(), Host::NoneUsed);
}

constexpr std::int64_t SecondsSince2020(std::int64_t id) {
    return id >> 34;
}

TEST(IdGenerator, AnIdIsTheSecondTheProcessAndACounter) {
    RunningGame game;
    game.Frame(1000);
    auto& ids = IdGenerator::Instance();
    std::int64_t second = (game.clock.milliseconds - 1'577'836'800'000) / 1000;
    EXPECT_EQ(ids.GenerateId(), second << 34 | 1 << 16);
    EXPECT_EQ(ids.GenerateId(), second << 34 | 1 << 16 | 1);

    std::int64_t instanceSecond = (game.clock.milliseconds - 1'704'067'200'000) / 1000;  // 2024-01-01
    EXPECT_EQ(ids.GenerateInstanceId(), instanceSecond << 36 | 1 << 18);

    for (int i = 2; i < 65'535; ++i) ids.GenerateId();
    EXPECT_EQ(ids.GenerateId(), (second + 1) << 34 | 1 << 16);  // borrowed
    EXPECT_EQ(game.TakeErrors(), std::vector<std::string>{"id count per sec overflow: " + std::to_string(second) + " " +
                                                          std::to_string(second + 1)});
    game.Frame(-60'000);
    EXPECT_EQ(SecondsSince2020(ids.GenerateId()), second + 1);
}

TEST(TimeFunction, FollowsTheLocalCalendar) {
    RunningGame game;
    game.clock.utcOffset = 8 * TimeHelper::Hour;
    game.clock.milliseconds = 1'714'575'600'000;  // 23:00 at UTC+8
    EXPECT_EQ(TimeFunction::GetCurrentTime() - TimeHelper::ClientNow(), 8 * TimeHelper::Hour);
    EXPECT_EQ(TimeFunction::GetTomorrowMidnightTime() - TimeFunction::GetCurrentTime(), TimeHelper::Hour);
    EXPECT_EQ(TimeFunction::GetTargetTimeStamp(0, 23), TimeFunction::GetCurrentTime());
    EXPECT_THROW(TimeFunction::GetTargetTimeStamp(0, 24), Host::ArgumentOutOfRange);
    game.clock.milliseconds += TimeHelper::Hour;
    EXPECT_EQ(TimeFunction::GetTomorrowMidnightTime() - TimeFunction::GetCurrentTime(), TimeHelper::OneDay);
    EXPECT_NE(TimeHelper::ClientFrameTime(), TimeHelper::ClientNow());  // until the next frame
}

TEST(RandomGenerator, DrawsWithinItsBounds) {
    using namespace RandomGenerator;
    Seed(7);
    std::set<int> drawn;
    for (int i = 0; i < 200; ++i) {
        drawn.insert(RandomNumber(-1, 2));
        float value = RandFloat(0.5f, 0.6f);
        EXPECT_TRUE(0.5f <= value && value < 0.6f);
        EXPECT_LT(RandFloat01(), 1);
    }
    EXPECT_EQ(drawn, (std::set<int>{-1, 0, 1}));
    EXPECT_EQ(RandomNumber(3, 3), 3);
    EXPECT_THROW(RandomNumber(4, 3), Host::ArgumentOutOfRange);
    float large = RandFloat(1e6f, 2e6f);
    EXPECT_TRUE(1e6f <= large && large <= 2e6f);

    std::vector<int> list{1, 2, 3, 4, 5};
    BreakRank(list);
    EXPECT_EQ(std::set<int>(list.begin(), list.end()).size(), 5);
    EXPECT_THROW(RandomArray(std::vector<int>()), Host::IndexOutOfRange);
}

}  // namespace Corvane::CoreTest
