// Plays the port game as players of different thoughtfulness would and prints how far they get, so that a designer sees
// what a change of its tables does. Board and rewards are the game's own; ways and habits are guessed.

#include <algorithm>
#include <cstdio>
#include <iostream>
#include <limits>
#include <tuple>

#include "config/rows/ocean_trade.h"
#include "features/ocean_trade/ocean_trade.h"
#include "features/types.h"
#include "framework/core/random.h"
#include "framework/entity/root.h"
#include "framework/systems/code_loader.h"
#include "framework/time/time_scale_component.h"
#include "host/base/clock.h"
#include "model/economy/wallet.h"
#include "model/kit/feature_gate.h"
#include "model/logistics/unit.h"
#include "model/world/world.h"
#include "started_game.h"

using namespace Corvane;
using namespace OceanTradeComponentSystem;

namespace {

constexpr float shipWay = 11;      // world units from its row to the quay
constexpr float truckGap = 1.65f;  // between two trucks
constexpr float loopSeconds = 0.1f;
constexpr int plays = 100;

enum class Habit { Taps, Fills, Matches, Thinks };

struct Player {
    const char* name;
    Habit habit;
    int trucksInSight = 1;
};
constexpr Player players[] = {{"taps at random", Habit::Taps},
                              {"sends the ships as they lie", Habit::Fills},
                              {"sends the colour of the truck that waits", Habit::Matches},
                              {"looks 5 trucks ahead", Habit::Thinks, 5},
                              {"looks 10 trucks ahead", Habit::Thinks, 10}};
// A ship that is sent delays the next tap by this long; a turn without a choice costs nothing, and
// the player is asked again in the next step.
constexpr float secondsPerTap = 0.8f;
// Counts only for the player who matches the waiting truck, from the moment that truck could have
// been loaded.
constexpr float secondsToReact = 0.6f;

// Plays take their time, or ids would run out.
struct PlayClock : Host::Clock {
    std::int64_t played = 0;  // seconds
    // A tick is a tenth of a microsecond, so 90 played seconds move the clock on by 900,000,000
    // ticks.
    std::int64_t UtcTicks() const override { return Clock::UtcTicks() + played * 10'000'000; }
} playClock;

// One play fills it with its own numbers, where jams is 0 or 1; Print uses another one for sums.
// Floats let the averages keep their fractions.
struct Result {
    float containers = 0, points = 0, gems = 0, coins = 0, seconds = 0, jams = 0;
};

// What a player sees: the free ships, and the first trucks that nothing at the quay has room for.
struct View {
    std::vector<Ref<PortShip>> ships;
    std::vector<ColorType> trucks;
    int served = 0;         // trucks before them
    bool isDocked = false;  // a ship of the first one's colour is there, but not for long
};

// The ship that is best for what comes: in front, and not greater than the run of its colour if possible.
Ref<PortShip> ShipFor(const View& view, ColorType color) {
    int run = static_cast<int>(std::ranges::count(view.trucks, color));
    auto worth = [&](const Ref<PortShip>& ship) {
        int missing = ship->count - run;
        // Compared from left to right: colour, then row, then size. With a run of 4, a ship for 4
        // scores 0, one for 3 scores 1 and one for 5 scores 2 * 1 + 3 = 5, so a ship that would
        // wait for a missing truck loses to one that leaves up to four trucks over.
        return std::tuple(ship->color != color, ship->rowNum, missing > 0 ? 2 * missing + 3 : -missing);
    };
    auto best = std::ranges::min_element(view.ships, {}, worth);
    // The end check must come first, since an empty list has no best ship to look at. If no ship
    // has the colour, the best one is of another colour and is turned down here.
    return best == view.ships.end() || (*best)->color != color ? nullptr : *best;
}

// For what lies behind it: of the front row, the one that is needed first.
Ref<PortShip> ShipInTheWay(const View& view) {
    auto worth = [&](const Ref<PortShip>& ship) {
        // A colour that no truck in sight has is found at the end, so its distance is the length
        // of the list and it comes last in its row.
        return std::pair(ship->rowNum, std::ranges::find(view.trucks, ship->color) - view.trucks.begin());
    };
    // Needs at least one free ship; Choose returns earlier when there is none.
    return *std::ranges::min_element(view.ships, {}, worth);
}

class Play {
public:
    Play(OceanTradeComponent& trade, const Player& player, int places) : trade_(trade), player_(player) {
        trade_.dailyTimes = 1;
        int index = 0;
        // With 2 places the points 0 and 1 are open and the others shut. Each point is written,
        // because the same component serves all plays and still has the places of the play before.
        for (const auto& point : trade_.portLoadPointDict) point->isUnlock = index++ < places;
        InitLoad(trade_);
        Start(trade_);
    }

