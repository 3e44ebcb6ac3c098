/*
 * Drives the program without a window, as a script would: commands go in as lines of text, and one
 * line of JSON comes back for each that is carried out or refused. Play feeds the commands through
 * std::cin, collects std::cout and resets the application, so that a test can play more than once.
 * The tests cover taps and holds, mistakes, an interrupt, logged errors and the reading of the
 * command line.
 */
#include "host/window/headless.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <csignal>
#include <filesystem>
#include <iostream>
#include <sstream>

#include "host/assets/template.h"
#include "host/base/clock.h"
#include "host/base/log.h"
#include "host/input/input.h"
#include "host/scene/application.h"
#include "host/scene/components.h"

using namespace Host;
using nlohmann::json;

namespace {

// Shop is twice 300 by 100 because the design is 1242 by 2688 while the screen here is half of
// that. Hidden has a button too, but is inactive and can't be tapped.
constexpr const char* scene = R"(
/Canvas:
  canvas:
  /Shop:
    size: [600, 200]
    image: {color: "#FF0000"}
    button:
    /Price:
      label: {text: "5", size: 60}
  /Hidden:
    active: false
    size: [10, 10]
    button:
)";

std::vector<json> Play(const Program& program, const std::string& commands, const Options& options = {}) {
    std::istringstream in(commands);
    std::ostringstream out;
    auto* oldIn = std::cin.rdbuf(in.rdbuf());
    auto* oldOut = std::cout.rdbuf(out.rdbuf());
    RunHeadless(program, options);
    // The streams must get their own buffers back before in and out are destroyed.
    std::cin.rdbuf(oldIn);
    std::cout.rdbuf(oldOut);
    // Reading to the end of the commands leaves cin in a failed state, which would stop the next
    // Play at once.
    std::cin.clear();
    Application::Reset();
    std::vector<json> answers;
    std::istringstream lines(out.str());
    for (std::string line; std::getline(lines, line);) answers.push_back(json::parse(line));
    return answers;
}

}  // namespace

TEST(Headless, PlaysLikeAFinger) {
    int clicks = 0;
    Program program{.start =
                        [&] {
                            Node root = Template::Parse(Yaml::Parse(scene, "scene"), "Scene")->Instantiate();
                            root.FindDeep("Shop").Get<Button>()->AddListener([&] { ++clicks; });
                        },
                    .state =
                        [&] {
                            return json{{"clicks", clicks}, {"ticks", GetClock().UtcTicks()}};
                        }};
    // The process id keeps parallel runs from writing the same picture.
    auto shot = std::filesystem::path(testing::TempDir()) / ("headless_" + std::to_string(getpid()) + ".png");
    auto answers = Play(program,
                        "state\n wait 2 \nstate\ntap Shop\ntap 310 672\ntap 5 5\nstate\ntree Shop\nshot " +
                            shot.string() + "\nquit\nstate\n",
                        {.startTicks = 1000});
    // Eleven commands but ten answers: nothing after quit is carried out.
    ASSERT_EQ(answers.size(), 10u);
    for (auto& answer : answers) EXPECT_TRUE(answer["ok"]) << answer;
    // A tick is 100 nanoseconds, so the wait of two seconds makes 20 million.
    EXPECT_EQ(answers[2]["state"]["ticks"].get<std::int64_t>() - answers[0]["state"]["ticks"].get<std::int64_t>(),
              20'000'000);
    // The tap by name and the one at the middle of the screen hit Shop. The tap at 5 5 hits
    // nothing, yet is answered with ok.
    EXPECT_EQ(answers[6]["state"]["clicks"], 2);
    EXPECT_EQ(answers[7]["nodes"][0]["children"][0]["text"], "5");
    // Shop is 300 by 100 on the screen: (621 - 300) / 2 = 160.5 is rounded to 161, and (1344 -
    // 100) / 2 is 622.
    EXPECT_EQ(answers[7]["nodes"][0]["area"], json({161, 622, 300, 100}));
    EXPECT_GT(std::filesystem::file_size(shot), 100u);
    std::filesystem::remove(shot);
}

