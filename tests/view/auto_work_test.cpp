/*
 * Builds small decor scripts from template text, runs them frame by frame and judges them by where
 * their car is.
 */
#include "view/producer/auto_work.h"

#include "host/assets/template.h"
#include "view/view_game.h"

using namespace Corvane;

namespace {

struct AutoWorkTest : ViewTest {
    ~AutoWorkTest() { node.Destroy(); }

    template <class Script>
    Host::Part<Script> Make(const std::string& text) {
        // Replaces the node of an earlier call without destroying it, so a test that makes several
        // has to destroy each itself.
        node = Host::Template::Parse(Host::Yaml::Parse(text, "test"), "Decor")->Instantiate();
        auto script = node.Get<Script>();
        script->StartWork();
        return script;
    }
    void Run(AutoWorkScript& script, int seconds) {
        // Twenty frames of 50 ms make a second; the script's own frame is called by hand after the
        // game's.
        for (int frame = 0; frame < seconds * 20; ++frame) {
            game.Frame(50);
            script.OnFrame();
        }
    }
    Host::Node node;
};

TEST_F(AutoWorkTest, TreesGrowBackIfThereAreEnough) {
    const char* trees[] = {"/A: {at: [1, 0]}, /B: {at: [2, 0]}",
                           "/A: {at: [1, 0]}, /B: {at: [2, 0]}, /C: {at: [3, 0]}"};
    for (int i = 0; i < 2; ++i) {
        auto script = Make<AutoWorkTree>("{works_trees: {car: Car, trees: Trees}, /Car: , /Trees: {" +
                                         std::string(trees[i]) + "}}");
        Run(*script, 100);
        Host::Vec3 before = script->car.WorldPosition();
        Run(*script, 30);
        bool moves = script->car.WorldPosition() != before;
        // With two trees the car has come to rest after 100 s, with three it is still at work.
        EXPECT_EQ(moves, i == 1);
        script->StopWork();
        before = script->car.WorldPosition();
        Run(*script, 30);
        EXPECT_EQ(script->car.WorldPosition(), before);
        node.Destroy();
    }
}

TEST_F(AutoWorkTest, DrivesRoundAndRound) {
    auto script = Make<AutoWorkVehicle>(
        "{drives_round: {car: Car, path: Path, speed_factor: 2}, /Car: , /Path: {/A: {at: [2, 0]}, /B: {at: [2, 2]}, "
        "/C: {}}}");
    // The car covers 2 units a second and each of the first two legs is 2 long.
    Run(*script, 1);
    EXPECT_NEAR(script->car.WorldPosition().x, 2, 1e-3f);
    Run(*script, 1);
    EXPECT_NEAR(script->car.WorldPosition().y, 2, 1e-3f);
    // From B back to C is 2.83 units, about 1.4 s; the other 0.6 s take the car some 1.2 units
    // towards A.
    Run(*script, 2);
    EXPECT_GT(script->car.WorldPosition().x, 0.5f);  // on its way to the first again
    EXPECT_NEAR(script->car.WorldPosition().y, 0, 1e-3f);
}

}  // namespace