    // Steps through the play in slices of 0.05 s: gameTime runs down while now_ runs up. Each step
    // lets ships arrive, then lets the player tap, then serves a truck, until the time is over or
    // the quay is jammed.
    Result Run() {
        constexpr float step = 0.05f;
        float wayTime = shipWay / Config().TbOceanTradeConfig->ShipMoveSpeed;
        for (; trade_.gameTime > 0; trade_.gameTime -= step, now_ += step) {
            for (auto& [ship, arrival] : underWay_) {
                if (now_ >= arrival) ship->waitLoad = true;
            }
            // Uses the same test as the loop above, so exactly the ships that were just told to
            // wait for loads are dropped from the list.
            std::erase_if(underWay_, [&](const auto& each) { return now_ >= each.second; });
            if (now_ >= nextTap_) {
                if (auto ship = Choose()) {
                    // Not checked for null, because Choose gives a ship only while a place is
                    // empty.
                    auto point = OceanTradeHelper::GetEmptyPortLoadPoint(trade_);
                    // Ship and place each hold the id of the other, so both sides are set
                    // together. The place is taken from now on, though the ship arrives only after
                    // wayTime.
                    PortLoadPointSystem::SetShipId(*point, ship->Id);
                    PortShipSystem::SetPointId(*ship, point->Id);
                    underWay_.emplace_back(ship, now_ + wayTime);
                    nextTap_ = now_ + secondsPerTap;
                }
            }
            // While a truck has to wait, nextTruck_ stays as it is: Serve is tried again in every
            // step, and Choose can tell how long the truck has stood there.
            if (now_ >= nextTruck_ && !Serve()) {
                result_.jams = 1;
                break;
            }
        }
        result_.seconds = now_;
        // Read before the rewards are claimed, so the numbers don't depend on what claiming leaves
        // in the component.
        result_.gems = static_cast<float>(trade_.getGemCount);
        result_.coins = static_cast<float>(GetTotalCoinReward(trade_));
        ClaimRewards(trade_);
        FinishReappear(trade_);
        return result_;
    }

private:
    // False: nobody can load the first truck, and no ship can come.
    bool Serve() {
        auto truck = OceanTradeHelper::GetFirstVehicle(trade_);
        // An empty road is no jam; the play runs on until its time is over.
        if (!truck) return true;
        for (const auto& point : trade_.portLoadPointDict) {
            auto ship = GetPortShip(trade_, point->shipId);
            if (!ship || !PortShipSystem::CanLoadItem(*ship) || ship->color != truck->color) continue;
            const DocOceanTradeConfig& config = *Config().TbOceanTradeConfig;
            // The next truck waits for the container to fly over and for the road to close up. At
            // a speed of 3.3 the gap alone takes 1.65 / 3.3 = 0.5 s.
            nextTruck_ = now_ + config.ItemFlyTime + truckGap / config.VehicleMoveSpeed + loopSeconds;
            result_.containers++;
            // The count has to rise before the ship is asked whether it is full, or the last
            // container would not send it away. Points are given before the ship leaves, while its
            // colour and count are still at hand.
            PortShipSystem::AddCount(*ship);
            PortVehicleSystem::Leave(*truck);
            if (PortShipSystem::IsFull(*ship)) {
                AddPoint(trade_, ship->color, ship->count);
                result_.points += static_cast<float>(ship->count);
                PortShipSystem::Leave(*ship);
                CanGetGemReward(trade_);
            }
            return true;
        }
        return OceanTradeHelper::HasEmptyPortLoadPoint(trade_);
    }

    Ref<PortShip> Choose() const {
        constexpr int soon = 3;
        if (!OceanTradeHelper::GetEmptyPortLoadPoint(trade_)) return nullptr;
        View view = Look();
        // Both the random pick and front() below need a ship in the list.
        if (view.ships.empty()) return nullptr;
        if (player_.habit == Habit::Taps) return RandomGenerator::RandomArray(view.ships);
        if (player_.habit == Habit::Fills) return view.ships.front();
        bool isWaiting = view.served == 0 && !view.trucks.empty();
        // One who thinks acts early, while at most 3 trucks still find room before the first one
        // that doesn't. The matching player sees one truck and acts only after it has stood for
        // the reaction time.
        bool isSeen = player_.habit == Habit::Thinks ? view.served <= soon : now_ >= nextTruck_ + secondsToReact;
        if (view.trucks.empty() || !isSeen) return nullptr;
        if (view.isDocked && view.served > 1) return nullptr;  // two of a colour would share its containers
        auto ship = ShipFor(view, view.trucks.front());
        // Only a truck that is stuck right now justifies sending a ship of another colour to clear
        // the row; otherwise null means to wait for a better moment.
        return ship || !isWaiting ? ship : ShipInTheWay(view);
    }

