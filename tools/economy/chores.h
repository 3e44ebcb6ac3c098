#pragma once

#include <string>

#include "economy/films.h"
#include "framework/entity/ref.h"

namespace Corvane {

struct ResearchComponent;
struct World;

// What she does beside building: she takes what waits for her, researches and looks after the boss's equipment.
class Chores {
public:
    Chores(Diary& diary, Films& films) : diary_(diary), films_(films) {}

    void ComeBack();           // what the time away brought, and a look at everything that comes once a day
    bool PlayPortGame();       // if it is open
    void Do();                 // every few seconds
    void WatchSomething();     // if there is time for a film
    void Purchase(int count);  // the next one

private:
    // Takes something, and notes what it brought.
    template <class Action>
    void Take(const std::string& source, Action action);

    void ClaimResearch();
    void BuyResearch();
    void ClaimQuest();
    void ClaimAwards();
    void ClaimSeason();
    void ClaimEvaluation();
    void ClaimCollection();
    void OpenSuitcases();
    void CareForEquipment();
    void SpendGems();
    void SpinWheel(const std::string& source);
    void TakeOffers();
    void MeetVisitor();

    Diary& diary_;
    Films& films_;
    std::size_t nextFilm_ = 0;  // she takes what is offered in turn
};

}  // namespace Corvane
