#pragma once

#include <string>
#include <vector>

#include "config/enums/season.h"
#include "config/rows/reward.h"
#include "framework/events/event_table.h"

namespace Corvane {

struct Producer;

// The season and the evaluation of the company, by the game's own rules. What the model tells of counts by itself; the
// player tells of the rest.
class Season {
public:
    static void ListEvents(EventTable& events);
    static void Count(TaskType type, int count = 1);
    static void Score(DevEvaluationPointType type, int times = 1);

    Season();
    void Offer(const Producer& producer);  // it was started or has risen a level
    void BeginDay();
    void CountLoads(double loads, double perfectShare);
    void Pass(double secondsPlayed);  // a score sheet ends after so much play

    std::vector<DocReward> Claim();  // all that waits
    std::string Report() const;      // "season level 12"

private:
    int daysLeft = 0;
    double sheetSeconds = 0;  // played since it began
    double loads = 0, perfects = 0;
};

}  // namespace Corvane
