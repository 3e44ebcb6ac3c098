#pragma once

#include "economy/diary.h"

namespace Corvane {

struct Habit {
    const char* name;
    double secondsPerFilm = 0;  // 0: she watches none
    int daysPerPurchase = 0;
};

// The films that she has time for. A ticket stands in for one.
class Films {
public:
    Films(const Diary& diary, const Habit& habit) : diary_(diary), habit_(habit) {}

    bool IsDue() const { return habit_.secondsPerFilm > 0 && diary_.played >= next_; }
    bool HasTicket() const;
    bool CanWatch() const { return IsDue() || HasTicket(); }
    void BeginSession() { next_ = diary_.played; }  // she begins with one
    void Watch();

private:
    const Diary& diary_;
    const Habit& habit_;
    double next_ = 0;
};

}  // namespace Corvane
