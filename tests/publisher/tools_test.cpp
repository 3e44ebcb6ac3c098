/*
 * Tests the delegator that runs coroutines, its rule of a single instance, and the log with its
 * levels. Routines move on as Advance() lets simulated seconds pass, and are stopped by handle or
 * by name.
 */
#include "publisher/layer_test.h"
#include "publisher/tools/co_delegator.h"

namespace Brasklo {

namespace {

class ToolsTest : public LayerTest {};

// Takes the handle by value because the routine outlives the call that starts it. The counter must
// in turn outlive the routine.
Host::Task<> Count(FrameRoutine routine, int* seconds) {
    while (true) {
        co_await routine.Seconds(1);
        ++*seconds;
    }
}

TEST_F(ToolsTest, ARoutineGoesOnUntilItIsStopped) {
    auto& delegator = BKCoDelegator::Instance();
    int first = 0, second = 0, third = 0;
    auto start = [&](const char* name, int* seconds) {
        return delegator.Coroutine(name, [=](const FrameRoutine& routine) { return Count(routine, seconds); });
    };
    FrameRoutine handle = start("one", &first);
    start("two", &second);
    start("two", &third);
    Advance(2.5);
    delegator.StopCoroutineEx(handle);
    Advance(1);
    // Stops both routines of that name, each having counted 3 of 3.5 seconds.
    delegator.StopCoroutineEx("two");
    Advance(5);
    EXPECT_EQ(first, 2);
    EXPECT_EQ(second, 3);
    EXPECT_EQ(third, 3);
}

TEST_F(ToolsTest, ASecondOneOfAKindEndsItself) {
    auto& first = BKCoDelegator::Instance();
    Host::Node second = Host::Node::Make("another");
    second.Add<BKCoDelegator>();
    // The newcomer takes its whole node with it.
    EXPECT_FALSE(second);
    EXPECT_EQ(&BKCoDelegator::Instance(), &first);
    EXPECT_EQ(first.GetNode().Path(), "/CoDelegator");
}

TEST_F(ToolsTest, TheLogSpeaksAtItsLevel) {
    std::vector<std::string> heard;
    auto sink = Host::SetLogSink([&](Host::LogLevel, const std::string& text) { heard.push_back(text); });
    auto speak = [&] {
        BKLog::Log("T", "info");
        BKLog::LogW("T", "warning");
        BKLog::LogE("T", "error");
        return std::exchange(heard, {}).size();
    };
    EXPECT_EQ(speak(), 3u);
    BKLog::Initialize(BKLogLevel::Warning);
    EXPECT_EQ(speak(), 2u);
    BKLog::Initialize(BKLogLevel::Error);
    BKLog::LogE("T", "error");
    EXPECT_THAT(std::exchange(heard, {}), ElementsAre(" BKSDKBundle/T: error"));
    BKLog::DisableLogs();
    EXPECT_EQ(speak(), 0u);
    BKLog::Initialize(BKLogLevel::Debug);
    EXPECT_TRUE(BKLog::IsLogsEnabled());
    // The test's own sink refers to heard, which ends here, so the former one must be back before
    // that.
    Host::SetLogSink(sink);
}

}  // namespace

}  // namespace Brasklo
