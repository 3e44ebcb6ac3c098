#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "economy/films.h"
#include "economy/freight.h"
#include "framework/entity/ref.h"

namespace Corvane {

struct CargoHub;
struct Producer;
struct ResearchItem;
struct World;

// How she spends money on the world that she plays: something new first when it can be had soon, else what pays for
// itself fastest.
class Builder {
public:
    Builder(Diary& diary, Films& films) : diary_(diary), films_(films) {}

    World& Current() const;
    void BeginSession();
    void StartWhatIsBuilt();
    void Spend();

private:
    struct Purchase {
        double cost = 0;
        double gain = 0;  // of income
        std::function<void()> buy;
    };
    // Something new, and the next step towards it.
    struct Goal {
        double cost = 0;  // of all steps
        Purchase step;
    };

    std::optional<Goal> NextGoal();
    std::optional<Goal> NextWorkshop();
    std::optional<Purchase> BestImprovement(const Freight& freight, double longestPayback);
    void Unlock(Producer& producer, bool isForFilm);
    void LevelUp(Producer& producer);
    bool Rebuild(Producer& producer);
    void Buy(const Purchase& purchase);

    Diary& diary_;
    Films& films_;
    int workshopsForFilms_ = 0, rebuildsForFilms_ = 0;  // in this session
};

std::string NameOf(const Producer& producer);

}  // namespace Corvane
