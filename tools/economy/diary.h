#pragma once

#include <map>
#include <string>
#include <vector>

namespace Corvane {

std::string Short(double amount);  // as the game writes it

// What a player met in each session, how long she waited for it, and what brought her forward.
class Diary {
public:
    explicit Diary(bool tellsAll) : tellsAll_(tellsAll) {}

    double clock = 0;   // seconds since the first start
    double played = 0;  // seconds in the game
    double income = 0;  // per second

    void Pass(double seconds);
    void BeginSession();
    void EndSession();

    // Something new, of a kind that is counted.
    void Note(const std::string& kind, const std::string& text = "");

    // Progress is how many times more the world earns. What money buys counts for where the money came from.
    void Earn(const std::string& source, double money);
    void GrowBy(const std::string& source, double before, double after);
    void GrowByMoney(double before, double after);

    // Since the last call.
    std::string News();
    std::string Sources();
    std::string Waits();

    int Sessions() const { return session_; }
    void ReportWaits() const;

private:
    struct Wait {
        int longest = 0, last = 0;  // in sessions
        std::string until;
    };
    double GrowthOf(double before, double after);
    void EndWait(Wait& wait, const std::string& text) const;

    bool tellsAll_;
    int session_ = 0;
    int newsOfSession_ = 0;
    double lastNews_ = 0;
    Wait workshops_, news_;
    std::map<std::string, double> gaps_;  // in seconds of play, by what ended them
    std::map<std::string, int> counts_;
    std::map<std::string, double> money_, growth_, growthOfPeriod_, greatestShare_;
    double growthByMoney_ = 0, best_ = 0;
    int sessionsOfPeriod_ = 0, emptySessions_ = 0;
};

}  // namespace Corvane
