/*
 * Feeds small tables, made of empty handlers, to the checks and compares the faults with the real
 * lists in the source folder. It therefore relies on how event_order.txt and timer_handlers.txt
 * place these names.
 */
#include "start/handler_lists.h"

#include <gmock/gmock.h>

#include "framework/events/framework_events.h"

// The names of real handlers, which the program has too.
namespace Corvane::HandlerListsTest {

using testing::HasSubstr;

void AppFocusEventSave(EntityScene&, const AppFocusEvent&) {}
void AppFocusEventOfflineIncomeShow(EntityScene&, const AppFocusEvent&) {}
void AppPauseEventSave(EntityScene&, const AppPauseEvent&) {}
void SaveFileTimer(Entity&) {}

TEST(HandlerLists, FindHandlersOutOfPlace) {
    EventTable inOrder;
    inOrder.On<AppFocusEvent, AppFocusEventSave, AppFocusEventOfflineIncomeShow>();
    EXPECT_THAT(FaultsOf(inOrder), testing::IsEmpty());

    EventTable swapped;
    // The first handler is found at its later place, so the search for AppFocusEventSave begins
    // behind its line and fails.
    swapped.On<AppFocusEvent, AppFocusEventOfflineIncomeShow, AppFocusEventSave>();
    // One line in the list answers for one registration, so the second is a fault.
    swapped.On<AppPauseEvent, AppPauseEventSave, AppPauseEventSave>();
    EXPECT_THAT(FaultsOf(swapped),
                testing::UnorderedElementsAre(HasSubstr("AppFocusEvent lacks at this place \"    AppFocusEventSave\""),
                                              HasSubstr("AppPauseEvent lacks")));

    TimerTable timers;
    timers.On<100, SaveFileTimer>();
    // The same handler under another number is another line, "200 SaveFileTimer", which the list
    // lacks.
    timers.On<200, SaveFileTimer>();
    EXPECT_THAT(FaultsOf(timers), testing::ElementsAre(HasSubstr("lacks \"200 SaveFileTimer\"")));
}

}  // namespace Corvane::HandlerListsTest
