#pragma once

#include <chrono>

#include "publisher/tools/singleton.h"

namespace Brasklo {

// How long the player has had the game and how long he really played: days since the first one, minutes, seconds.
class BKSDKTime : public SingletonNodeScript<BKSDKTime> {
public:
    static constexpr const char* NAME = "BKSDKTime";

    int LivingDays() const;
    std::int64_t PreciseFirstOpenUtc() const { return firstOpenTicks_; }  // 100 ns since the year 1
    double ActivePlaySeconds() const { return activePlaySeconds_; }
    static std::int64_t UtcNow();

    static bool CrossedActivePlayTimeFlushBoundary(double previous, double current);
    static bool CrossedBoundary(double previous, double current, double boundary) {
        return previous < boundary && boundary <= current;
    }

    // Kept in the preferences.
    std::chrono::sys_days FirstTime() const { return firstDay_; }
    int CountDayKey() const { return countDay_; }
    int CountMinutes() const { return countMinutes_; }
    int Count10Minutes() const { return count10Minutes_; }
    void SetFirstTime(std::chrono::sys_days day);
    void SetCountDayKey(int day);
    void SetCountMinutes(int minutes);
    void SetCount10Minutes(int steps);

    void OnStart() override;
    void OnFrame() override;
    void OnPause(bool paused) override;
    void OnFocus(bool focused) override;
    void OnQuit() override;

protected:
    void OnCreatedAlone() override;

private:
    void CountMinute();
    void SendMinuteEvents() const;
    void RefreshDay();
    void CountActivePlayTime();
    void WriteActivePlayTime();
    void Rest(bool& isAway, bool away);

    std::chrono::sys_days firstDay_;
    int countDay_ = 0;  // 0 while the first day lasts, then the day on which that was first seen
    int countMinutes_ = -1, count10Minutes_ = -1;  // -1: never started
    float secondsOfMinute_ = 0;

    std::int64_t firstOpenTicks_ = 0;
    double activePlaySeconds_ = 0, unwrittenSeconds_ = 0;
    bool isPaused_ = false, isUnfocused_ = false;
    bool skipsNextFrame_ = false;  // the first one after a rest
};

}  // namespace Brasklo