    View Look() const {
        View view;
        for (const auto& row : trade_.portShipRowDict) {
            for (const auto& ship : row->portShipDict) {
                if (!PortShipSystem::IsSent(*ship) && !PortShipSystem::HasObstacle(*ship)) view.ships.push_back(ship);
            }
        }
        ColorCounts room;
        for (const auto& point : trade_.portLoadPointDict) {
            // Ships that are still under way count too, as they already have a place; their room
            // is promised to the trucks to come.
            if (auto ship = GetPortShip(trade_, point->shipId)) room.Add(ship->color, ship->count - ship->curCount);
        }
        ColorCounts docked = room;
        for (ColorType color : TrucksInSight()) {
            // With room for 2 red, the trucks red, red, red, blue give served = 2 and trucks =
            // red, blue. After the first truck without room all others are listed, even if their
            // colour has room, because they stand behind it.
            if (view.trucks.empty() && room.Get(color) > 0) {
                room.Add(color, -1);
                view.served++;
            } else {
                view.trucks.push_back(color);
            }
        }
        // Asks the counts from before the trucks used them up. In the example red had 2, so a red
        // ship is there but will be full before the third red truck comes.
        view.isDocked = !view.trucks.empty() && docked.Get(view.trucks.front()) > 0;
        return view;
    }

    std::vector<ColorType> TrucksInSight() const {
        std::vector<ColorType> trucks;
        for (const auto& row : trade_.portVehicleRowDict) {
            for (const auto& truck : row->portVehicleDict) {
                if (std::ssize(trucks) < player_.trucksInSight) trucks.push_back(truck->color);
            }
        }
        return trucks;
    }

    OceanTradeComponent& trade_;
    const Player& player_;
    // In seconds of the play: the first tap comes at 1 at the earliest, the first truck at 2.
    float now_ = 0, nextTap_ = 1, nextTruck_ = 2;
    std::vector<std::pair<Ref<PortShip>, float>> underWay_;
    Result result_;
};

void Print(OceanTradeComponent& trade, const Player& player, int places) {
    Result sum;
    float fewestCoins = std::numeric_limits<float>::max();
    for (int i = 0; i < plays; i++) {
        // Seeds 1 to 100 are the same for each player and number of places, so rows of the table
        // can be compared and a run can be repeated.
        RandomGenerator::Seed(i + 1);
        Result result = Play(trade, player, places).Run();
        sum.containers += result.containers;
        sum.points += result.points;
        sum.gems += result.gems;
        sum.coins += result.coins;
        fewestCoins = std::min(fewestCoins, result.coins);
        sum.seconds += result.seconds;
        sum.jams += result.jams;
        // Whole seconds only: 93.7 becomes 93. The clock moves before the update, so that the game
        // sees the time that the play took.
        playClock.played += static_cast<std::int64_t>(result.seconds);
        Game::Update();
        Game::LateUpdate();
    }
    std::printf("%-41s %6d %8.0f%% %8.0f %8.1f %8.1f %6.1f %6.1f %7.0f\n", player.name, places, 100 * sum.jams / plays,
                sum.seconds / plays, sum.containers / plays, sum.points / plays, sum.gems / plays, sum.coins / plays,
                fewestCoins);
}

}  // namespace

int main(int argc, char** argv) {
    if (argc != 2) {
        std::cerr << "usage: port_game CONTENT_FOLDER\n";
        return 2;
    }
    if (!UseTablesOf(argv[1])) return 1;
    // Set before the game starts, so that it runs on this clock from the beginning.
    Host::SetClock(&playClock);
    auto start = StartGame({.listTypes = [](Types& types) {
        ListToolTypes(types);
        RegisterFeatureTypes(types);
    }});
    auto scene = SceneOfAPlayer();
    scene->AddComponent<WorldComponent>();
    auto trade = scene->AddComponent<OceanTradeComponent>();
    WrapFeatureComponentSystem::DoActivate(*trade->GetComponent<WrapFeatureComponent>());

    std::printf("%-41s %6s %9s %8s %8s %8s %6s %6s %7s\n", "player", "places", "jammed", "seconds", "trucks", "points",
                "gems", "coins", "fewest");
    for (const Player& player : players) {
        for (int places : {2, 3, 5}) Print(*trade, player, places);
    }
    // _Exit flushes no streams, so without this line output sent to a file or pipe could be lost.
    std::fflush(stdout);
    std::_Exit(0);  // the game need not be taken apart
}