TEST(Headless, AnswersMistakesAndGoesOn) {
    Program program{.start = [] { Template::Parse(Yaml::Parse(scene, "scene"), "Scene")->Instantiate(); }};
    auto answers = Play(program,
                        "fly\nwait\nwait 1e12\nwait nan\ntap Nobody\ntap Hidden\ntap\ndrag 1 2 3\nshot /no/folder.png\n"
                        "shot /dev/full\nfocus maybe\nfocus off\nwait 1\nfocus on\nwait 0.1\nfocus off\n"
                        "tap Shop\ndrag 1 1 9 9\nwheel 1 1 1\nhold 1 Shop\n");
    ASSERT_EQ(answers.size(), 20u);
    for (int i = 0; i < 20; ++i) {
        // Fine are "focus off" (11), "focus on" (13), "wait 0.1" (14) and the second "focus off"
        // (15). Without focus the game neither waits nor takes a finger, so 12 and the last four
        // are refused although well formed.
        bool isFine = i == 11 || (i >= 13 && i <= 15);
        EXPECT_EQ(answers[i]["ok"], isFine) << i << answers[i];
        EXPECT_EQ(answers[i].contains("error"), !isFine);
    }
}

TEST(Headless, AFingerCanStay) {
    double held = 0;
    Program program{.start = [&] {
        Node root = Template::Parse(Yaml::Parse(scene, "scene"), "Scene")->Instantiate();
        // A local struct can't reach the variables around it, so the sum comes in through a
        // pointer.
        struct Gauge : Script {
            double* held = nullptr;
            void OnFrame() override {
                if (!Input::ActiveFingers().empty()) *held += GetClock().frameDelta;
            }
        };
        root.Add<Gauge>()->held = &held;
    }};
    auto answers = Play(program, "hold 2 Shop\nwait 1\n");
    EXPECT_TRUE(answers[0]["ok"]) << answers[0];
    // Only the hold counts; during the wait that follows, the finger is up again.
    EXPECT_NEAR(held, 2, 0.1);
    Vec2 way;
    Input::FingerMove().Add([&](const FingerRef& finger) { way = finger->screenPosition; });
    Play(program, "hold 0.3 100 600 103 596\n");
    // Commands count y from the top, fingers from the bottom. The last move has to arrive exactly
    // at the end of the path.
    EXPECT_EQ(way, (Vec2{103, 1344 - 596}));
    // The second Play adds its 0.3 to the same sum.
    EXPECT_NEAR(held, 2.3, 0.1);
    // The listener refers to the local way and must not outlive it.
    Input::FingerMove().Clear();
}

TEST(Headless, CtrlCEndsALongWait) {
    // The signal is raised by the first command, before the long wait begins. That wait is still
    // answered, but cut short, and the third command isn't read any more.
    Program program{.start = [] {}, .command = [](const std::string&, const std::string&) { std::raise(SIGINT); }};
    auto answers = Play(program, "do Interrupt\nwait 2000000\nwait 1\n", {.isDeveloper = true});
    EXPECT_EQ(answers.size(), 2u);
}

TEST(Headless, AnswersWhatTheGameLogged) {
    // The first word after "do" is the name, here "It", and the rest is passed on as text.
    Program program{.start = [] {},
                    .command = [](const std::string&, const std::string& text) { Log(LogLevel::Error, text); }};
    testing::internal::CaptureStderr();
    auto answers = Play(program, "do It broke in two\nwait 0.1\n", {.isDeveloper = true});
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "error: broke in two\n");
    // An error logged during a command turns its answer into a failure. The next command starts
    // without it.
    EXPECT_EQ(answers[0], json({{"ok", false}, {"error", "broke in two"}}));
    EXPECT_EQ(answers[1], json({{"ok", true}}));
}

TEST(Options, NameWhatIsWrong) {
    auto parse = [](std::vector<const char*> words) {
        // Parse expects the program's name in front, as main gets it.
        words.insert(words.begin(), "corvane");
        return Options::Parse(static_cast<int>(words.size()), const_cast<char**>(words.data()));
    };
    Options options =
        parse({"--headless", "--now", "2026-01-31T12:00:00", "--seed", "7", "--data", "here", "--screen", "800x1066"});
    // The given time is read as UTC: its seconds since 1970, times ten million ticks.
    EXPECT_EQ(options.startTicks, 1'769'860'800LL * 10'000'000);
    EXPECT_EQ(options.seed, 7u);
    EXPECT_EQ(options.screen, (Vec2{800, 1066}));
    // Unknown names, missing values and values that don't parse are refused, and so are a day that
    // the month doesn't have and a screen without width.
    for (std::vector<const char*> wrong : std::vector<std::vector<const char*>>{{"--fast"},
                                                                                {"--seed"},
                                                                                {"--seed", "x"},
                                                                                {"--now", "2026-02-30T12:00:00"},
                                                                                {"--now", "today"},
                                                                                {"--screen", "800"},
                                                                                {"--screen", "0x9"}}) {
        EXPECT_THROW(parse(wrong), Failure);
    }
}
