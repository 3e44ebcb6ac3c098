/*
 * Writes out what the running game is made of as text and compares it with the lists in the source
 * folder. Each test builds its whole list as one string, heading included, and hands it to
 * ExpectListed, which can also write the file. One test has no list: it checks that the numbers of
 * the main buttons differ.
 */
#include <cstdlib>
#include <fstream>
#include <map>

#include "folders.h"
#include "framework/serialize/saved_types.h"
#include "model/world/world.h"
#include "start/game_test.h"
#include "ui/kit/main_button.h"
#include "ui/main/main_screen.h"

namespace Corvane {

namespace {

// What the game is made of stands in text files beside this one, so that a change of it shows in the diff: orders are
// game logic, and players' files are read by the numbers and members of their types.
struct ListsTest : GameTest {
    // Every test here needs the running game, so the fixture starts it before the body runs.
    ListsTest() { Start(); }

    static void ExpectListed(const std::string& fileName, const std::string& found) {
        std::string path = InSource("tests/start/" + fileName);
        // It is enough that the variable is set, whatever its value. The temporary stream closes
        // at the end of this statement, so the text is on disk when the file is read below, and
        // the comparison then holds.
        if (std::getenv("WRITE_LISTS")) std::ofstream(path) << found;
        std::ifstream file(path);
        // A file that cannot be opened reads as empty text and so fails the comparison.
        std::string listed{std::istreambuf_iterator<char>(file), {}};
        EXPECT_EQ(listed, found) << "If this is meant, WRITE_LISTS=1 ./test -R ListsTest writes " << fileName
                                 << " anew; read what git diff shows of it.";
    }

    template <class Entities>
    static std::string Names(const Entities& entities) {
        std::string names;
        // The indent of four spaces tells names from the titles above them.
        for (const auto& entity : entities) names += "    " + std::string(entity->Type().name) + "\n";
        return names;
    }
};

}  // namespace

TEST_F(ListsTest, HandlersOfEventsRunInTheirOrder) {
    // The map sorts the events by name, so the order in which different events were registered
    // does not show. Handlers are appended as they come, because their order is what the list is
    // about. An event without handlers never gets an entry.
    std::map<std::string_view, std::string> events;
    for (const EventTable::Event& event : EntityEventSystem::Instance().events.All()) {
        for (const EventTable::Handler& handler : event.handlers) {
            events[event.name] += "    " + std::string(handler.name) + "\n";
        }
    }
    std::string found = "# Every event that is heard and the handlers that a publication starts, in that order.\n";
    for (const auto& [event, handlers] : events) found += std::string(event) + "\n" + handlers;
    ExpectListed("event_order.txt", found);
}

TEST_F(ListsTest, TimersKeepTheirNumbers) {
    // Sorted by number, so that the list does not depend on the order of registration.
    std::map<int, std::string_view> timers;
    for (const auto& [type, handler] : EntityEventSystem::Instance().timers.All()) timers[type] = handler.name;
    std::string found = "# Every kind of timer and what runs when it fires.\n";
    for (const auto& [type, handler] : timers) found += std::to_string(type) + " " + std::string(handler) + "\n";
    ExpectListed("timer_handlers.txt", found);
}

TEST_F(ListsTest, SavedTypesKeepTheirForm) {
    std::string found =
        "# The number of each saved type, its name and how many members it has. Lines may come; those that players'\n"
        "# files know never change.\n";
    // The lines keep the order of SavedTypes. A member added to a type or taken from it changes
    // the last number of its line.
    for (const TypeInfo* type : SavedTypes()) {
        found += std::to_string(type->saveTag) + " " + std::string(type->name) + " " +
                 std::to_string(type->savedMemberCount) + "\n";
    }
    ExpectListed("saved_types.txt", found);
}

// Two with one number would both lose their finger at the first tap.
TEST_F(ListsTest, MainButtonsRememberTheirTapsByNumbersOfTheirOwn) {
    std::map<GameStatsType, std::string_view> buttons;
    for (const auto& button : MainScreen::Get()->Children<MainButton>()) {
        // Buttons without a flag have no number that could clash.
        if (!button->TapFlag()) continue;
        // If the number is taken, emplace leaves the older entry and returns it, which gives the
        // message the name of the other button.
        auto [other, isNew] = buttons.emplace(*button->TapFlag(), button->Type().name);
        EXPECT_TRUE(isNew) << button->Type().name << " has the number of " << other->second;
    }
    // Guards against a loop that passes because it met hardly any buttons: at least six different
    // numbers are needed.
    EXPECT_GT(buttons.size(), 5u);
}

TEST_F(ListsTest, FeaturesAreSavedInTheirOrder) {
    ExpectListed("feature_order.txt",
                 "# What is saved of the game and of each world, in the order in which it is loaded.\nThe game\n" +
                     Names(SaveComponentSystem::GetCurrent(Get<SaveComponent>())->entities) + "A world\n" +
                     Names(WorldHelper::GetCurrent(Scene())->componentsDB));
}

}  // namespace Corvane
